/*
 * Checks the painter by building small scenes under one shared canvas and comparing single pixels,
 * hits or whole pictures with what is expected. Panel makes a coloured rectangle, SeenAt steps a
 * frame and reads one pixel, and HitAt asks the draw order what lies at a point. Only SeenAt
 * steps, so where a tuple holds both it stands first: C# evaluates from left to right, and the hit
 * then sees the scene just drawn. Other tests read the whole picture themselves or ask the painter
 * whether a step made a new one. Positions are canvas units from the centre, with y upwards.
 */
using System.Numerics;

namespace KestovarWords.Engine.Tests;

/// Draws in a hidden window of 144 by 256 pixels, one for ten canvas units, and looks at the picture.
public sealed class PictureTests : LoopTest
{
    static readonly Color Red = new(1, 0, 0), Green = new(0, 1, 0), Blue = new(0, 0, 1);

    /// <summary>
    /// Field initialisers of a derived class run before the base constructor, so the window exists
    /// before LoopTest makes its GameLoop.
    /// </summary>
    readonly Window _window = new("Test", 144, 256, hidden: true);
    readonly Transform _canvas;

    /// <summary>
    /// The canvas is made in the constructor body, which runs after the base class has made the
    /// loop.
    /// </summary>
    public PictureTests() => _canvas = SceneObject.WithRect("Canvas").Add<Canvas>().Transform;

    public override void Dispose()
    {
        // The loop goes first, while the window it draws into still exists.
        base.Dispose();
        _window.Dispose();
    }

    [Fact]
    public void Sorting_layer_then_order_then_depth_decide_what_is_seen_and_hit()
    {
        var panel = Panel(_canvas, Red, 0, 0, 400, 400);
        Assert.Equal(Red, SeenAt(0, 0));

        // A cell of the crossword in the same order lies in front once it is nearer.
        var cell = new SceneObject("Cell");
        var canvas = SceneObject.WithRect("Letter", cell.Transform).Add<Canvas>();
        var letter = Panel(canvas.Transform, Green, 0, 0, 200, 200);
        var group = cell.Add<SortingGroup>();
        // The camera looks along positive z: at 0.1 the cell lies behind the red panel, at -0.1 in
        // front of it. Layer and order are equal here, so depth decides.
        cell.Transform.LocalPosition = new Vector3(0, 0, 0.1f);
        Assert.Equal((Red, panel), (SeenAt(0, 0), HitAt(0, 0)));
        cell.Transform.LocalPosition = new Vector3(0, 0, -0.1f);
        Assert.Equal((Green, letter), (SeenAt(0, 0), HitAt(0, 0)));

        // A dimmer on a canvas of its own covers it, until the cell is lifted.
        var dimmer = SceneObject.WithRect("Dimmer", _canvas).Add<Canvas>();
        (dimmer.OverrideSorting, dimmer.SortingLayer) = (true, SortingLayers.IdOf("Modals"));
        Panel(dimmer.Transform, Blue, 0, 0, 1000, 1000);
        Assert.Equal(Blue, SeenAt(0, 0));
        (group.SortingLayer, group.SortingOrder) = (SortingLayers.IdOf("Modals"), 2);
        // Both are in the Modals layer now, so the cell's order of 2 lifts it over the dimmer, for
        // the eye and for the pointer alike.
        Assert.Equal((Green, letter), (SeenAt(0, 0), HitAt(0, 0)));
        // The order stays 2, yet the dimmer covers the cell again: the layer is compared before
        // the order.
        group.SortingLayer = SortingLayers.Default;
        Assert.Equal(Blue, SeenAt(0, 0));
    }

    [Fact]
    public void A_mask_cuts_what_is_below_it_and_a_fading_group_fades_once()
    {
        Panel(_canvas, Red, 0, 0, 1000, 1000);
        var mask = SceneObject.WithRect("Mask", _canvas);
        mask.LayoutRect!.SizeDelta = new Vector2(200, 200);
        mask.Add<RectMask>();
        var faded = SceneObject.WithRect("Faded", mask.Transform);
        faded.Add<AlphaGroup>().Alpha = 0.5f;
        var inner = SceneObject.WithRect("Inner", faded.Transform);
        inner.Add<AlphaGroup>().Alpha = 0.5f;
        // The panel reaches 300 units to either side but the mask only 100, so x = 150 lies in the
        // panel and outside the mask, while x = 50 lies in both.
        var panel = Panel(inner.Transform, Blue, 0, 0, 600, 600);

        Assert.Equal(Red, SeenAt(150, 0));
        Assert.NotEqual(panel, HitAt(150, 0));
        Assert.Equal(panel, HitAt(50, 0));
        // The alphas of nested groups multiply: 0.5 * 0.5 leaves a quarter of blue over the red.
        // The tolerance of 0.01 leaves room for rounding to bytes.
        Assert.Equal(0.25f, SeenAt(50, 0).B, 0.01f);
        inner.Get<AlphaGroup>()!.IgnoresParents = true;
        Assert.Equal(0.5f, SeenAt(50, 0).B, 0.01f);
        faded.Get<AlphaGroup>()!.BlocksInput = false;
        // The inner group still ignores its parents, so the outer group's refusal of input doesn't
        // reach the panel. No frame is stepped from here on, so hits must follow these flags at
        // once.
        Assert.Equal(panel, HitAt(50, 0));
        inner.Get<AlphaGroup>()!.IgnoresParents = false;
        Assert.NotEqual(panel, HitAt(50, 0));
    }

