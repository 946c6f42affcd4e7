/*
 * Checks the geometry behind curves, sprites, cameras and screen layout against values worked out
 * by hand. The curve, sprite and texture tests need only plain objects, while the canvas and panel
 * tests build scene objects. Those two also resize the static Screen, so they end by setting 720
 * by 1280 again.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using KestovarWords.Engine;
using KestovarWords.Engine.Tests;
using KestovarWords.Framework;

namespace KestovarWords.Tests;

public class GeometryTests : LoopTest
{
    [Fact]
    public void A_measured_curve_is_walked_at_an_even_speed()
    {
        // Points and tangents all lie on the X axis, so the path is a straight line of length 3
        // and even speed means X = 3 * t, for example 0.75 at t = 0.25.
        var curve = new BezierCurve(Vector2.Zero, new Vector2(-0.2f, 0), new Vector2(3, 0), new Vector2(1, 0));
        curve.InitializeArcLengthParameterization(101);
        Assert.Equal(3, curve.ArcLength, 3);
        for (var t = 0f; t <= 1; t += 0.25f) Assert.Equal(3 * t, curve.GetPosAtArcLengthT(t).X, 2);

        curve.End = new Vector2(0, 4);
        Assert.Equal(new Vector2(1, 0), curve.EndTangent);
        // Moving End must have the length measured anew: the end points are now 4 apart and the
        // tangents bend the path, so it has to exceed 4, while the old value was 3.
        Assert.True(curve.ArcLength > 4);
    }

    [Fact]
    public void A_curve_without_length_stays_where_it_is()
    {
        var point = new Vector2(5, 5);
        // Equal end points and zero tangents give a total length of zero, where dividing by the
        // length would yield NaN and fail the distance check.
        var curve = new BezierCurve(point, Vector2.Zero, point, Vector2.Zero);
        curve.InitializeArcLengthParameterization(4);
        Assert.Equal(0, Vector2.Distance(point, curve.GetPosAtArcLengthT(0.5f)), 3);
    }

    [Fact]
    public void A_picture_is_cut_at_whole_pixels()
    {
        var grid = new SpriteGrid(new Sprite("picture", new Texture(100, 100)), 3, 1);
        // A third of 100 is no whole number, so the edges at 33.3 and 66.7 are cut down to 33 and
        // 66, and the last column takes the remaining 34 pixels.
        Assert.Equal([33, 66, 100], Enumerable.Range(0, 3).Select(column => grid.Sprites[column, 0].TextureRect.XMax));
    }

    [Theory]
    [InlineData(32, false, false)]
    [InlineData(64, true, false)]
    [InlineData(64, false, true)]
    public void A_picture_from_elsewhere_has_to_show_something(int size, bool isBlank, bool isValid)
    {
        var pixels = new Color32[size * size];
        // Noise from a fixed seed keeps the picture the same in every run. The 32-pixel case has
        // noise too, so only its size can be the reason for refusal.
        if (!isBlank) new Random(1).NextBytes(MemoryMarshal.AsBytes(pixels.AsSpan()));
        Assert.Equal(isValid, SpriteHelper.TextureIsValid(size, size, pixels));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_canvas_fills_what_the_camera_shows_of_its_plane(bool matchWidth)
    {
        var canvas = SceneObject.WithRect("Canvas").Add<Canvas>(it => it.FillsWindow = true);
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Object.Add<CameraHeightAtDepthSetter>(setter =>
            (setter.CameraToModify, setter.CanvasToSetAtDepth, setter.FocalPoint, setter.MatchWidth) = (camera, canvas, new Vector3(300, 0, 500), matchWidth));
        Screen.Resize(900, 1600);
        Step();
        // At 1440 / 2 / tan(30°), about 1247, a vertical view of 60° spans 1440 units. The window
        // is 9:16, so spanning 1440 units in width takes 16/9 of that distance, about 2217.
        var (rect, distance) = (canvas.LayoutRect!.Rect, 1440 / 2 / MathF.Tan(MathF.PI / 6) * (matchWidth ? 16 / 9f : 1));
        Assert.Equal(distance, 500 - camera.Transform.Position.Z, 0.1f);
        // If the canvas fills the view exactly, its top right corner lands on pixel (900, 1600),
        // with the distance to the plane as depth.
        var corner = camera.WorldToScreen(canvas.Transform.TransformPoint(new Vector3(rect.XMax, rect.YMax, 0)));
        Assert.Equal(0, Vector3.Distance(new Vector3(900, 1600, distance), corner), 0.1f);
        Screen.Resize(720, 1280);
    }

    [Fact]
    public void A_panel_follows_the_free_part_of_the_screen()
    {
        var canvas = SceneObject.WithRect("Canvas");
        var panel = SceneObject.WithRect("Panel", canvas.Transform);
        panel.Add<SafeArea>(area => area.ConformX = false);
        Screen.Resize(1000, 2000, new Rect(100, 200, 800, 1700));
        // The free part runs from 200 to 1900 of 2000 pixels in height, hence 0.1 and 0.95. X
        // keeps 0 to 1 despite the margins of 100, because ConformX is off.
        Assert.Equal((new Vector2(0, 0.1f), new Vector2(1, 0.95f)), (panel.LayoutRect!.AnchorMin, panel.LayoutRect.AnchorMax));
        Assert.Equal(800 / Screen.CanvasSize.X, Screen.Scale);
        // Without a rectangle the whole screen counts as free, and the panel has to follow without
        // being told.
        Screen.Resize(720, 1280);
        Assert.Equal((Vector2.Zero, Vector2.One), (panel.LayoutRect.AnchorMin, panel.LayoutRect.AnchorMax));
    }
}
