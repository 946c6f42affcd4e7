/*
 * Supplies the data of two local notifications, both timed from the next midnight. Each returns
 * default when its condition fails, as when the challenge is still locked.
 */
using KestovarWords.Settings;

namespace KestovarWords.Challenges;

/// Tells at midnight that there is a new crossword.
public sealed class DailyChallengeNewNotification(IDailyChallengeController challenge, ILocalNotificationRepository texts) : ILocalNotification
{
    public LocalNotificationData GetData() =>
        challenge.IsDailyChallengeUnlocked ? texts.Announce(LocalNotificationId.NewDailyChallengeNotification, SystemTime.NextMidnight) : default;
}

/// Warns before a day ends whose crossword isn't solved.
public sealed class DailyChallengeEndingNotification(IDailyChallengeController challenge, ILocalNotificationRepository texts) : ILocalNotification
{
    const LocalNotificationId Id = LocalNotificationId.DailyChallengeEndingNotification;

    /// <summary>
    /// Depends on the moment of the call. If the repository gives 120 minutes, the warning falls at
    /// 22:00.
    /// </summary>
    public LocalNotificationData GetData() =>
        challenge.IsDailyChallengeUnlocked && !challenge.IsTodayGameCompleted
            ? texts.Announce(Id, SystemTime.NextMidnight.AddMinutes(-texts.GetMinutes(Id)))
            : default;
}
