using KestovarWords.Seasons;

namespace KestovarWords.Level;

/// What the summary of a season's level could be told in place of the level's bare result.
public class BaseSeasonGameSummaryModel : BaseGameSummaryModel
{
    public required SeasonProgress SeasonData { get; init; }
}

public sealed class JourneyGameSummaryModel : BaseSeasonGameSummaryModel
{
    public bool IsNoMistakes { get; init; }
    public required RegularLevelResult Result { get; init; }
}

public sealed class FinalKestovarAltSummaryModel : BaseSeasonGameSummaryModel
{
    public int Wager { get; init; }
    public int IncorrectAttempts { get; init; }
    public required FinalKestovarAltLevelResult LevelResult { get; init; }
}

/// What else a summary's rewards can tell.
public static class SpareSummaryExtensions
{
    extension(SummaryRewardsPanelData data)
    {
        public bool HasMoneyReward => data.GetMoneyReward() is not null;
    }
}
