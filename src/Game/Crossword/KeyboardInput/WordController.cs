using KestovarWords.Framework;

namespace KestovarWords.Crossword.KeyboardInput;

public interface IWordController : IController;

/// An answer into which the player types: it has a cursor and is judged whenever no cell is empty.
public sealed class WordController(WordInfo info) : BaseWordController<LetterController>(info), IWordController
{
    /// All that was struck since typing began, laid over the cells anew at each key.
    string _struck = "";

    /// The cells from where typing began, round the word.
    LetterController[] _cells = [];

    /// What these cells keep of earlier letters, if the player has chosen where to type. Else the first key clears the word.
    char[]? _kept;

    /// The player has chosen a cell of a wrong answer, to mend single letters.
    bool _isMended;

    /// How many letters of a wrong answer the player has spared when erasing its end.
    int? _spared;

    /// The end of the word before that may still be struck.
    string _late = "";

    /// What has been struck after a wrong answer and may still belong to it.
    string _end = "";

    LetterController? _cursor;

    /// What may still be struck after a full word by players who type it whole: its lit end.
    public string NeedlessEnd => IsFull ? string.Concat(LitEnd().Skip(_end.Length)) : _struck == "" ? _late : "";

    /// All letters that may be struck, and which of them may be left out.
    string Path => _late + string.Concat(_cells.Select(cell => cell.Answer));

    bool[] Lit => [.. _late.Select(_ => true), .. _cells.Select(cell => cell.Solved)];

    bool IsFull => Array.TrueForAll(Letters, static letter => letter.Filled);

    public void Type(char letter, string needless)
    {
        if (_struck == "")
        {
            // What follows a click is meant for the chosen cell.
            if (_kept is null) _late = needless;
        }
        else if (IsFull && !_isMended)
        {
            if (needless.StartsWith(letter))
            {
                _end += letter;
                return;
            }
            // A wrong answer begins anew, perhaps with what was taken for its lit end, or for a new end after Backspace.
            if (_spared is { } spared && FindBeginning(_struck[spared..] + _end + letter) is { } typed) BeginAnew(late: "", struck: typed[..^1]);
            else BeginAnew(late: _end, struck: _end);
        }
        // So does one that was mended in vain, unless the next letter is mended as well.
        else if (IsFull && letter != _cursor!.Answer && FindBeginning(_struck + letter) is { } beginning)
            BeginAnew(late: "", struck: beginning[..^1]);
        _struck += letter;
        if (Lay()[^1] == _cells.Length) BeginAt(_cursor!, letter.ToString());
        Show();
    }

    /// Takes away what was struck last, or the letter at the cursor or before it if nothing was.
    public void Erase()
    {
        if (_end != "")
        {
            _end = _end[..^1];
            return;
        }
        if (_struck != "")
        {
            var isCorrected = IsFull || _spared is not null;
            // The letter that it had replaced doesn't come back.
            if (_kept is not null && Lay()[^1] is >= 0 and var place) _kept[place] = LetterController.Empty;
            _struck = _struck[..^1];
            if (isCorrected) _spared = _struck.Length;
            Show();
            return;
        }
        var stepsBack = _cursor is not { Filled: true };
        if (stepsBack) PutCursorOn(Array.FindLast(From(_cursor!), IsOpen));
        _cursor!.Write(LetterController.Empty);
        // Whoever steps back through all that was there writes the word from its beginning.
        if (stepsBack && !Array.Exists(Letters, static letter => letter is { Filled: true, Solved: false })) Begin();
        else if (_kept is not null) BeginAt(_cursor);
    }

    public override void SelectLetter(LetterController letter)
    {
        if (!Letters.Contains(letter)) return;
        BeginAt(letter);
        _isMended = IsFull;
    }

    public override int Reveal(LetterController chosen)
    {
        var cell = Letters.Contains(chosen) ? Array.Find(From(chosen), IsOpen) : _cursor;
        cell?.Solve(withEffects: true);
        return Array.IndexOf(Letters, cell);
    }

    public override void SetSelection(bool selected)
    {
        base.SetSelection(selected);
        if (selected) Begin();
        else PutCursorOn(null);
    }

    public override Task PulseWordSolvationFailedAsync() => Task.WhenAll(Letters.Select(letter => letter.PulseFailed()).ToArray());

