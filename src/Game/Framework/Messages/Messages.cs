namespace KestovarWords.Framework;

public abstract class Message : IMessage
{
    public object? Sender { get; set; }
}

public sealed class LobbyShownMessage : Message;

public sealed class LobbyHiddenMessage : Message;

/// The player wants to go home: the open screen leads there.
public sealed class HomeButtonClickMessage : Message;

/// Somebody will soon want to show an ad that pays the player.
public sealed class RewardedAdRequestMessage : Message;

public sealed class TriviaGameStartedMessage(bool isBannerAdsAllowed) : Message
{
    public bool IsBannerAdsAllowed { get; } = isBannerAdsAllowed;
}

/// The level's screen is gone, whether or not the level was finished.
public sealed class TriviaGameCompletedMessage : Message;

/// A developer wants the level to go on without playing it: the selected word is solved, or all of them.
public sealed class CheatSolveMessage(bool wholeCrossword) : Message
{
    public bool WholeCrossword { get; } = wholeCrossword;
}
