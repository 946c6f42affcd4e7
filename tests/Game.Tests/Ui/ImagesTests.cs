/*
 * Builds images of known size, asks for their current mesh and measures it. Area adds up the
 * triangles without regard to their direction, so an overlap makes the sum too large and a hole
 * makes it too small. Texture coordinates and vertex colours are checked where the area alone
 * would not reveal a mistake. Positions are relative to the centre of the image: one 200 wide runs
 * from -100 to 100.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Ui;

namespace KestovarWords.Tests.Ui;

/// Meshes are judged by what they cover: triangles must neither overlap nor leave holes.
public sealed class ImagesTests : IDisposable
{
    readonly GameLoop _loop = new();

    public void Dispose() => _loop.Dispose();

    [Theory]
    [InlineData(AdvancedImage.GradientType.None)]
    [InlineData(AdvancedImage.GradientType.Horizontal)]
    [InlineData(AdvancedImage.GradientType.Vertical)]
    public void A_rounded_panel_covers_its_rectangle_without_the_corners(AdvancedImage.GradientType gradient)
    {
        var image = Create<AdvancedImage>(200, 100);
        image.Type = AdvancedImage.Types.RoundedCorner;
        (image.cornerSegments, image.softEdgeWidth, image.gradientType) = (32, 0, gradient);
        // The key at 0.3 lies between the ends, so the gradient has a bend inside the panel; the
        // covered area must stay the same with it.
        image.Gradient = new ColorGradient(new(Color.Black, 0), new(Color.White, 0.3f), new(Color.Black, 1));
        image.topLeftRadius = image.topRightRadius = image.bottomLeftRadius = image.bottomRightRadius = 20;

        // Each corner loses its square of 20 by 20 less a quarter disc: 400 * (4 - pi), about 343
        // for the four. The tolerance of 5 leaves room for arcs made of straight segments.
        var lost = (4 - MathF.PI) * 20 * 20;
        Assert.InRange(Area(image.CurrentMesh()), 200 * 100 - lost - 5, 200 * 100 - lost + 5);
    }

    [Fact]
    public void A_ring_has_soft_edges_and_nothing_inside()
    {
        var image = Create<AdvancedImage>(200, 100);
        image.Type = AdvancedImage.Types.RoundedCorner;
        (image.borderWidth, image.softEdgeWidth) = (4, 1);
        image.topLeftRadius = image.topRightRadius = image.bottomLeftRadius = image.bottomRightRadius = 10;

        var mesh = image.CurrentMesh();
        // The corner arcs are centred at 90 and 40, so a vertex nearer to the middle on both axes
        // would lie inside the ring.
        Assert.All(mesh.Vertices.ToArray(), vertex => Assert.True(MathF.Abs(vertex.Position.X) >= 89.9f || MathF.Abs(vertex.Position.Y) >= 39.9f));
        // Transparent and other vertices are equal in number, since the band fades out towards
        // both of its rims.
        Assert.Equal(mesh.VertexCount / 2, mesh.Vertices.ToArray().Count(vertex => vertex.Color.A == 0));
        // The band is 6 wide: a border of 4 and a soft edge of 1 on either side. Its middle line
        // runs 3 inside the rectangle, with corners of radius 7: 520 of straight sides plus about
        // 44 of arcs, 564 in length and so about 3384 in area.
        var middle = 2 * (200 + 100) - 8 * 10 + 2 * MathF.PI * 7;
        Assert.InRange(Area(mesh), middle * 6 - 30, middle * 6 + 30);
    }

    [Fact]
    public void Half_a_fill_shows_the_half_of_a_sliced_panel_with_its_texture_in_place()
    {
        var image = Create<AdvancedImage>(300, 100);
        image.Sprite = new Sprite("Panel", new Texture(100, 100)) { Border = new Vector4(20) };
        image.Type = AdvancedImage.Types.Sliced;
        image.FillMethod = AdvancedImage.FillMethods.Horizontal;
        image.FillAmount = 0.5f;

        var mesh = image.CurrentMesh();
        // An int as third argument means decimal places to xUnit, whereas the 1f used further down
        // is a tolerance of one unit of area.
        Assert.Equal(150 * 100, Area(mesh), 1);
        // The cut at X 0 falls in the middle slice, halfway across the texture, so U must end at
        // 0.5. Squeezing the whole panel into the half would carry U up to 1.
        Assert.All(mesh.Vertices.ToArray(), vertex => Assert.True(vertex.Position.X <= 0 && vertex.Uv0.X <= 0.5001f));
    }

    [Fact]
    public void A_gradient_stands_at_its_colour_keys()
    {
        var image = Create<AdvancedImage>(100, 100);
        image.Type = AdvancedImage.Types.Simple;
        image.gradientType = AdvancedImage.GradientType.Vertical;
        image.Gradient = new ColorGradient(new(new Color(1, 0, 0), 0.2f), new(new Color(0, 0, 1), 0.8f));

        var mesh = image.CurrentMesh();
        // Only the stretch between the keys is drawn: 0.2 to 0.8 of a height of 100 leaves 60.
        Assert.Equal(60 * 100, Area(mesh), 1);
        var top = mesh.Vertices.ToArray().MaxBy(vertex => vertex.Position.Y);
        // Keys are measured from the top: 0.2 of 100 below the upper edge at 50 is Y 30, which
        // takes the pure colour of the first key.
        Assert.Equal((30f, new Color32(255, 0, 0)), (MathF.Round(top.Position.Y, 3), top.Color));
    }

    [Theory]
    [InlineData(ImageType.Simple, 1, 100 * 60)]
    [InlineData(ImageType.Sliced, 1, 100 * 60)]
    [InlineData(ImageType.Tiled, 1, 100 * 60)]
    [InlineData(ImageType.Filled, 0.25f, 100 * 60 / 4)]
    public void A_turned_image_still_covers_its_place(ImageType type, float fill, float area)
    {
        foreach (var method in Enum.GetValues<FillMethod>())
            for (var rotation = 0; rotation < 4; rotation++)
            {
                // Width and height differ, so that a rotation which swapped the sides of the
                // rectangle along with the texture would show in the area.
                var image = Create<ImageExtender>(100, 60);
                image.Sprite = new Sprite("Tile", new Texture(16, 16)) { Border = new Vector4(2, 3, 4, 5) };
                (image.Type, image.FillMethod, image.FillAmount, image.UVQuadrantRotation, image.UVMirror) = (type, method, fill, rotation, rotation == 2);

                var mesh = image.CurrentMesh();
                // A quarter disc of a turning hand covers a quarter only of a square's corners: over the whole turn and half turn it does.
                if (method != FillMethod.Radial90 || fill == 1) Assert.Equal(area, Area(mesh), 1f);
                Assert.All(mesh.Vertices.ToArray(), vertex => Assert.True(vertex.Uv0 is { X: >= -0.001f and <= 1.001f, Y: >= -0.001f and <= 1.001f }));
            }
    }

    [Fact]
    public void Tiles_are_counted_and_the_middle_can_stay_open()
    {
        var image = Create<ImageExtender>(1000, 10);
        image.Sprite = new Sprite("Dot", new Texture(2, 10));
        image.Type = ImageType.Tiled;
        // Four vertices for each of 100 quads. At the texture's own width of 2, a row 1000 long
        // would take 500.
        Assert.Equal(100 * 4, image.CurrentMesh().VertexCount);

        var frame = Create<ImageExtender>(100, 100);
        frame.Sprite = new Sprite("Frame", new Texture(30, 30)) { Border = new Vector4(10) };
        (frame.Type, frame.FillCenter) = (ImageType.Tiled, false);
        // A border of 10 all round leaves an open middle of 80 by 80, so 3600 is covered.
        Assert.Equal(100 * 100 - 80 * 80, Area(frame.CurrentMesh()), 1f);
    }

    [Fact]
    public void Another_picture_can_be_shown_for_a_while()
    {
        var image = Create<ImageExtender>(100, 100);
        image.Sprite = new Sprite("Plain", new Texture(30, 30));
        var shown = image.OverrideSprite = new Sprite("Frame", new Texture(30, 30)) { Border = new Vector4(10) };
        // Texture and mesh must both follow the override: its border yields 16 vertices, against 4
        // for the borderless sprite that returns afterwards.
        Assert.Equal((shown.Texture, 16), (image.Texture, image.CurrentMesh().VertexCount));
        image.OverrideSprite = null;
        Assert.Equal((image.Sprite.Texture, 4), (image.Texture, image.CurrentMesh().VertexCount));
    }

    /// A great blaze would fill a good part of the atlas.
    [Fact]
    public void A_light_is_painted_once_however_far_it_shines()
    {
        using var window = new Window("Lights", 90, 160, hidden: true);
        var canvas = SceneObject.WithRect("Canvas").With<Canvas>();
        var (lamp, blaze) = (Build.Picture("street-lamp-glow").Under(canvas), Build.Picture("street-lamp-glow").Under(canvas));
        blaze.Transform.LocalScale = new Vector3(3.6f);
        // Until both rest.
        for (var i = 0; i < 4; i++) _loop.Step(0.1f);
        // Equal texture coordinates mean that both lights read the same spot of the atlas, though
        // one is scaled by 3.6.
        Assert.Equal(Places(lamp), Places(blaze));

        static Vector2[] Places(SceneObject light) => [.. light.Get<Image>()!.CurrentMesh().Vertices.ToArray().Select(static vertex => vertex.Uv0)];
    }

    static T Create<T>(float width, float height) where T : Image, new()
    {
        var image = SceneObject.WithRect("Image").Add<T>();
        image.LayoutRect!.SizeDelta = new Vector2(width, height);
        return image;
    }

    /// <summary>
    /// Half the length of the cross product of two sides, per triangle. The absolute value keeps
    /// triangles of opposite winding from cancelling out and hiding an overlap.
    /// </summary>
    static float Area(MeshBuilder mesh)
    {
        var area = 0f;
        for (var i = 0; i < mesh.IndexCount; i += 3)
        {
            var (a, b, c) = (At(i), At(i + 1), At(i + 2));
            area += MathF.Abs((b.X - a.X) * (c.Y - a.Y) - (c.X - a.X) * (b.Y - a.Y)) / 2;
        }
        return area;

        Vector3 At(int index) => mesh.Vertices[mesh.Indices[index]].Position;
    }
}
