using KestovarWords.Framework;

namespace KestovarWords.Crossword.KeyboardInput;

public interface IWordController : IController;

/// An answer into which the player types: it has a cursor and is judged whenever no cell is empty.
/// Some players type words whole, others leave out lit letters: BLEEP with its first E lit is struck as BLEEP or BLEP.
public sealed class WordController(WordInfo info) : BaseWordController<LetterController>(info), IWordController
{
    const int Nowhere = -1;

    /// All that was struck here, wrong answers too. Once it ends with the word this is solved, whatever the cells show.
    string _heard = "";

    /// The next place for players who type the word whole. Others have left out what stands between it and the cursor.
    int _next;

    /// Where each letter stands that was struck since the word was begun, and which place was the next one before it, for Backspace.
    readonly Stack<(int Place, int Next)> _struck = [];

    int _cursor = Nowhere;

    /// What was judged last. The same answer costs nothing more when a word across it writes its letters anew.
    string _judged = "";

    /// What players who type words whole still strike when this is solved.
    public string NeedlessEnd => WordString[_next..];

    bool IsFull => Array.TrueForAll(Letters, static letter => letter.Filled);

    /// A late letter may belong to the word before.
    public void Type(char letter, bool isLate)
    {
        if (isLate && !FitsCursor(letter)) return;
        _heard += letter;
        var isSpelled = IsSpelled(_heard, Letters.Length);
        if (!isSpelled && BeginsAnew(letter)) Show(Math.Max(FindBegun(), 0));
        var meant = Find(letter);
        // What fits the cursor is seen there, though it may be meant for a lit window before it.
        var place = FitsCursor(letter) ? _cursor : meant;
        _struck.Push((place, _next));
        _next = isLate ? 0 : meant + 1;
        if (isSpelled) Show(Letters.Length);
        else Write(Letters[place], letter);
        PutCursorOn(FindOpen(place + 1));
    }

    /// Takes away what was struck last, or the letter at the cursor or before it if nothing was.
    public void Erase()
    {
        var stepsBack = _struck.Count == 0 && !Letters[_cursor].Filled;
        // With it goes the wrong answer before: one letter after the other could be tried behind that.
        if (_struck.TryPop(out var last)) _heard = _heard[^(_struck.Count + 1)..^1];
        else last.Place = last.Next = stepsBack ? Round(_cursor).Last(i => IsOpen(Letters[i])) : _cursor;
        if (IsOpen(Letters[last.Place])) Letters[last.Place].Write(LetterController.Empty);
        GoTo(last.Next);
        // Whoever has erased all that was there writes the word from its beginning, but for a window that was chosen.
        // A struck letter counts also where another one has taken its place.
        var isBlank = !_struck.Any(it => IsOpen(Letters[it.Place])) && !Array.Exists(Letters, static letter => letter is { Filled: true, Solved: false });
        if (isBlank && (stepsBack || _cursor == FindOpen(0))) BeginAt(Letters.Length);
    }

    public override void SelectLetter(LetterController letter)
    {
        if (Letters.Contains(letter)) BeginAt(Array.IndexOf(Letters, letter));
    }

    public override int Reveal(LetterController chosen)
    {
        var place = Letters.Contains(chosen) ? FindOpen(Array.IndexOf(Letters, chosen)) : _cursor;
        if (place >= 0) Letters[place].Solve(withEffects: true);
        return place;
    }

    public override void SetSelection(bool selected)
    {
        base.SetSelection(selected);
        if (selected) BeginAt(Letters.Length);
        else PutCursorOn(Nowhere);
    }

    public override Task PulseWordSolvationFailedAsync() => Task.WhenAll(Letters.Select(letter => letter.PulseFailed()).ToArray());

