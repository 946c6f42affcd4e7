/*
 * Checks the map of seasons, which repeats its last season beyond the end, and the parallax that
 * shifts background planes as the device turns. The map takes its packs and a level and is read at
 * once. The parallax reads the attitude through a function, so the test turns the device by
 * changing a captured variable between steps.
 */
using System.Numerics;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Engine.Tests;
using KestovarWords.Seasons;

namespace KestovarWords.Tests;

/// What the game doesn't call of its seasons.
public class ShelfSeasonsTests : LoopTest
{
    /// Seasons of 3, 2 and 4 levels. The last one repeats.
    [Theory]
    [InlineData(1, 1, " / 1 2 3 / 4 5")]
    [InlineData(5, 2, "1 2 3 / 4 5 / 6 7 8 9")]
    [InlineData(6, 1, " / 6 7 8 9 / 10 11 12 13")]
    [InlineData(13, 4, "6 7 8 9 / 10 11 12 13 / 14 15 16 17")]
    [InlineData(14, 1, "10 11 12 13 / 14 15 16 17 / 18 19 20 21")]
    public void The_road_goes_on_behind_the_last_season(int level, int place, string levels)
    {
        // The seasons hold levels 1 to 3, 4 to 5 and 6 to 9. Level 14 lies behind the first
        // repeat, 10 to 13, so it is the first of the second one, 14 to 17.
        var map = new SeasonsMap([new Pack([Season(1, 3), Season(4, 2)]), new Pack([Season(6, 4)])], level);
        Assert.Equal((place, levels), (map.SeasonLevelNumber, string.Join(" / ", Numbers(map.PreviousSeason), Numbers(map.CurrentSeason), Numbers(map.NextSeason))));

        static Season Season(int first, int count) =>
            new(0, [.. Enumerable.Range(first, count).Select(static number => new SeasonLevel(number, new BalanceRewardDTO(), new BalanceSeasonLevelDTO()))]);

        // A season that isn't there gives an empty text, hence the leading " / " when the first
        // season is the current one.
        static string Numbers(Season? season) => string.Join(' ', season?.Levels.Select(static level => level.Index) ?? []);
    }

    [Fact]
    public void A_background_follows_the_device_by_its_depth_until_nobody_can_tell_any_more()
    {
        // ToArray makes the planes once; a lazy query would build new ones each time it is read.
        var planes = new[] { 0, 100 }.Select(static depth =>
        {
            var plane = new SceneObject("Plane");
            plane.Transform.LocalPosition = new Vector3(0, 0, depth);
            return plane.Add<BackgroundParallaxLayer>();
        }).ToArray();
        var attitude = new Quaternion(0.5f, 1, 0, 1);
        new SceneObject("Background").Add<BackgroundParallax>(it => (it.Layers, it.ReadAttitude) = (planes, () => attitude));
        Step();
        Assert.Equal([Vector3.Zero, new Vector3(-25, 12.5f, 100)], planes.Select(static plane => plane.Transform.LocalPosition));
        Step();
        // The numbers fit a quarter of the remaining way at each step towards (-100, 50): first
        // 25, then a quarter of 75, which makes 43.75.
        Assert.Equal(new Vector3(-43.75f, 21.875f, 100), planes[1].Transform.LocalPosition);
        // One NaN stops the movement for good: the valid value that follows moves nothing, though
        // the plane was still on its way.
        attitude.X = float.NaN;
        Step();
        attitude.X = 0.5f;
        Step();
        Assert.Equal(new Vector3(-43.75f, 21.875f, 100), planes[1].Transform.LocalPosition);
    }
}
