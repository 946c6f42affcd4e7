using KestovarWords.Framework;

namespace KestovarWords.Crossword.KeyboardInput;

public interface IWordController : IController;

/// An answer into which the player types: it has a cursor and is judged whenever no cell is empty.
public sealed class WordController : BaseWordController<LetterController>, IWordController
{
    readonly Selector<LetterController> _cursor;
    LetterController? _activeLetter;

    /// The cell shown as the cursor: the active one, or the next unsolved one behind it.
    LetterController? _highlightedLetter;

    /// The player has put the cursor into a wrong answer, to mend single letters.
    bool _isMended;

    public WordController(WordInfo info) : base(info) => _cursor = new Selector<LetterController>(Letters);

    /// The cell on which typing acts; it may be a solved one.
    public LetterController? ActiveLetter
    {
        get => _activeLetter;
        private set
        {
            if (_activeLetter == value) return;
            _activeLetter = value;
            ShowCursor();
        }
    }

    public bool IsFull => Array.TrueForAll(Letters, static letter => letter.Filled);

    /// The lit letters behind the cursor, if nothing else follows until the word's end.
    public string LitEnd
    {
        get
        {
            var behind = Array.IndexOf(Letters, _highlightedLetter) + 1;
            return behind > 0 && Array.TrueForAll(Letters[behind..], static letter => letter.Solved) ? WordString[behind..] : "";
        }
    }

    public override void SelectLetter(LetterController letter)
    {
        if (!Letters.Contains(letter) || !_cursor.TryChangeHead(letter, IsOpen)) return;
        ActiveLetter = _cursor.Head;
        _isMended = IsFull;
    }

    /// Writes into the active cell and moves on. Typing over a revealed letter is allowed and writes nothing.
    public void FillActiveLetter(char letter)
    {
        if (ActiveLetter is { Solved: false })
        {
            ActiveLetter.Write(letter);
        }
        else if (ActiveLetter is { } revealed && revealed.Letter != letter && _cursor.MoveForward(IsOpen))
        {
            ActiveLetter = _cursor.Head;
            ActiveLetter!.Write(letter);
        }
        MoveOn();
    }

    public void ClearActiveLetter()
    {
        // Typing may begin on a lit cell; erasing begins where the cursor is seen.
        if (ActiveLetter is { Solved: true } && ActiveLetter == Letters[0] && !IsFull) GoToCursor();
        if (ActiveLetter is not { Filled: true, Solved: false } && _cursor.MoveBackward(IsOpen)) ActiveLetter = _cursor.Head;
        if (ActiveLetter is { Solved: false }) ActiveLetter.Write(LetterController.Empty);
        // Who has erased all that was typed writes the word from its beginning, wherever the last letter stood.
        if (!Array.Exists(Letters, IsTyped)) Begin();
    }

    /// A wrong answer goes as a whole, unless the player has begun to mend it.
    public void EraseWrongAnswer()
    {
        if (!IsFull || _isMended) return;
        while (Array.Exists(Letters, IsTyped)) ClearActiveLetter();
    }

    public override int Reveal(LetterController chosen)
    {
        SelectLetter(chosen);
        GoToCursor();
        var index = Array.IndexOf(Letters, ActiveLetter);
        ActiveLetter?.Solve(withEffects: true);
        MoveOn();
        return index;
    }

    public override int TrySolveRandomLetter()
    {
        var index = base.TrySolveRandomLetter();
        if (index >= 0 && Letters[index] == ActiveLetter) MoveOn();
        return index;
    }

    public override void SetSelection(bool selected)
    {
        base.SetSelection(selected);
        if (selected) Begin();
        else ActiveLetter = null;
    }

    public override Task PulseWordSolvationFailedAsync() => Task.WhenAll(Letters.Select(letter => letter.PulseFailed()).ToArray());

    protected override void OnLetterAdded(LetterController letter)
    {
        letter.FilledEvent += Validate;
        letter.SolvedEvent += ShowCursor;
    }

    static bool IsOpen(LetterController letter) => !letter.Solved;

    static bool IsTyped(LetterController letter) => letter is { Filled: true, Solved: false };

    /// On the first cell, lit or not: players type a word whole or what is missing of it.
    void Begin()
    {
        _cursor.TryChangeHead(Letters[0]);
        ActiveLetter = Letters[0];
        _isMended = false;
    }

    void GoToCursor()
    {
        if (_highlightedLetter is not { } cursor) return;
        _cursor.TryChangeHead(cursor);
        ActiveLetter = cursor;
    }

    void MoveOn()
    {
        _cursor.MoveForward();
        ActiveLetter = _cursor.Head;
    }

    void ShowCursor()
    {
        _highlightedLetter?.SetActive(false);
        _highlightedLetter = ActiveLetter is { Solved: true } ? _cursor.PeekNext(IsOpen) : ActiveLetter;
        _highlightedLetter?.SetActive(true);
    }

    void Validate()
    {
        if (!IsFull) return;
        var solved = Array.TrueForAll(Letters, static letter => letter.Solved || letter.CanSubmit);
        if (solved)
            foreach (var letter in Letters)
                letter.Solve(withEffects: false);
        ReportFilled(solved);
    }
}
