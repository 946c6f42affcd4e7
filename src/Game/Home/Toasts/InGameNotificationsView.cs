/*
 * Shows one notice from start to end: it fills in texts and icon, plays the show clip, waits four
 * seconds, plays the hide clip and hides the animation's object. The task ends only then, which
 * lets a caller line up notices by awaiting it. Destroying the view cancels the token that the
 * clips and the wait share.
 */
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;

namespace KestovarWords.Home;

public interface IInGameNotificationsView : IView
{
    /// Done when the notice has gone again.
    Task Show(string title, string message, IconType icon);
}

public sealed class InGameNotificationsView : BaseView, IInGameNotificationsView
{
    public const string ShowClip = "Show_Notification", HideClip = "Hide_Notification";

    const float Stay = 4;

    readonly CancellationTokenSource _destroyed = new();

    public SimpleAnimation Animation { get; set; } = null!;
    public Text Title { get; set; } = null!;
    public Text Message { get; set; } = null!;
    public Image Icon { get; set; } = null!;
    public IReadOnlyDictionary<IconType, Sprite> Icons { get; set; } = new Dictionary<IconType, Sprite>();

    public async Task Show(string title, string message, IconType icon)
    {
        (Title.Content, Message.Content, Icon.Sprite) = (title, message, Icons.GetValueOrDefault(icon));
        SoundManager.PlaySound(Sounds.Notification);
        await Animation.PlayAsync(ShowClip, _destroyed.Token);
        // Cancellation is swallowed here, not thrown, so the check below has to end the method
        // once the view is destroyed.
        await Frames.Seconds(Stay, _destroyed.Token).SkipCancelException();
        if (_destroyed.IsCancellationRequested) return;
        SoundManager.PlaySound(Sounds.PuzzleAppear);
        await Animation.PlayAsync(HideClip, _destroyed.Token);
        if (!_destroyed.IsCancellationRequested) Animation.Hide();
    }

    protected override void OnDestroy() => _destroyed.Cancel();
}
