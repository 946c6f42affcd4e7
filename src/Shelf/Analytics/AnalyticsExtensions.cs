using KestovarWords.Economy;

namespace KestovarWords.Analytics;

/// Names of the game's things as the back ends know them.
public static class AnalyticsExtensions
{
    /// RewardedGetCash becomes rewarded_get_cash.
    public static string LoggingReference(this AdPlacementName placementName) => placementName.ToString().Underscore();
}
