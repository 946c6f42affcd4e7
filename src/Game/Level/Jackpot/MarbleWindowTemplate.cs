/*
 * Builds the intro as one scene driven by a single three-second clip. Each helper makes its
 * objects and adds their keys to that shared clip, so all of them keep time by the same constants:
 * the bolt strikes, the stones burst, the great coin dips, rushes and arrives. Build gathers the
 * parts, adds the shake and gives the clip to the player. The ring is not part of this scene; the
 * clip only fades it in and reads its position as the target of the flight.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Level.SceneParts;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Level;

/// The scene before a jackpot level: lightning breaks a window of marble, and the great coin behind it flies into the ring.
public sealed class MarbleWindowTemplate(SceneObject ring) : Template
{
    public const float Seconds = 3;

    const float Width = 1440, Height = 2560;
    /// <summary>
    /// Moments in seconds from the start of the clip. They have to stay in this order and below
    /// Seconds, as many keys are offsets from them.
    /// </summary>
    const float Strike = 0.6f, Burst = 0.8f, Dip = 2, Rush = 2.25f, Home = 2.95f;
    const float StoneScale = 1.12f, CoinScale = 1.03f;
    const int Followers = 7;

    /// <summary>
    /// Measured from the top left with y downwards, so Depth lies 670 below Center.
    /// </summary>
    static readonly Vector2 Center = new(720, 1290), Depth = new(720, 1960);

    static readonly Color Storm = Color.FromHex("#8FEBFF").WithAlpha(0.36f);
    static readonly Color Seam = Color.FromHex("#FFE9A8").WithAlpha(0.77f);
    static readonly Color Gold = Color.FromHex("#FFB43E").WithAlpha(0.85f);

    protected override SceneObject Build()
    {
        var clip = new AnimationClip("MarbleWindow", Seconds);
        // The ring stays unseen until 1.85 seconds and is fully there at 2.1, before the coin
        // rushes towards it.
        clip.Keys(SummaryParts.FadeOf(ring), (0, 0), (Dip - 0.15f, 0), (Dip + 0.1f, 1));
        var night = Group("Night").Sized(4 * Width, 2 * Height).Pin(Middle).With<Image>(image => (image.CatchesInput, image.Color) = (false, Color.FromHex("#0E0A22")));
        clip.Keys(SummaryParts.FadeOf(night), (0, 0), (0.3f, 0.34f, Ease.Linear), (Burst, 0.34f), (Burst + 0.2f, 0));

        // Flight is an iterator and adds its keys only while it is enumerated. The spread does
        // that here, before the clip goes to the player.
        var scene = Group("MarbleWindow", night, Rays(clip), Window(clip), Shower(clip)).Sized(Width, Height).Pin(Middle)
            .Holding([.. Flight(clip)]);
        // All shakes once when the lightning strikes.
        clip.Move(at => scene.LayoutRect!.SetAnchoredPositionX(12 * MathF.Sin(at * 2 * MathF.Tau) * (1 - at)), 0, 1, Ease.Linear, Strike, Strike + 0.2f);
        return scene.With<ClipPlayer>(player => player.Add(clip)).Hidden();
    }

    static SceneObject Rays(AnimationClip clip)
    {
        var rays = SceneParts.Rays(clip, "Rays", 1.2f).StandingAt(Center.X, Center.Y);
        // The rays swell from 1 to 3.7 with the burst and are gone by the time the coin rushes
        // off.
        clip.Move(size => rays.Transform.LocalScale = new Vector3(size), 1, 3.7f, Ease.OutBack, Burst, Burst + 0.35f)
            .Keys(SummaryParts.FadeOf(rays), (Burst - 0.01f, 0), (Burst + 0.1f, 1), (Dip, 1), (Rush, 0));
        return rays;
    }

    /// Four quarters with light in their seams, until they fly apart.
    static SceneObject Window(AnimationClip clip)
    {
        const float Apart = 205, Tilt = 15, Drift = 60;
        // What the lightning brings to light around the stones, and in their seams.
        var storm = Glow(Storm, 2300, 2300);
        var blaze = Picture("street-lamp-glow").Pin(Middle).Scaled(3.6f, 3.6f);
        var window = Point("Window", storm, blaze).StandingAt(Center.X, Center.Y);
        foreach (var (right, up) in new[] { (1, 1), (1, -1), (-1, 1), (-1, -1) })
        {
            var stone = Standing(up > 0 ? "jackpot-stone-upper" : "jackpot-stone-lower", 0, 0, StoneScale, flipped: right < 0);
            window.Holding(stone);
            // The burst carries each stone from 2 to 207 along both axes and tilts it by 15
            // degrees. The drift takes over at just these values and ends at 267 and 21 degrees.
            // Without its check for at > 0 it could put the stones at 207 before they have burst.
            clip.Move(at => Move(stone, right, up, 2 + Apart * at, Tilt * at), 0, 1, Ease.OutBack, Burst, Burst + 0.35f)
                .Move(at => { if (at > 0) Move(stone, right, up, 2 + Apart + Drift * at, Tilt + 6 * at); }, 0, 1, Ease.Linear, Burst + 0.35f, Dip)
                .Keys(SummaryParts.FadeOf(stone), (Burst + 0.35f, 1), (Dip, 0, Ease.Linear));
        }
        var (lying, standing, middle) = (Glow(Seam, 1280, 120), Glow(Seam, 120, 1280), Glow(Color.White.WithAlpha(0.81f), 720, 720));
        var bolt = Standing("jackpot-bolt", 0, 0).Scaled(1.3f, 1.24f);
        var flash = bolt.Get<Image>()!;
        (flash.Type, flash.FillMethod, flash.FillOrigin) = (ImageType.Filled, FillMethod.Vertical, 1);
        window.Holding(lying, standing, middle, bolt);
        // These five lights share one course: dark until 0.65 seconds, full from 0.72 to 0.9, gone
        // at 1.1.
        foreach (var light in new[] { storm, blaze, lying, standing, middle })
            clip.Keys(SummaryParts.FadeOf(light), (Strike + 0.05f, 0), (Strike + 0.12f, 1), (Burst + 0.1f, 1), (Burst + 0.3f, 0));
        clip.Move(size => window.Transform.LocalScale = new Vector3(size), 0.8f, 1, Ease.OutQuad, 0, 0.4f)
            .Keys(SummaryParts.FadeOf(window), (0, 0), (0.3f, 1, Ease.Linear))
            .Keys(part => flash.FillAmount = part, (Strike, 0), (Strike + 0.08f, 1, Ease.Linear))
            .Keys(SummaryParts.FadeOf(bolt), (Strike + 0.15f, 1), (0.85f, 0));
        return window;

        static void Move(SceneObject stone, int right, int up, float distance, float degrees)
        {
            // The distance applies to each axis, so a stone at 207 is about 293 from the centre.
            // The sign of right makes the two sides tilt opposite ways.
            stone.LayoutRect!.AnchoredPosition = new Vector2(right, up) * distance;
            stone.Transform.LocalEulerAngles = new Vector3(0, 0, -right * degrees);
        }
    }

    static SceneObject Glow(Color light, float width, float height)
    {
        var glow = Picture("glow-soft-round").Sized(width, height).Pin(Middle);
        glow.Get<Image>()!.Color = light;
        return glow;
    }

    /// Small coins and sparks from behind the stones.
    static SceneObject Shower(AnimationClip clip)
    {
        // With a rate of 0 all 16 coins leave in one burst. They live 1.2 seconds at most, so
        // those set off at 0.8 are gone at 2, when the great coin dips.
        var coins = Point("Coins").With<ParticleSystem>(it =>
        {
            (it.Sprite, it.SimulatesInWorld, it.Duration, it.Rate, it.Burst) = (SpriteLibrary.Get("coin-flying"), true, 0.1f, 0, 16);
            (it.StartLifetime, it.StartSpeed, it.StartSize) = ((0.9f, 1.2f), (700, 1150), (0.9f, 1.5f));
            (it.StartRotation, it.Spin, it.AlphaOverLife) = ((-40, 40), (-200, 200), AnimationCurve.Linear((0, 1), (0.8f, 1), (1, 0)));
        });
        var sparks = Sparks(12, (900, 1300));
        clip.Play(Strike + 0.05f, sparks).Play(Burst, coins);
        return Point("Shower", sparks, coins).StandingAt(Center.X, Center.Y);
    }

    /// The great coin dips, then rushes into the ring; small ones follow.
    IEnumerable<SceneObject> Flight(AnimationClip clip)
    {
        var great = Point("Coin", Glow(Gold, 1520, 1520), Glow(Seam, 860, 860), Picture("coin-great").Pin(Middle))
            .StandingAt(Center.X, Center.Y);
        // The coin grows out of nothing at the burst, holds its size through the dip and shrinks
        // to nothing as it reaches the ring. The rise acts only past 0, or it would hold the coin
        // at Depth during the dip.
        clip.Keys(size => great.Transform.LocalScale = new Vector3(size), (Burst, 0), (Burst + 0.35f, CoinScale, Ease.OutBack), (Rush, CoinScale), (Home, 0, Ease.InCubic))
            .Move(at => { if (at <= 0) Place(great, Center); else Place(great, Vector2.Lerp(Center, Depth, at)); }, 0, 1, Ease.InOutQuad, Dip, Rush)
            .Move(at => { if (at > 0) Rise(great, Depth, at, 60); }, 0, 1, Ease.InQuad, Rush, Home);
        for (var i = 0; i < Followers; i++)
        {
            // Followers alternate sides and set off 0.06 seconds apart, from 2.31 to 2.67. From
            // the fourth on, the full 0.55 seconds would outlast the clip, so their flight is cut
            // to end at 3; the last has 0.33.
            var (side, start) = (i % 2 == 0 ? 1 : -1, Rush + 0.06f * (i + 1));
            // The remainder keeps the sideways offset between 60 and 135: for i = 4 it is 60 + 100
            // % 90 = 70.
            var from = Depth + new Vector2(side * (60 + 25 * i % 90), 60 + 30 * i);
            var coin = Point("Follower", Picture("coin-flying").Pin(Middle)).StandingAt(from.X, from.Y);
            var size = 1.4f - 0.08f * i;
            clip.Move(at =>
            {
                // Seen only in flight, neither waiting at its start nor resting on the ring.
                coin.SetActive(at is > 0 and < 1);
                Rise(coin, from, at, side * 90);
                coin.Transform.LocalScale = new Vector3(size * (1 - 0.6f * at));
                coin.Transform.LocalEulerAngles = new Vector3(0, 0, side * 70 * at);
            }, 0, 1, Ease.InQuad, start, Math.Min(start + 0.55f, Seconds));
            // The trail is yielded before its coin to come earlier among the children. The great
            // coin comes last of all.
            yield return Trail.Behind(coin, 70, seconds: 0.2f);
            yield return coin;
        }
        yield return Trail.Behind(great, 340);
        yield return great;
    }

    /// <summary>
    /// Layout places count y downwards and anchored positions upwards, hence the -1.
    /// </summary>
    static void Place(SceneObject part, Vector2 place) => part.LayoutRect!.AnchoredPosition = place * new Vector2(1, -1);

    /// In a bow to wherever the ring hangs in this window.
    void Rise(SceneObject coin, Vector2 from, float at, float bow)
    {
        // Placing the coin first turns the layout point into a world position, which can be
        // blended with the ring's. Both are read on each step, so the path follows a ring that is
        // moved meanwhile. The sine is 0 at both ends, so the bow bends only the way between.
        Place(coin, from);
        var start = coin.Transform.Position;
        coin.Transform.Position = Vector3.Lerp(start, ring.Transform.Position, at) + new Vector3(bow * MathF.Sin(at * MathF.PI), 0, 0);
    }
}
