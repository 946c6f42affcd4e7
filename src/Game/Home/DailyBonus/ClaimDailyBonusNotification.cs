using KestovarWords.Settings;

namespace KestovarWords.Home;

/// Reminds the player of a gift that waits without an ad.
public sealed class ClaimDailyBonusNotification(IDailyBonusDataMapper bonuses, ILocalNotificationRepository texts) : ILocalNotification
{
    const LocalNotificationId Id = LocalNotificationId.ClaimFreeLoginBonus;

    public LocalNotificationData GetData() =>
        bonuses is { IsUnlocked: true, AvailableBonus.RequiresAdWatch: false } ? texts.Announce(Id, SystemTime.Now.AddMinutes(texts.GetMinutes(Id))) : default;
}
