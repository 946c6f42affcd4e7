using KestovarWords.Data;

namespace KestovarWords.Challenges;

/// The week's leaderboard between two replies of the server.
public static class SpareMasteryExtensions
{
    /// The server hears of new points later than the player. A decided week keeps its result.
    public static void ApplyLocalPointsToLeaderboard(this IMCDataMapper mastery, LeaderboardRow own)
    {
        if (!mastery.IsMasteryFinished) own.Score = mastery.MetaPoints;
    }
}
