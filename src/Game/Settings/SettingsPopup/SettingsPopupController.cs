/*
 * Joins the settings popup to what it changes. On opening it fills the view with the current
 * state; after that each switch writes its new value straight to the sound manager, the user data
 * or the Facebook login, with no step to confirm. The buttons open a page or a further popup. Slow
 * work is started without being awaited, so the handlers return at once, and only the Facebook
 * switch is set again when its work ends.
 */
using KestovarWords.Accounts;
using KestovarWords.Data;
using KestovarWords.Framework;
using KestovarWords.Net;
using KestovarWords.Ui;

namespace KestovarWords.Settings;

public interface ISettingsPopupController : IPopupController;

/// Switches music, sound, notifications and account, and leads to everything that isn't part of an evening's play.
public sealed class SettingsPopupController : BasePopupController<ISettingsPopupView>, ISettingsPopupController
{
    readonly ISettingRepository _settings;
    readonly IUserDataRepository _userData;
    readonly IOpenPageCommand _openPage;
    readonly ISocialConnectController _socialConnect;
    readonly IExternalLoginController _externalLogin;
    readonly INetworkCommandExecutionStrategyBuilder _strategyBuilder;
    readonly IGetGDPRLinksCommand _getLinksCommand;
    readonly IGameStatesController _gameStatesController;

    public override string PopupName => "Settings Popup";

    public SettingsPopupController(
        ISettingsPopupView view,
        ISettingRepository settings,
        IUserDataRepository userData,
        IPopupsManager popupsManager,
        IOpenPageCommand openPage,
        ISocialConnectController socialConnect,
        IExternalLoginController externalLogin,
        INetworkCommandExecutionStrategyBuilder strategyBuilder,
        IGetGDPRLinksCommand getLinksCommand,
        IGameStatesController gameStatesController) : base(view)
    {
        (_settings, _userData, _openPage, _socialConnect, _externalLogin) = (settings, userData, openPage, socialConnect, externalLogin);
        (_strategyBuilder, _getLinksCommand, _gameStatesController) = (strategyBuilder, getLinksCommand, gameStatesController);
        Listen(() => view.CloseClick += Close, () => view.CloseClick -= Close);
        Listen(() => view.MusicToggled += OnMusicToggled, () => view.MusicToggled -= OnMusicToggled);
        Listen(() => view.SoundToggled += OnSoundToggled, () => view.SoundToggled -= OnSoundToggled);
        Listen(() => view.NotificationsToggled += OnNotificationsToggled, () => view.NotificationsToggled -= OnNotificationsToggled);
        Listen(() => view.FacebookToggled += OnFacebookToggled, () => view.FacebookToggled -= OnFacebookToggled);
        Listen(() => view.FaqClick += OnFaqClick, () => view.FaqClick -= OnFaqClick);
        Listen(() => view.PolicyClick += OnPolicyClick, () => view.PolicyClick -= OnPolicyClick);
        Listen(() => view.TermsClick += OnTermsClick, () => view.TermsClick -= OnTermsClick);
        Listen(() => view.ContactUsClick += OnContactUsClick, () => view.ContactUsClick -= OnContactUsClick);
        Listen(() => view.EraseDataClick += OnEraseDataClick, () => view.EraseDataClick -= OnEraseDataClick);

        // Being named functions, these can be taken off again: a lambda written out twice would
        // give two different handlers, and the removal would find nothing.
        void OnContactUsClick() => popupsManager.Open<IContactUsPopupController>();
        void OnEraseDataClick() => popupsManager.Open<IEraseDataPopupController>();
    }

    protected override Task OnOpenStart()
    {
        // The state is read from its owners at each opening and not kept here, so a change made
        // elsewhere shows the next time.
        ScreenView.SetMusicToggle(SoundManager.MusicEnabled);
        ScreenView.SetSoundToggle(SoundManager.SoundEnabled);
        ScreenView.SetNotificationsToggle(_userData.NotificationsEnabled);
        ShowFacebook();
        ScreenView.SetUserId(_userData.Id);
        // Until the country is known that decides about them, the general pages open.
        _getLinksCommand.ExecuteAsync(_strategyBuilder).AvoidUnobserved();
        return Task.CompletedTask;
    }

    static void OnMusicToggled(bool on) => SoundManager.MusicEnabled = on;

    static void OnSoundToggled(bool on)
    {
        // Has to come before the click, which would otherwise be judged by the old choice and
        // still be heard on switching off.
        SoundManager.SoundEnabled = on;
        // Only whoever has switched it on hears the click.
        SoundManager.PlaySound(CoreSounds.GenericButton);
    }

    void OnNotificationsToggled(bool on) => _userData.NotificationsEnabled = on;

    void OnFacebookToggled(bool on) => ConnectAsync(on).AvoidUnobserved();

    void OnFaqClick() => OpenPage(_settings.FaqUrl);

    /// <summary>
    /// The address is read at the click, so links that have arrived since the opening already
    /// count.
    /// </summary>
    void OnPolicyClick() => OpenPage(_getLinksCommand.PrivacyPolicyUrl);

    void OnTermsClick() => OpenPage(_getLinksCommand.TermsOfServiceUrl);

    void OpenPage(string address) => _openPage.ExecuteAsync(address).AvoidUnobserved();

    /// <summary>
    /// Only SuccessAndRestart restarts the game. Any other result just ends in the finally block,
    /// and so does an exception, which then stays in the returned task.
    /// </summary>
    async Task ConnectAsync(bool on)
    {
        try
        {
            if (!on) await _externalLogin.DisconnectFacebookAsync();
            else if (await _externalLogin.ConnectFacebookAsync() == ConnectResult.SuccessAndRestart)
            {
                // The return below doesn't skip the finally block, so the switch is set on the way
                // to a restart too, as long as the controller lives.
                _gameStatesController.ForceNextState(GameStateResult.SwitchTo(GameState.Restart));
                return;
            }
        }
        finally
        {
            // After a failure too the switch shows what is true.
            if (!IsControllerDead) ShowFacebook();
        }
    }

    /// <summary>
    /// The login decides the position, not the last tap: a connection that didn't come about shows
    /// as off again.
    /// </summary>
    void ShowFacebook() => ScreenView.SetFacebookToggle(_externalLogin.IsFacebookConnected, _socialConnect.GetFBLoginRewardString());
}
