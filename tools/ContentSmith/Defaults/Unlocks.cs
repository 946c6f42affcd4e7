namespace KestovarWords.ContentSmith;

/// The player level at which each feature appears: one new thing at a time, and none in the first three levels
/// nor on a wager or a jackpot, which are new enough themselves (6, 9, 12, 15 and 18).
static class Unlocks
{
    public const int
        RevealLetter = 4,
        DailyBonus = 5,
        RewardedAds = 7,
        RevealChosenLetter = 8,
        DailyChallenge = 10,
        MasteryChallenge = 11,
        RevealLetters = 13,
        NotificationPermission = 14,
        Ads = 16,
        Offers = 17,
        ExternalLogin = 20;
}
