using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Challenges;

/// The lamplighter lights the name of the challenge, whose letters become the star on the points' bar.
public sealed class DailyChallengeIntroAnimation : Component
{
    Transform? _starBar;
    float _starBarSize;

    public ClipPlayer Player { get; set; } = null!;
    public LayoutRect GreatStar { get; set; } = null!;

    /// Bursts from the great star.
    public DailyChallengeAnimations Sparks { get; set; } = null!;

    /// The star lands on the bar's own, with its size.
    public async Task PlayAsync(Transform starBar, float size)
    {
        (_starBar, _starBarSize) = (starBar, size);
        Object.SetActive(true);
        Player.Play();
        await Frames.Until(() => IsDestroyed || !Player.IsPlaying);
        if (!IsDestroyed) Object.SetActive(false);
    }

    /// From the middle of the scene at 0 to the bar at 1.
    public void FlyAway(float way, Vector2 start, float startSize)
    {
        if (way <= 0 || _starBar is not { } bar)
        {
            GreatStar.AnchoredPosition = start;
            return;
        }
        var target = GreatStar.Parent!.InverseTransformPoint(bar.Position);
        GreatStar.AnchoredPosition = Vector2.Lerp(start, new Vector2(target.X, target.Y), way);
        var size = float.Lerp(startSize, _starBarSize / GreatStar.SizeDelta.X, way);
        GreatStar.LocalScale = new Vector3(size, size, 1);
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
