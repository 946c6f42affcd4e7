/*
 * Plays the end of a level from its summary to the ad offer and on to the next state. FinishLevel
 * stores the progress and the result, creates the controllers of top bar and summary, and returns
 * the balance that the tests compare with later. ShowAsync runs beside the test and notes in
 * Events where the summary leads, so the tests must step far enough before they read it.
 */
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Level;
using KestovarWords.Seasons;

namespace KestovarWords.Tests;

/// An ad for twice the coins of a level, offered while the summary is told.
public class DoubleRewardTests : FeatureTest
{
    const float Frame = 1 / 15f;
    const int LevelCoins = 35, TotalCoins = 105;

    /// <summary>
    /// The lambda given to BindAds reads this field whenever it runs, so a test can still change it
    /// after the binding.
    /// </summary>
    bool _watchesToTheEnd = true;

    protected override void BindStandIns(Container scene) => AdTests.BindAds(scene, _ => Task.FromResult(_watchesToTheEnd));

    /// The player taps after so many frames, or presses the home button.
    [Theory]
    [InlineData(4, false)]
    [InlineData(30, false)]
    [InlineData(30, true)]
    [InlineData(int.MaxValue, false)]
    public void Also_who_hurries_is_offered_twice_the_coins_and_gets_exactly_them(int frames, bool goesHome)
    {
        var coins = FinishLevel();
        // Stops at the offer, after the given frames, or after 200 steps. With int.MaxValue the
        // player does nothing and the offer has to come by itself.
        for (var i = 0; i < frames && Offer is null && i < 200; i++) Step(1, Frame);
        // Home is pressed even if the offer is already open, but skip only while there is none.
        // The home handler is called directly, not through the pointer.
        if (goesHome) SceneObject.FindFirst<TopBarView>()!.HomeButton.OnPointerClick(null!);
        else if (Offer is null) Press(SceneObject.FindFirst<SummaryView>()!.SkipButton);
        Step(20, Frame);
        Press(Offer!.ConfirmButton);
        Step(120, Frame);
        // The ad adds the total of 105 once more to the balance from FinishLevel, while the
        // summary tells the doubled sum, $210.
        Assert.Equal(coins + TotalCoins, Inventory.Coins);
        Assert.Equal($"{Inventory.Coins}", SceneObject.FindFirst<TopBarView>()!.CoinText.Content);
        // The summary may be inactive by now, and is found all the same.
        Assert.Equal($"${2 * TotalCoins}", SceneObject.FindFirst<SummaryView>(includeInactive: true)!.Animations.MoneyAnimation.Text.Content);
        Step(100, Frame);
        Assert.Equal([goesHome ? "Lobby" : "Game"], Events);
    }

    [Fact]
    public void An_ad_closed_early_leaves_the_coins_as_they_are()
    {
        _watchesToTheEnd = false;
        var coins = FinishLevel();
        for (var i = 0; i < 200 && Offer is null; i++) Step(1, Frame);
        Step(20, Frame);
        Press(Offer!.ConfirmButton);
        Step(150, Frame);
        // The offer was accepted here too, so only the ad's false result keeps the balance
        // unchanged.
        Assert.Equal(coins, Inventory.Coins);
        Assert.Equal(["Game"], Events);
    }

    IPlayerInventory Inventory => Services.Resolve<IPlayerInventory>();

    static RewardedAdsOfferPopupView? Offer => SceneObject.FindFirst<RewardedAdsOfferPopupView>();

    /// Gives the coins that the player owns by then, and lets the summary begin.
    long FinishLevel()
    {
        using (var progress = Services.Resolve<ISeasonsProgressRepository>().GetUpdateBridge())
            (progress.Data.SeasonNumber, progress.Data.LevelIndex, progress.Data.TotalLevelsCompleted) = (5, 2, 29);
        Services.Resolve<IAdsController>().StartAsync().AvoidUnobserved();
        Step(6);
        var seasons = Services.Resolve<ISeasonsController>();
        // Season progress is asked for before the level is completed, and the balance is read at
        // the very end. What completing the level pays at once is therefore part of the number
        // returned, and the tests measure only what the ad adds.
        var result = new RegularLevelResult { LevelCoins = LevelCoins, TotalCoins = TotalCoins, SeasonData = seasons.GetSeasonProgress()! };
        seasons.CompleteCurrentLevel();
        // The result goes into the bucket before the summary's controller is created, and nothing
        // else here hands it over.
        Services.Resolve<IDataBucket>().Put(result);
        var create = Services.Resolve<ICreateControllerCommand>();
        create.Execute<ITopBarController>();
        ShowAsync(create.Execute<IRegularResultScreenController>()).AvoidUnobserved();
        return Inventory.Coins;
    }

    async Task ShowAsync(IRegularResultScreenController summary) => Events.Add($"{(await summary.GetResultAsync(default))!.ToState}");
}
