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

    /// Nothing was struck since the word was chosen. It may hold letters of a crossing word that was answered wrongly.
    bool _isUntouched;

    /// What was struck since the cursor was put where typing began. Players strike lit letters or leave them out, and where a letter
    /// stands twice only the next ones tell which: so all of it is compared with both.
    string _struck = "";

    /// The cells from there on: all of them, and those that were dark.
    LetterController[] _all = [], _dark = [];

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

    /// The lit end of a full word that a player still strikes who types it whole.
    public string NeedlessEnd => Spells(_all, _struck) && Array.TrueForAll(_all[_struck.Length..], static letter => letter.Solved)
        ? WordString[(Letters.Length - _all.Length + _struck.Length)..]
        : "";

    public override void SelectLetter(LetterController letter)
    {
        if (!Letters.Contains(letter) || !_cursor.TryChangeHead(letter, IsOpen)) return;
        ActiveLetter = _cursor.Head;
        (_isMended, _isUntouched) = (IsFull, false);
        BeginTyping();
    }

    /// Whether only earlier letters make sense of the next one: the word begins with them, or they are all that it lacked.
    public bool IsMeantBy(string earlier, char next)
    {
        return _isUntouched && !Fits($"{next}") && (Fits(earlier + next) || _dark.Length == earlier.Length && Spells(_dark, earlier));

        bool Fits(string struck) => Spells(_dark, struck) || Spells(_all, struck);
    }

    /// Writes into the active cell and moves on. Typing over a revealed letter is allowed and writes nothing.
    public void FillActiveLetter(char letter)
    {
        var before = _struck;
        _struck += letter;
        if (Spells(_dark, _struck)) PutCursorOn(_dark[before.Length]);
        else if (before.Length < _all.Length && Spells(_all, before))
        {
            if (Spells(_dark, before)) TakeBackDoubles(before.Length);
            PutCursorOn(_all[before.Length]);
        }
        WriteAndMoveOn(letter);
        _isUntouched = false;
        if (!Spells(_dark, _struck) && !Spells(_all, _struck)) BeginTyping();
    }

    public void ClearActiveLetter()
    {
        // Typing may begin on a lit cell; erasing begins where the cursor is seen.
        if (ActiveLetter is { Solved: true } && ActiveLetter == Letters[0] && !IsFull) GoToCursor();
        if (ActiveLetter is not { Filled: true, Solved: false } && _cursor.MoveBackward(IsOpen)) ActiveLetter = _cursor.Head;
        if (ActiveLetter is { Solved: false }) ActiveLetter.Write(LetterController.Empty);
        // Who has erased all that was typed writes the word from its beginning, wherever the last letter stood.
        if (Array.Exists(Letters, IsTyped)) BeginTyping();
        else Begin();
    }

    /// What crossing words have left behind goes before the first letter: the word would be judged before its end.
    /// A wrong answer goes as a whole if it shall begin anew, unless the player has begun to mend it.
    public void MakeRoom(bool beginsAnew)
    {
        if (IsFull ? _isMended || !beginsAnew : !_isUntouched) return;
        while (Array.Exists(Letters, IsTyped)) ClearActiveLetter();
    }

    public override int Reveal(LetterController chosen)
    {
        var typedOn = ActiveLetter;
        if (Letters.Contains(chosen) && _cursor.TryChangeHead(chosen, IsOpen)) ActiveLetter = _cursor.Head;
        GoToCursor();
        var index = Array.IndexOf(Letters, ActiveLetter);
        ActiveLetter?.Solve(withEffects: true);
        if (typedOn is not null) PutCursorOn(typedOn);
        GoOnAfterHint();
        return index;
    }

    public override int TrySolveRandomLetter()
    {
        var index = base.TrySolveRandomLetter();
        if (index >= 0) GoOnAfterHint();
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
        PutCursorOn(Letters[0]);
        (_isMended, _isUntouched) = (false, true);
        BeginTyping();
    }

    void BeginTyping()
    {
        _struck = "";
        _all = Letters[Math.Max(0, Array.IndexOf(Letters, ActiveLetter))..];
        _dark = Array.FindAll(_all, IsOpen);
    }

    /// What was struck still counts; who leaves out lit letters has fewer to come.
    void GoOnAfterHint()
    {
        var struck = Math.Min(_struck.Length, _dark.Length);
        _dark = [.. _dark[..struck], .. _dark[struck..].Where(IsOpen)];
    }

    void WriteAndMoveOn(char letter)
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

    static bool Spells(LetterController[] cells, string struck)
    {
        if (struck.Length > cells.Length) return false;
        for (var i = 0; i < struck.Length; i++)
            if (cells[i].Answer != struck[i])
                return false;
        return true;
    }

    /// Lit letters were struck after all: what was taken for the next dark cells goes again.
    void TakeBackDoubles(int struck)
    {
        foreach (var cell in _dark[..struck].Except(_all[..struck]))
            if (!cell.Solved)
                cell.Write(LetterController.Empty);
    }

    void GoToCursor()
    {
        if (_highlightedLetter is { } cursor) PutCursorOn(cursor);
    }

    void PutCursorOn(LetterController letter)
    {
        _cursor.TryChangeHead(letter);
        ActiveLetter = letter;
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
