using KestovarWords.Data;
using KestovarWords.Framework;
using KestovarWords.Net;

namespace KestovarWords.Seasons;

public interface IRequestUpdatePlayerSeasonProgress
{
    /// Ends when the server has answered, or with the game.
    Task ExecuteAsync(PlayerSeasonProgressDTO progress);
}

/// Puts a developer's player elsewhere on the road. The game's own server doesn't know this call.
public sealed class RequestUpdatePlayerSeasonProgressCommand(INetworkCommandExecutionStrategyBuilder strategyBuilder) : IRequestUpdatePlayerSeasonProgress
{
    public Task ExecuteAsync(PlayerSeasonProgressDTO progress) => strategyBuilder
        .WithDefaultHandlingAndRetry(ModalsPresets.GameResultErrorModalData)
        .Build()
        .ExecuteAsync(new UpdatePlayerProgressCommand(progress));
}
