/*
 * Passes a clip's number on to whoever has set OnAnimationEvent, and plays the sounds that clips
 * name.
 */
using KestovarWords.Engine;
using KestovarWords.Ui;

namespace KestovarWords.Framework;

/// What clips call at their marked moments.
public sealed class AnimationEventCallBack : Component
{
    public Action<int>? OnAnimationEvent { get; set; }

    public void AnimationEvent(int value) => OnAnimationEvent?.Invoke(value);

    public void AnimationSoundEvent(string soundId) => SoundManager.PlaySound(soundId);
}
