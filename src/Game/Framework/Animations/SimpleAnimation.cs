using KestovarWords.Engine;

namespace KestovarWords.Framework;

/// Plays one clip of its object and tells when it is over, also if the object was hidden meanwhile.
public class SimpleAnimation : Component
{
    public event Action? PlayCompleted;

    /// Has a default clip.
    public ClipPlayer Animation { get; set; } = null!;

    public bool IsPlaying { get; private set; }

    public void Play(Action? onComplete = null) => Play(null, onComplete);

    public void Play(string? clipName, Action? onComplete)
    {
        var clip = string.IsNullOrEmpty(clipName)
            ? Animation.DefaultClip ?? throw new InvalidOperationException($"{this} has no clip to play.")
            : Animation.Find(clipName) ?? throw new InvalidOperationException($"{this} has no clip called \"{clipName}\".");
        Object.SetActive(true);
        Animation.Play(clip.Name);
        IsPlaying = true;
        Tweens.Wait(clip.Length, () =>
        {
            IsPlaying = false;
            PlayCompleted?.Invoke();
            onComplete?.Invoke();
        }, this);
    }

    /// A cancelled wait ends quietly; the clip plays on.
    public Task PlayAsync(string? clipName, CancellationToken token) => TaskUtils.FromCallback(onComplete => Play(clipName, onComplete), token);

    public virtual void Hide() => Object.SetActive(false);
}

public class SimpleAnimationWithText : SimpleAnimation
{
    public Text Text { get; set; } = null!;

    public AnimationClip? ShowClip { get; set; }

    public void PlayWithText(string text, Action? onComplete = null)
    {
        Text.Content = text;
        Play(ShowClip?.Name, onComplete);
    }
}
