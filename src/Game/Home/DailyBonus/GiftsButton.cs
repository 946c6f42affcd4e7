/*
 * Offers the daily gifts in the lobby as long as they are unlocked, and logs each press before
 * opening their popup.
 */
using KestovarWords.Analytics;
using KestovarWords.Framework;

namespace KestovarWords.Home;

/// Opens the ladder of gifts.
public sealed class GiftsButton(IDailyBonusDataMapper gifts, IPopupsManager popupsManager, IAnalyticsDispatcher analytics) : LobbyButton
{
    public override int Place => 10;
    public override string Icon => "gift";
    public override string Label => "Gifts";
    public override bool IsShown => gifts.IsUnlocked;

    public override GameState? Press()
    {
        analytics.LogDailyBonusPopupOpen("OnButtonClick");
        popupsManager.Open<IDailyBonusPopupController>();
        // Null, as the popup needs no change of game state.
        return null;
    }
}
