using KestovarWords.Framework;

namespace KestovarWords.Seasons;

/// Through this a screen asks for what it wants behind itself. All of them share one background.
public interface IBackgroundController : IController
{
    /// The season's landscape alone, whatever a special level has put in its place.
    void ResetView();

    void ShowBackgroundByIndex(int seasonNumber);

    /// Ends when the marble of the special level begins to appear, which has to be painted first.
    Task SetMarbix(bool on);

    /// Leaves the background of the final round in sight.
    void AnimateFadeOut(float delay, float duration, Action? onComplete);

    /// Ends when the other landscape begins to appear, which has to be painted first.
    Task AnimateBackgroundSwitch(int seasonNumber, Action? onComplete);

    /// Lets the landscape glide to where the screen wants its horizon.
    void MoveHorizon(Horizon horizon);
}

public sealed class BackgroundController(IBackgroundView view) : IBackgroundController
{
    public bool IsControllerDead => false;

    public CancellationToken DisposeToken => CancellationToken.None;

    public void ResetView() => view.ResetView();

    public void ShowBackgroundByIndex(int seasonNumber) => view.ShowBackgroundByIndex(seasonNumber - 1);

    public Task SetMarbix(bool on) => view.SetMarbix(on);

    public void AnimateFadeOut(float delay, float duration, Action? onComplete) => view.AnimateFadeOut(delay, duration, onComplete);

    public Task AnimateBackgroundSwitch(int seasonNumber, Action? onComplete) => view.AnimateBackgroundSwitch(seasonNumber, onComplete);

    public void MoveHorizon(Horizon horizon) => view.MoveHorizon(horizon);

    /// The background outlives every screen.
    public void Dispose() { }
}
