/*
 * Names the reason for a grant and carries details to go with it. Name and source are fixed when
 * the context is made, while tier and points can be set later through methods that return the same
 * object.
 */
namespace KestovarWords.Economy;

/// Why something is granted. The numbers belong to the analytics.
public enum TransactionName
{
    None = 0,
    PowerupImpulse = 1,
    InitialItems = 2,
    DailyRewards = 3,
    MonthlyRewards = 4,
    SeasonEnd = 5,
    Streak = 6,
    JourneyGameEnd = 7,
    MarbixGameEnd = 8,
    DailyChallengeGameEnd = 9,
    LevelComplete = 11,
    PowerupInGameUse = 13,
    Cheats = 14,
    PowerupRewardedAd = 15,
    InboxAdminGrantReward = 16,
    InGameRewardedAd = 17,
    FinalKestovarGameEnd = 18,
    MasteryPersonalReward = 19,
    MasteryTournamentReward = 20,
    FirstLoginReward = 21,
}

/// The reason that goes with every grant.
public sealed class TransactionContext(TransactionName name, string? source = null, int tier = -1, int pointsRequired = -1)
{
    public TransactionName Name { get; } = name;

    public string? Source { get; } = source;

    public int Tier { get; private set; } = tier;

    public int PointsRequired { get; private set; } = pointsRequired;

    /// <summary>
    /// Changes this very object and returns it for chaining, so a context kept for several grants
    /// carries the new tier into all later ones.
    /// </summary>
    public TransactionContext SetTier(int tier)
    {
        Tier = tier;
        return this;
    }

    public TransactionContext SetPointsRequired(int pointsRequired)
    {
        PointsRequired = pointsRequired;
        return this;
    }
}
