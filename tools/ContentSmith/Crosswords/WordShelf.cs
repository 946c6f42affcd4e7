/*
 * Groups clues by answer length and finds those that fit a pattern with bit sets. In a set of
 * marks, bit n stands for the clue at index n of the shelf for that length, so marks mean
 * something only together with their length. A search can start with AllMarks, narrow by one known
 * letter after another, then count the marks or turn them back into indexes for the indexer.
 */
using System.Numerics;

namespace KestovarWords.ContentSmith;

/// The clues that a level may still take, sorted so that the ones with a given letter in a given place are found at once.
public sealed class WordShelf
{
    readonly Dictionary<int, Clue[]> _byLength;
    readonly Dictionary<(int Length, int Letter, char Sign), ulong[]> _withLetter = [];

    public WordShelf(IEnumerable<Clue> clues)
    {
        _byLength = clues.GroupBy(clue => clue.Answer.Length).ToDictionary(same => same.Key, same => same.ToArray());
        foreach (var (length, shelf) in _byLength)
            for (var index = 0; index < shelf.Length; index++)
                for (var letter = 0; letter < length; letter++)
                {
                    var key = (length, letter, shelf[index].Answer[letter]);
                    if (!_withLetter.TryGetValue(key, out var marks))
                        _withLetter[key] = marks = NoMarks(length);
                    // The shift uses only the low six bits of index: clue 70 gets bit 6 of part 1.
                    marks[index / 64] |= 1ul << index;
                }
    }

    public IEnumerable<int> Lengths => _byLength.Keys;

    public IReadOnlyList<Clue> this[int length] => _byLength[length];

    public ulong[] AllMarks(int length)
    {
        var marks = NoMarks(length);
        for (var index = 0; index < (_byLength.GetValueOrDefault(length)?.Length ?? 0); index++)
            marks[index / 64] |= 1ul << index;
        return marks;
    }

    /// The marked clues that have this letter there, as new marks.
    public ulong[] Narrow(ulong[] marks, int length, int letter, char sign)
    {
        // A fresh array leaves the caller's marks as they were; a letter that no clue has there
        // gives no marks at all.
        var narrowed = new ulong[marks.Length];
        if (_withLetter.TryGetValue((length, letter, sign), out var fitting))
            for (var part = 0; part < marks.Length; part++)
                narrowed[part] = marks[part] & fitting[part];
        return narrowed;
    }

    public static int Count(ulong[] marks)
    {
        var count = 0;
        foreach (var part in marks)
            count += BitOperations.PopCount(part);
        return count;
    }

    public static IEnumerable<int> Indexes(ulong[] marks)
    {
        // Each round drops the lowest set bit: binary 1010 yields 1, then 3.
        for (var part = 0; part < marks.Length; part++)
            for (var rest = marks[part]; rest != 0; rest &= rest - 1)
                yield return part * 64 + BitOperations.TrailingZeroCount(rest);
    }

    /// <summary>
    /// Rounds up to whole parts: 64 clues need one, 65 need two, none need zero.
    /// </summary>
    ulong[] NoMarks(int length) => new ulong[((_byLength.GetValueOrDefault(length)?.Length ?? 0) + 63) / 64];
}
