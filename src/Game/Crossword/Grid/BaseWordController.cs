using System.Numerics;
using KestovarWords.Framework;

namespace KestovarWords.Crossword;

/// A word of the crossword as the rest of the game sees it.
public interface IBaseWordController
{
    int LettersCount { get; }
    string WordString { get; }
    bool IsSolved { get; }

    /// Where the word lies in the world.
    Vector3 Middle { get; }

    /// The letters that the cells show now.
    string CurrentWord { get; }

    /// Raises the unsolved cells above the dimmed screen, for the player to choose one.
    void SetHighlighted(bool highlighted);

    /// Shows that a wrong answer was given.
    Task PulseWordSolvationFailedAsync();
}

public abstract class BaseWordController<TLetter>(WordInfo info) : BaseWord<TLetter>(info.Source), IBaseWordController, IController
    where TLetter : BaseLetterController
{
    readonly CancellationTokenSource _cancellationToken = new();

    /// The word was answered: true when all its cells are solved, false for a wrong answer.
    public event Action<bool, IBaseWordController>? FilledEvent;

    public int Id { get; } = info.Id;

    public string WordString { get; } = info.Source;

    public int LettersCount => Letters.Length;

    public string CurrentWord => string.Concat(Letters.Select(letter => letter.Letter));

    public bool IsSolved => Array.TrueForAll(Letters, static letter => letter.Solved);

    public Vector3 Middle => (Letters[0].Place + Letters[^1].Place) / 2;

    public bool IsControllerDead => _cancellationToken.IsCancellationRequested;

    public CancellationToken DisposeToken => _cancellationToken.Token;

    public abstract Task PulseWordSolvationFailedAsync();

    /// Solves the cell that the player chose and gives its position in the word.
    public abstract int Reveal(TLetter chosen);

    /// Solves one unsolved cell at random and gives its position, or -1 when none is left.
    public virtual int TrySolveRandomLetter()
    {
        var open = Array.FindAll(Letters, static letter => !letter.Solved);
        if (open.Length == 0) return -1;
        var drawn = open[Random.Shared.Next(open.Length)];
        drawn.Solve(withEffects: true);
        return Array.IndexOf(Letters, drawn);
    }

    /// Marks the cells as belonging to the selected word; shown at the next update of the board.
    public virtual void SetSelection(bool selected)
    {
        foreach (var letter in Letters) letter.Highlighted = selected;
    }

    /// The player touched a cell of the word while it was selected.
    public virtual void SelectLetter(TLetter letter) { }

    public void SetHighlighted(bool highlighted)
    {
        foreach (var letter in Letters)
            if (!highlighted || !letter.Solved)
                letter.SetHighlighted(highlighted);
    }

    protected void ReportFilled(bool solved) => FilledEvent?.Invoke(solved, this);

    public override void Dispose()
    {
        base.Dispose();
        _cancellationToken.Cancel();
    }
}
