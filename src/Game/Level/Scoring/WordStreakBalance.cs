using KestovarWords.Data;

namespace KestovarWords.Level;

public interface IWordStreakBalance
{
    IReadOnlyList<BalanceWordStreakDTO> Streaks { get; }

    /// The step that a run of right words has reached.
    BalanceWordStreakDTO GetStreakInfo(int streak);
}

/// What a run of right words is worth.
public sealed class WordStreakBalance(RecordSharing sharing)
    : SharedRepository<WordStreakDTO>(sharing, DataType.Static, "WordStreak"), IWordStreakBalance
{
    public IReadOnlyList<BalanceWordStreakDTO> Streaks => Data.WordStreaks;

    public BalanceWordStreakDTO GetStreakInfo(int streak) => GetStep(Streaks, streak);

    public static BalanceWordStreakDTO GetStep(IEnumerable<BalanceWordStreakDTO> steps, int streak) =>
        steps.Where(step => step.RequiredStreak <= Math.Max(streak, 1)).MaxBy(step => step.RequiredStreak)
        ?? throw new InvalidOperationException("No step is configured for a streak of 1.");
}
