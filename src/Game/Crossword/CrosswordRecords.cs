using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Level;

namespace KestovarWords.Crossword;

/// What is stored of one cell. Crossing words hold the same object, so a cell solved through one is solved for both.
public sealed class LetterData
{
    /// NUL while nothing was entered.
    public char Letter { get; set; }

    public bool Submitted { get; set; }
}

/// The changes that one update of the board reports.
public abstract class BaseState
{
    /// Words answered wrongly since the last report, in order of submission.
    public List<IBaseWordController> FailedWords { get; } = [];

    /// Words completed since the last report, in the order in which they were completed.
    public List<IBaseWordController> SolvedWords { get; } = [];

    public bool Completed { get; set; }
}

/// One revealed letter: its position in the word in which it was revealed.
public sealed record LetterSolveInfo(int LetterIndex, string Word);

/// What a word controller is made from.
public sealed record WordInfo(string Source, int Id);

/// The level's crossword with the progress that play writes into.
public sealed record CrosswordData(
    BalanceCrosswordDTO CrosswordBalance,
    Dictionary<string, LetterData?[]> CrosswordProgressData,
    IBaseCrosswordProgressRepository CrosswordProgressRepository);

/// The edges, in world units, between which the crossword has to fit.
public sealed record Borders(float Top, float Bottom, float Left, float Right);

/// Where the sparks that light solved cells take off.
public sealed record ProjectileSettings(Transform SourceTransform);
