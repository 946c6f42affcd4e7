/*
 * Each method opens an update bridge on the repository, changes the bridge's Data and disposes it
 * on leaving, so two calls in a row make two separate updates.
 */
using KestovarWords.Crossword;

namespace KestovarWords.Level;

/// Sets single values of a crossword's progress, each stored at once.
public static class SpareCrosswordProgressExtensions
{
    /// The highest streak grows with it.
    public static void SetStreakCount<T>(this IBaseCrosswordProgressRepository<T> progress, int streak) where T : BaseCrosswordProgressData, new()
    {
        using var bridge = progress.GetUpdateBridge();
        bridge.Data.StreakCount = streak;
        // Only ever raised: with a highest of 7, a streak of 3 leaves 7 and a streak of 9 makes it
        // 9.
        bridge.Data.HighestStreak = Math.Max(bridge.Data.HighestStreak, streak);
    }

    public static void SetGamePassTime<T>(this IBaseCrosswordProgressRepository<T> progress, float seconds) where T : BaseCrosswordProgressData, new()
    {
        using var bridge = progress.GetUpdateBridge();
        bridge.Data.GamePassTime = seconds;
    }

    public static void SetCrosswordDataDictionary<T>(this IBaseCrosswordProgressRepository<T> progress, Dictionary<string, LetterData?[]> letters)
        where T : BaseCrosswordProgressData, new()
    {
        using var bridge = progress.GetUpdateBridge();
        // Replaces the whole dictionary; entries of the former one aren't merged in.
        bridge.Data.CrosswordDataDictionary = letters;
    }
}
