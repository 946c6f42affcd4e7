/*
 * Builds pictures of drawing parts and effects, one public method per picture, each returning a
 * scene object ready to be shown. Small helpers do the common work: Named puts a caption over a
 * part, Row and Column line parts up, and Repeat attaches a component that runs an action again
 * and again. Anything that needs a finished layout, or that moves, goes through Repeat, because
 * its first run comes only at the second update. A very long period, such as 1000 seconds, serves
 * there to run something just once while the picture is looked at.
 */
using System.Numerics;
using KestovarWords.Challenges;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Gallery;

/// Parts for pictures that the game doesn't call, each in all its states.
static class Toolkit
{
    static readonly Color Lamp = Color.FromHex("#FFAB27"), Light = Color.FromHex("#FFE595"), Sea = Color.FromHex("#2C62CE"), Leaf = Color.FromHex("#2C8450");

    public static SceneObject SoftPanels() => Column(
        Named("four colours", Panel(image => image.Colors = [Color.White, Light, Lamp, Sea, Leaf])),
        Named("each corner", Panel(image => (image.BorderRadii, image.Colors) = (new Vector4(10, 40, 90, 140), [Lamp, Color.White, Color.White, Color.White, Color.White]))),
        Named("soft edge", Panel(image => (image.AntiAliasingEdge, image.Color) = (30, Light))),
        Named("border", Panel(image => (image.BorderWidth, image.AntiAliasingEdge, image.Color) = (16, 2, Light))),
        Named("a pill", Panel(image => (image.BorderRadii, image.Color) = (new Vector4(400), Leaf))));

    public static SceneObject Curves()
    {
        var plain = Bent(static _ => { });
        var bulged = Bent(static image => image.SetInTangent(0, image.GetPosition(0) - new Vector2(280, 200)));
        var bent = Bent(static image =>
        {
            image.SetInTangent(0, image.GetPosition(0) - new Vector2(200, 160));
            image.SetOutTangent(3, image.GetPosition(3) + new Vector2(-60, 130));
        });
        var skewed = Bent(static image =>
        {
            // Both points move by the same 90 units, so they keep their distance from each other
            // while the other corners stay, and the picture leans.
            image.SetPosition(0, image.GetPosition(0) + new Vector2(90, 0));
            image.SetPosition(1, image.GetPosition(1) + new Vector2(90, 0));
        });
        return Column(Row(Named("plain", plain), Named("bulged", bulged)), Row(Named("bent", bent), Named("skewed", skewed)), Way());
    }

    /// A row of posts with a handle that runs along them.
    static SceneObject Way()
    {
        Vector2[] places = [new(-520, -60), new(-260, 120), new(0, -40), new(260, 140), new(520, 0)];
        var nodes = places.Select((place, i) => Group("Node" + i).With<CatMullRom>(node => (node.Width, node.Color, node.FillColor) = (26, Sea, Lamp))).ToArray();
        for (var i = 0; i < nodes.Length; i++) nodes[i].LayoutRect!.AnchoredPosition = places[i];
        var curves = nodes.Select(node => node.Get<CatMullRom>()!).ToArray();
        // Each node learns its successor, so five nodes give four stretches. The last node has no
        // successor and therefore nothing to fill.
        for (var i = 1; i < curves.Length; i++) curves[i - 1].SetNext(curves[i]);
        var handle = Icon("star", 90);
        var way = Group("Way", [.. nodes, handle]).Sized(1300, 420);
        Repeat(way, 6, () =>
        {
            // All stretches are emptied before the chain starts anew, or those of the last round
            // would still be full when the handle returns to the first.
            foreach (var curve in curves) curve.Fill = 0;
            Fill(0);
        });
        return way;

        // Runs one stretch and starts the next from its callback, so the handle belongs to one
        // curve at a time. With five nodes it fills indices 0 to 3 and returns at 4, the node
        // without a successor.
        void Fill(int i)
        {
            if (i == curves.Length - 1) return;
            curves[i].SetHandle(handle.LayoutRect!);
            curves[i].AnimateFill(1, 1, () => Fill(i + 1));
        }
    }

    public static SceneObject Gradients()
    {
        var evening = new ColorGradient(new ColorKey(Lamp, 0), new ColorKey(Sea, 0.5f), new ColorKey(Color.FromHex("#16255F"), 1));
        var text = Label("Two lines that\nglow from below", 120, "White").Sized(1200, 400);
        text.Add<GradientText>(it => (it.TopColor, it.BottomColor) = (Light, Lamp));
        return Column(
            Row(Named("upwards", Shaded(it => it.Gradient = evening)), Named("downwards", Shaded(it => (it.Gradient, it.OrientationTop) = (evening, true)))),
            Named("across", Shaded(it => (it.Gradient, it.Horizontal) = (evening, true))),
            text);
    }

