using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;

namespace KestovarWords.Challenges;

/// The lamplighter lights the name of the challenge, whose letters become the star on the points' bar.
public sealed class DailyChallengeIntroAnimation : Component
{
    Transform? _starBar;
    float _starBarSize;

    public ClipPlayer Player { get; set; } = null!;
    public Image GreatStar { get; set; } = null!;

    /// Bursts from the great star.
    public DailyChallengeAnimations Sparks { get; set; } = null!;

    /// The star lands on the bar's own, with its size, and fades while the bar appears.
    public async Task PlayAsync(Transform starBar, float size)
    {
        (_starBar, _starBarSize) = (starBar, size);
        Tweens.Cancel(GreatStar);
        GreatStar.Color = Color.White;
        Object.SetActive(true);
        Player.Play();
        await Frames.Until(() => IsDestroyed || !Player.IsPlaying);
        if (!IsDestroyed) Tweens.Alpha(GreatStar, 0, FadingScreenView.FadeSeconds).OnComplete(() => Object.SetActive(false));
    }

    /// From the middle of the scene at 0 to the bar at 1.
    public void FlyAway(float way, Vector2 start, float startSize)
    {
        var star = GreatStar.LayoutRect!;
        if (way <= 0 || _starBar is not { } bar)
        {
            star.AnchoredPosition = start;
            return;
        }
        var target = star.Parent!.InverseTransformPoint(bar.Position);
        star.AnchoredPosition = Vector2.Lerp(start, new Vector2(target.X, target.Y), way);
        var size = float.Lerp(startSize, _starBarSize / star.SizeDelta.X, way);
        star.LocalScale = new Vector3(size, size, 1);
    }

    public void PlayLetterRevealSound() => SoundManager.PlaySound(Sounds.LetterReveal[Random.Shared.Next(Sounds.LetterReveal.Length)]);

    public void PlayLettersToStarsSound() => SoundManager.PlaySound(Sounds.CoinShower);

    public void PlayStarsCollectingSound() => SoundManager.PlaySound(Sounds.LetterTrails);

    public void PlayMainStarFlyingAwaySound() => SoundManager.PlaySound(Sounds.MatchEndCoinShower);
}

public sealed class DailyChallengeAnimations : Component
{
    public ParticleSystem ParticleSystem { get; set; } = null!;

    public void Emit() => ParticleSystem.Play();
}