    sealed class Broken : Graphic
    {
        protected override void BuildMesh(MeshBuilder mesh) => throw new InvalidOperationException("on purpose");
    }

    [Fact]
    public void A_graphic_that_fails_leaves_the_rest_of_the_picture()
    {
        // Made before the panel, so an exception that ended the drawing would take the red with
        // it.
        SceneObject.WithRect("Broken", _canvas).Add<Broken>();
        Panel(_canvas, Red, 0, 0, 400, 400);
        Assert.Equal(Red, SeenAt(0, 0));
    }

    [Fact]
    public void Around_an_opaque_picture_in_a_mask_nothing_of_the_last_frame_is_left()
    {
        var before = Panel(_canvas, Red, 0, 0, 1440, 2560);
        Assert.Equal(Red, SeenAt(400, 0));
        EngineObject.DestroyImmediate(before.Object);
        var mask = SceneObject.WithRect("Mask", _canvas);
        mask.LayoutRect!.SizeDelta = new Vector2(200, 200);
        mask.Add<RectMask>();
        // The rectangle covers the canvas and is opaque, but the mask lets only the middle 200
        // units through. A painter that relied on it to cover the old picture would leave red at x
        // = 400, where black is expected.
        Panel(mask.Transform, Blue, 0, 0, 1440, 2560).Material = Material.Opaque;
        Assert.Equal((Blue, Color.Black), (SeenAt(0, 0), SeenAt(400, 0)));
    }

    /// <summary>
    /// The strings show six samples across the upper and the lower half of the image, with # where
    /// it is filled. A third from the right, for example, fills x = 100 to 300 and so takes the
    /// samples at 150 and 250. Half of Radial180 is a quarter turn about the middle of the bottom
    /// edge, which covers the left half in both rows.
    /// </summary>
    [Theory]
    [InlineData(FillMethod.Horizontal, 1, true, "....##", "....##")]
    [InlineData(FillMethod.Vertical, 0, true, "......", "######")]
    [InlineData(FillMethod.Radial360, 2, true, "...###", "......")]
    [InlineData(FillMethod.Radial360, 2, false, "###...", "......")]
    [InlineData(FillMethod.Radial180, 0, true, "###...", "###...")]
    public void A_fill_grows_from_its_origin(FillMethod method, int origin, bool clockwise, string upper, string lower)
    {
        var texture = new Texture(1, 1);
        texture.Write(0, 0, 1, 1, [Color32.White]);
        var image = SceneObject.WithRect("Fill", _canvas).Add<Image>();
        image.LayoutRect!.SizeDelta = new Vector2(600, 600);
        image.Sprite = new Sprite("White", texture);
        (image.Type, image.FillMethod, image.FillOrigin, image.FillClockwise) = (ImageType.Filled, method, origin, clockwise);
        image.FillAmount = method switch { FillMethod.Radial360 => 0.25f, FillMethod.Horizontal => 1 / 3f, _ => 0.5f };

        Assert.Equal((upper, lower), (Row(150), Row(-150)));

        // Samples lie at -250, -150 and so on to 250, clear of the edges at 0 and 100. White on
        // black makes the red channel enough to tell filled from empty.
        string Row(float y) => string.Concat(Enumerable.Range(0, 6).Select(i => SeenAt(-250 + i * 100, y).R > 0.5f ? '#' : '.'));
    }

    [Fact]
    public void Art_at_rest_is_shown_pixel_by_pixel()
    {
        var chequered = new Texture(9, 9);
        // The odd width makes the parity of the index alternate down the columns too, so
        // neighbours differ in both directions.
        var pixels = Enumerable.Range(0, 81).Select(i => i % 2 == 0 ? Color32.White : new Color32(0, 0, 0)).ToArray();
        chequered.Write(0, 0, 9, 9, pixels);
        var image = SceneObject.WithRect("Chequers", _canvas).Add<Image>();
        image.Sprite = new Sprite("Chequers", chequered, new Vector2(90, 90));
        image.SetNativeSize();
        // This is 0.3 and 0.4 of a pixel off the grid. Drawn there unrounded, the 9 by 9 pixel
        // image would blend black and white into greys, which the filter below looks for.
        image.LayoutRect!.AnchoredPosition = new Vector2(3, 4);

        Step();
        var shown = Window.ReadPicture(Loop).Where(pixel => pixel.R is > 0 and < 255);
        Assert.Empty(shown);
    }

