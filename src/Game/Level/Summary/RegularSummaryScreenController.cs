using KestovarWords.Analytics;
using KestovarWords.App;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Seasons;

namespace KestovarWords.Level;

public interface IRegularResultScreenController : IControllerWithResult<GameStateResult>;

/// Shows what a season level brought, then opens the next one.
public sealed class RegularSummaryScreenController
    : BaseControllerWithResult<GameStateResult>, IRegularResultScreenController, IApplicationEventSubscriber<HomeButtonClickEvent>
{
    const float PauseBeforeNextLevel = 0.5f;

    /// Time to look at the next season's house.
    const float PauseBeforeNextSeason = 1.5f;

    readonly ISeasonsController _seasonsController;
    readonly IBackgroundController _backgroundController;
    readonly ISeasonLook _seasonLook;
    readonly IAnalyticsDispatcher _analyticsDispatcher;
    readonly IScheduledTasksManager _scheduledTasksManager;
    readonly ITopBarView _topBarView;
    readonly ISummaryView _summaryView;

    /// None if the level's result has been lost.
    readonly SeasonalLevelResult? _gameData;

    public RegularSummaryScreenController(
        IDataBucket dataBucket,
        IGetViewCommand getViewCommand,
        ISeasonsController seasonsController,
        IBackgroundController backgroundController,
        ISeasonLook seasonLook,
        IAnalyticsDispatcher analyticsDispatcher,
        IScheduledTasksManager scheduledTasksManager)
    {
        (_seasonsController, _backgroundController, _seasonLook) = (seasonsController, backgroundController, seasonLook);
        (_analyticsDispatcher, _scheduledTasksManager) = (analyticsDispatcher, scheduledTasksManager);
        (_topBarView, _summaryView) = (getViewCommand.Execute<ITopBarView>(), getViewCommand.Execute<ISummaryView>());
        _gameData = dataBucket.TryTake<RegularLevelResult>(out var result) ? result : null;
        ApplicationEventRegistrar.ApplicationEventsSource?.AddSubscribersSource(this);
        _summaryView.SkipButtonClickEvent += OnSkipButtonClick;
    }

    protected override async Task OnStartAsync()
    {
        if (_gameData is not { } level)
        {
            CompleteWithResult(GameStateResult.SwitchTo(GameState.Game));
            return;
        }
        _summaryView.SetProgressData(level.SeasonData, _seasonsController.GetSeasonProgress());
        _summaryView.SetData(new SummaryAnimationsData(
            level.SeasonData.CurrentProgress,
            (int)level.Streak + 1,
            level.PassType,
            new SummaryAnimationsMoneyData(level.LevelCoins, level.TotalCoins),
            new SummaryAnimationsMetaData(0, level.MasteryPoints)));
        ShowResultScreen();
        await _summaryView.PlayRegularAnimationAsync(UpdateMoneyInTopBar, UpdateMetaRatingInTopBar);
        if (IsControllerDead) return;
        var isSeasonOver = level.SeasonData.IsLastLevel;
        if (isSeasonOver) _seasonLook.Wear();
        await Frames.RealSeconds(isSeasonOver ? PauseBeforeNextSeason : PauseBeforeNextLevel);
        if (IsControllerDead || await _scheduledTasksManager.Execute() || IsControllerDead) return;
        _analyticsDispatcher.LogJourneyButtonClick(JourneyClickDestination.GameEndPopup);
        CompleteWithResult(GameStateResult.SwitchTo(isSeasonOver ? GameState.Lobby : GameState.Game));
    }

    protected override Task OnCompleteAsync()
    {
        _topBarView.ToggleTopBarContentVisible(false);
        // Whoever leaves early hasn't seen the season change.
        _seasonLook.Wear();
        _backgroundController.MoveHorizon(Horizon.Level);
        return TaskUtils.FromCallback(_summaryView.Hide);
    }

    public void OnReceiveUpdateAsync(HomeButtonClickEvent update)
    {
        _analyticsDispatcher.LogHomeButtonClick("summary_screen_regular");
        _summaryView.SkipAnimation();
        CompleteWithResult(GameStateResult.SwitchTo(GameState.Lobby));
    }

    void ShowResultScreen()
    {
        _topBarView.HideScreenTitle();
        _backgroundController.ResetView();
        _backgroundController.MoveHorizon(Horizon.Summary);
        _topBarView.ToggleTopBarContentVisible(true);
        _topBarView.ToggleActivity(true);
        _topBarView.LeaderboardInput(false);
        _summaryView.Show(null);
        _topBarView.ToggleShopIconButton(false);
        _topBarView.ShowHomeButton();
    }

    void OnSkipButtonClick() => _summaryView.SkipAnimation();

    void UpdateMoneyInTopBar(float duration) => _topBarView.UpdateCoinsAnimatedAsync(DisposeToken, duration).AvoidUnobserved();

    void UpdateMetaRatingInTopBar(float duration) =>
        _topBarView.SetMetaRatingAnimatedAsync(_seasonsController.MasteryPoints, DisposeToken, duration).AvoidUnobserved();

    protected override void OnDispose()
    {
        _summaryView.SkipButtonClickEvent -= OnSkipButtonClick;
        ApplicationEventRegistrar.ApplicationEventsSource?.RemoveSubscriber(this);
    }
}