    protected override void OnLetterAdded(LetterController letter)
    {
        letter.FilledEvent += Validate;
        letter.SolvedEvent += () => GoOnAfterHint(letter);
    }

    static bool IsOpen(LetterController letter) => !letter.Solved;

    void Begin()
    {
        BeginAt(Letters[0]);
        (_kept, _isMended) = (null, false);
    }

    void BeginAnew(string late, string struck)
    {
        Begin();
        (_late, _struck) = (late, struck);
        // Whatever is written now is new, also where the same letter stood.
        foreach (var cell in Array.FindAll(Letters, IsOpen)) cell.Write(LetterController.Empty);
    }

    void BeginAt(LetterController cell, string struck = "")
    {
        (_cells, _struck, _late, _end, _spared) = (From(cell), struck, "", "", null);
        _kept = [.. _cells.Select(it => it.Letter)];
        PutCursorOn(Array.Find(_cells, IsOpen));
    }

    LetterController[] From(LetterController cell)
    {
        var index = Array.IndexOf(Letters, cell);
        return [.. Letters[index..], .. Letters[..index]];
    }

    /// All these letters or, if the word can't begin with them, the last ones with which it can.
    string? FindBeginning(string struck)
    {
        bool[] lit = [.. Letters.Select(cell => cell.Solved)];
        return Enumerable.Range(1, struck.Length).Select(length => struck[^length..]).Prepend(struck).FirstOrDefault(end => Typing.IsBeginning(WordString, lit, end));
    }

    /// The letters behind the last struck one, if all of them are lit.
    string LitEnd()
    {
        var reached = Typing.Reach(Path, Lit, _struck) - _late.Length;
        if (reached <= 0) return "";
        var end = Letters[(Array.IndexOf(Letters, _cells[reached - 1]) + 1)..];
        return Array.Exists(end, IsOpen) ? "" : string.Concat(end.Select(cell => cell.Answer));
    }

    /// The cell of each struck letter; those below zero belong to the word before.
    int[] Lay() => [.. Typing.Lay(Path, Lit, _struck).Select(place => place - _late.Length)];

    void Show()
    {
        var cells = _cells;
        var shown = _kept?.ToArray() ?? new char[cells.Length];
        var next = 0;
        foreach (var (letter, place) in _struck.Zip(Lay()))
        {
            if (place < 0) continue;
            shown[place] = letter;
            next = place + 1;
        }
        // A full word is written from its beginning, unless single letters are mended.
        var beginsAnew = !_isMended && cells.Zip(shown).All(static cell => cell.First.Solved || cell.Second != LetterController.Empty);
        PutCursorOn(Array.Find(beginsAnew ? Letters : [.. cells[next..], .. cells], IsOpen));
        // Emptied first: a full word is judged.
        var changed = Enumerable.Range(0, cells.Length).Where(i => !cells[i].Solved && cells[i].Letter != shown[i]).ToArray();
        foreach (var i in changed) cells[i].Write(LetterController.Empty);
        foreach (var i in changed) cells[i].Write(shown[i]);
    }

    /// What was struck still counts, and reads right where the hint has replaced a wrong letter.
    void GoOnAfterHint(LetterController lit)
    {
        if (_cursor is null) return;
        var place = _late.Length + Array.IndexOf(_cells, lit);
        var before = Lit;
        before[place] = false;
        var index = Array.IndexOf(Typing.Lay(Path, before, _struck), place);
        if (index >= 0) _struck = _struck[..index] + lit.Answer + _struck[(index + 1)..];
        if (_cursor.Solved) PutCursorOn(Array.Find(From(_cursor), IsOpen));
    }

    void PutCursorOn(LetterController? cell)
    {
        _cursor?.SetActive(false);
        _cursor = cell;
        _cursor?.SetActive(true);
    }

    void Validate(bool wasEmpty)
    {
        if (!IsFull) return;
        var solved = Array.TrueForAll(Letters, static letter => letter.CanSubmit);
        // Only a hint replaces a letter: the wrong answer has cost when it was struck.
        if (!solved && !wasEmpty) return;
        if (solved)
        {
            // No letter is lit by a hint any more.
            PutCursorOn(null);
            foreach (var letter in Letters) letter.Solve(withEffects: false);
        }
        ReportFilled(solved);
    }
}
