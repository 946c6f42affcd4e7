namespace KestovarWords.Home;

/// Offers players to keep their progress with an account.
public interface ISocialConnectController
{
    /// True when the player has connected an account and the game must start anew with its progress.
    Task<bool> TryConnectOfferOnLevelCompleteWithRestartCheckAsync();
}
