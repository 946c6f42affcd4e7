/*
 * Leads from the loading screen to the game's scene, online or offline depending on the first
 * ping. Online, the player's login data goes to the server, whose reply either stops the start,
 * begins it again, or brings records that ProgressConflictCheck settles. Both ways end in
 * LoadGameAsync. Steps that can fail are repeated after a retry popup, and EndIfBegunAnew breaks
 * out of those loops once this controller is disposed.
 */
using KestovarWords.Accounts;
using KestovarWords.Analytics;
using KestovarWords.Data;
using KestovarWords.Data.Sqlite;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Net;
using KestovarWords.PhoneServices;
using KestovarWords.Seasons;
using KestovarWords.Settings;

namespace KestovarWords.App;

/// The way into the game: agreement, login, and the records with which the game opens. Each restart takes it anew.
public sealed class BootstrapRootController(
    IGetViewCommand getViewCommand,
    ICreateControllerCommand createControllerCommand,
    ServerEnvironment serverEnvironment,
    IDatabaseLoader databaseLoader,
    IUserDataRepository userDataRepository,
    ISeasonsProgressRepository seasonsProgressRepository,
    PlayerIdentity identity,
    IScrubService scrubService,
    IAnalyticsDispatcher analyticsDispatcher,
    IConnectionListener connectionListener,
    IRemoteConfigController remoteConfigController,
    ServerLogin serverLogin,
    ProgressConflictCheck progressConflictCheck,
    IPopupsManager popupsManager,
    ILoadSceneCommand loadSceneCommand,
    LaunchOptions launchOptions) : BaseController, ISceneRootController
{
    /// Most logins are too short to speak of their speed.
    const float SpeedDelay = 3, SpeedInterval = 0.2f;

    /// <summary>
    /// Fetched during construction, so the view must be bound before this controller is made.
    /// </summary>
    readonly IBootstrapView _view = getViewCommand.Execute<IBootstrapView>();

    public async Task StartAsync()
    {
        // Players' logs hold nothing but errors that were caught.
        Log.Enabled = false;
        if (launchOptions.IsDeveloper) AddChild(new ConsoleController());
        _view.TurnOnBlockers();
        _view.SetProgress(0);
        BackgroundTemplate.Prepare(SeasonLook.NumberFor(seasonsProgressRepository));
        await serverEnvironment.SetUpAsync();
        databaseLoader.Prepare();
        // The flag is cleared only in LoadGameAsync, so a start that is broken off earlier shows
        // the policy again.
        if (userDataRepository.IsFirstLaunch) await ShowPolicyAsync();
        _view.SetProgress(0.1f);
        if (await connectionListener.ForceCheckConnection() == PingStatusType.None) await PlayOfflineAsync();
        else await PlayOnlineAsync();
    }

    public void HandleSceneEvent(string name, string parameter) { }

    async Task ShowPolicyAsync()
    {
        analyticsDispatcher.LogPolicyAgreement();
        using var policy = createControllerCommand.Execute<IPolicyViewController>();
        await policy.ProcessPolicyInvokeAsync();
    }

    async Task PlayOfflineAsync()
    {
        // Only the services are initialised here; no login result is asked for, and the game opens
        // with an empty set of records.
        using (var login = createControllerCommand.Execute<ILoginController>()) await login.InitializeServices();
        await LoadGameAsync(new GameSyncDTO());
    }

    async Task PlayOnlineAsync()
    {
        await remoteConfigController.Init();
        var login = await LoginUserAsync();
        _view.SetProgress(0.3f);
        var reply = await AuthenticateShowingSpeedAsync(login);
        if (reply.AuthorizationResult == AuthorizationResultType.SessionActiveFromOtherDevice)
        {
            var question = popupsManager.OpenWithResult<IConfirmationPopupController, bool, ConfirmationViewData>(ModalsPresets.AlreadyPlayingModalSetup);
            // A no quits the game. A yes logs in again and ends the other session, and the checks
            // below then look at the second reply.
            if (!await question.AsOverlay().AsUnasked().WaitForResult())
            {
                Application.Quit();
                return;
            }
            reply = await AuthenticateAsync(login, LoginSessionResolveType.KillOldSession, null);
        }
        _view.SetProgress(0.4f);
        if (reply.AuthorizationResult == AuthorizationResultType.ClientNotSupported)
        {
            // Not awaited: the start ends here with the popup open, and the game's scene isn't
            // loaded.
            popupsManager.Open<IForceUpdatePopupController>().AsUnasked();
            return;
        }
        if (reply.AuthorizationResult == AuthorizationResultType.RegionChanged)
        {
            // In this order: a game that is killed in between belongs to the old region still, and begins here again.
            scrubService.DeleteLocalState();
            identity.LeaveRegion();
            await loadSceneCommand.ExecuteAsync(SceneNames.Bootstrap, LoadSceneMode.Single, default);
            return;
        }
        _view.SetProgress(0.5f);
        // Null means that the chosen cloud records couldn't be fetched. The choice itself is kept
        // in IsProgressMerge, so the next round fetches again without asking the player twice.
        GameSyncDTO? data;
        while ((data = await progressConflictCheck.ResolveAsync(reply.GameData ?? new GameSyncDTO(), DisposeToken)) is null) await AskToRetryAsync();
        _view.SetProgress(0.7f);
        await LoadGameAsync(data);
    }

    async Task<LoginData> LoginUserAsync()
    {
        while (true)
        {
            // Each attempt gets a fresh controller, disposed at the end of its round.
            using var login = createControllerCommand.Execute<ILoginController>();
            var result = await login.GetResultAsync(DisposeToken);
            if (result?.Data is { } data) return data;
            // A player who cancelled goes straight back to the login. No result at all counts as a
            // failure and asks first, since its null status isn't Canceled.
            if (result?.Status != SignInResult.Canceled) await AskToRetryAsync();
        }
    }

    async Task<LoginResponseModel> AuthenticateShowingSpeedAsync(LoginData login)
    {
        var counter = new DownloadSpeedCounter();
        counter.Init();
        // Linked, so that the speed display stops with the reply or with this controller,
        // whichever comes first.
        using var done = CancellationTokenSource.CreateLinkedTokenSource(DisposeToken);
        ShowSpeedAsync(counter, done.Token).SkipCancelException().AvoidUnobserved();
        var reply = await AuthenticateAsync(login, LoginSessionResolveType.None, counter.Update);
        // Stopped before the waiting text is set, or a late update could write over it.
        done.Cancel();
        _view.SetSpeedInfoAsWaiting();
        return reply;
    }

    async Task ShowSpeedAsync(DownloadSpeedCounter counter, CancellationToken token)
    {
        // A login that takes two seconds shows no speed at all; a longer one is updated about five
        // times a second from the third second on.
        await Frames.Seconds(SpeedDelay, token);
        while (true)
        {
            // Nothing is shown until the length of the download is known.
            if (counter.ContentLength > 0) _view.SetSpeedInfo(counter.DownloadedBytes, counter.ContentLength, counter.Calculate());
            await Frames.Seconds(SpeedInterval, token);
        }
    }

    async Task<LoginResponseModel> AuthenticateAsync(LoginData login, LoginSessionResolveType sessionResolveType, Action<ulong, int>? onProgress)
    {
        while (true)
        {
            var result = await serverLogin.LogInAsync(login, sessionResolveType, onProgress);
            // The controller may have been disposed during the login; its reply must not be acted
            // on then.
            EndIfBegunAnew();
            if (result.Response is { IsRefused: false } reply) return reply;
            // Maintenance reported in the response goes before the error code. A refusal with
            // neither gives null and ends in the generic message.
            await AskToRetryAsync((result.Response is { IsMaintenanceMode: true } ? ErrorCode.ServiceMaintenanceMode : result.Error?.Code) switch
            {
                ErrorCode.ServiceMaintenanceMode => ModalsPresets.ServerMaintenanceErrorModalSetup,
                ErrorCode.ConnectionError => ModalsPresets.ConnectionErrorModalSetup,
                _ => ModalsPresets.GenericErrorModalSetup,
            });
        }
    }

    Task AskToRetryAsync(InfoModalSetup? reason = null)
    {
        EndIfBegunAnew();
        // The answer is left unread by the callers: closing the popup is enough for another
        // attempt.
        return popupsManager.OpenWithResult<IRetryPopupController, bool, InfoModalData>((reason ?? ModalsPresets.GenericErrorModalSetup).Data).AsOverlay().WaitForResult();
    }

    async Task LoadGameAsync(GameSyncDTO data)
    {
        EndIfBegunAnew();
        if (userDataRepository.IsFirstLaunch) userDataRepository.IsFirstLaunch = false;
        // Loading fills the last fifth of the bar: half loaded gives 0.8 + 0.2 * 0.5 = 0.9.
        await loadSceneCommand.ExecuteAsync(
            SceneNames.Game, new GameSceneParameters(data), LoadSceneMode.Single, progress => _view.SetProgress(0.8f + 0.2f * progress), default);
    }

    /// A developer may have begun the start once more during a wait: the later one counts.
    void EndIfBegunAnew() => DisposeToken.ThrowIfCancellationRequested();
}

public sealed class BootstrapRoot : BaseSceneRoot<BootstrapRootController>
{
    /// The loading screen is there to be seen: it is in the window before anything is loaded.
    protected override Task BeforeStartAsync() => Frames.Next();
}
