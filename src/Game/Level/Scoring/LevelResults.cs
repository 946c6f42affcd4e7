using KestovarWords.Data;
using KestovarWords.Seasons;

namespace KestovarWords.Level;

/// What a season level brought. Its concrete type picks the summary screen.
public class SeasonalLevelResult
{
    public int LevelCoins { get; init; }

    /// The coins granted, the streak's bonus included.
    public int TotalCoins { get; init; }

    public StreakType Streak { get; init; }

    public PassType PassType { get; init; }

    public int MasteryPoints { get; init; }

    public bool IsNoMistakes { get; init; }

    /// The season as it stood before the level was completed.
    public required SeasonProgress SeasonData { get; init; }
}

public sealed class RegularLevelResult : SeasonalLevelResult;

/// Of a level in which wrong words cost more than the streak.
public abstract class SpecialLevelResult : SeasonalLevelResult
{
    public int IncorrectAttempts { get; init; }
}

public sealed class FinalKestovarAltLevelResult : SpecialLevelResult
{
    public float StreakPercent { get; init; }
}

public sealed class MarbixLevelResult : SpecialLevelResult
{
    public int JackpotCoins { get; init; }
}

/// What a day's challenge brought.
public readonly record struct DCLevelResult(PassType PassType, int MasteryPoints, int Stars);

public class BaseGameSummaryModel
{
    public int LevelNumber { get; init; }
    public float GameTime { get; init; }
}

public sealed class DailyChallengeSummaryModel : BaseGameSummaryModel
{
    public DCLevelResult Result { get; init; }
}
