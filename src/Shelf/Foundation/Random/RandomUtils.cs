/*
 * Draws numbers, list entries and shuffled sequences. The list methods pick their places through
 * RandomInt, and RandomizeSequence builds its stretches with RandomizeCollection.
 */
using KestovarWords.Collections;

namespace KestovarWords.Shared;

/// Draws from one generator, for one thread at a time.
public static class RandomUtils
{
    public sealed record RandomizeSequenceProduct<T>(int StartIndex, int EndIndex, List<T> Sequence);

    static readonly Random Generator = new();

    public static int RandomInt() => Generator.Next();

    /// <summary>
    /// Counts in long, so that an inclusive max of int.MaxValue doesn't overflow; the result still
    /// fits an int.
    /// </summary>
    public static int RandomInt(int min, int max, bool maxExclude = true) => (int)Generator.NextInt64(min, maxExclude ? max : max + 1L);

    public static double RandomDouble() => Generator.NextDouble();

    public static double RandomDouble(double min, double max) => min + (max - min) * Generator.NextDouble();

    public static decimal RandomDecimal(decimal min, decimal max) => min + (max - min) * (decimal)Generator.NextDouble();

    public static bool RandomBool() => RandomInt(0, 1, maxExclude: false) == 1;

    /// <summary>
    /// With an empty list the index is 0 and the access throws.
    /// </summary>
    public static T RandomValue<T>(IReadOnlyList<T> values) => values[RandomInt(0, values.Count)];

    /// Different places of the sequence, in a random order.
    public static List<T> RandomizeCollection<T>(IEnumerable<T> sequence, int limit)
    {
        // Draws from a copy, so the caller's list keeps its items; a limit beyond the count gives
        // all of them.
        var rest = sequence.ToList();
        var drawn = new Stack<T>();
        while (rest.Count > 0 && drawn.Count < limit) drawn.Push(rest.PopAt(RandomInt(0, rest.Count)));
        return [.. drawn];
    }

    /// Start and end among groups of seeds: so many groups before, between and after them.
    public static RandomizeSequenceProduct<T> RandomizeSequence<T>(
        T start, T end, List<T> seeds, int itemsPerGroup, int groupsBefore, int groupsBetween, int groupsAfter)
    {
        // With 2 items per group, 1, 2 and 1 groups and at least 4 seeds, start lands at 2 and end
        // at 7, in 10 items. Each stretch draws from all seeds anew, so a seed can recur in
        // another stretch, and too few seeds make a stretch shorter.
        var sequence = RandomizeCollection(seeds, itemsPerGroup * groupsBefore);
        var startIndex = sequence.Count;
        sequence.Add(start);
        sequence.AddRange(RandomizeCollection(seeds, itemsPerGroup * groupsBetween));
        var endIndex = sequence.Count;
        sequence.Add(end);
        sequence.AddRange(RandomizeCollection(seeds, itemsPerGroup * groupsAfter));
        return new RandomizeSequenceProduct<T>(startIndex, endIndex, sequence);
    }
}
