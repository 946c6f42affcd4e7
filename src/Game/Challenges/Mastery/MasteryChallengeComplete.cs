using KestovarWords.Settings;

namespace KestovarWords.Challenges;

/// Tells a player who has points in it that the week is over.
public sealed class MasteryChallengeComplete(IMCDataMapper mastery, ILocalNotificationRepository texts) : ILocalNotification
{
    public LocalNotificationData GetData() =>
        mastery.IsMasteryActive ? texts.Announce(LocalNotificationId.MasteryChallengeComplete, mastery.EndTime) : default;
}
