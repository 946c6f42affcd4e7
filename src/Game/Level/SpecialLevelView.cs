using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Level;

/// What a special level shows besides the crossword, and the scene that comes before it.
public abstract class SpecialLevelView : BaseView
{
    const float FadeSeconds = 0.35f;

    public AlphaGroup Group { get; set; } = null!;

    /// Beside this view, which may be hidden while the scene is played.
    public ClipPlayer Intro { get; set; } = null!;

    /// It fades together with the level. A scene that is still played ends at once.
    protected void SetShown(bool shown)
    {
        Tweens.Cancel(Group);
        if (shown)
        {
            Group.Alpha = 1;
            Object.SetActive(true);
            return;
        }
        Intro.Object.SetActive(false);
        if (Object.ActiveSelf) Tweens.Alpha(Group, 0, FadeSeconds).OnComplete(() => Object.SetActive(false));
    }

    protected async Task PlayIntroAsync(string sound, float fadesAt, Action? onFade = null)
    {
        Intro.Object.SetActive(true);
        Intro.Play();
        SoundManager.PlaySound(sound);
        await Frames.Seconds(fadesAt);
        if (IsDestroyed || !Intro.Object.ActiveSelf) return;
        onFade?.Invoke();
        await Frames.Seconds(Intro.DefaultClip!.Length - fadesAt);
        if (!IsDestroyed) Intro.Object.SetActive(false);
    }
}
