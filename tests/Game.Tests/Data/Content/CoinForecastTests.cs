using KestovarWords.ContentSmith;
using KestovarWords.Data;

namespace KestovarWords.Tests;

public class CoinForecastTests
{
    /// For each habit the least and the most that may lie in the purse after 10, 30 and 60 days.
    public static TheoryData<Habits, double, double[]> Purses => new()
    {
        { Habits.Collector, 500, [3600, 3600, 3600] },
        { Habits.Undisturbed, 500, [3600, 3600, 3600] },
        { Habits.Saver, 500, [7500, 18000, 35000] },
    };

    [Theory]
    [MemberData(nameof(Purses))]
    public void A_purse_neither_runs_dry_nor_makes_coins_worthless(Habits habits, double least, double[] most)
    {
        var year = DefaultFiles.Read<SeasonsBalanceDTO>("Balance/Seasons").Seasons.Concat(DefaultFiles.ReadServers<SeasonsBalanceDTO>("Seasons").Seasons);
        Assert.All(CoinForecast.Purses(year, habits).Coins.Zip(most), purse => Assert.InRange(purse.First, least, purse.Second));
    }
}
