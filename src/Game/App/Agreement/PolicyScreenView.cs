/*
 * Shows the agreement in place of the loading screen and passes presses of its three buttons on as
 * events. Initialize has to come first: it wires the buttons, locks them and sets the screen fully
 * transparent. Show and Hide then fade through SetVisibility, and the buttons answer only between
 * the two fades.
 */
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;

namespace KestovarWords.App;

public interface IPolicyScreenView : IView
{
    event Action? TermsClick;
    event Action? PrivacyClick;
    event Action? ConfirmClick;

    void Initialize();
    Task Show();
    Task Hide();
}

/// What new players agree to, below the loading screen's landscape, which makes room for it.
public sealed class PolicyScreenView : BaseView, IPolicyScreenView
{
    const float FadeTime = 0.3f;

    public event Action? TermsClick;
    public event Action? PrivacyClick;
    public event Action? ConfirmClick;

    public AlphaGroup Group { get; set; } = null!;
    public TarvoButton TermsButton { get; set; } = null!;
    public TarvoButton PrivacyButton { get; set; } = null!;
    public TarvoButton ConfirmButton { get; set; } = null!;
    public LoadingScenery Scenery { get; set; } = null!;
    public AlphaGroup LoadingScreen { get; set; } = null!;

    public void Initialize()
    {
        // The event is read at each press, so handlers may join or leave after Initialize, and a
        // press without any does nothing.
        TermsButton.SetAction(() => TermsClick?.Invoke());
        PrivacyButton.SetAction(() => PrivacyClick?.Invoke());
        ConfirmButton.SetAction(() => ConfirmClick?.Invoke());
        SetInteractable(false);
        SetVisibility(0);
    }

    public async Task Show()
    {
        Object.SetActive(true);
        await FadeAsync(0, 1);
        SetInteractable(true);
    }

    public async Task Hide()
    {
        // Locked before the fade, so that no press lands on a screen that is already leaving.
        SetInteractable(false);
        await FadeAsync(1, 0);
        Object.SetActive(false);
    }

    Task FadeAsync(float from, float to) => TaskUtils.FromCallback(done => Tweens.Value(from, to, FadeTime, SetVisibility, this).OnComplete(done));

    /// <summary>
    /// The two groups add up to 1: at a share of 0.25 the agreement has an alpha of 0.25 and the
    /// loading screen 0.75. The scenery follows the same share, which keeps it in step.
    /// </summary>
    void SetVisibility(float share)
    {
        (Group.Alpha, LoadingScreen.Alpha) = (share, 1 - share);
        Scenery.Rise(share);
    }

    void SetInteractable(bool interactable) =>
        TermsButton.Interactable = PrivacyButton.Interactable = ConfirmButton.Interactable = interactable;
}
