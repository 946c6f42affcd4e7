/*
 * Builds the opening scene and the single clip that moves it for 3.2 seconds. Build lays out the
 * scenery and the sky, then calls AddLetter for each letter, which makes a window, a spark and a
 * star and adds their movements to the shared clip. Arc and Wheel give the paths of sparks and
 * stars, worked out from the canvas's middle with y upwards, while the layout counts from the
 * upper left corner. The scene is returned hidden, until DailyChallengeIntroAnimation shows it and
 * plays the clip.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Level;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Challenges;

/// Sparks fly from the lamplighter's pole to the dark letters; the lit ones leap out as stars, which gather in a great one.
public sealed class DailyChallengeIntroTemplate : Template
{
    const float Width = 1440, Height = 2560;
    /// <summary>
    /// A cell's size and the step from one cell to the next, which leaves 12 units between
    /// neighbours.
    /// </summary>
    const float Window = 136, Pitch = 148;

    /// <summary>
    /// Every letter must be lit before it leaps. Letter n is done at 0.7 + 0.07n seconds and leaps
    /// at 1.4 + 0.03n, so the last one, n = 13, is done at 1.61 and leaps at 1.79. A longer word or
    /// slower sparks would use up that margin.
    /// </summary>
    const float FirstSpark = 0.2f, NextSpark = 0.07f, SparkSeconds = 0.3f, LightSeconds = 0.2f, Swell = 1.12f;
    const float FirstStar = 1.4f, NextStar = 0.03f, LeapSeconds = 0.4f, ShrinkSeconds = 0.15f;
    const float Gather = 1.9f, Gathered = 2.6f, Swollen = 2.7f, End = 3.2f;

    /// How far the stars turn on their way into the middle, and how fast the rays turn: degrees, and degrees a second.
    const float Spiral = 140, RayTurn = 8;

    const float GreatStarSize = 0.98f, GreatStarSwell = 1.08f;

    /// <summary>
    /// As offsets from the middle these are (92, -270) and (0, 270).
    /// </summary>
    static readonly Vector2 PoleTip = Place(812, 1550), Center = Place(720, 1010);

    /// <summary>
    /// X and Y are the middle of a word's first letter. Both words are centred on 720: 424 + 2 *
    /// 148 and 128 + 4 * 148. A changed word needs a new X, and Outside needs an entry for each
    /// letter of both words, now 14.
    /// </summary>
    static readonly (string Letters, float X, float Y)[] Words = [("DAILY", 424, 770.6f), ("CHALLENGE", 128, 942.2f)];

    /// How far out the stars wheel, and their sizes.
    static readonly (float X, float Y, float Size)[] Outside =
    [
        (320, 538, 132), (589, 519, 112), (829, 393, 132), (1011, 598, 112), (1055, 824, 88), (1327, 982, 132), (1174, 1211, 112),
        (970, 1305, 88), (882, 1615, 132), (632, 1511, 112), (497, 1327, 88), (185, 1307, 132), (227, 1033, 112), (371, 856, 88),
    ];

    protected override SceneObject Build()
    {
        var clip = new AnimationClip("Intro", End);
        var rays = Part("sunburst").Pin(Middle, down: -270);
        rays.Transform.LocalScale = new Vector3(1.645f);
        var (walls, letters, flights, stars) = (Group("Walls").Fill(), Group("Letters").Fill(), Group("Flights").Fill(), Group("Stars").Fill());
        var pole = Standing("lamplighter", 560, 2300, 1.22f);
        var cheer = Group("Cheer", Standing("lamplighter-cheer", 560, 2300, 1.22f), Standing("lamplighter-hat", 690, 1707, 1.22f)).Fill();
        var scenery = Group("Scenery",
            Lamp(150, 2150), Lamp(1292, 2170), Hill(), rays,
            Picture("glow-soft-round", alpha: 0.34f).Sized(1560, 900).At(720, 860),
            walls, letters, flights, Shadow(564, 2306, 304), pole, cheer, Shadow(890, 2338, 144), Standing("cat", 890, 2336, 1.25f)).Sized(Width, Height).Pin(Middle);
        var great = Picture("star-great").Pin(Middle);
        var sparks = Sparks();
        // The sky is kept out of the scenery because the scenery fades as a whole from 2.7 seconds
        // on, while the great star has to stay visible on its flight to the bar.
        var intro = Group("Intro", scenery, Group("Sky", stars, sparks, great).Sized(Width, Height).Pin(Middle)).Fill();
        // Added before the letters, since AddLetter ties the reveal sound to this component.
        var animation = intro.Add<DailyChallengeIntroAnimation>(it => (it.GreatStar, it.Sparks) = (great.Get<Image>()!, sparks.Get<DailyChallengeAnimations>()!));

        foreach (var (word, x, y) in Words)
        {
            // The wall is as wide as all its cells: DAILY gets 5 * 148 = 740 units around x = 720.
            var (width, middle) = (word.Length * Pitch, x + (word.Length - 1) * Pitch / 2);
            foreach (var wall in (ReadOnlySpan<string>)["wall-edge", "wall"]) Part(wall, width, Pitch).At(middle, y).Under(walls);
            for (var i = 0; i < word.Length; i++) AddLetter(word[i], x + i * Pitch, y);
        }
        // The two lamplighters stand in the same place and swap within 0.05 seconds, just before
        // the first star leaps, so they pass for one figure. The great star's last size key and
        // FlyAway's starting size are the same product, 0.98 * 1.08, or about 1.06; if they
        // differed, the star would jump at 2.7 seconds, when the flight takes over from the keys.
        clip.Move(SummaryParts.FadeOf(walls), 1, 0, start: FirstStar, end: FirstStar + ShrinkSeconds)
            .Move(SummaryParts.FadeOf(rays), 0, 1, start: FirstStar, end: Gather)
            .Move(angle => rays.Transform.LocalEulerAngles = new Vector3(0, 0, -angle), 0, RayTurn * End, Ease.Linear)
            .Keys(SummaryParts.FadeOf(pole), (FirstStar - 0.05f, 1), (FirstStar, 0))
            .Keys(SummaryParts.FadeOf(cheer), (FirstStar - 0.05f, 0), (FirstStar, 1))
            .Keys(SummaryParts.FadeOf(scenery), (0, 0), (FadingScreenView.FadeSeconds, 1), (Swollen, 1), (End, 0))
            .Keys(size => great.Transform.LocalScale = new Vector3(size, size, 1),
                (Gather + 0.1f, 0), (Gathered, GreatStarSize), (Swollen, GreatStarSize * GreatStarSwell))
            .Move(way => animation.FlyAway(way, Center, GreatStarSize * GreatStarSwell), 0, 1, Ease.InOutCubic, Swollen)
            .At(FirstStar, animation.PlayLettersToStarsSound)
            .At(Gather, animation.PlayStarsCollectingSound)
            .At(Gathered, animation.Sparks.Emit)
            .At(Swollen, animation.PlayMainStarFlyingAwaySound);
        animation.Player = intro.Add<ClipPlayer>(player => player.Add(clip));
        return intro.Hidden();

        void AddLetter(char letter, float x, float y)
        {
            // Counts on through both words, so the D of DAILY is 0 and the C of CHALLENGE is 5. It
            // must be read before this letter's window goes under letters, which raises the count.
            var number = letters.Transform.ChildCount;
            var lit = Part("cell-lit", Window, Window, text: $"{letter}");
            lit.GetInChildren<Text>(includeInactive: true)!.FontSize = 89.5f;
            var window = Group("Window", Part("cell-dark", Window, Window).Pin(Middle), lit.Pin(Middle)).Sized(Window, Window).At(x, y).Under(letters);
            // Letter 5 sends its spark at 0.2 + 5 * 0.07 = 0.55 and lights up at 0.85.
            var start = FirstSpark + number * NextSpark;
            var lights = start + SparkSeconds;
            var spark = LightTrail.Behind(Picture("spark"), 44, Arc(Place(x, y))).Under(flights).Get<LightTrail>()!;
            // A way of 1 is the spark's arrival at the window, and the light, the swelling and the
            // sound start at that same moment.
            clip.Keys(spark.Show, (start, 0), (lights, 1), (lights + LightSeconds, 2, Ease.Linear))
                .Move(SummaryParts.FadeOf(lit), 0, 1, start: lights, end: lights + LightSeconds / 2)
                .Follow(size => lit.Transform.LocalScale = new Vector3(size, size, 1),
                    AnimationCurve.EaseInOut((lights, 1), (lights + LightSeconds / 2, Swell), (lights + LightSeconds, 1)))
                .At(lights, animation.PlayLetterRevealSound);

            // Letter 5 leaps at 1.4 + 5 * 0.03 = 1.55, and its window has shrunk away by 1.7.
            var leap = FirstStar + number * NextStar;
            var (outX, outY, size) = Outside[number];
            var (from, outside) = (Place(x, y), Place(outX, outY));
            var star = LightTrail.Behind(Icon("star", size), size * 0.3f, way => Wheel(from, outside, way), 0.25f).Under(stars).Get<LightTrail>()!;
            clip.Move(scale => window.Transform.LocalScale = new Vector3(scale, scale, 1), 1, 0, start: leap, end: leap + ShrinkSeconds)
                .Keys(star.Show, (leap, 0), (leap + LeapSeconds, 0.5f), (Gather, 0.5f), (Gathered, 1, Ease.InQuad), (Swollen, 1.25f, Ease.Linear))
                .Move(angle => star.Head.Transform.LocalEulerAngles = new Vector3(0, 0, angle), 0, -360, start: leap, end: Gathered);
        }
    }

    /// Canvas units to places around the canvas's middle.
    static Vector2 Place(float x, float y) => new(x - Width / 2, Height / 2 - y);

    static Func<float, Vector2> Arc(Vector2 target)
    {
        // The bend lies 400 units to the right of halfway, so the sparks bow out to the right
        // instead of flying straight.
        var bend = new Vector2((PoleTip.X + target.X) / 2 + 400, Place(0, 1200).Y);
        return way => Bend(PoleTip, bend, target, way);
    }

    /// <summary>
    /// A quadratic Bézier curve: it starts at from, ends at to and is only drawn towards bend.
    /// Halfway it is a quarter from, half bend and a quarter to.
    /// </summary>
    static Vector2 Bend(Vector2 from, Vector2 bend, Vector2 to, float way)
    {
        var left = 1 - way;
        return left * left * from + 2 * left * way * bend + way * way * to;
    }

    /// First half: out of the window. Second half: round and into the middle.
    static Vector2 Wheel(Vector2 from, Vector2 outside, float way)
    {
        if (way <= 0.5f)
        {
            // Comes round already as it will go on.
            var away = outside - Center;
            // The direction in which the second half sets off: its turn, clockwise about the
            // middle, plus its pull inwards. Placing the bend 260 units back along it makes the
            // first half end in that direction, so the path has no kink at outside. It has to
            // follow Spiral and the formula below if either changes.
            var onwards = Vector2.Normalize(new Vector2(away.Y, -away.X) * (Spiral * MathF.PI / 180) - away);
            return Bend(from, outside - onwards * 260, outside, way * 2);
        }
        var inwards = way * 2 - 1;
        // Turns and closes in at once: at a way of 0.75 the star has turned 70 degrees and is at
        // half its distance, and at 1 it is in the middle.
        var turned = Vector2.Transform(outside - Center, Matrix3x2.CreateRotation(-Spiral * inwards * MathF.PI / 180));
        return Center + turned * (1 - inwards);
    }

    static SceneObject Lamp(float x, float y)
    {
        var lamp = Part("street-lamp");
        // Standing on its lower edge, the lamp takes y as the place of its foot.
        lamp.LayoutRect!.Pivot = Bottom;
        return lamp.StandingAt(x, y, 1.15f);
    }

    static SceneObject Shadow(float x, float y, float width) =>
        Picture("glow-soft-round", "BackgroundGradient4", 0.9f).Sized(width * 1.3f, width * 0.22f).At(x, y);

    static SceneObject Hill()
    {
        var hill = Picture("scene-hill");
        // The lower edge stays out of sight in tall windows too.
        return hill.Sized(hill.LayoutRect!.SizeDelta.X, 1600).At(720, 2856).With<SpansWindow>(it => it.MinWidth = hill.LayoutRect.SizeDelta.X);
    }

    static SceneObject Sparks()
    {
        var sparks = Group("Sparks").At(720, 1010).Sized(0, 0);
        // With a rate of 0 nothing trickles out; all 30 sparks come in one burst when Emit plays
        // the system.
        var system = sparks.Add<ParticleSystem>(it =>
        {
            (it.Sprite, it.Duration, it.Rate, it.Burst) = (SpriteLibrary.Get("spark"), 0.1f, 0, 30);
            (it.StartSpeed, it.StartLifetime, it.StartSize) = ((500, 1300), (0.4f, 0.7f), (0.5f, 1.3f));
            it.SizeOverLife = it.AlphaOverLife = AnimationCurve.Linear((0, 1), (1, 0));
        });
        return sparks.With<DailyChallengeAnimations>(it => it.ParticleSystem = system);
    }
}
