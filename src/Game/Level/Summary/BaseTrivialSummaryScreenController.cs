/*
 * Runs a summary screen from its result to its end. The constructor takes the result and connects
 * the view's events; OnStartAsync then has the subclass fill the view in OnOpenStart, shows it,
 * and has the subclass tell the result in OnOpenComplete. The screen ends with CompleteWithResult,
 * called here for the home button or by a subclass for the way on. Both can be under way together,
 * so a subclass checks IsLeft after its waits before it does more.
 */
using KestovarWords.Analytics;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Seasons;

namespace KestovarWords.Level;

/// Everything a summary screen needs besides the result of its level.
public sealed record SummaryServices(
    IDataBucket DataBucket,
    IGetViewCommand GetViewCommand,
    ISeasonsController SeasonsController,
    ISeasonLook SeasonLook,
    ISettingRepository Settings,
    IBackgroundController BackgroundController,
    IAnalyticsDispatcher AnalyticsDispatcher,
    IScheduledTasksManager ScheduledTasksManager,
    IPopupsManager PopupsManager,
    IMessageBus MessageBus,
    IPlayerInventory Inventory,
    IAdStrategy AdStrategy,
    IAdService AdService,
    ShowBreakAdCommand ShowBreakAdCommand,
    IShowRateUsCommand ShowRateUsCommand,
    LevelBreak LevelBreak,
    IYieldSyncService YieldSyncService);

/// What every summary screen does alike: it takes the level's result, shows the frame around it, and lets the player skip it or go home.
public abstract class BaseTrivialSummaryScreenController<TResult> : BaseControllerWithResult<GameStateResult>
{
    /// <summary>
    /// Set by the first tap on home and kept, so that IsLeft is already true while GoHomeAsync
    /// still waits for an offer and the controller is alive.
    /// </summary>
    bool _isGoingHome;

    protected SummaryServices Services { get; }

    protected ISeasonsController SeasonsController => Services.SeasonsController;

    protected ITopBarView TopBarView { get; }

    protected ISummaryView SummaryView { get; }

    protected TResult GameData { get; }

    /// Nothing more may be told or asked.
    protected bool IsLeft => _isGoingHome || IsControllerDead;

    protected BaseTrivialSummaryScreenController(SummaryServices services)
    {
        Services = services;
        (TopBarView, SummaryView) = (services.GetViewCommand.Execute<ITopBarView>(), services.GetViewCommand.Execute<ISummaryView>());
        // A missing or null result throws before the listeners below are registered, so no screen
        // opens without something to tell.
        GameData = services.DataBucket.TryTake<TResult>(out var result) && result is not null
            ? result
            : throw new InvalidOperationException($"{GetType().Name} has no {typeof(TResult).Name} to tell of.");
        Listen<HomeButtonClickMessage>(services.MessageBus, OnHomeButtonClick);
        // The second lambda undoes the first: both name the same method of the same object, and
        // such delegates count as equal on removal.
        Listen(() => SummaryView.SeasonChangeEvent += services.SeasonLook.Wear, () => SummaryView.SeasonChangeEvent -= services.SeasonLook.Wear);
        Listen(() => SummaryView.SkipButtonClickEvent += OnSkipButtonClick, () => SummaryView.SkipButtonClickEvent -= OnSkipButtonClick);
    }

    protected sealed override async Task OnStartAsync()
    {
        TopBarView.ToggleActivity(false);
        await OnOpenStart();
        if (IsLeft) return;
        ShowResultScreen();
        await OnOpenComplete();
        if (!IsLeft) TopBarView.ToggleActivity(true);
    }

    protected override Task OnCompleteAsync()
    {
        TopBarView.ToggleTopBarContentVisible(false);
        // Whoever leaves early hasn't seen the season change.
        Services.SeasonLook.Wear();
        Services.BackgroundController.MoveHorizon(Horizon.Level);
        // Completion waits until the view calls back from Hide.
        return TaskUtils.FromCallback(SummaryView.Hide);
    }

    /// Gives the view what it shows from the first moment on.
    protected virtual Task OnOpenStart() => Task.CompletedTask;

    /// Tells the result and leads on.
    protected virtual Task OnOpenComplete() => Task.CompletedTask;

    protected abstract void LogHomeButtonClickEvent();

    /// Ends when the player has answered an offer that the summary has made.
    protected virtual Task WaitForOfferAsync() => Task.CompletedTask;

    void OnHomeButtonClick(HomeButtonClickMessage message)
    {
        if (_isGoingHome) return;
        _isGoingHome = true;
        LogHomeButtonClickEvent();
        GoHomeAsync().AvoidUnobserved();
    }

    async Task GoHomeAsync()
    {
        // The skip comes first to cut the animation short; then an open offer gets its answer
        // before the result is given, as the reward depends on it.
        SummaryView.SkipAnimation();
        await WaitForOfferAsync();
        CompleteWithResult(GameStateResult.SwitchTo(GameState.Lobby));
    }

    protected void UpdateMoneyInTopBar(float duration) => TopBarView.UpdateCoinsAnimatedAsync(DisposeToken, duration).AvoidUnobserved();

    protected void UpdateMetaRatingInTopBar(float duration) =>
        TopBarView.SetMetaRatingAnimatedAsync(SeasonsController.MasteryPoints, DisposeToken, duration).AvoidUnobserved();

    void ShowResultScreen()
    {
        TopBarView.AccompanyScreen(Services.BackgroundController, Horizon.Summary);
        SummaryView.Show(null);
        TopBarView.ToggleShopIconButton(false);
        TopBarView.ShowHomeButton();
    }

    /// <summary>
    /// Only the telling is cut short: the screen stays open, and OnOpenComplete still leads on.
    /// </summary>
    void OnSkipButtonClick() => SummaryView.SkipAnimation();
}
