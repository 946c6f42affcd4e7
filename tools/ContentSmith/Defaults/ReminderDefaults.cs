/*
 * Holds the texts and timings of the local notifications and the limits on asking for a rating.
 * Both records are built once, and the program saves them as the Notifications and RateUs pages.
 * Say turns each line of the list into one entry.
 */
using KestovarWords.Data;

namespace KestovarWords.ContentSmith;

/// When the game speaks up by itself, and what it says.
static class ReminderDefaults
{
    /// <summary>
    /// The {0} in the first message stays as it is here, because Say passes texts on without
    /// formatting them.
    /// </summary>
    public static readonly LocalNotificationDTO Notifications = new()
    {
        Notifications =
        [
            Say("AnswerForLastTriedPuzzle", TimeSpan.FromHours(3), "puzzle", "Still wondering about that last word? Try {0}!"),
            Say("ClaimFreeLoginBonus", TimeSpan.FromHours(5), "gifts", "A gift is waiting on your doorstep. Come and open it!"),
            Say("NewDailyChallengeNotification", TimeSpan.Zero, "daily-challenge", "A new daily challenge is here. How many stars will you light?"),
            Say("DailyChallengeEndingNotification", TimeSpan.FromHours(3), "daily-challenge", "Three hours left for today's challenge!"),
            Say("LocalNotificationInactiveOneDay", TimeSpan.FromDays(1), "return", "The next window is still dark. One word will light it."),
            Say("LocalNotificationInactiveThreeDays", TimeSpan.FromDays(3), "return", "The village misses its lamplighter. Time for a word or two?"),
            Say("LocalNotificationInactiveSevenDays", TimeSpan.FromDays(7), "return", "Dusk has settled over the valley. Your lantern is ready when you are."),
            Say("MasteryChallengeComplete", TimeSpan.Zero, "mastery-challenge", "This week's mastery challenge is over. See how high you climbed!"),
        ],
    };

    /// <summary>
    /// TotalMinutes measures the whole span, where Minutes would give 0 for three hours: 3 hours
    /// become 180, 7 days 10080. The cast drops fractions, so a delay under a minute ends as 0,
    /// like TimeSpan.Zero.
    /// </summary>
    static BalanceLocalNotificationDTO Say(string key, TimeSpan delay, string group, string message) =>
        new() { Key = key, Message = message, Group = group, Minutes = (int)delay.TotalMinutes };

    public static readonly RatingPromptDTO RateUs = new()
    {
        MinSeasons = 3,
        CooldownDays = 30,
        MaxShowsPerVersion = 2,
        EnabledSeasonEnd = 1,
        EnabledBigStreak = 1,
        EnabledMarbix = 1,
    };
}
