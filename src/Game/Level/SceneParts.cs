using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Level;

/// What the scenes before special levels are put together from.
static class SceneParts
{
    const float DegreesPerSecond = 8;

    /// A group that has only a place, from which its parts count.
    public static SceneObject Point(string name, params SceneObject[] parts) => Group(name, parts).Sized(0, 0);

    /// Turning rays in the light that fills them.
    public static SceneObject Rays(AnimationClip clip, string name, float light)
    {
        var burst = Picture("ribbon-sunburst").Pin(Middle);
        clip.Move(angle => burst.Transform.LocalEulerAngles = new Vector3(0, 0, angle), 0, -DegreesPerSecond * clip.Length, Ease.Linear);
        return Point(name, Picture("street-lamp-glow").Pin(Middle).Scaled(light, light), burst);
    }

    /// Sparks that burst once, fast enough to leave free what they burst from.
    public static SceneObject Sparks(int count, FloatRange speed) => Point("Sparks").With<ParticleSystem>(it =>
    {
        (it.Sprite, it.SimulatesInWorld, it.Duration, it.Rate, it.Burst) = (SpriteLibrary.Get("spark"), true, 0.1f, 0, count);
        (it.StartLifetime, it.StartSpeed, it.StartSize) = ((0.6f, 1.1f), speed, (0.5f, 1.1f));
        (it.Gravity, it.AlphaOverLife) = (new Vector2(0, -120), AnimationCurve.Linear((0, 0), (0.25f, 1), (0.6f, 1), (1, 0)));
    });

    public static SceneObject Scaled(this SceneObject part, float x, float y)
    {
        part.Transform.LocalScale = new Vector3(x, y, 1);
        return part;
    }

    public static AnimationClip Play(this AnimationClip clip, float time, SceneObject particles) =>
        clip.At(time, () => particles.Get<ParticleSystem>()!.Play());
}