    [Fact]
    public void A_resting_screen_is_not_drawn_again_and_a_moving_one_allocates_nothing()
    {
        for (var i = 0; i < 50; i++) Panel(_canvas, Red, i * 10, i, 20, 20);
        Step(3);
        Assert.False(Loop.Painter.HasNewPicture);

        // The first frames may allocate while code is compiled and buffers grow, so they run
        // before the measurement.
        Move(100);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Move(500);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 2000);

        void Move(int frames)
        {
            for (var i = 0; i < frames; i++)
            {
                // Runs through 1 to 7 and back to 1, so the position differs from that of the
                // frame before and a new picture is due.
                _canvas.LocalPosition = new Vector3(i % 7 + 1, 0, 0);
                Loop.Step(0.02f);
                Assert.True(Loop.Painter.HasNewPicture);
            }
        }
    }

    [Fact]
    public void What_a_shader_moves_by_itself_is_drawn_in_every_second_frame()
    {
        Panel(_canvas, Red, 0, 0, 200, 200).Material = new Material("sheen");
        Step(3);
        var drawn = 0;
        for (var i = 0; i < 20; i++)
        {
            Step();
            if (Loop.Painter.HasNewPicture) drawn++;
        }
        Assert.Equal(10, drawn);
    }

    [Fact]
    public void A_camera_draws_its_layer_into_a_texture_that_others_show_upright()
    {
        var texture = new RenderTexture(72, 128);
        var camera = new SceneObject("Camera").Add<Camera>(it => (it.Target, it.LayerMask, it.Background) = (texture, 1 << 3, Blue));
        // At this distance half the canvas height spans 30 degrees: 1280 / tan 30° is about 2217
        // units. A view 60 degrees high then takes in exactly the canvas.
        camera.Transform.Position = new Vector3(0, 0, -Screen.CanvasSize.Y / 2 / MathF.Tan(MathF.PI / 6));
        // Fills only the upper half of the canvas, so a texture shown upside down would swap green
        // and the blue background.
        var source = Panel(_canvas, Green, 0, 640, 1440, 1280);
        source.Object.Layer = 3;
        var shown = SceneObject.WithRect("Shown", _canvas).Add<RawImage>();
        shown.Picture = texture;
        shown.LayoutRect!.SizeDelta = new Vector2(700, 700);

        Assert.Equal((Green, Blue), (SeenAt(0, 200), SeenAt(0, -200)));
        var copy = new RenderTexture(72, 128);
        // A copy passes through one more drawing step, which must not turn the picture over
        // either.
        copy.Draw(texture);
        shown.Picture = copy;
        Assert.Equal((Green, Blue), (SeenAt(0, 200), SeenAt(0, -200)));
    }

    [Fact]
    public void Letters_of_ever_new_sizes_are_missing_in_no_frame()
    {
        var text = SceneObject.WithRect("Text", _canvas).Add<Text>();
        text.LayoutRect!.SizeDelta = new Vector2(1440, 2560);
        text.Content = "H";
        for (var size = 500; size < 4000; size += 10)
        {
            text.FontSize = size;
            Loop.Step(0.02f);
            // The picture is read in the very frame that first needs the new size, so a letter
            // that came one frame late would fail here.
            Assert.Contains(Window.ReadPicture(Loop), pixel => pixel.R == 255);
        }
    }

    static Graphic Panel(Transform parent, Color color, float x, float y, float width, float height)
    {
        var image = SceneObject.WithRect("Panel", parent).Add<Image>();
        image.Color = color;
        image.LayoutRect!.SizeDelta = new Vector2(width, height);
        image.LayoutRect.AnchoredPosition = new Vector2(x, y);
        return image;
    }

    /// <summary>
    /// Takes world units, unlike PointerInput.FindHits, and doesn't step. The first hit is the
    /// foremost; null means that nothing was hit.
    /// </summary>
    Layered? HitAt(float x, float y)
    {
        List<Layered> hits = [];
        Loop.DrawOrder.FindHits(new Vector2(x, y), hits);
        return hits.FirstOrDefault();
    }

    Color SeenAt(float x, float y)
    {
        Step();
        var pixel = Screen.FromWorld(new Vector3(x, y, 0));
        // Rows of the picture run from the top while screen y runs from the bottom, hence the
        // flip. The centre, pixel (72, 128), is in row 255 - 128 = 127, at index 127 * 144 + 72 =
        // 18360.
        return Window.ReadPicture(Loop)[(Screen.Height - 1 - (int)pixel.Y) * Screen.Width + (int)pixel.X];
    }
}
