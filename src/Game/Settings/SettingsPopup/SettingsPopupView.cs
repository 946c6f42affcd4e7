/*
 * Shows the settings and reports what the player chooses, without changing any setting itself. The
 * template hands over the controls, OnCreate ties each of them to an event, and the controller
 * listens to these and sends values back through the Set methods. A switch's event carries the
 * position that is wanted; a button's carries nothing.
 */
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;

namespace KestovarWords.Settings;

public interface ISettingsPopupView : IView
{
    event Action? CloseClick;
    event Action<bool>? MusicToggled;
    event Action<bool>? SoundToggled;
    event Action<bool>? NotificationsToggled;
    event Action<bool>? FacebookToggled;
    event Action? ContactUsClick;
    event Action? EraseDataClick;
    event Action? TermsClick;
    event Action? PolicyClick;
    event Action? FaqClick;

    void SetMusicToggle(bool on);
    void SetSoundToggle(bool on);
    void SetNotificationsToggle(bool on);
    void SetFacebookToggle(bool on, string? reward);
    void SetUserId(string id);
}

public sealed class SettingsPopupView : PopupView, ISettingsPopupView
{
    const int BuildNumber = 204;

    public event Action? CloseClick;
    public event Action<bool>? MusicToggled;
    public event Action<bool>? SoundToggled;
    public event Action<bool>? NotificationsToggled;
    public event Action<bool>? FacebookToggled;
    public event Action? ContactUsClick;
    public event Action? EraseDataClick;
    public event Action? TermsClick;
    public event Action? PolicyClick;
    public event Action? FaqClick;

    /// <summary>
    /// The template sets the controls. Until then they are null, so neither OnCreate nor a Set
    /// method may run before.
    /// </summary>
    public SettingsToggleButton Music { get; set; } = null!;
    public SettingsToggleButton Sound { get; set; } = null!;
    public SettingsToggleButton Notifications { get; set; } = null!;
    public SettingsAccountToggle Facebook { get; set; } = null!;
    public TarvoButton ContactUsButton { get; set; } = null!;
    public TarvoButton EraseDataButton { get; set; } = null!;
    public TarvoButton TermsButton { get; set; } = null!;
    public TarvoButton PolicyButton { get; set; } = null!;
    public TarvoButton FaqButton { get; set; } = null!;
    /// <summary>
    /// Several buttons may close the popup; they all raise the same event.
    /// </summary>
    public IReadOnlyList<TarvoButton> CloseButtons { get; set; } = [];
    public Text UserIdText { get; set; } = null!;

    public void SetMusicToggle(bool on) => Music.SetToggled(on);

    public void SetSoundToggle(bool on) => Sound.SetToggled(on);

    public void SetNotificationsToggle(bool on) => Notifications.SetToggled(on);

    /// <summary>
    /// The reward is passed on whatever the position, and also when it is null; what to show of it
    /// is left to the toggle.
    /// </summary>
    public void SetFacebookToggle(bool on, string? reward)
    {
        Facebook.SetToggled(on);
        Facebook.SetRewardText(reward);
    }

    /// Short enough to be read out to the support.
    public void SetUserId(string id)
    {
        var build = string.Format(TextSet.BuildPattern, BuildSettings.EnvironmentType, BuildNumber);
        // Split gives at least one piece, so the first exists even for an empty id. "a1b2-c3d4"
        // becomes "a1b2", an id without a dash stays whole, and an empty one leaves only the build
        // text. Null would throw.
        var start = id.Split('-')[0];
        // Without the server nobody has one yet.
        UserIdText.Content = start.Length == 0 ? build : string.Format(TextSet.UserIdPattern, start, build);
    }

    protected override void OnCreate()
    {
        // Each event is looked up when the control is used, so listeners may come and go after
        // this, and with none nothing happens.
        foreach (var button in CloseButtons) button.SetAction(() => CloseClick?.Invoke());
        Music.SetAction(on => MusicToggled?.Invoke(on));
        Sound.SetAction(on => SoundToggled?.Invoke(on));
        Notifications.SetAction(on => NotificationsToggled?.Invoke(on));
        Facebook.SetAction(on => FacebookToggled?.Invoke(on));
        ContactUsButton.SetAction(() => ContactUsClick?.Invoke());
        EraseDataButton.SetAction(() => EraseDataClick?.Invoke());
        TermsButton.SetAction(() => TermsClick?.Invoke());
        PolicyButton.SetAction(() => PolicyClick?.Invoke());
        FaqButton.SetAction(() => FaqClick?.Invoke());
    }
}
