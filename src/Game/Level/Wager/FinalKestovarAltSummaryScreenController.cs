using KestovarWords.Framework;
using KestovarWords.Home;

namespace KestovarWords.Level;

public interface IFinalKestovarAltSummaryScreenController : IControllerWithResult<GameStateResult>;

/// Shows what the last level of a season brought. Then the player can look round in the lobby.
public sealed class FinalKestovarAltSummaryScreenController(SummaryServices services)
    : SeasonalSummaryScreenController<FinalKestovarAltLevelResult>(services), IFinalKestovarAltSummaryScreenController
{
    protected override SummaryAnimationsData AnimationsData => base.AnimationsData with { IncorrectAttempts = GameData.IncorrectAttempts };

    protected override RateUsTrigger? HappyMoment => GameData.IncorrectAttempts == 0 ? RateUsTrigger.SeasonComplete : null;

    protected override Task PlayAnimationAsync(Func<Task<(bool, long)>>? doubleReward) =>
        SummaryView.PlayRegularAnimationAsync(UpdateMoneyInTopBar, UpdateMetaRatingInTopBar, doubleReward);

    protected override void LogHomeButtonClickEvent() => Services.AnalyticsDispatcher.LogHomeButtonClick("summary_screen_final_kestovar_alt");

    protected override Task GoToNextState()
    {
        CompleteWithResult(GameStateResult.SwitchTo(GameState.Lobby));
        return Task.CompletedTask;
    }
}
