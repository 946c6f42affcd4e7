using System.Text;
using KestovarWords.Data;

namespace KestovarWords.ContentSmith;

/// Lets average players live through two months, to show what prices and rewards do to their purse: it should neither run dry nor overflow.
/// The gifts of villages and of the tournament come on top.
public static class CoinForecast
{
    const int Players = 400, LevelsADay = 5;

    static readonly int[] _days = [10, 30, 60];

    /// A table with a row for each kind of player.
    public static string Of(IReadOnlyList<BalanceSeasonDTO> seasons)
    {
        var text = new StringBuilder($"Coins of players of {LevelsADay} levels a day, on average\n{"",-62}")
            .AppendJoin("", _days.Select(day => $"{day,6} days")).Append("   hints beyond the purse\n");
        foreach (var habits in Habits.All)
        {
            var purses = Purses(seasons, habits);
            text.Append($"  {habits.Name,-60}").AppendJoin("", purses.Coins.Select(coins => $"{coins,11:N0}")).Append($"{purses.Refused,10:P0}\n");
        }
        return text.ToString();
    }

    /// What lies in the purse after 10, 30 and 60 days, and the share of hints that were too dear.
    public static (double[] Coins, double Refused) Purses(IEnumerable<BalanceSeasonDTO> seasons, Habits habits)
    {
        var levels = seasons.SelectMany(season => season.Levels).Take(_days[^1] * LevelsADay).ToArray();
        var lives = Enumerable.Range(0, Players).Select(number =>
        {
            var player = new AveragePlayer(habits, Dice.For(1, "purse", number));
            var coins = levels.Chunk(LevelsADay).Select(day => player.Play(day)).ToArray();
            return (Coins: coins, player.Refused);
        }).ToArray();
        return ([.. _days.Select(day => lives.Average(life => life.Coins[day - 1]))], lives.Average(life => life.Refused));
    }
}
