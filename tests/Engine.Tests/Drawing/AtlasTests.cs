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
        var (atlas, random) = (Atlas.Main, new Random(7));
        var taken = new bool[atlas.Texture.Width, atlas.Texture.Height];
        var area = 0;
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
}
