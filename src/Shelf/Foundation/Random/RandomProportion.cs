/*
 * Picks one of several values by weighted chance.
 */
using KestovarWords.Engine;

namespace KestovarWords;

/// A value with its share of the whole, from 0 to 1.
public sealed record RandomProportion<T>(float Proportion, T Value);

public static class RandomProportion
{
    public static RandomProportion<T> Create<T>(float proportion, T value) => new(proportion, value);

    /// <summary>
    /// Takes each share off the draw until the rest falls within one: with shares of 0.2, 0.5 and
    /// 0.3, a draw of 0.6 leaves 0.4 and picks the second.
    /// </summary>
    public static T? ChooseByRandom<T>(IEnumerable<RandomProportion<T>> collection)
    {
        var draw = Random.Shared.NextSingle();
        foreach (var entry in collection)
        {
            if (draw < entry.Proportion) return entry.Value;
            draw -= entry.Proportion;
        }
        Log.Info("The proportions in the collection do not add up to 1.");
        return default;
    }
}
