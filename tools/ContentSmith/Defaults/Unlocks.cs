namespace KestovarWords.ContentSmith;

/// The player level at which each feature appears: one new thing at a time, and none in the first three levels.
static class Unlocks
{
    public const int
        RevealLetter = 4,
        DailyBonus = 5,
        RewardedAds = 6,
        DailyChallenge = 7,
        RevealChosenLetter = 8,
        MasteryChallenge = 10,
        NotificationPermission = 11,
        RevealLetters = 12,
        Ads = 15,
        Offers = 16,
        ExternalLogin = 20;
}
