/*
 * Tests the special graphics through what they hand to the renderer: counts of vertices and
 * indices, positions and vertex colours. Make puts a graphic of a given size on a canvas of its
 * own, and CurrentMesh then builds its shape on demand. The theme and tint tests look at colours
 * instead, and ask where a changed colour ends up.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Engine.Tests;
using KestovarWords.Ui;

namespace KestovarWords.Tests;

public class ShelfGraphicsTests : LoopTest
{
    T Make<T>(float width, float height, Action<T>? setUp = null) where T : Graphic, new()
    {
        var canvas = SceneObject.WithRect("Canvas");
        canvas.Add<Canvas>();
        var made = SceneObject.WithRect("Graphic", canvas.Transform);
        made.LayoutRect!.SizeDelta = new Vector2(width, height);
        return made.Add(setUp ?? (static _ => { }));
    }

    [Theory]
    // Only corners; corners and a centre between them; a border has no inside.
    [InlineData(100, 60, 0, 4)]
    [InlineData(200, 20, 0, 9)]
    [InlineData(200, 20, 4, 8)]
    public void A_soft_panel_has_as_few_quads_as_its_radii_allow(float width, float radius, float border, int quads)
    {
        var panel = Make<FlexibleImageLite>(width, 100, image => (image.BorderRadii, image.BorderWidth) = (new Vector4(radius), border));
        var mesh = panel.CurrentMesh();
        Assert.Equal((quads * 4, quads * 6), (mesh.VertexCount, mesh.IndexCount));
        Assert.Equal(0.001f, mesh.GetVertex(0).Tangent.X, 4);
    }

    [Fact]
    public void A_bent_picture_begins_as_a_plain_one_and_keeps_its_shape_in_any_size()
    {
        var picture = Make<CurvedImage>(200, 100);
        var mesh = picture.CurrentMesh();
        // Two triangles over four corners, with corner 0 at the top left.
        Assert.Equal([0, 1, 3, 0, 3, 2], mesh.Indices.ToArray());
        Assert.Equal(new Vector3(-100, 50, 0), mesh.GetVertex(0).Position);
        picture.SetPosition(0, picture.GetPosition(0) + new Vector2(10, 0));
        picture.LayoutRect!.SizeDelta = new Vector2(400, 200);
        picture.SetVerticesDirty();
        // The moved corner stood at -90 in a width of 200. At double the size it is expected at
        // -180, so the shift of 10 has grown with the picture and is not a fixed distance.
        Assert.Equal(new Vector3(-180, 100, 0), picture.CurrentMesh().GetVertex(0).Position);
    }

    [Fact]
    public void A_filled_curve_is_drawn_over_the_whole_way()
    {
        var (first, second) = (Make<CatMullRom>(0, 0), Make<CatMullRom>(0, 0));
        // Make gave each curve its own canvas. Under a common parent, the offset of 100 counts
        // from the first curve.
        second.Transform.SetParent(first.Transform.Parent!);
        second.LayoutRect!.AnchoredPosition = new Vector2(100, 0);
        // Without a next point there is no way to draw, so the mesh is empty.
        Assert.Equal(0, first.CurrentMesh().VertexCount);
        first.SetNext(second);
        first.Fill = 0.25f;
        // 11 quads for the whole way and 4 more for the filled quarter on top, with four vertices
        // each.
        Assert.Equal((11 + 4) * 4, first.CurrentMesh().VertexCount);
        Assert.Equal(new Vector3(50, 0, 0), first.LocalPointOnCurve(0.5f));
        first.Fill = 1.5f;
        Assert.Equal(1, first.Fill);
    }

    [Theory]
    [InlineData(true, 0.5f, false, 1, 255, 128, 128)]
    [InlineData(true, 0.5f, true, 0.5f, 128, 64, 64)]
    [InlineData(false, 0, true, 0, 0, 0, 0)]
    public void A_group_draws_its_colour_towards_white_and_black(bool fromWhite, float white, bool fromBlack, float black, byte r, byte g, byte b)
    {
        var image = Make<ColorFXImage>(10, 10);
        var group = image.Object.Add<ColorFXImageGroup>();
        group.SetColor(new Color(1, 0, 0));
        group.SetColorBlendMode(ColorFXImage.BlendMode.Silhouette);
        group.SetInterpolationFromWhite(fromWhite, white);
        group.SetInterpolationFromBlack(fromBlack, black);
        var vertex = image.CurrentMesh().GetVertex(0);
        Assert.Equal(((r, g, b), Vector2.One), ((vertex.Color.R, vertex.Color.G, vertex.Color.B), vertex.Uv1));
    }

    [Fact]
    public void The_colours_that_are_shown_can_be_kept_as_a_theme()
    {
        var master = new SceneObject("Theme").Add<LevelThemeMaster>(it => it.Themes = Looks.ReadThemes());
        var (first, second) = (master.GetTheme(0).GetColor(LevelThemeColor.TopBar), master.GetTheme(1).GetColor(LevelThemeColor.TopBar));
        master.LerpTheme(master.GetTheme(0), master.GetTheme(1), 0.5f);
        // Blending does not alter what GetThemeColor returns; the blend appears there only after
        // SaveToDefinition, which hands back the very theme it was given.
        Assert.Equal(first, master.GetThemeColor(LevelThemeColor.TopBar));
        Assert.Same(master.GetTheme(4), master.SaveToDefinition(master.GetTheme(4)));
        Assert.Equal(Color.Lerp(first, second, 0.5f), master.GetThemeColor(LevelThemeColor.TopBar));
    }

    [Fact]
    public void Whoever_tints_the_graphic_of_a_group_tints_all_its_pictures()
    {
        var image = Make<ColorFXImage>(10, 10);
        // The group is added during set-up, so the graphic has it before anything tints it. Both
        // sit on the canvas, the parent of the image.
        var graphic = image.Transform.Parent!.Object.Add<ColorFXImageGroupGraphic>(it => it.ColorFxImageGroup = it.Object.Add<ColorFXImageGroup>());
        Tweens.Color(graphic, Color.Black, 0.2);
        // 0.3 s, safely past the 0.2 s of the tween.
        Step(3);
        Assert.Equal(Color.Black, image.Color);
    }
}
