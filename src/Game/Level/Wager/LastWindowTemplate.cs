/*
 * Builds a hidden scene driven by one clip of 5.5 seconds. Build creates the clip and passes it to
 * the helpers, which make their parts and add their own keys to it; the shared times Throw, Top,
 * Light and Crown keep them together. The coin flies from Throw to Light, when the dark window
 * turns bright, and at Crown the crown leaps out and the window becomes like the others. Positions
 * are canvas points with y downwards, negated wherever an anchored position is set. WinterDress
 * picks the snowy or the bare parts when the scene is enabled.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Seasons;
using KestovarWords.Ui;
using static KestovarWords.Level.SceneParts;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Level;

/// The scene before a season's last level: the lamplighter throws a coin into the one dark window of the house, and wins a crown.
public sealed class LastWindowTemplate : Template
{
    /// <summary>
    /// The last 0.3 seconds are the fade-out. FinalKestovarAltView passes FadesAt on with its fade
    /// callback.
    /// </summary>
    public const float Seconds = 5.5f, FadesAt = 5.2f;

    const float Width = 1440, Height = 2560;

    // The beats of its music.
    const float Throw = 1.5f, Top = 2.25f, Light = 3, Crown = 4;

    /// Of the posts beside the canvas, behind the crest of the hill.
    const float Foot = 2040;

    /// <summary>
    /// Windows are counted row by row from 0, so the last one, number 8, is the right one in the
    /// bottom row.
    /// </summary>
    const int Windows = 9, Columns = 3;
    const float HouseScale = 0.93f, FigureScale = 1.13f;

    /// <summary>
    /// LastWindow repeats by hand where the ninth window ends up inside the scaled house, so moving
    /// or scaling the house means changing it too. Sky, the top of the coin's flight, lies halfway
    /// between Hand and LastWindow: 265 across from one and 266 from the other, in 0.75 seconds
    /// each, which keeps the coin's sideways speed even.
    /// </summary>
    static readonly Vector2 LastWindow = new(1036, 1815), Hand = new(505, 1853), Sky = new(770, 690), Ridge = new(720, 976);

    static readonly Color Ember = Color.FromHex("#E8A878");

    protected override SceneObject Build()
    {
        var clip = new AnimationClip("LastWindow", Seconds);
        // Posts, line and lanterns are placed from this one cord, so the lanterns stay on it when
        // its numbers change.
        var cord = new LanternCord(300, 690, 330);
        var lanterns = Lanterns(clip, cord);
        // Before the rays that burst from it.
        var bright = BrightWindow(clip);
        // House switches the bright window on and off but does not hold it. It goes into the scene
        // after the veil, so the veil does not darken it.
        var (house, ground) = (House(clip, bright), Ground());
        // Larger than the canvas, 5760 by 5120, to cover what wider or taller windows show around
        // it.
        var veil = Area("Veil", "BackgroundGradient0").Sized(4 * Width, 2 * Height).Pin(Middle);
        // It darkens the scene while the coin flies and is gone within 0.01 seconds when the
        // window lights up.
        clip.Keys(SummaryParts.FadeOf(veil), (Throw, 0), (Throw + 0.3f, 0.52f), (Light, 0.52f), (Light + 0.01f, 0));

        // The order is the order of drawing, from back to front. What comes after the veil keeps
        // its brightness: the window and its rays, and the coin, crown, figures and flakes added
        // below.
        var scene = Group("LastWindow", [CrownRays(clip), .. cord.Posts(Foot), cord.Line(0.75f), lanterns, house, ground.Hill, ground.Snow, Pool(600, 2040, 2.8f), veil, WindowRays(clip), bright])
            .Sized(Width, Height).Pin(Middle);
        scene.Holding([.. Coin(clip), Prize(clip), Lamplighter(clip), Cat(clip), ground.Flakes]);
        clip.Keys(SummaryParts.FadeOf(scene), (0, 0), (0.35f, 1), (FadesAt, 1), (Seconds, 0, Ease.InQuad));
        // The snow on the house is found by the ending "-snow" among its direct children. A snowy
        // part with another name, or one nested deeper, would stay in every season.
        return scene.With<ClipPlayer>(player => player.Add(clip))
            .With<WinterDress>(dress => (dress.Snow, dress.Bare) = ([ground.Snow, ground.Flakes, .. house.Transform.Children.Where(part => part.Object.Name.EndsWith("-snow")).Select(part => part.Object)], [ground.Hill]))
            .Hidden();
    }

    /// They light from right to left.
    static SceneObject Lanterns(AnimationClip clip, LanternCord cord)
    {
        float[] along = [0.898f, 0.705f, 0.285f, 0.098f];
        var group = Point("Lanterns").At(0, 0);
        for (var i = 0; i < along.Length; i++)
        {
            // One place in each of the cord's seven spans, so the lanterns beyond the canvas light
            // together with those on it.
            var places = cord.Places(along[i]).ToArray();
            var dark = Point("Dark", [.. places.Select(static place => Standing("cord-lantern-dark", place.X, place.Y))]).At(0, 0);
            var lit = Point("Lit",
            [
                .. places.Select(static place => Standing("street-lamp-glow", place.X, place.Y + 75, 0.75f)),
                .. places.Select(static place => Standing("cord-lantern-lit", place.X, place.Y)),
            ]).At(0, 0);
            group.Holding(dark, lit);
            // They light at 3.25, 3.5, 3.75 and 4 seconds, the last one just as the crown leaps.
            Switch(clip, dark, lit, 3.25f + 0.25f * i);
        }
        return group;
    }

    static SceneObject House(AnimationClip clip, SceneObject bright)
    {
        var house = Part("house");
        // With the pivot at the bottom, the house keeps its foot at 1990 whatever its scale.
        house.LayoutRect!.Pivot = Bottom;
        house.StandingAt(720, 1990, HouseScale).Holding(Standing("house-chimney-snow", 934, -210), Standing("house-roof-snow", 550, -120));
        var panes = new List<Image>();
        for (var i = 0; i < Windows; i++)
        {
            var lit = SeasonProgressCellTemplate.LitWindow(i);
            // Whole-number division gives the row and the remainder the column. For i = 8 both are
            // 2, which makes x = 890 and y = 713.5 within the house.
            var (x, y) = (48 + 162 + i % Columns * 340, 41 + 122.5f + i / Columns * 275);
            house.Holding(lit.At(x, y));
            // The last window is left out of the panes, so the ember colour does not touch it;
            // LightLast looks after it.
            if (i < Windows - 1) panes.AddRange(lit.GetAllInChildren<Image>(includeInactive: true).Where(image => image.Object.Name == "house-window-lit"));
            else LightLast(clip, house, lit, bright, x, y);
        }
        // The other windows dim to ember during the throw and jump back to white at Light, in step
        // with the veil.
        clip.Keys(Glow, (Throw, 0), (Throw + 0.3f, 1), (Light, 1), (Light + 0.01f, 0));
        return house;

        void Glow(float ember)
        {
            foreach (var pane in panes) pane.Color = Color.Lerp(Color.White, Ember, ember);
        }
    }

    /// The last window with the crown in its light.
    static SceneObject BrightWindow(AnimationClip clip)
    {
        var window = Part("window-now").StandingAt(LastWindow.X, LastWindow.Y).Holding(Icon("crown", 210).Pin(Middle));
        // The window stands outside the scaled house, so the house's scale is multiplied in here.
        // It swells to 1.12 × 0.93, about 1.04, and settles at 0.93, the size of the windows
        // around it.
        clip.Keys(size => window.Transform.LocalScale = new Vector3(size * HouseScale), (Light, 0.95f), (Light + 0.25f, 1.12f, Ease.OutBack), (Light + 0.5f, 1));
        return window;
    }

    /// Dark with a glimpse of the crown, then bright with it, then like all others.
    static void LightLast(AnimationClip clip, SceneObject house, SceneObject lit, SceneObject bright, float x, float y)
    {
        // The glimpse brightens to 0.8 at 1.4 seconds and is faint again at 1.5, when the coin is
        // thrown.
        var glimpse = Icon("crown", 172).Pin(Middle);
        var dark = Part("window-dark").At(x, y).Holding(glimpse);
        house.Holding(dark);
        clip.Keys(SummaryParts.FadeOf(glimpse), (0, 0.25f), (1.3f, 0.25f), (1.4f, 0.8f, Ease.InOutSine), (1.5f, 0.25f, Ease.InOutSine))
            .At(0, () => Show(dark)).At(Light, () => Show(bright)).At(Crown, () => Show(lit));

        void Show(SceneObject shown)
        {
            // One of the three is active at a time: dark until 3 seconds, bright until 4, lit from
            // then on.
            foreach (var window in new[] { dark, bright, lit }) window.SetActive(window == shown);
        }
    }

    static (SceneObject Hill, SceneObject Snow, SceneObject Flakes) Ground()
    {
        // The flakes play by themselves, without the clip. The burst of 24 matches what 4 a second
        // amount to over a life of 6 seconds, so the air is not empty at first.
        var flakes = Point("Flakes").Pin(Middle).With<ParticleSystem>(it =>
        {
            (it.Sprite, it.PlaysAutomatically, it.Loops, it.Rate, it.Burst) = (SpriteLibrary.Get("snowflake"), true, true, 4, 24);
            (it.Direction, it.StartSpeed, it.StartSize, it.StartLifetime) = ((-110, -70), (60, 140), (0.25f, 0.7f), 6);
            (it.Spread, it.AlphaOverLife) = (new Vector2(Width, Height) * 0.6f, AnimationCurve.Linear((0, 0), (0.2f, 0.8f), (0.8f, 0.8f), (1, 0)));
        });
        // Both slopes stand on the same spot, and WinterDress shows one of them.
        return (Slope("scene-hill", "BackgroundGradient3", 0.58f), Slope("scene-snow", null, 0.4f), flakes);

        // What lies below the canvas in tall windows is as dark as the lower end of the picture.
        static SceneObject Slope(string sprite, string? soilColor, float shade)
        {
            // The negative bottom lets the soil reach 2560 further down than the picture.
            var soil = Group("Soil").Fill(top: 738, bottom: -Height).With<Image>(image => image.CatchesInput = false);
            if (soilColor is not null) Looks.Paint(soil.Get<Image>()!, soilColor);
            else soil.Get<Image>()!.Color = Color.FromHex("#614199");
            var dusk = Group("Dusk").Fill().With<Image>(image => (image.CatchesInput, image.Color) = (false, Color.Black.WithAlpha(shade)));
            return Standing(sprite, 720, 1974).Holding(soil.Holding(dusk)).With<SpansWindow>(it => it.MinWidth = 1680);
        }
    }

    static SceneObject WindowRays(AnimationClip clip)
    {
        var rays = Rays(clip, "WindowRays", 1.2f).StandingAt(LastWindow.X, LastWindow.Y);
        // The sparks are a child of the rays and get the inverse of their scale: at 2.37 they have
        // about 0.42, which comes to 1. Both moves therefore need the same range, ease and times.
        var sparks = Sparks(24, (250, 650)).Pin(Middle);
        // They don't grow with the rays.
        clip.Move(size => sparks.Transform.LocalScale = new Vector3(1 / size), 0.5f, 2.37f, Ease.OutQuad, Light, Light + 0.4f)
            .Keys(SummaryParts.FadeOf(rays), (Light, 0), (Light + 0.15f, 1), (Crown, 1), (Crown + 0.25f, 0))
            .Move(size => rays.Transform.LocalScale = new Vector3(size), 0.5f, 2.37f, Ease.OutQuad, Light, Light + 0.4f)
            .Play(Light, sparks);
        return rays.Holding(sparks);
    }

    /// Behind the house.
    static SceneObject CrownRays(AnimationClip clip)
    {
        var rays = Rays(clip, "CrownRays", 1.25f).StandingAt(LastWindow.X, LastWindow.Y);
        clip.Keys(SummaryParts.FadeOf(rays), (Crown, 0), (Crown + 0.25f, 1))
            .Move(size => rays.Transform.LocalScale = new Vector3(size), 1.5f, 3.03f, Ease.OutBack, Crown, Crown + 0.5f);
        // Same times and ease as the crown's own move in Prize, so the rays travel with it. They
        // end at 780, which is 196 above the crown's Ridge.
        Move(clip, rays, LastWindow, new Vector2(720, 780), Ease.OutBack, Crown, Crown + 0.5f);
        return rays;
    }

    static SceneObject[] Coin(AnimationClip clip)
    {
        // On its way down the coin shrinks from about 0.54 to 0.36, two thirds of its size, as if
        // flying off towards the house.
        const float Size = 300 / 560f, Arrived = 200 / 560f;
        var coin = Point("Coin", Picture("coin-great").Pin(Middle)).StandingAt(Hand.X, Hand.Y);
        var rays = Rays(clip, "CoinRays", 1.9f).StandingAt(Hand.X, Hand.Y, 1.24f);
        // The outer point carries place and size, the picture inside it turn and tilt, so the two
        // scales do not overwrite each other. The turn is a cosine squeezing the width, held at
        // 0.06 or more so that the coin does not vanish when seen from its edge.
        var face = coin.Transform[0];
        var sparks = Sparks(0, (10, 80)).StandingAt(Hand.X, Hand.Y);
        // At 22 a second for the 1.5 seconds of the flight, about 33 sparks are shed.
        var shed = sparks.Get<ParticleSystem>()!;
        (shed.Rate, shed.Duration, shed.Spread) = (22, Light - Throw, new Vector2(50));
        // Coin, rays and sparks get the same path. Steady x with y slowing upwards and quickening
        // downwards makes the arc; the y step keeps the x that was just set.
        foreach (var part in new[] { coin, rays, sparks })
            clip.Keys(x => part.LayoutRect!.SetAnchoredPositionX(x), (Throw, Hand.X), (Top, Sky.X, Ease.Linear), (Light, LastWindow.X, Ease.Linear))
                .Keys(y => part.LayoutRect!.AnchoredPosition = part.LayoutRect.AnchoredPosition with { Y = -y }, (Throw, Hand.Y), (Top, Sky.Y, Ease.OutQuad), (Light, LastWindow.Y, Ease.InQuad));
        clip.Keys(size => coin.Transform.LocalScale = new Vector3(size), (Top, Size), (Light, Arrived, Ease.InQuad))
            // Three times over: seen from its edge in between.
            .Move(turns => face.LocalScale = new Vector3(MathF.Max(0.06f, MathF.Abs(MathF.Cos(turns * MathF.Tau))), 1, 1), 0, 3, Ease.Linear, Throw, Light)
            .Move(angle => face.LocalEulerAngles = new Vector3(0, 0, angle), -12, 36, Ease.Linear, Throw, Light)
            .Keys(SummaryParts.FadeOf(rays), (Throw, 0), (Top, 0.9f, Ease.InQuad), (Light - 0.3f, 0))
            .At(0, () => coin.SetActive(false))
            .At(Throw, () => coin.SetActive(true))
            .Play(Throw, sparks)
            .At(Light, () => coin.SetActive(false));
        return [rays, Trail.Behind(coin, 280, seconds: 0.75f), sparks, coin];
    }

    /// The crown leaps from its window to the ridge.
    static SceneObject Prize(AnimationClip clip)
    {
        // It appears at the moment LightLast replaces the window holding a crown with a plain lit
        // one, so the crown seems to come out of it.
        var crown = Standing("crown-great", LastWindow.X, LastWindow.Y);
        var sparks = Sparks(22, (250, 650)).Pin(Middle);
        clip.Move(size => crown.Transform.LocalScale = new Vector3(size), 0.39f, 1.02f, Ease.OutBack, Crown, Crown + 0.5f)
            .At(0, () => crown.SetActive(false))
            .At(Crown, () => crown.SetActive(true))
            .Play(Crown + 0.25f, sparks);
        // It starts 80 below the window's point, at y = 1895. OutBack carries it a little past the
        // ridge before it settles.
        Move(clip, crown, LastWindow + new Vector2(0, 80), Ridge, Ease.OutBack, Crown, Crown + 0.5f);
        return crown.Holding(sparks);
    }

    /// He comes from the left with his flame, throws the coin, and waves his hat.
    static SceneObject Lamplighter(AnimationClip clip)
    {
        // He walks 576 to the right in 1.3 seconds with five hops of 10. A whole number of steps
        // ends the sine at 0, so he stops with his feet on the ground.
        const float Left = -220, Place = 356, Foot = 2424, Step = 10, Steps = 5;
        var walking = Pose("lamplighter", new Vector2(234, -678), 1.65f);
        var throwing = Pose("lamplighter-toss", new Vector2(-167, -678), 1);
        var hat = Standing("lamplighter-hat", 120, -549, FigureScale);
        // The hat belongs to the cheering pose and is hidden along with it.
        var cheering = Pose("lamplighter-cheer", new Vector2(-167, -678), 1).Holding(hat);
        // The shadow is held by the figure and not by a pose, so it stays on the ground while the
        // walking pose hops.
        var figure = Point("Lamplighter", Shadow(284), walking, throwing, cheering).StandingAt(Left, Foot);
        clip.Move(x => figure.LayoutRect!.SetAnchoredPositionX(x), Left, Place, Ease.Linear, 0, 1.3f)
            .Move(steps => walking.LayoutRect!.AnchoredPosition = new Vector2(0, Step * MathF.Abs(MathF.Sin(steps * MathF.PI))), 0, Steps, Ease.Linear, 0, 1.3f)
            .Move(waves => hat.Transform.LocalEulerAngles = new Vector3(0, 0, 8 * MathF.Sin(waves * MathF.Tau)), 0, 3, Ease.Linear, 4.4f, 5.2f)
            .At(0, () => Show(walking)).At(Throw - 0.1f, () => Show(throwing)).At(Crown, () => Show(cheering));
        return figure;

        void Show(SceneObject pose)
        {
            foreach (var other in new[] { walking, throwing, cheering }) other.SetActive(other == pose);
        }

        // The glow comes before the sprite and so lies behind it; flame is its offset from the
        // figure's foot.
        static SceneObject Pose(string sprite, Vector2 flame, float light) =>
            Point(sprite, Standing("street-lamp-glow", flame.X, flame.Y, light), Standing(sprite, 0, 0, FigureScale)).StandingAt(0, 0);
    }

    static SceneObject Cat(AnimationClip clip)
    {
        var cat = Point("Cat", Shadow(132), Standing("cat", 0, 0, 1.15f)).StandingAt(-464, 2462);
        // The cat covers the same 576 in the same 1.3 seconds as the lamplighter, 0.2 seconds
        // behind him. A change to his walk needs one here to keep the distance.
        clip.Move(x => cat.LayoutRect!.SetAnchoredPositionX(x), -464, 112, Ease.Linear, 0.2f, 1.5f);
        return cat;
    }

    static SceneObject Shadow(float width)
    {
        var shadow = Picture("glow-soft-round", alpha: 0.6f).Sized(width * 1.3f, width * 0.22f).Pin(Middle, down: 5);
        shadow.Get<Image>()!.Color = Color.FromHex("#2A1A5C").WithAlpha(0.7f);
        return shadow;
    }

    static SceneObject Pool(float x, float y, float width)
    {
        var light = Standing("street-lamp-glow", x, y);
        light.Transform.LocalScale = new Vector3(width, 0.65f, 1);
        light.Get<Image>()!.Color = Color.White.WithAlpha(0.53f);
        return light;
    }

    static void Switch(AnimationClip clip, SceneObject before, SceneObject after, float time)
    {
        // The first state is set by the clip itself, so playing it again begins with the unlit
        // part.
        clip.At(0, () => Show(false)).At(time, () => Show(true));

        void Show(bool changed)
        {
            before.SetActive(!changed);
            after.SetActive(changed);
        }
    }

    /// <summary>
    /// Turns canvas points into anchored positions: (720, 976) becomes (720, -976). This Lerp does
    /// not clamp, so an ease that overshoots carries the part past its goal.
    /// </summary>
    static void Move(AnimationClip clip, SceneObject part, Vector2 from, Vector2 to, Ease ease, float start, float end) =>
        clip.Move(at => part.LayoutRect!.AnchoredPosition = Vector2.Lerp(from, to, at) * new Vector2(1, -1), 0, 1, ease, start, end);
}

/// Snow lies on a scene only while the season has it.
public sealed class WinterDress : Component
{
    const int Winter = 5;

    ISeasonsProgressRepository _season = null!;

    public IReadOnlyList<SceneObject> Snow { get; set; } = [];
    public IReadOnlyList<SceneObject> Bare { get; set; } = [];

    /// <summary>
    /// Has to run before the component is enabled, as OnEnable reads the season from it.
    /// </summary>
    void Construct(ISeasonsProgressRepository season) => _season = season;

    protected override void OnEnable()
    {
        // Looked up at each enabling; a season that changes while the scene is shown has no effect
        // until the next one.
        var snows = SeasonLook.LookOf(_season.SeasonNumber) == Winter;
        foreach (var part in Snow) part.SetActive(snows);
        foreach (var part in Bare) part.SetActive(!snows);
    }
}
