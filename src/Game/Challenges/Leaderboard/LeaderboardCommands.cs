/*
 * Opens the leaderboard popup with boards from the cache or, when those are missing or old, from
 * the server. ShowLeaderboardCommand gets its model from the request command, which turns the
 * server's reply into one and caches it before returning it.
 */
using KestovarWords.Data;
using KestovarWords.Framework;
using KestovarWords.Net;

namespace KestovarWords.Challenges;

public interface IShowLeaderboardCommand
{
    Task ExecuteAsync(CancellationToken token);
}

/// Fetches the leaderboard and shows it.
public sealed class ShowLeaderboardCommand(IRequestMetaPointsLeaderboardDataCommand request, IPopupsManager popupsManager) : IShowLeaderboardCommand
{
    public async Task ExecuteAsync(CancellationToken token)
    {
        var model = await request.ExecuteAsync();
        // The token is looked at only here: cancelling doesn't stop the request, it just keeps the
        // popup closed, and boards that arrive are cached all the same.
        if (model is not null && !token.IsCancellationRequested) popupsManager.Open<ILeaderboardPopupController, LeaderboardModel>(model);
    }
}

public interface IRequestMetaPointsLeaderboardDataCommand
{
    /// None when it can't be had; the player knows why.
    Task<LeaderboardModel?> ExecuteAsync();
}

/// Asks the server only when the boards of the last time are old.
public sealed class RequestMetaPointsLeaderboardDataCommand(
    INetworkCommandExecutionStrategyBuilder strategyBuilder, ILeaderboardDataCache cache, IUserDataRepository userData)
    : IRequestMetaPointsLeaderboardDataCommand
{
    public async Task<LeaderboardModel?> ExecuteAsync()
    {
        if (cache.TryGet(out var cached)) return cached;
        var result = await strategyBuilder.WithDefaultHandling().Build()
            .ExecuteAsync(new GetMetaPointsLocalLeaderboardNetworkCommand(new LeaderboardRequestModel()));
        // Both boards must be there. Otherwise nothing is cached, and the next call asks the
        // server again.
        if (result.Response is not { Global: { } world, Local: { } country }) return null;
        var model = new LeaderboardModel(
            userData.CountryName, ToPlayer(world.Player), ToPlayers(world.LeaderboardRows), ToPlayer(country.Player), ToPlayers(country.LeaderboardRows));
        // The two boards are kept as one model, so the world's expiry counts for the country too.
        cache.Set(model, world.CacheExpireAt);
        return model;
    }

    /// <summary>
    /// A missing list becomes an empty one. ToPlayer gives null only for a null row, hence the
    /// exclamation mark.
    /// </summary>
    static LeaderboardPlayerModel[] ToPlayers(IEnumerable<LeaderboardRow>? rows) => [.. (rows ?? []).Select(row => ToPlayer(row)!)];

    static LeaderboardPlayerModel? ToPlayer(LeaderboardRow? row) =>
        row is null ? null : new LeaderboardPlayerModel(row.Rank, row.UserName, row.Portrait, row.Score, row.IsItMe);
}
