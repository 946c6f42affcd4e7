/*
 * Simulates one player's purse to see how coins and hint charges hold out. Habits says which
 * gifts, ads and hints a kind of player takes; AveragePlayer carries coins, charges, level, points
 * and stars from one call of Play to the next, so the calls must follow the days and the order of
 * levels. Within a day, gifts and ads come first, then the levels with their hints, then the daily
 * crossword. Solve turns mistakes and streaks into coins and, through Score and Climb, into
 * rewards that Take adds to the purse.
 */
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Level;

namespace KestovarWords.ContentSmith;

/// What a player takes and spends. Who lives by levels alone leaves everything else that the game gives away.
public sealed record Habits(string Name, int HelpEvery, int Gifts = 0, int Ads = 0, bool DoublesLevels = false, bool LivesByLevels = false)
{
    public static readonly Habits
        Collector = new("All gifts, three ads a day, a hint in every level", HelpEvery: 1, Gifts: 7, Ads: 3),
        Undisturbed = new("Free gifts, no ads, a hint in every other level", HelpEvery: 2, Gifts: 4),
        Saver = new("All gifts, three ads a day, a hint in every other level", HelpEvery: 2, Gifts: 7, Ads: 3);

    /// <summary>
    /// Must stand below the three named habits: static fields are set in the order of the text, so
    /// above them the list would hold nulls.
    /// </summary>
    public static readonly IReadOnlyList<Habits> All =
    [
        Collector, Undisturbed, Saver,
        new("Nothing but levels, a hint in every level", HelpEvery: 1, LivesByLevels: true),
        new("Nothing but levels, a hint in every other level", HelpEvery: 2, LivesByLevels: true),
        new("Nothing but levels, doubled where they can be, a hint in each", HelpEvery: 1, DoublesLevels: true, LivesByLevels: true),
    ];
}

/// Plays day by day, four of five words right at the first try, and lives by the default records.
sealed class AveragePlayer(Habits habits, Dice dice)
{
    const double RightAtFirstTry = 0.8;
    const int DaysOfMilestones = 7, DaysOfStars = 30;

    /// What players reach for: mostly the cheapest kind.
    static readonly PowerUpTypeDTO[] _helps =
    [
        PowerUpTypeDTO.RevealRandomLetter, PowerUpTypeDTO.RevealSpecificLetter, PowerUpTypeDTO.RevealRandomLetter, PowerUpTypeDTO.RevealRandomLetters,
    ];

    static readonly MasteryPointsBalanceDTO _mastery = PlayDefaults.MasteryPoints;
    static readonly Jackpot _jackpot = new(PlayDefaults.Marbix);
    static readonly DailyChallengeDTO _challenge = PlayDefaults.DailyChallenge([]);

    /// <summary>
    /// A copy of its own, so that spending and taking charges leaves NewPlayer.Inventory as it is.
    /// </summary>
    readonly Dictionary<PowerUpTypeDTO, int> _charges = NewPlayer.Inventory.PowerUps.ToDictionary();
    /// <summary>
    /// _level is the level to be played next. _asked also counts the refused hints, and as long as
    /// it is 0, Refused is NaN.
    /// </summary>
    int _coins = NewPlayer.Inventory.Coins, _days, _level = 1, _asked, _refused, _points, _stars;

    /// The share of hints that the purse couldn't pay.
    public double Refused => (double)_refused / _asked;

    /// Gives the coins in the evening.
    public int Play(IEnumerable<BalanceSeasonLevelDTO> levels)
    {
        // Both ladders start over by the count of days from 0: the points on days 7 and 14, the
        // stars on days 30 and 60.
        if (_days % DaysOfMilestones == 0) _points = 0;
        if (_days++ % DaysOfStars == 0) _stars = 0;
        if (_level >= Unlocks.DailyBonus) Take(RewardDefaults.DailyBonus.Bonuses.Take(habits.Gifts).Select(gift => gift.Reward));
        if (_level >= Unlocks.RewardedAds) _coins += Enumerable.Range(0, habits.Ads).Sum(PayOfAd);
        foreach (var level in levels)
        {
            if (_level >= Unlocks.RevealLetter && _level % habits.HelpEvery == 0) AskForHelp();
            var won = Solve(level);
            _coins += won;
            // Only a gain is doubled, for a final level can end with a loss when the bet is lost.
            if (habits.DoublesLevels && won > 0 && level.RewardedAdsEnabled && _level >= Unlocks.DoubledCoins) _coins += won;
            // Compares the level just finished and only then moves on, so the gift comes once.
            if (_level++ == Unlocks.ExternalLogin && !habits.LivesByLevels) Take([RewardDefaults.ExternalLogin.Logins[0].Reward]);
        }
        if (_level >= Unlocks.DailyChallenge && !habits.LivesByLevels) SolveCrosswordOfTheDay();
        return _coins;
    }

    /// Whole hundreds, as the game pays them.
    int PayOfAd(int watched)
    {
        // Ads after the last range are paid by that one. A draw of 249 pays 200, since the integer
        // division drops the rest.
        var ranges = ShopDefaults.RewardedAd.RewardAmounts;
        var range = ranges[Math.Min(watched, ranges.Count - 1)];
        return (range.ValueFrom + dice.Below(range.ValueTo - range.ValueFrom)) / 100 * 100;
    }

