/*
 * Adds English texts to TextSet and FtueTextSet through extension blocks, so that callers read
 * them as if those types declared them, as in TextSet.Welcome. They are properties that return
 * literals, because an extension block can't hold fields or constants. Names with Pattern contain
 * {0} for the caller to fill in; the others are complete as they stand.
 */
namespace KestovarWords;

/// Texts that nothing in the game shows.
public static class SpareTextSet
{
    /// <summary>
    /// The block names a type but no instance, so it can hold only static members.
    /// </summary>
    extension(TextSet)
    {
        public static string Welcome => "Welcome!";
        public static string Season => "Season";
        // Filled with 12, it reads "Level 12".
        public static string LevelPattern => "Level {0}";
        public static string SeasonComplete => "Season complete";
        public static string NextReward => "Next reward:";
        public static string PowerUpFailed => "That power-up found nothing to light. You still have it!";
        public static string MasteryChallenge => "Mastery Challenge";
        // SpareModalsPresets uses this text and the next together, as the two texts of one
        // message.
        public static string TemporaryDisplayProblem => "Temporary Display Problem";
        public static string TemporaryDisplayProblemDescription => "We can't show your game results at the moment. All progress is saved.";

        // Each unit of time has the same six forms: one, many and short, first as bare words and
        // then as patterns with the number. Nothing here chooses between them, so the caller does:
        // 1 goes with WeekPattern, 3 with WeeksPattern for "3 weeks".
        public static string Week => "week";
        public static string Weeks => "weeks";
        public static string WeekShort => "w";
        public static string WeekPattern => "{0} week";
        public static string WeeksPattern => "{0} weeks";
        public static string WeekShortPattern => "{0}w";

        public static string Day => "day";
        public static string Days => "days";
        public static string DayShort => "d";
        public static string DayPattern => "{0} day";
        public static string DaysPattern => "{0} days";
        // The short patterns have no space before the letter, so 5 gives "5d".
        public static string DayShortPattern => "{0}d";

        public static string Hour => "hour";
        public static string Hours => "hours";
        public static string HourShort => "h";
        public static string HourPattern => "{0} hour";
        public static string HoursPattern => "{0} hours";
        public static string HourShortPattern => "{0}h";

        public static string Minute => "minute";
        public static string Minutes => "minutes";
        public static string MinuteShort => "m";
        public static string MinutePattern => "{0} minute";
        public static string MinutesPattern => "{0} minutes";
        public static string MinuteShortPattern => "{0}m";

        public static string Second => "second";
        public static string Seconds => "seconds";
        public static string SecondShort => "s";
        public static string SecondPattern => "{0} second";
        public static string SecondsPattern => "{0} seconds";
        public static string SecondShortPattern => "{0}s";
    }

    extension(FtueTextSet)
    {
        // Returns the text itself, although the name speaks of a key.
        public static string DailyChallengeFtueStep2LangKey => "Watch Out! There are more letters than you need.";
    }
}
