/*
 * Fills in what a regular level adds to the seasonal summary: its animation, its happy moment and
 * the step to the next state.
 */
using KestovarWords.Analytics;
using KestovarWords.Framework;
using KestovarWords.Home;

namespace KestovarWords.Level;

public interface IRegularResultScreenController : IControllerWithResult<GameStateResult>;

/// Shows what a season level brought, then opens the next one, or the lobby when the season is over.
public sealed class RegularSummaryScreenController(SummaryServices services)
    : SeasonalSummaryScreenController<RegularLevelResult>(services), IRegularResultScreenController
{
    /// <summary>
    /// Either condition alone is enough; when the level is neither the last nor free of mistakes,
    /// the null keeps the rating question away.
    /// </summary>
    protected override RateUsTrigger? HappyMoment => GameData.SeasonData.IsLastLevel || GameData.IsNoMistakes ? RateUsTrigger.Streak : null;

    protected override Task PlayAnimationAsync(Func<Task<(bool, long)>>? doubleReward) =>
        SummaryView.PlayRegularAnimationAsync(UpdateMoneyInTopBar, UpdateMetaRatingInTopBar, doubleReward);

    protected override void LogHomeButtonClickEvent() => Services.AnalyticsDispatcher.LogHomeButtonClick("summary_screen_regular");

    protected override async Task GoToNextState()
    {
        Services.AnalyticsDispatcher.LogJourneyButtonClick(JourneyClickDestination.GameEndPopup);
        await Services.ShowBreakAdCommand.ExecuteAsync();
        // The player can tap home during the ad, and then GoHomeAsync gives the result instead.
        if (!IsLeft) CompleteWithResult(GameStateResult.SwitchTo(GameData.SeasonData.IsLastLevel ? GameState.Lobby : GameState.Game));
    }
}