    public static SceneObject OldPrice()
    {
        var price = Label("$3.99", 130, "SoftInk").Sized(500, 200);
        // The stroke is a child that fills the price, so it goes wherever the price is pinned.
        var stroke = Group("Stroke").Fill().Under(price);
        // The bounds are centred on the origin: from -190 to 190 across and from -38 to 38 in
        // height.
        stroke.Add<StrikeOutText>(it => (it.Color, it.Width, it.BlendWidth, it.Bounds) = (Color.FromHex("#CF3A42"), 14, 3, new Rect(new Vector2(-190, -38), new Vector2(380, 76))));
        return Part("field-rest", 1200, 300).Holding(price.Pin(Left, right: 60), Label("$1.99", 180).Sized(600, 260).Pin(Right, right: -60));
    }

    public static SceneObject GreyAndShine()
    {
        var button = Part("button-lamp-large", text: "Fades to grey").AsButton();
        // The graphics are collected here, after the button has been built, and with the inactive
        // ones, so that hidden parts fade along with the visible ones. A graphic added later would
        // keep its colours.
        button.Add<Desaturater>(it => (it.SpriteImages, it.SingleColorGraphics) =
            ([.. button.GetAllInChildren<Image>(includeInactive: true)], [.. button.GetAllInChildren<Text>(includeInactive: true)]));
        var greys = false;
        // The flag flips before it is read, so the first run fades to 1, the second back to 0, and
        // so on.
        Repeat(button, 2.5f, () => button.Get<Desaturater>()!.TweenTo((greys = !greys) ? 1 : 0, 1));
        var tinted = Part("button-leaf", text: "One tint for all");
        tinted.Add<TintGroup>();
        var dark = false;
        Repeat(tinted, 2.5f, () => tinted.Get<TintGroup>()!.TweenTint((dark = !dark) ? new Color(0.45f, 0.45f, 0.7f) : Color.White, 1));
        var shining = Part("button-theme", text: "A shine runs over it");
        // The shine belongs on the face, a child that is looked up by its name. If the part's face
        // is renamed, the lookup has to follow.
        shining.Transform.Find("button-theme-face")!.Object.Add<ScrollingShine>(it => (it.Intensity, it.PhaseInSeconds) = (0.6f, 2));
        return Column(button, tinted, shining);
    }

    public static SceneObject ColourEffects()
    {
        var blue = Color.FromHex("#6E9BEE");
        // One captioned group for each value of the enum, so a new blend mode gets its picture
        // without a change here.
        var groups = Enum.GetValues<ColorFXImage.BlendMode>().Select(mode =>
        {
            var group = Pictures();
            Repeat(group, 100, () =>
            {
                group.Get<ColorFXImageGroup>()!.SetColorBlendMode(mode);
                group.Get<ColorFXImageGroup>()!.SetColor(blue);
            });
            return Named(mode.ToString().ToLowerInvariant(), group);
        });
        // The button is given a single graphic, and that graphic is pointed at the group, so one
        // press colour is meant for all three pictures. The order matters: each step fetches a
        // component that the step before has added.
        var button = Pictures().With<ColorFXImageGroupGraphic>(graphic => graphic.ColorFxImageGroup = graphic.Get<ColorFXImageGroup>()!).With<TarvoButton>(it =>
            (it.ButtonGraphic, it.PressAnimation, it.PressedColor) = (it.Get<ColorFXImageGroupGraphic>(), PressAnimationType.ColorTint, blue));
        return Column([.. groups, Named("one button", button)]);

        // The pictures stand at -270, 0 and 270. Being 240 wide, they leave gaps of 30 and span
        // 780 of the 860. The group component is added last, when its images are already there.
        static SceneObject Pictures() => Group("Pictures", [.. ((string[])["icon/gift", "icon/crown", "icon/trophy"]).Select(static (picture, i) =>
            Group(picture).Sized(240, 240).Pin(Middle, right: (i - 1) * 270).With<ColorFXImage>(image => image.Sprite = SpriteLibrary.Get(picture)))])
            .Sized(860, 260).With<ColorFXImageGroup>();
    }

