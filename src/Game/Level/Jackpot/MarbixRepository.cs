using KestovarWords.Data;

namespace KestovarWords.Level;

/// The jackpot and what wrong answers take from it.
public interface IMarbixRepository
{
    /// Share of the full jackpot that each wrong answer costs, as a fraction of 1.
    float ReductionPercent { get; }

    /// The least share that can remain.
    float MinimumPrizePercent { get; }

    int MaxCoinRewardAmount { get; }
}

public sealed class MarbixRepository(RecordSharing sharing)
    : SharedRepository<MarbixDTO>(sharing, DataType.Static, "MarbixBalance"), IMarbixRepository
{
    public float ReductionPercent => (float)Data.ReductionPercent;
    public float MinimumPrizePercent => (float)Data.MinimumPrizePercent;
    public int MaxCoinRewardAmount => (int)Data.MaxCoinRewardAmount;
}

/// What the jackpot still holds.
public static class JackpotRules
{
    /// The ring shows no more losses than this, whatever its record says.
    const int MostShownLosses = 3;

    /// How many wrong answers cost something.
    public static int MaxAttempts(this IMarbixRepository jackpot) =>
        jackpot.ReductionPercent > 0 ? (int)MathF.Floor((1 - jackpot.MinimumPrizePercent) / jackpot.ReductionPercent) : 0;

    public static int ShownAfter(this IMarbixRepository jackpot, int wrong)
    {
        var full = (float)jackpot.MaxCoinRewardAmount;
        return (int)MathF.Floor(full - jackpot.ReductionPercent * Math.Clamp(wrong, 0, MostShownLosses) * full);
    }

    public static int PaidAfter(this IMarbixRepository jackpot, int wrong) =>
        (int)MathF.Floor((1 - jackpot.ReductionPercent * Math.Min(wrong, jackpot.MaxAttempts())) * jackpot.MaxCoinRewardAmount);
}
