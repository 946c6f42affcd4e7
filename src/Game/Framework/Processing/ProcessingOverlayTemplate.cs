using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Framework;

/// A lantern swings over the dimmed screen while the player waits.
public sealed class ProcessingOverlayTemplate : Template
{
    const float LanternScale = 2.8f;

    protected override SceneObject Build()
    {
        var text = Label("", 52, "Cream", 700, "Text").Sized(1100, 160).Pin(Middle, down: 350);
        var lantern = Part("cord-lantern").Pin(Middle, down: -20).With<Pendulum>();
        lantern.Transform.LocalScale = new Vector3(LanternScale);
        return Group("Processing",
                Picture("popup-dimmer", alpha: 0.75f).Fill(),
                Picture("lantern-glow", alpha: 0.5f).Pin(Middle, down: 90),
                lantern,
                text)
            .Fill()
            .With<HitArea>()
            .With<AlphaGroup>()
            .With<GentleAppearance>()
            .With<ProcessingOverlayView>(view => view.Text = text.Get<Text>()!);
    }
}

/// Hangs from the upper edge of its object and swings, also while the game's time stands still.
public sealed class Pendulum : Component
{
    const float Swing = 14, SecondsToAndFro = 1.6f;

    protected override void OnCreate()
    {
        var rect = LayoutRect!;
        rect.AnchoredPosition += new Vector2(0, rect.SizeDelta.Y * (1 - rect.Pivot.Y));
        rect.Pivot = new Vector2(0.5f, 1);
    }

    protected override void OnUpdate() =>
        Transform.LocalEulerAngles = new Vector3(0, 0, Swing * MathF.Sin((float)(Time.UnscaledNow / SecondsToAndFro * Math.Tau)));
}

/// Fades its object in after a moment, so that a short wait doesn't flicker.
public sealed class GentleAppearance : Component
{
    const float Patience = 0.15f, FadeTime = 0.25f;

    protected override void OnEnable()
    {
        var group = Get<AlphaGroup>()!;
        group.Alpha = 0;
        Tweens.Cancel(this);
        Tweens.Value(0, 1, FadeTime, alpha => group.Alpha = alpha, this).SetDelay(Patience);
    }
}
