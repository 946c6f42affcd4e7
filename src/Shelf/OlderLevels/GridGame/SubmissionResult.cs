/*
 * Carries the outcome of entered letters from the game to its callers: a status, how both streaks
 * moved and which letters to show, grouped by row. The factory methods keep these parts
 * consistent, and both failures come with an empty list, so callers can add up reveals without
 * checking the status. WordStreak is the mutable counter beside them.
 */
namespace KestovarWords.OlderLevels;

public readonly record struct LetterReveal(int ColumnIndex, char Character);

/// Letters that came onto the board in one row.
public readonly record struct IndexedReveal(int RowIndex, IReadOnlyList<LetterReveal> LetterReveals)
{
    public IndexedReveal(int rowIndex, LetterReveal letter) : this(rowIndex, [letter])
    {
    }
}

/// What became of the letters that the player entered.
public readonly record struct SubmissionResult(
    SubmissionResult.Status ResultStatus, Change<int> CorrectStreakChange, Change<int> IncorrectStreakChange, IReadOnlyList<IndexedReveal> IndexedReveals)
{
    public enum Status
    {
        Correct = 0,
        Incorrect = 1,
        TooShort = 2,
    }

    public static SubmissionResult Success(Change<int> correctChange, Change<int> incorrectChange, IReadOnlyList<IndexedReveal> reveals) =>
        new(Status.Correct, correctChange, incorrectChange, reveals);

    public static SubmissionResult Fail(Change<int> correctChange, Change<int> incorrectChange) => new(Status.Incorrect, correctChange, incorrectChange, []);

    /// <summary>
    /// Too short an entry isn't counted as a mistake: both streaks are reported as unchanged.
    /// </summary>
    public static SubmissionResult FailTooShort(int correctStreak, int incorrectStreak) =>
        new(Status.TooShort, Change<int>.None(correctStreak), Change<int>.None(incorrectStreak), []);
}

/// Words in a row that went the same way.
public sealed class WordStreak(int value, int highestStreakReached)
{
    public int Value { get; private set; } = value;

    public int HighestStreakReached { get; private set; } = highestStreakReached;

    /// <summary>
    /// From a value of 3 and a highest of 4, adding 2 gives 5 for both.
    /// </summary>
    public void Increment(int amount)
    {
        Value += amount;
        HighestStreakReached = Math.Max(HighestStreakReached, Value);
    }

    /// <summary>
    /// Keeps the highest streak, unlike Reset.
    /// </summary>
    public void ResetCurrentValue() => Value = 0;

    public void Reset() => (Value, HighestStreakReached) = (0, 0);
}
