using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Level;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Challenges;

/// A gift that rattles where it lay, grows on its way into the middle of the screen, and loses its lid there.
/// It is drawn at its greatest size: one that grew out of a small picture would be blurred.
public sealed class OpeningGiftTemplate(Sprite lid, Sprite body, float size) : Template
{
    public const float Seconds = 6, FlightDelay = 2.083f, FlightSeconds = 0.46f;

    const float Great = 456, Arrive = FlightDelay + FlightSeconds, Open = 4.1f;

    protected override SceneObject Build()
    {
        var (lower, upper) = (Part(body), Part(lid));
        var gift = Group("Gift", lower, upper).Sized(Great, Great);
        var (flying, place) = (upper.LayoutRect!, gift.Transform);
        place.LocalScale = new Vector3(size / Great);
        var opening = new AnimationClip("Open", Seconds)
            .Follow(angle => place.LocalEulerAngles = new Vector3(0, 0, angle), AnimationCurve.EaseInOut(
                (0, 0), (0.3f, 8), (0.5f, -8), (0.7f, 8), (0.9f, -8), (1.1f, 0), (Arrive + 0.4f, 0), (3.1f, 6), (3.3f, -6), (3.5f, 7), (3.7f, -7), (3.9f, 0)))
            .Keys(scale => place.LocalScale = new Vector3(scale, scale, 1),
                (FlightDelay, size / Great), (Arrive, 1, Ease.InOutQuad), (Open, 1), (Open + 0.15f, 1.12f), (Open + 0.35f, 1))
            .Keys(height => flying.AnchoredPosition = new Vector2(0, height), (Open, 0), (Open + 0.4f, 420))
            .Keys(SummaryParts.FadeOf(upper), (Open + 0.1f, 1), (Open + 0.4f, 0))
            .Keys(SummaryParts.FadeOf(gift), (Seconds - 0.4f, 1), (Seconds, 0));
        return gift.With<ClipPlayer>(player => player.Add(opening)).With<SimpleAnimation>(it => it.Animation = it.Get<ClipPlayer>()!);
    }

    static SceneObject Part(Sprite sprite) => Group(sprite.Name).Sized(Great, Great).Pin(Middle).With<Image>(image => image.Sprite = sprite);
}
