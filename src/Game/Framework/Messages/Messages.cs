namespace KestovarWords.Framework;

public abstract class Message : IMessage
{
    public object? Sender { get; set; }
}

public sealed class LobbyShownMessage : Message;

public sealed class LobbyHiddenMessage : Message;

/// Somebody will soon want to show an ad that pays the player.
public sealed class RewardedAdRequestMessage : Message;

public sealed class TriviaGameStartedMessage(bool isBannerAdsAllowed) : Message
{
    public bool IsBannerAdsAllowed { get; } = isBannerAdsAllowed;
}

/// The level's screen is gone, whether or not the level was finished.
public sealed class TriviaGameCompletedMessage : Message;

public sealed class SwipeWordMessage(string word) : Message
{
    public string Word { get; } = word;
}
