/*
 * Lays a season's two handpicked anagrams as one level: Crosses lists where either word, by its
 * last or first letter, can cross the lower half of the other, and Lay takes the row nearest its
 * aim and puts both words in playing order.
 */
namespace KestovarWords.ContentSmith;

/// Crosses two anagrams so that the corner above the lying word stays free: the jackpot hangs there.
public static class MarbixCross
{
    public static Level Lay(LevelPlan plan, Func<string, Clue> clueFor)
    {
        // Marbix levels start with season 2, which takes the first pair.
        var (one, other) = Handpicked.Anagrams[plan.Season - 2];
        var crosses = Crosses(one, other).Concat(Crosses(other, one)).ToArray();
        if (crosses.Length == 0)
            throw new InvalidOperationException($"{one} and {other} leave no corner for the jackpot.");

        // For a lying word of seven letters the aim is 4.2, so row 4 wins over 5 and 3.
        var (lying, standing, end, row) = crosses.MinBy(cross => Math.Abs(cross.Row - cross.Lying.Length * 0.6));
        PlacedClue[] words =
        [
            new(clueFor(lying), new Slot(true, row, 0, lying.Length)),
            new(clueFor(standing), new Slot(false, 0, end, standing.Length)),
        ];
        return new Level(plan, PlayOrder.Of(words, plan.Kind));
    }

    static IEnumerable<(string Lying, string Standing, int End, int Row)> Crosses(string lying, string standing) =>
        from end in (int[])[lying.Length - 1, 0]
        from row in Enumerable.Range(0, standing.Length)
        where row >= standing.Length / 2 && standing[row] == lying[end]
        select (lying, standing, end, row);
}
