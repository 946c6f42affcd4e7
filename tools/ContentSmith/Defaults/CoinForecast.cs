using System.Globalization;
using System.Text;
using KestovarWords.Data;

namespace KestovarWords.ContentSmith;

/// Lets average players walk the first 300 levels, to show what the prices do to their purse: it should neither run dry nor overflow.
/// They earn by playing alone; the day's gifts and bought coins would come on top.
static class CoinForecast
{
    const int Players = 400, PlayedLevels = 300, LevelsPerRow = 50;
    const double RightAtFirstTry = 0.8;

    /// What players reach for: mostly the cheapest kind.
    static readonly PowerUpTypeDTO[] _helps =
    [
        PowerUpTypeDTO.RevealRandomLetter, PowerUpTypeDTO.RevealSpecificLetter, PowerUpTypeDTO.RevealRandomLetter, PowerUpTypeDTO.RevealRandomLetters,
    ];

    public static string Of(SeasonsBalanceDTO seasons)
    {
        var levels = seasons.Seasons.SelectMany(season => season.Levels).Take(PlayedLevels).ToArray();
        var habits = new[] { (1, false), (2, false), (1, true) }.Select(((int Every, bool Doubles) habit) => Enumerable.Range(0, Players)
            .Select(player => Walk(levels, habit.Every, habit.Doubles, Dice.For(1, "purse", habit.Every, player))).ToArray()).ToArray();
        var text = new StringBuilder($"Coins of an average player ({100 * RightAtFirstTry:0}% right at the first try) and ads watched for coins, with a power-up\n");
        text.Append("  after level     in every level     in every other     in every level, all doubled that can be\n");
        for (var row = 0; row < PlayedLevels / LevelsPerRow; row++)
            text.Append(CultureInfo.InvariantCulture, $"  {(row + 1) * LevelsPerRow,11}")
                .AppendJoin("", habits.Select(walks => $"{walks.Average(walk => walk[row].Coins),11:0}, {walks.Average(walk => walk[row].Ads),2:0} ads"))
                .Append('\n');
        return text.ToString();
    }

    /// The purse after each row's levels.
    static List<(int Coins, int Ads)> Walk(IReadOnlyList<BalanceSeasonLevelDTO> levels, int helpEvery, bool doubles, Dice dice)
    {
        var (coins, ads, helped) = (NewPlayer.Inventory.Coins, 0, 0);
        var charges = NewPlayer.Inventory.PowerUps.ToDictionary();
        var purses = new List<(int, int)>();
        foreach (var (index, level) in levels.Index())
        {
            if (index + 1 >= Unlocks.RevealLetter && index % helpEvery == 0)
                AskForHelp(_helps[helped++ % _helps.Length]);
            var won = Play(level, coins, dice);
            coins += won;
            if (doubles && won > 0 && level.RewardedAdsEnabled && index + 1 >= Unlocks.RewardedAds)
                (coins, ads) = (coins + won, ads + 1);
            if ((index + 1) % LevelsPerRow == 0)
                purses.Add((coins, ads));
        }
        return purses;

        void AskForHelp(PowerUpTypeDTO help)
        {
            if (charges[help]-- > 0)
                return;
            var price = PlayDefaults.PowerUps.PowerUps.Single(powerUp => powerUp.Type == help).ImpulseCoinCost;
            for (; coins < price; ads++)
                coins += ShopDefaults.RewardedAd.RewardAmounts[0].ValueFrom;
            coins -= price;
        }
    }

    /// What a level changes in the purse.
    static int Play(BalanceSeasonLevelDTO level, int coins, Dice dice)
    {
        var (wrong, streak, best) = (0, 0, 0);
        foreach (var _ in level.Crossword.Words)
        {
            for (; dice.Share() >= RightAtFirstTry; wrong++)
                streak = 0;
            best = Math.Max(best, ++streak);
        }
        var step = PlayDefaults.WordStreak.WordStreaks[Math.Min(best, PlayDefaults.WordStreak.WordStreaks.Count) - 1];
        switch (level.Type)
        {
            case LevelType.Marbix:
                var lost = Math.Min(wrong * PlayDefaults.Marbix.ReductionPercent, 1 - PlayDefaults.Marbix.MinimumPrizePercent);
                return 2 * level.CoinsReward + (int)((1 - lost) * PlayDefaults.Marbix.MaxCoinRewardAmount);
            case LevelType.Final:
                // The popup proposes the highest bet that the purse allows.
                var bet = PlayDefaults.FinalKestovarAlt.Configs.Select(option => option.Bet).Where(option => option <= coins).DefaultIfEmpty().Max();
                return (int)(step.FinalRewardMultiplier * (level.CoinsReward + (wrong == 0 ? 2 * bet : 0))) - bet;
            default:
                return (int)(step.RegularRewardMultiplier * level.CoinsReward);
        }
    }
}