    public static SceneObject SheensAndLines()
    {
        var alone = Part("button-theme", text: "Its own sheen");
        alone.Transform.Find("button-theme-face")!.Object.Add<ImageSheenDriver>();
        Repeat(alone, 1000, () => alone.GetInChildren<ImageSheenDriver>()!.SetActive(true));
        var shared = new Material("sheen");
        // Starts the sheen at -1, outside the 0 to 1 that the tween below runs through.
        shared.SetFloat("_SheenProgress", -1);
        var together = Row([.. Enumerable.Range(0, 3).Select(_ => Icon("coin", 240).With<LayoutItem>())]);
        // All three coins get the same material instance, so a value set on it shows on each of
        // them at once.
        foreach (var image in together.GetAllInChildren<Image>(includeInactive: true)) image.Material = shared;
        together.Add<GlobalSheenDriver>();
        Repeat(together, 2, () =>
            Tweens.Value(0, 1, 1.5, progress => together.Get<GlobalSheenDriver>()!.SheenProgress = progress, together));
        var lines = Group("Lines").Sized(1300, 500);
        Repeat(lines, 3, () =>
        {
            // The children are copied to an array first, because destroying them may change the
            // list that is being walked. Without this step six more lines would pile up with every
            // round.
            foreach (var old in lines.Transform.Children.ToArray()) EngineObject.Destroy(old.Object);
            for (var i = 0; i < 6; i++)
            {
                var line = Group("Line").Under(lines);
                line.Add<LineRenderer>();
                // The LineRenderer has to be there already, since this set-up fetches it. Init
                // comes last, when width, divergence and brightness have been set.
                line.Add<BackgroundLineRenderer>(wave => (wave.Line, wave.Width, wave.DivergenceIntensity, wave.Brightness) = (line.Get<LineRenderer>()!, 26, 140, 0.5f));
                line.Get<BackgroundLineRenderer>()!.Init(lines.LayoutRect!, Light);
            }
        });
        return Column(alone, together, lines);
    }

    /// Coins that only the fluid's camera sees circle in it.
    public static SceneObject Fluid()
    {
        // The layer keeps the coin out of the normal view. The mask 1 << 9 is 512: the eye takes
        // every bit but that one, the capturing camera that bit alone.
        const int Layer = 9;
        var coin = Icon("coin", 420);
        coin.Layer = Layer;
        var hidden = Group("Stirred", coin);
        // The coin runs along an ellipse, 450 to each side and 800 up and down. At 0 and at a full
        // turn it is at the same place, (450, 0), so a new round begins without a jump.
        Repeat(hidden, 4, () =>
            Tweens.Value(0, MathF.Tau, 4, turn => coin.LayoutRect!.AnchoredPosition = new Vector2(MathF.Cos(turn) * 450, MathF.Sin(turn) * 800), coin));
        var eye = new SceneObject("Eye").Add<Camera>(camera => camera.LayerMask = ~(1 << Layer));
        var capture = new SceneObject("Capture");
        capture.Add<Camera>(camera => (camera.LayerMask, camera.Background) = (1 << Layer, null));
        capture.Add<CaptureForFluid>(it => (it.Camera, it.TargetCamera, it.CaptureTex) = (capture.Get<Camera>()!, eye, new RenderTexture(400, 400)));
        return Group("Fluid", hidden).Sized(1440, 2560).With<RawImage>().With<BackgroundFluid>(it => it.FluidCapture = capture.Get<CaptureForFluid>()!);
    }

    public static SceneObject FloatingAmounts()
    {
        var stage = Group("Amounts").Sized(1300, 900);
        Repeat(stage, 1.2f, () =>
        {
            foreach (var direction in Enum.GetValues<FloatingText.Direction>()) Float(direction).Under(stage);
        });
        return stage;

        static SceneObject Float(FloatingText.Direction direction)
        {
            var (icon, text) = (Icon("coin", 110), Group("Amount").Sized(300, 140));
            text.Add<TarvoTextMesh>(it => (it.FontSize, it.MaxSize, it.Weight, it.VerticalAlignment) = (96, 96, FontWeight.ExtraBold, VerticalAlignment.Middle));
            // The enum's number sets the place: 0 gives -430, 1 the middle and 2 gives 430, so the
            // amounts don't cover each other.
            var amount = Group("Floating", icon.Pin(Middle, right: -130), text.Pin(Middle, right: 90)).Sized(500, 160).Pin(Middle, right: ((int)direction - 1) * 430)
                .With<AlphaGroup>()
                .With<FloatingText>(it => (it.Icon, it.AmountText, it.CanvasGroup) = (icon.Get<Image>()!, text.Get<TarvoTextMesh>()!, it.Get<AlphaGroup>()!));
            amount.Get<FloatingText>()!.InitializeAndPlay(null, direction == FloatingText.Direction.Down ? "-25" : "+25", direction, hideIcon: false);
            return amount;
        }
    }

