using KestovarWords.Data;
using KestovarWords.Framework;

namespace KestovarWords.Level;

/// Shows what the last level of a season brought. Then the player can look round in the lobby.
public abstract class FinalSummaryScreenController<TResult> : SeasonalSummaryScreenController<TResult> where TResult : SpecialLevelResult
{
    protected override SummaryAnimationsData AnimationsData => base.AnimationsData with { IncorrectAttempts = GameData.IncorrectAttempts };

    /// The next synchronisation brings the seasons to come.
    protected FinalSummaryScreenController(SummaryServices services) : base(services) =>
        services.YieldSyncService.Ask(GameDataId.Season);

    protected override Task GoToNextState()
    {
        CompleteWithResult(GameStateResult.SwitchTo(GameState.Lobby));
        return Task.CompletedTask;
    }
}
