/*
 * Checks that the shared atlas packs pictures closely without overlap, and that a graphic is
 * painted again if the atlas runs full while it paints. Both tests bring on the full atlas by
 * adding a picture wider than its texture.
 */
using System.Numerics;

namespace KestovarWords.Engine.Tests;

public class AtlasTests : LoopTest
{
    /// Great pictures come between letters, as they do while scenes change.
    [Fact]
    public void Pictures_of_all_sizes_lie_close_and_never_on_each_other()
    {
        // What finds no room has the atlas begin anew with the next picture.
        Assert.Null(Atlas.Main.Add(Atlas.Main.Texture.Width + 1, 1, []));
        Step(1);
        // The fixed seed gives the same sizes in each run, so a failure can be repeated.
        var (atlas, random) = (Atlas.Main, new Random(7));
        var taken = new bool[atlas.Texture.Width, atlas.Texture.Height];
        var area = 0;
        // Goes on until the first picture that finds no room; the pattern for the size always
        // matches and only names its parts.
        while (Size() is var (width, height) && atlas.Add(width, height, new Color32[width * height]) is { } place)
        {
            area += width * height;
            for (var x = place.X; x < place.X + width; x++)
                for (var y = place.Y; y < place.Y + height; y++)
                {
                    Assert.False(taken[x, y]);
                    taken[x, y] = true;
                }
        }
        Assert.True(area > 0.7 * taken.Length, $"Only {100L * area / taken.Length}% are in use.");

        (int, int) Size() => random.Next(40) == 0 ? (random.Next(100, 600), random.Next(100, 600)) : (random.Next(6, 60), random.Next(8, 60));
    }

    /// Else it would grow as a blur of a few pixels.
    [Fact]
    public void A_full_atlas_paints_nothing_for_the_size_at_which_it_begins_to_grow()
    {
        var popup = SceneObject.WithRect("Popup", SceneObject.WithRect("Canvas").Add<Canvas>().Transform);
        popup.Transform.LocalScale = new Vector3(0.05f);
        var picture = popup.Add<Greedy>();
        Step();
        Assert.True(picture.Tries > 1);
        // The popup stands at a twentieth of its size, but the repeated painting must use the full
        // scale.
        Assert.Equal(Screen.Scale, picture.PaintedScale);
    }

    sealed class Greedy : Graphic
    {
        public int Tries { get; private set; }

        public float PaintedScale { get; private set; }

        protected override void BuildMesh(MeshBuilder mesh)
        {
            PaintedScale = PixelScale;
            // Fills the atlas during the first painting only, so that a later one can succeed.
            if (Tries++ == 0) Atlas.Main.Add(Atlas.Main.Texture.Width + 1, 1, []);
        }
    }
}
