/*
 * Ends a jackpot level: plays its summary animation, then leads to the next level, or to the lobby
 * after the season's last one.
 */
using KestovarWords.Framework;
using KestovarWords.Home;

namespace KestovarWords.Level;

public interface IMarbixSummaryScreenController : IControllerWithResult<GameStateResult>;

/// Shows what a jackpot level brought, then goes straight on with the season.
public sealed class MarbixSummaryScreenController(SummaryServices services, ICreateSeasonalModeControllerCommand createNextLevel)
    : SeasonalSummaryScreenController<MarbixLevelResult>(services), IMarbixSummaryScreenController
{
    protected override float PauseBeforeNextLevel => 1;

    /// <summary>
    /// Only a level without a single wrong answer counts as a happy moment; otherwise there is no
    /// trigger.
    /// </summary>
    protected override RateUsTrigger? HappyMoment => GameData.IncorrectAttempts == 0 ? RateUsTrigger.Marbix : null;

    protected override Task PlayAnimationAsync(Func<Task<(bool, long)>>? doubleReward) =>
        SummaryView.PlayMarbixAnimationAsync(UpdateMoneyInTopBar, UpdateMetaRatingInTopBar, doubleReward);

    protected override void LogHomeButtonClickEvent() => Services.AnalyticsDispatcher.LogHomeButtonClick("summary_screen_marbix");

    protected override Task GoToNextState()
    {
        var isOver = GameData.SeasonData.IsLastLevel;
        // Put in the bucket before the switch below, so that the creator is there when the game
        // state opens. The lobby needs none.
        if (!isOver) Services.DataBucket.PutGameModeCreator<ICreateGameModeControllerCommand>(createNextLevel);
        CompleteWithResult(GameStateResult.SwitchTo(isOver ? GameState.Lobby : GameState.Game));
        return Task.CompletedTask;
    }
}
