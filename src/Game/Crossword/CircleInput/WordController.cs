using KestovarWords.Framework;

namespace KestovarWords.Crossword.CircleInput;

public interface IWordController : IController;

/// An answer that is solved by one swipe, or letter by letter through crossings and reveals.
public sealed class WordController(WordInfo info) : BaseWordController<LetterController>(info), IWordController
{
    public void TrySolveWord(string word)
    {
        if (word != WordString)
        {
            ReportFilled(solved: false);
            return;
        }
        foreach (var letter in Letters) letter.Solve(withEffects: true);
    }

    public override int Reveal(LetterController chosen)
    {
        chosen.Solve(withEffects: true);
        return Array.IndexOf(Letters, chosen);
    }

    /// The circle shows a wrong swipe itself.
    public override Task PulseWordSolvationFailedAsync() => Task.CompletedTask;

    protected override void OnLetterAdded(LetterController letter) => letter.SolvedEvent += Validate;

    void Validate()
    {
        if (IsSolved) ReportFilled(solved: true);
    }
}
