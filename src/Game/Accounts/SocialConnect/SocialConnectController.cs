/*
 * Decides whether a player is still to be offered the connection of a Facebook account. The lobby
 * button reads the conditions directly, while the end of a level goes through
 * TryConnectOfferOnLevelCompleteWithRestartCheckAsync, which opens the popup and waits for its
 * outcome. The limits come from the rules repository, the player's own state from the user
 * repository.
 */
using KestovarWords.Data;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Net;
using KestovarWords.Seasons;

namespace KestovarWords.Accounts;

/// Decides when to offer the connection of an account, and after how many levels again.
public sealed class SocialConnectController(
    ISeasonsController seasonsController,
    IExternalLoginController externalLogin,
    IPopupsManager popupsManager,
    ISocialConnectRepository rules,
    ISocialConnectUserRepository user,
    IConnectionListener connection,
    LevelBreak levelBreak,
    IGetViewCommand getViewCommand) : BaseController, ISocialConnectController
{
    public bool CanGetFirstLoginReward => !externalLogin.IsFacebookConnected && !user.RewardClaimed;

    public bool IsLobbyButtonShowCondition => CanGetFirstLoginReward && HasLevelForOffer;

    bool HasLevelForOffer => seasonsController.TotalPlayerLevel >= rules.ConnectOfferBeginLevel;

    public string? GetFBLoginRewardString()
    {
        if (!CanGetFirstLoginReward) return null;
        var reward = rules.GetExternalLoginReward(ExternalAccountType.Facebook);
        // Null is kept for "nothing more to get". A reward that is not coins, or none being set
        // for Facebook, gives the general text instead.
        return reward is { Item: RewardItemDTO.Coins } ? "$" + TextFormatter.Cash(reward.Quantity) : TextSet.SocialReward;
    }

    public async Task<bool> TryConnectOfferOnLevelCompleteWithRestartCheckAsync()
    {
        // IsTurn stands last because it counts the level and may use up the level break. Levels
        // that fail an earlier condition are therefore not counted.
        if (!connection.IsServerAvailable || !HasLevelForOffer || user.DontShowFBConnectOffer || !CanGetFirstLoginReward || !IsTurn()) return false;
        var topBar = getViewCommand.Execute<ITopBarView>();
        topBar.ToggleTopBarContentVisible(true);
        topBar.LeaderboardInput(false);
        var popup = popupsManager.Open<IConnectPopupController>().AsUnasked();
        await popup.WaitForCloseCompleteAsync();
        // The popup may close while an attempt is still running, so its result is awaited
        // separately.
        return await popup.GetController().Connection == ConnectResult.SuccessAndRestart;
    }

    /// The first level of a run, then every so many levels. Where another question was quicker, the next level has the turn.
    bool IsTurn()
    {
        // With an interval of 3, the counts 0, 3 and 6 have their turn. Zero means every level,
        // and is tested first to avoid a division by zero.
        var isTurn = rules.ConnectOfferLevelInterval == 0 || user.LevelsCompleted % rules.ConnectOfferLevelInterval == 0;
        if (isTurn && !levelBreak.TryAsk()) return false;
        user.LevelsCompleted++;
        return isTurn;
    }
}
