/*
 * Shows how loading and login stand: a bar with its percentage, a line about the download, or
 * three login buttons in their place. Clicks go out as events and nothing is decided here;
 * LoginController listens to them and calls back to bring the bar in again. LoadingScreenTemplate
 * fills the properties, and OnCreate already uses the buttons and the bar, so they must be set
 * before it runs.
 */
using KestovarWords.Accounts;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;

namespace KestovarWords.App;

public interface IBootstrapView : IView
{
    event Action? PlatformLoginClickedEvent;
    event Action? FacebookLoginClickedEvent;
    event Action? GuestLoginClickedEvent;

    void SetLoginType(LoginType type);

    /// From 0 to 1.
    void SetProgress(float progress);

    /// Shows how a long reply comes in.
    void SetSpeedInfo(ulong receivedBytes, int contentLength, double bytesPerSecond);

    void SetSpeedInfoAsWaiting();
    void SwitchToLoginButtons();
    void SwitchToProgressbar();

    /// From now on nothing under popups can be touched.
    void TurnOnBlockers();
}

/// The loading screen's bar and texts.
public sealed class BootstrapView : BaseView, IBootstrapView
{
    const float ProgressTime = 0.3f;
    const int BitsPerByte = 8;

    Tween? _movement;

    public event Action? PlatformLoginClickedEvent;
    public event Action? FacebookLoginClickedEvent;
    public event Action? GuestLoginClickedEvent;

    public Text StatusText { get; set; } = null!;
    public Text SpeedText { get; set; } = null!;
    public Slider ProgressBar { get; set; } = null!;
    public TarvoButton PlatformButton { get; set; } = null!;
    public TarvoButton FacebookButton { get; set; } = null!;
    public TarvoButton GuestButton { get; set; } = null!;
    public SceneObject Blocker { get; set; } = null!;

    /// <summary>
    /// LoginController passes only Dummy, Apple or Google here. Guest and Facebook have buttons of
    /// their own, so they throw like any other type without a text.
    /// </summary>
    public void SetLoginType(LoginType type) => PlatformButton.SetText(type switch
    {
        LoginType.Dummy => "Dummy",
        LoginType.Apple => TextSet.AppleLogin,
        LoginType.Google => TextSet.GoogleLogin,
        _ => throw new InvalidOperationException($"Can't find relevant text for the login platform: {type}"),
    });

    public void SetProgress(float progress)
    {
        // Without this an earlier movement would go on writing its own values to the bar while the
        // new one runs.
        _movement?.Cancel();
        // Zero or less jumps back at once. Anything else glides from what the bar shows now: at
        // 0.2, a call with 0.5 moves from 0.2 to 0.5 in 0.3 seconds, and the percentage follows on
        // the way.
        if (progress <= 0) ShowProgress(0);
        else _movement = Tweens.Value(ProgressBar.Value, progress, ProgressTime, ShowProgress, this);
    }

    public void SetSpeedInfo(ulong receivedBytes, int contentLength, double bytesPerSecond)
    {
        SpeedText.Object.SetActive(true);
        SpeedText.Content = $"{Bits(receivedBytes)} / {Bits(contentLength)}, {Bits(bytesPerSecond)}/s";

        // The amounts are shown in bits: 1000 bytes reach the formatter as 8000.
        static string Bits(double bytes) => TextFormatter.BytesToString(bytes * BitsPerByte);
    }

    public void SetSpeedInfoAsWaiting() => SpeedText.Content = TextSet.JustAFewMoments;

    public void SwitchToLoginButtons() => Switch(toButtons: true);

    public void SwitchToProgressbar() => Switch(toButtons: false);

    public void TurnOnBlockers() => Blocker.SetActive(true);

    protected override void OnCreate()
    {
        PlatformButton.SetAction(() => PlatformLoginClickedEvent?.Invoke());
        FacebookButton.SetAction(() => FacebookLoginClickedEvent?.Invoke());
        GuestButton.SetAction(() => GuestLoginClickedEvent?.Invoke());
        ShowProgress(0);
    }

    void ShowProgress(float progress)
    {
        ProgressBar.Value = progress;
        // The cast cuts the fraction off, so 0.999 still reads 99 and 100 appears only at a full
        // bar.
        StatusText.Content = string.Format(TextSet.LoadingGamePatter, (int)(progress * 100));
    }

    /// <summary>
    /// Bar and buttons exclude each other. The speed line is hidden both ways, until SetSpeedInfo
    /// next shows it.
    /// </summary>
    void Switch(bool toButtons)
    {
        foreach (var button in (TarvoButton[])[PlatformButton, FacebookButton, GuestButton]) button.Object.SetActive(toButtons);
        ProgressBar.Object.SetActive(!toButtons);
        StatusText.Object.SetActive(!toButtons);
        SpeedText.Object.SetActive(false);
    }
}
