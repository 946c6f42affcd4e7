namespace KestovarWords.Challenges;

/// Fetches the leaderboard and shows it.
public interface IShowLeaderboardCommand
{
    Task ExecuteAsync(CancellationToken token);
}

/// Serves as long as there is no leaderboard to show.
public sealed class NoLeaderboardCommand : IShowLeaderboardCommand
{
    public Task ExecuteAsync(CancellationToken token) => Task.CompletedTask;
}
