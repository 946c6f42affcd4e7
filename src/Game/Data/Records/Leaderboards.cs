/*
 * Carries a leaderboard reply made of two boards of the same shape, global and local. Each has its
 * rows, the player's own row beside them and an expiry time of its own, so one board can run out
 * before the other. Nothing here sorts rows or looks at the clock.
 */
#nullable disable // Whatever a file or a reply leaves out is missing here too.

namespace KestovarWords.Data;

/// One row of any leaderboard.
public sealed class LeaderboardRow
{
    public string UserName { get; set; }

    /// Players without one have none to show yet.
    public string Portrait { get; set; }

    public int Score { get; set; }
    public int Rank { get; set; }
    public bool IsItMe { get; set; }
}

public sealed class LeaderboardRequestModel;

public sealed class LeaderboardResponseModel
{
    public GlobalResponseModel Global { get; set; }
    public LocalLeaderboardResponseModel Local { get; set; }
}

public sealed class GlobalResponseModel
{
    public List<LeaderboardRow> LeaderboardRows { get; set; }
    public LeaderboardRow Player { get; set; }
    public DateTime CacheExpireAt { get; set; }
}

public sealed class LocalLeaderboardResponseModel
{
    public List<LeaderboardRow> LeaderboardRows { get; set; }
    public LeaderboardRow Player { get; set; }
    public DateTime CacheExpireAt { get; set; }
}
