using KestovarWords.Engine;
using KestovarWords.Ui;

namespace KestovarWords.Crossword.CircleInput;

/// The lantern burns brighter with every word solved in a row.
public sealed class StreakGlows : Component
{
    const float FadeSeconds = 0.7f, ResumeDelay = 0.5f;

    /// Streaks up to this one glow without a sound.
    const int SilentStreak = 3;

    const float VolumeStep = 0.075f;

    /// The first one belongs to a streak of one.
    public IReadOnlyList<Graphic> Glows { get; set; } = [];

    public void Show(int streak)
    {
        // The celebration may outlast the level, in which nobody would end the sound any more.
        if (streak > Glows.Count || !ActiveAndEnabled) return;
        SoundManager.FadeSound(Sounds.StreakGlow);
        if (streak <= 0)
        {
            Clear();
            return;
        }
        for (var i = 0; i < Glows.Count; i++) Fade(i, i == streak - 1 ? 1 : 0);
        SoundManager.PlaySound(Sounds.StreakGlow, MathF.Max(0, (streak - SilentStreak) * VolumeStep), loop: true);
    }

    /// Lights the glow of a level that is opened again.
    public void Resume(int streak)
    {
        Clear();
        streak = Math.Min(streak, Glows.Count);
        if (streak > 0) Fade(streak - 1, 1).SetDelay(ResumeDelay);
    }

    void Clear()
    {
        foreach (var glow in Glows)
        {
            Tweens.Cancel(glow);
            glow.Color = glow.Color.WithAlpha(0);
        }
    }

    Tween Fade(int index, float alpha)
    {
        Tweens.Cancel(Glows[index]);
        return Tweens.Alpha(Glows[index], alpha, FadeSeconds);
    }
}
