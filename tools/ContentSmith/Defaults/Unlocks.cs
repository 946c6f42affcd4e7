namespace KestovarWords.ContentSmith;

/// The player level at which each feature appears: one new thing at a time, and none in the first three levels
/// nor on a wager or a jackpot, which are new enough themselves (6, 9, 12, 15, 18, 23, 27, 32 and 36).
/// Levels can't be left before 13, so whoever plays on sees home on the way to 7 and to 13: what lives there opens with one of the two, or later.
static class Unlocks
{
    public const int
        RevealLetter = 4,
        DailyBonus = 7,
        RewardedAds = DailyBonus, // Some of the gifts want one.
        RevealChosenLetter = 8,
        DoubledCoins = 10,
        RevealLetters = 11,
        DailyChallenge = 13,
        MasteryChallenge = 14,
        Ads = 17,
        ExternalLogin = 20,
        Offers = 22,
        NotificationPermission = 25,
        SecondOffer = 30,
        ThirdOffer = 38;
}
