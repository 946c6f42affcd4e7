using KestovarWords.Engine;
using KestovarWords.Ui;

namespace KestovarWords.Framework;

/// What the game's animations could do besides: show at once, with a clip of the caller's, what a movement leads to.
public static class SpareAnimations
{
    extension(UIFlyingMetaRewardEffect effect)
    {
        public bool IsEmitting => effect.FlyingParticleSystem.ParticleCount > 0;

        public void PlaySkip(AnimationClip skipClip, int endValue, Action? onComplete = null)
        {
            effect.Object.SetActive(true);
            effect.Text.Content = TextFormatter.Commas(endValue);
            effect.Animation.Learn(skipClip).Play(skipClip.Name);
            Tweens.Wait(skipClip.Length, onComplete, effect);
        }

        public void PlayDisappearingSound() => SoundManager.PlaySound("OpponentsReady");
    }

    /// For the clips that take the speed or the jackpot's word from a summary.
    public static void PlayDisappearingSound(this SimpleAnimation _) => SoundManager.PlaySound(Sounds.PuzzleAppear);

    public static void PlaySkipWithText(this SimpleAnimationWithText animation, AnimationClip skipClip, string text, Action? onComplete = null)
    {
        animation.Text.Content = text;
        animation.Animation.Learn(skipClip);
        animation.Play(skipClip.Name, onComplete);
    }

    static ClipPlayer Learn(this ClipPlayer player, AnimationClip clip) => player.Find(clip.Name) is null ? player.Add(clip) : player;
}
