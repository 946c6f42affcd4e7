using KestovarWords.Framework;

namespace KestovarWords.Accounts;

/// Offers players to keep their progress with an account.
public interface ISocialConnectController : IController
{
    bool CanGetFirstLoginReward { get; }

    /// Whether the lobby has a button for it.
    bool IsLobbyButtonShowCondition { get; }

    /// What the first connection brings, such as "$2.5K"; none when there is nothing more to get.
    string? GetFBLoginRewardString();

    /// True when the player has connected an account and the game must start anew with its progress.
    Task<bool> TryConnectOfferOnLevelCompleteWithRestartCheckAsync();
}
