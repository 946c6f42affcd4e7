/*
 * Pins down the edge cases of the collection helpers and of the seeded random source.
 */
using KestovarWords.Collections;

namespace KestovarWords.Tests;

public class CollectionTests
{
    /// <summary>
    /// Both ends are included and negative positions count from the end: -3 to -1 is 7 to 9. When
    /// the start lies behind the end, the slice runs on from the front, as 8 to 1 gives 8901.
    /// </summary>
    [Theory]
    [InlineData(2, 4, "234")]
    [InlineData(-3, -1, "789")]
    [InlineData(8, 1, "8901")]
    [InlineData(-10, -10, "0")]
    public void A_slice_counts_from_the_end_and_goes_round(long from, long to, string expected) =>
        Assert.Equal(expected, new string("0123456789".ToCharArray().Slice(from, to)));

    /// <summary>
    /// Ten items allow -10 to 9; these are the first positions beyond either side.
    /// </summary>
    [Theory]
    [InlineData(0, 10)]
    [InlineData(-11, 0)]
    public void A_slice_outside_the_array_fails(long from, long to) =>
        Assert.Throws<IndexOutOfRangeException>(() => new int[10].Slice(from, to));

    [Fact]
    public void Items_are_inserted_where_the_list_stood_before()
    {
        List<string> list = ["a", "b", "c"];
        // Keys are positions in the old list: y and z still go before c, although x has moved it
        // along.
        list.InsertMany(new Dictionary<int, List<string>> { [2] = ["y", "z"], [0] = ["x"] });
        Assert.Equal(["x", "a", "b", "y", "z", "c"], list);
    }

    [Fact]
    public void Weights_decide_and_the_weightless_never_come_out()
    {
        var weights = new Dictionary<char, float> { ['a'] = 1, ['b'] = 0, ['c'] = 3 };
        // A fixed seed makes each run alike. Weight 3 of 4 should give about 3000 of 4000 draws.
        var random = new Random(1);
        var drawn = Enumerable.Range(0, 4000).Select(_ => weights.ChooseByWeight(random)).ToList().CountOccurrences();
        Assert.False(drawn.ContainsKey('b'));
        Assert.InRange(drawn['c'], 2800, 3200);
    }

    [Fact]
    public void A_game_that_is_seeded_again_draws_the_same()
    {
        Rand.CurrentSeed = 7;
        var first = (Rand.Int(5, 9), Rand.Int(3), Rand.Int(), Rand.Float(), Rand.Bool());
        Rand.CurrentSeed = 7;
        Assert.Equal(first, (Rand.Int(5, 9), Rand.Int(3), Rand.Int(), Rand.Float(), Rand.Bool()));
    }

    [Fact]
    public void Picks_differ_and_keep_their_number()
    {
        List<int> things = [1, 2, 3, 4, 5];
        Assert.Equal(2, things.Pick(2).Distinct().Count());
        // Asking for more than there is returns the list itself and no copy, so changing the
        // result would change the source.
        Assert.Same(things, things.Pick(9));
        Assert.Throws<InvalidOperationException>(() => new List<int>().PickOne());
    }
}
