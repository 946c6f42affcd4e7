using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;

namespace KestovarWords.Level;

/// What a special level shows besides the crossword, and the scene that comes before it.
public abstract class SpecialLevelView : BaseView
{
    string? _introSound;
    int _introPlays;

    public AlphaGroup Group { get; set; } = null!;

    /// Beside this view, which may be hidden while the scene is played.
    public ClipPlayer Intro { get; set; } = null!;

    /// It comes and goes together with the level. A scene that is still played ends at once.
    protected void SetShown(bool shown)
    {
        Tweens.Cancel(Group);
        if (shown)
        {
            if (!Object.ActiveSelf) Group.Alpha = 0;
            Object.SetActive(true);
            Tweens.Alpha(Group, 1, FadingScreenView.FadeSeconds);
            return;
        }
        if (Intro.Object.ActiveSelf)
        {
            SoundManager.FadeSound(_introSound!);
            EndIntro();
        }
        if (Object.ActiveSelf) Tweens.Alpha(Group, 0, FadingScreenView.FadeSeconds).OnComplete(() => Object.SetActive(false));
    }

    protected async Task PlayIntroAsync(string sound, float fadesAt, Action? onFade = null)
    {
        var play = ++_introPlays;
        Intro.Object.SetActive(true);
        Intro.Play();
        SoundManager.PlaySound(_introSound = sound);
        MusicService.Instance.SetHushed(SoundManager.SoundEnabled);
        await Frames.Seconds(fadesAt);
        if (HasEnded()) return;
        onFade?.Invoke();
        await Frames.Seconds(Intro.DefaultClip!.Length - fadesAt);
        if (!HasEnded()) EndIntro();

        // Who has left may be back already, in front of a new play of it.
        bool HasEnded() => IsDestroyed || play != _introPlays || !Intro.Object.ActiveSelf;
    }

    void EndIntro()
    {
        Intro.Object.SetActive(false);
        MusicService.Instance.SetHushed(false);
    }
}
