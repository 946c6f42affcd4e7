/*
 * Fills the slots of a silhouette with clues by backtracking. Fill starts with all words of the
 * right length open for each slot; Place takes the slot with the fewest left, tries some clues,
 * narrows the crossing slots and calls itself for the rest. The calls share the chosen clues and
 * the step count, while each has its own table of open words.
 */
namespace KestovarWords.ContentSmith;

/// Puts words into a silhouette so that they cross rightly and no level repeats a category or gives an answer away.
public sealed class Filler(WordShelf shelf, Func<Clue, double> appeal)
{
    /// <summary>
    /// Scores are worked out once and share their index with the shelf's clues of that length, so
    /// both must keep the same order.
    /// </summary>
    readonly Dictionary<int, double[]> _appeal = shelf.Lengths.ToDictionary(length => length, length => shelf[length].Select(appeal).ToArray());

    const int ChoicesPerSlot = 6;
    const int MostSteps = 300;

    /// One of the many ways to fill the shape, drawn by the dice; null when none is found quickly.
    public IReadOnlyList<PlacedClue>? Fill(Silhouette shape, Dice dice)
    {
        var chosen = new Clue?[shape.Slots.Count];
        var open = shape.Slots.Select(slot => shelf.AllMarks(slot.Length)).ToArray();
        var steps = 0;
        return Place(open)
            ? [.. shape.Slots.Select((slot, index) => new PlacedClue(chosen[index]!, slot))]
            : null;

        bool Place(ulong[][] marks)
        {
            var next = -1;
            var fewest = int.MaxValue;
            for (var slot = 0; slot < chosen.Length; slot++)
            {
                if (chosen[slot] is not null)
                    continue;
                var count = WordShelf.Count(marks[slot]);
                if (count == 0)
                    return false;
                // The tightest slot goes first, so dead ends show early; on a tie the earlier slot
                // stays.
                if (count < fewest)
                    (next, fewest) = (slot, count);
            }
            if (next < 0)
                return true;

            var length = shape.Slots[next].Length;
            var (clues, appeals) = (shelf[length], _appeal[length]);
            // Unsuitable clues are dropped before the six are taken, so they don't use up choices.
            // The dice shift the ranking, which varies the result between fills.
            var candidates = WordShelf.Indexes(marks[next])
                .OrderByDescending(index => appeals[index] + dice.Share())
                .Select(index => clues[index])
                .Where(SitsWellWithOthers)
                .Take(ChoicesPerSlot)
                .ToArray();
            foreach (var clue in candidates)
            {
                // The count is shared by all depths: once it passes the limit, each waiting call
                // gives up at its next candidate.
                if (++steps > MostSteps)
                    return false;
                // Only the outer array is copied, and its entries are replaced whole. The next
                // candidate thus starts from the old marks, provided that Narrow leaves its input
                // alone.
                var narrowed = (ulong[][])marks.Clone();
                foreach (var (letter, other, otherLetter) in shape.Crossings[next])
                    if (chosen[other] is null)
                        narrowed[other] = shelf.Narrow(marks[other], shape.Slots[other].Length, otherLetter, clue.Answer[letter]);
                chosen[next] = clue;
                if (Place(narrowed))
                    return true;
                chosen[next] = null;
            }
            return false;
        }

        bool SitsWellWithOthers(Clue clue) => chosen.All(other => other is null || GoTogether(clue, other));
    }

    public static bool GoTogether(Clue one, Clue other) =>
        !one.SoundsLike(other)
        && !one.Answer.Contains(other.Answer, StringComparison.Ordinal)
        && !other.Answer.Contains(one.Answer, StringComparison.Ordinal)
        && !one.GivesAway(other.Answer)
        && !other.GivesAway(one.Answer);
}