    /// Taken, the next one, and one with fewer rewards that is still ahead.
    public static SceneObject RewardRows()
    {
        BalanceRewardDTO[] rewards =
        [
            new() { Type = RewardTypeDTO.Currency, Item = RewardItemDTO.Coins, Quantity = 500 },
            new() { Type = RewardTypeDTO.PowerUp, Item = RewardItemDTO.RevealRandomLetter, Quantity = 2 },
            new() { Type = RewardTypeDTO.PowerUp, Item = RewardItemDTO.RevealSpecificLetter, Quantity = 1 },
        ];
        var rows = Enumerable.Range(0, 3).Select(_ => new MonthlyRewardRowTemplate().Make()).ToArray();
        var sums = Enumerable.Range(0, 2).Select(_ => new ProgressElementTemplate().Make()).ToArray();
        for (var i = 0; i < rows.Length; i++)
        {
            // The integer division makes i / 2 equal to 0, 0 and 1, so the rows hold three, three
            // and two rewards. The tiers come to 5, 15 and 25.
            var (row, tier) = (rows[i], new TieredRewardData(5 + 10 * i, false, rewards.Take(3 - i / 2).ToDictionary(static reward => reward, static _ => default(Change<long>))));
            Repeat(row, 1000, () => row.Get<MonthlyRewardRow>()!.SetData(tier));
        }
        // Claim and SetNextUnclaimed are registered after SetData, so that a row has its tier
        // before its state is set, provided components update in the order they were added. The
        // third row gets neither and stays as one that is still ahead.
        Repeat(rows[0], 1000, rows[0].Get<MonthlyRewardRow>()!.Claim);
        Repeat(rows[1], 1000, rows[1].Get<MonthlyRewardRow>()!.SetNextUnclaimed);
        for (var i = 0; i < sums.Length; i++) sums[i].Get<ProgressElement>()!.SetData(completed: i == 0, money: 1500);
        return Column([.. rows, Row(sums)]);
    }

    /// <summary>
    /// The radius of 60 is set before setUp runs, so a caller may replace it, as the pill and the
    /// picture with four different corners do.
    /// </summary>
    static SceneObject Panel(Action<FlexibleImageLite> setUp) =>
        Group("Panel").Sized(900, 260).With<FlexibleImageLite>(image =>
        {
            image.BorderRadii = new Vector4(60);
            setUp(image);
        });

    static SceneObject Shaded(Action<GradientImage> setUp) => Group("Gradient").Sized(600, 340).With(setUp);

    /// <summary>
    /// The bend is an offset from the positions as they are at that moment. Moved corners would
    /// move on by the same amount at each run, so the period has to stay long enough for one run.
    /// </summary>
    static SceneObject Bent(Action<CurvedImage> bend)
    {
        var picture = Group("Curved").Sized(560, 260).With<CurvedImage>(image => (image.Sprite, image.HorizontalSections, image.VerticalSections) = (SpriteLibrary.Get("connect-picture"), 20, 20));
        // Corners know their places once the mesh has been built.
        Repeat(picture, 1000, () =>
        {
            picture.Get<CurvedImage>()!.CurrentMesh();
            bend(picture.Get<CurvedImage>()!);
        });
        return picture;
    }

    /// <summary>
    /// The size is read once, so the part must have its size before it is named. A part of 900 by
    /// 260 gets a frame of 900 by 340: moved down by 30 it begins 70 below the top, clear of the
    /// caption's 56, and ends 10 above the bottom.
    /// </summary>
    static SceneObject Named(string name, SceneObject shown)
    {
        var size = shown.LayoutRect!.Size;
        return Group(name, shown.Pin(Middle, down: 30), Label(name, 40, "Cream").Sized(600, 56).Pin(Top)).Sized(size.X, size.Y + 80);
    }

    static SceneObject Row(params SceneObject[] things) => Lined(things, new HorizontalGroup());

    static SceneObject Column(params SceneObject[] things) => Lined(things, new VerticalGroup());

    /// <summary>
    /// The group becomes a component of the line, so each call needs an instance of its own. It
    /// fits both directions to the content, which spares callers a size.
    /// </summary>
    static SceneObject Lined(SceneObject[] things, LinearGroup group)
    {
        var line = Group("Lined", things);
        (group.Spacing, group.FitsWidth, group.FitsHeight) = (50, true, true);
        line.Attach((Component)group);
        return line;
    }

    static void Repeat(SceneObject thing, float seconds, Action run) => thing.Add<Repeated>(it => (it.Seconds, it.Run) = (seconds, run));

    /// Starts something in the frame after the first layout, and again after a while.
    sealed class Repeated : Component
    {
        float _left;
        bool _isLaidOut;

        public float Seconds { get; set; }

        public Action Run { get; set; } = null!;

        /// <summary>
        /// The first update only notes that a layout can now take place. The second finds _left at
        /// zero and runs at once. After that the time over is dropped rather than carried along, so
        /// two runs lie at least Seconds apart, rounded up to a whole frame.
        /// </summary>
        protected override void OnUpdate()
        {
            if (!_isLaidOut)
            {
                _isLaidOut = true;
                return;
            }
            if ((_left -= Time.Delta) > 0) return;
            _left = Seconds;
            Run();
        }
    }
}