    void AskForHelp()
    {
        var help = _helps[_asked++ % _helps.Length];
        var price = PlayDefaults.PowerUps.PowerUps.Single(powerUp => powerUp.Type == help).ImpulseCoinCost;
        // A charge is spent before coins. A hint that neither can pay counts as refused, and the
        // level goes on without it.
        if (_charges[help] > 0) _charges[help]--;
        else if (_coins >= price) _coins -= price;
        else _refused++;
    }

    void Take(IEnumerable<BalanceRewardDTO> rewards)
    {
        foreach (var reward in rewards)
            if (reward.Type == RewardTypeDTO.Currency) _coins += reward.Quantity;
            else _charges[PlayerInventory.ToPowerUpType(reward.Item)] += reward.Quantity;
    }

    /// Gives what the level changes in the purse.
    int Solve(BalanceSeasonLevelDTO level)
    {
        var (wrong, streak, best) = (0, 0, 0);
        foreach (var _ in level.Crossword.Words)
        {
            // With 0, 0, 2, 0 wrong tries the streak runs 1, 2, 1, 2, because a word solved late
            // begins a new streak at 1. That leaves wrong = 2 and best = 2.
            var tries = WrongTries();
            (wrong, streak) = (wrong + tries, tries == 0 ? streak + 1 : 1);
            best = Math.Max(best, streak);
        }
        // The popup proposes the highest bet that the purse allows.
        var wager = level.Type == LevelType.Final ? PlayDefaults.FinalKestovarAlt.Configs.Where(option => option.Bet <= _coins).MaxBy(option => option.Bet) : null;
        var points = level.Type == LevelType.Marbix ? GetPoints(_mastery.MarbixModePoints, 0) : GetPoints(_mastery.JourneyModePoints, best);
        if (wager is not null && wrong == 0) points = FinalKestovarAltLevelCompleteCommand.GetShare(points, wager.MasteryPercentage);
        Score(level.Type == LevelType.Marbix ? points : points + level.Crossword.Words.Sum(word => word.Answer.Length));

        var step = WordStreakBalance.GetStep(PlayDefaults.WordStreak.WordStreaks, best);
        var bet = wager?.Bet ?? 0;
        // In a final level the bet is taken off in any case, but GetCoins gets it only after a
        // level without mistakes. With a mistake the bet is lost, and the result may fall below 0.
        return level.Type switch
        {
            LevelType.Marbix => 2 * level.CoinsReward + _jackpot.PaidAfter(wrong),
            LevelType.Final => FinalKestovarAltLevelCompleteCommand.GetCoins(level.CoinsReward, wrong == 0 ? bet : 0, (float)step.FinalRewardMultiplier) - bet,
            _ => RegularLevelCompleteCommand.GetCoins(level.CoinsReward, step),
        };
    }

    void SolveCrosswordOfTheDay()
    {
        const int words = 6, pointsOfWord = 3;
        // A word gives 3 points, one less for each wrong try but at least 1, so the sum lies
        // between 6 and 18. Wrong tries of 0, 0, 0, 0, 1, 4 give 12 + 2 + 1 = 15.
        var points = Enumerable.Range(0, words).Sum(_ => Math.Max(1, pointsOfWord - WrongTries()));
        int[] thresholds = [_challenge.StarThreshold1, _challenge.StarThreshold2, _challenge.StarThreshold3];
        Climb(RewardDefaults.DailyChallengeRewards.Data.Select(tier => (tier.StarRequired, tier.Rewards)), ref _stars, thresholds.Count(threshold => threshold <= points));
        Score(GetPoints(_mastery.DailyChallengeModePoints, points));
    }

    static int GetPoints(int baseValue, int combo) => BaseLevelCompleteCommand.GetMasteryPoints(baseValue, combo, _mastery.NormalPassFactor);

    int WrongTries()
    {
        var wrong = 0;
        while (dice.Share() >= RightAtFirstTry) wrong++;
        return wrong;
    }

    void Score(int points)
    {
        if (_level >= Unlocks.MasteryChallenge && !habits.LivesByLevels)
            Climb(RewardDefaults.MasteryChallenge.PersonalChallenges.Select(milestone => (milestone.MasteryPoints, milestone.Rewards)), ref _points, points);
    }

    /// Takes what lies on the steps of a ladder.
    void Climb(IEnumerable<(int At, List<BalanceRewardDTO> Rewards)> ladder, ref int place, int steps)
    {
        // place is the caller's own field and moves at once, so the old value is kept. From 10
        // with 5 steps, rungs 11 to 15 pay; rung 10 belongs to the climb that reached it.
        var before = place;
        place += steps;
        foreach (var (at, rewards) in ladder)
            if (before < at && at <= before + steps) Take(rewards);
    }

    sealed class Jackpot(MarbixDTO record) : IMarbixRepository
    {
        public float ReductionPercent => (float)record.ReductionPercent;
        public float MinimumPrizePercent => (float)record.MinimumPrizePercent;
        public int MaxCoinRewardAmount => (int)record.MaxCoinRewardAmount;
    }
}
