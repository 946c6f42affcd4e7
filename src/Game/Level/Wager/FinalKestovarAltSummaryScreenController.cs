/*
 * Adapts the shared final summary screen to the wager level: the base class runs it, while the
 * overrides below supply its animation and the name under which the home button is logged.
 */
using KestovarWords.Framework;
using KestovarWords.Home;

namespace KestovarWords.Level;

public interface IFinalKestovarAltSummaryScreenController : IControllerWithResult<GameStateResult>;

public sealed class FinalKestovarAltSummaryScreenController(SummaryServices services)
    : FinalSummaryScreenController<FinalKestovarAltLevelResult>(services), IFinalKestovarAltSummaryScreenController
{
    /// <summary>
    /// A single incorrect attempt is enough to give null here.
    /// </summary>
    protected override RateUsTrigger? HappyMoment => GameData.IncorrectAttempts == 0 ? RateUsTrigger.SeasonComplete : null;

    protected override Task PlayAnimationAsync(Func<Task<(bool, long)>>? doubleReward) =>
        SummaryView.PlayRegularAnimationAsync(UpdateMoneyInTopBar, UpdateMetaRatingInTopBar, doubleReward);

    protected override void LogHomeButtonClickEvent() => Services.AnalyticsDispatcher.LogHomeButtonClick("summary_screen_final_kestovar_alt");
}
