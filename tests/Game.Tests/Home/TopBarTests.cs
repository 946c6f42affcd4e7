/*
 * Drives the top bar by itself on a test canvas, built anew from its template in each test. A
 * purse in memory stands behind it and holds the goal of a coin count, while SetCoins gives the
 * number to start from. Time moves on only through Step, so the texts, tasks and flying coins are
 * read at chosen frames. Clicks go by canvas position, and the handlers note them in Events, which
 * TakeEvents hands back as one string.
 */
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine.Tests;
using KestovarWords.Home;
using KestovarWords.Ui;

namespace KestovarWords.Tests;

public class TopBarTests : PointerTest
{
    /// <summary>
    /// Only Coins ever changes. The first Grant adds its quantity whatever the reward type is, and
    /// the other three do nothing, so a reward passed as a DTO leaves the balance as it was.
    /// </summary>
    class Purse : IPlayerInventory
    {
        public long Coins { get; set; }
        public long MasteryPoints => 0;
        public IReadOnlyDictionary<PowerUpTypeDTO, IPowerUp> PowerUps { get; } = new Dictionary<PowerUpTypeDTO, IPowerUp>();

        public void Grant(long quantity, RewardTypeDTO type, int item, TransactionContext? context) => Coins += quantity;
        public void Grant(BalanceRewardDTO reward, TransactionContext? context) { }
        public void Grant(IEnumerable<BalanceRewardDTO> rewards, TransactionContext? context) { }
        public void Grant(TransactionContext? context, params BalanceRewardDTO[] rewards) { }
    }

    [Fact]
    public void Won_coins_are_counted_up_and_a_cancelled_count_keeps_nobody_waiting()
    {
        var purse = new Purse { Coins = 3000 };
        var bar = new TopBarTemplate().Instantiate<TopBarView>(Canvas.Transform);
        bar.Initialize(purse);
        bar.SetCoins(1000);
        using var cancel = new CancellationTokenSource();
        // Both counts run at once on the same text. The first has the default token, which can't
        // be cancelled, so it has to complete through the count itself.
        var (patient, hurried) = (bar.UpdateCoinsAnimatedAsync(default, duration: -1), bar.UpdateCoinsAnimatedAsync(cancel.Token));
        Step(3);
        Assert.NotEqual("1,000", bar.CoinText.Content);
        Assert.NotEqual("3,000", bar.CoinText.Content);
        cancel.Cancel();
        // No step lies between Cancel and this line, so the task has to complete within the Cancel
        // call. IsCompleted is also true for a cancelled task, so either way of ending passes.
        Assert.True(hurried.IsCompleted);
        Assert.False(patient.IsCompleted);
        Step(3);
        Assert.True(patient.IsCompleted);
        Assert.Equal("3,000", bar.CoinText.Content);
    }

    [Fact]
    public void Who_wins_twice_in_a_row_sees_one_count_that_never_goes_back()
    {
        var purse = new Purse { Coins = 2000 };
        var bar = new TopBarTemplate().Instantiate<TopBarView>(Canvas.Transform);
        bar.Initialize(purse);
        bar.SetCoins(1000);
        bar.UpdateCoinsAnimatedAsync(default);
        Step(3);
        // The goal moves from 2000 to 3000 after three steps of the first count, whose task nobody
        // awaits.
        purse.Coins = 3000;
        bar.UpdateCoinsAnimatedAsync(default);
        var last = 0L;
        for (var i = 0; i < 10; i++)
        {
            var shown = long.Parse(bar.CoinText.Content, System.Globalization.NumberStyles.AllowThousands, System.Globalization.CultureInfo.InvariantCulture);
            // Equal neighbours pass, since the count may rest on its goal. The tenth reading comes
            // after nine steps and has to be 3000.
            Assert.True(shown >= last, $"{shown} after {last}");
            last = shown;
            Step(1);
        }
        Assert.Equal(3000, last);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(3, 3)]
    [InlineData(40, 15)]
    public void Coins_fly_to_their_counter_and_are_gone_once_they_have_arrived(int amount, int seen)
    {
        var bar = new TopBarTemplate().Instantiate<TopBarView>(Canvas.Transform);
        var arrived = false;
        bar.SendUp(amount, Canvas.LayoutRect!, () => arrived = true);
        Step(1);
        // No coins means no instantiator, so the count falls back to 0 and the callback has
        // already run: (0, true). Three coins give (3, false), and 40 are shown as 15.
        Assert.Equal((seen, seen == 0), (bar.GetInChildren<MultiTemplateInstantiator>()?.GetObjectCount() ?? 0, arrived));
        Step(20, 0.1f);
        Assert.True(arrived);
        // The instantiator itself has to be gone, not merely empty.
        Assert.Null(bar.GetInChildren<MultiTemplateInstantiator>());
    }

    [Fact]
    public void Back_leads_home_and_the_counter_to_the_shop()
    {
        var bar = new TopBarTemplate().Instantiate<TopBarView>(Canvas.Transform);
        bar.Initialize(new Purse());
        bar.BackClick += () => Events.Add("back");
        bar.CashShopClick += () => Events.Add("plus");
        bar.ButtonShopClick += () => Events.Add("counter");
        bar.ShowBackButton();
        bar.ToggleTopBarContentVisible(true);
        Step(5);
        Click(-616, 1203);
        Click(-74, 1201);
        Click(-300, 1198);
        bar.ToggleInput(false);
        // This is the place of the first click again, now with input off. A second "back" at the
        // end of the string would fail the test.
        Click(-616, 1203);
        Assert.Equal("back, plus, counter", TakeEvents());
    }
}
