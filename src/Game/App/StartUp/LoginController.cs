/*
 * Makes the login service ready and signs the player in as a guest, while the three buttons can
 * start a login of another kind meanwhile. All ways meet in LoginAsync, which shows the progress
 * bar, waits for the service and ends the controller with the result. After each wait the
 * controller may have been disposed, so that is checked before going on.
 */
using KestovarWords.Accounts;
using KestovarWords.Framework;

namespace KestovarWords.App;

public interface ILoginController : IControllerWithResult<LoginResult>
{
    /// Makes the providers of accounts ready, for later in the game.
    Task<bool> InitializeServices();
}

/// Signs the player in from the loading screen: as a guest, unless one of its buttons was quicker.
public sealed class LoginController : BaseControllerWithResult<LoginResult>, ILoginController
{
    readonly ILoginService _loginService;
    readonly IBootstrapView _view;

    public LoginController(IApplicationSupport applicationSupport, ILoginService loginService, IGetViewCommand getViewCommand)
    {
        (_loginService, _view) = (loginService, getViewCommand.Execute<IBootstrapView>());
        // An unsupported platform throws here, before any event is listened to.
        var platform = TypeOf(applicationSupport.Platform);
        _view.SetLoginType(platform);
        // Adding and removing name the same local function; a fresh lambda in each would leave the
        // first one subscribed.
        Listen(() => _view.PlatformLoginClickedEvent += SignInWithPlatform, () => _view.PlatformLoginClickedEvent -= SignInWithPlatform);
        Listen(() => _view.FacebookLoginClickedEvent += SignInWithFacebook, () => _view.FacebookLoginClickedEvent -= SignInWithFacebook);
        Listen(() => _view.GuestLoginClickedEvent += SignInAsGuest, () => _view.GuestLoginClickedEvent -= SignInAsGuest);

        // An event handler has nobody to await it, so the task is handed to AvoidUnobserved.
        void SignInWithPlatform() => LoginAsync(platform).AvoidUnobserved();
        void SignInWithFacebook() => LoginAsync(LoginType.Facebook).AvoidUnobserved();
        void SignInAsGuest() => LoginAsync(LoginType.Guest).AvoidUnobserved();
    }

    public Task<bool> InitializeServices() => _loginService.InitializeAsync(default);

    protected override async Task OnStartAsync()
    {
        await _loginService.InitializeAsync(default);
        if (!IsControllerDead) await LoginAsync(LoginType.Guest);
    }

    async Task LoginAsync(LoginType type)
    {
        _view.SwitchToProgressbar();
        // The wait is tied to the controller's life, so disposing it needn't wait for the
        // service's answer.
        var result = await _loginService.LoginAsync(type).WithFastCancellationSafe(DisposeToken);
        if (!IsControllerDead) CompleteWithResult(result);
    }

    /// <summary>
    /// Both editors get the dummy login, phones the one of their own platform.
    /// </summary>
    static LoginType TypeOf(RuntimePlatform platform) => platform switch
    {
        RuntimePlatform.OsxEditor or RuntimePlatform.WindowsEditor => LoginType.Dummy,
        RuntimePlatform.IphonePlayer => LoginType.Apple,
        RuntimePlatform.Android => LoginType.Google,
        _ => throw new InvalidOperationException($"Login is not supported for: {platform}"),
    };
}
