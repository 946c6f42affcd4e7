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

    public WordController(WordInfo info) : base(info) => _cursor = new Selector<LetterController>(Letters);

    /// The cell on which typing and backspace act; it may be a solved one.
    public LetterController? ActiveLetter
    {
        get => _activeLetter;
        private set
        {
            if (_activeLetter == value) return;
            _highlightedLetter?.SetActive(false);
            _activeLetter = value;
            if (value is null) return;
            _highlightedLetter = value.Solved ? _cursor.PeekNext(IsOpen) : value;
            _highlightedLetter?.SetActive(true);
        }
    }

    public override void SelectLetter(LetterController letter)
    {
        if (Letters.Contains(letter) && _cursor.TryChangeHead(letter, IsOpen)) ActiveLetter = _cursor.Head;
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
        if (ActiveLetter is not { Filled: true, Solved: false } && _cursor.MoveBackward(IsOpen)) ActiveLetter = _cursor.Head;
        if (ActiveLetter is { Solved: false }) ActiveLetter.Write(LetterController.Empty);
        // Who has erased all that was typed writes the word from its beginning, wherever the last letter stood.
        if (Array.TrueForAll(Letters, static letter => letter.Solved || !letter.Filled)) SelectLetter(Letters[0]);
    }

    public override int Reveal(LetterController chosen)
    {
        SelectLetter(chosen);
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
        if (selected) SelectLetter(Letters[0]);
        else ActiveLetter = null;
    }

    public override Task PulseWordSolvationFailedAsync() => Task.WhenAll(Letters.Select(letter => letter.PulseFailed()).ToArray());

    protected override void OnLetterAdded(LetterController letter) => letter.FilledEvent += Validate;

    static bool IsOpen(LetterController letter) => !letter.Solved;

    void MoveOn()
    {
        _cursor.MoveForward();
        ActiveLetter = _cursor.Head;
    }

    void Validate()
    {
        if (!Array.TrueForAll(Letters, static letter => letter.Filled)) return;
        var solved = Array.TrueForAll(Letters, static letter => letter.Solved || letter.CanSubmit);
        if (solved)
            foreach (var letter in Letters)
                letter.Solve(withEffects: false);
        ReportFilled(solved);
    }
}