    protected override void OnLetterAdded(LetterController letter)
    {
        letter.FilledEvent += Validate;
        letter.SolvedEvent += () =>
        {
            if (_cursor < 0) return;
            // Lit by the word across it, what was struck here is no beginning any more: some write the word whole.
            if (_struck.Count > 0 && _struck.All(it => Letters[it.Place].Solved)) GoOnAt(Letters.Length);
            else PutCursorOn(FindOpen(_cursor));
        };
    }

    static bool IsOpen(LetterController letter) => !letter.Solved;

    /// Emptied first: only what fills a cell is judged.
    static void Write(LetterController cell, char letter)
    {
        if (cell.Letter == letter) return;
        cell.Write(LetterController.Empty);
        cell.Write(letter);
    }

    void BeginAt(int place)
    {
        _heard = "";
        GoOnAt(place);
    }

    /// Backspace doesn't reach what stands there by now. Behind the end, the next letter begins the word anew.
    void GoOnAt(int place)
    {
        _struck.Clear();
        GoTo(place);
    }

    void GoTo(int next)
    {
        _next = next;
        PutCursorOn(FindOpen(next));
    }

    /// Shows the beginning of the word and nothing else.
    void Show(int length)
    {
        foreach (var cell in Array.FindAll(Letters, IsOpen)) cell.Write(LetterController.Empty);
        foreach (var cell in Array.FindAll(Letters[..length], IsOpen)) cell.Write(cell.Answer);
        if (!IsSolved) GoOnAt(length);
    }

    /// Whether this letter belongs to a new answer: in a word just selected, or behind a wrong one that it doesn't mend.
    bool BeginsAnew(char letter)
    {
        if (_struck.Count == 0) return _next == Letters.Length;
        var place = Find(letter);
        return IsFull && (place < _next || Letters[place].Answer != letter && FindBegun() >= 0);
    }

    /// The place of the last letter, if what was struck last can be the beginning of the word.
    int FindBegun() => Round(0).FirstOrDefault(i => Letters[i].Answer == _heard[^1] && IsSpelled(_heard, i + 1), Nowhere);

    bool FitsCursor(char letter) => Letters[_cursor] is { Filled: false } cell && cell.Answer == letter;

    /// Where players who type the word whole strike this letter. A wrong one may replace what was seen too early.
    int Find(char letter)
    {
        // Whoever comes round the end means no lit window before it: words that end as they begin could be tried for nothing.
        var place = Round(_next).First(i => i == _cursor || Letters[i].Answer == letter && (i >= _next || _struck.Count == 0));
        return Letters[place].Answer == letter ? place : FindOpen(_next);
    }

    /// Whether these letters end with this much of the word. Lit ones are struck or left out.
    bool IsSpelled(ReadOnlySpan<char> heard, int length) =>
        length == 0
        || heard is [.. var before, var last] && last == Letters[length - 1].Answer && IsSpelled(before, length - 1)
        || Letters[length - 1].Solved && IsSpelled(heard, length - 1);

    int FindOpen(int from) => Round(from).FirstOrDefault(i => IsOpen(Letters[i]), Nowhere);

    /// All places, round the word.
    IEnumerable<int> Round(int from) => Enumerable.Range(from, Letters.Length).Select(i => i % Letters.Length);

    void PutCursorOn(int place)
    {
        if (_cursor >= 0) Letters[_cursor].SetActive(false);
        _cursor = place;
        if (_cursor >= 0) Letters[_cursor].SetActive(true);
    }

    void Validate(bool wasEmpty)
    {
        if (!IsFull) return;
        var solved = Array.TrueForAll(Letters, static letter => letter.CanSubmit);
        // Only a hint replaces a letter: the wrong answer has cost when it was struck.
        if (!solved && (!wasEmpty || _cursor < 0 && CurrentWord == _judged)) return;
        _judged = CurrentWord;
        if (solved)
        {
            // No letter is lit by a hint any more.
            PutCursorOn(Nowhere);
            foreach (var letter in Letters) letter.Solve(withEffects: false);
        }
        ReportFilled(solved);
    }
}
