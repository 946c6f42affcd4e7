using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Phone;

namespace KestovarWords.Tests;

public class ShopTests : FeatureTest
{
    const string Bundle = "starter-pack";

    readonly Store _store;
    /// <summary>
    /// Has its value before the base constructor calls BindStandIns. The store reads it anew at
    /// each payment, so a test can still change it later.
    /// </summary>
    bool _pays = true;
    /// <summary>
    /// The coins owned at the moment of sending, which shows whether a purchase was entered before
    /// it was sent.
    /// </summary>
    long _coinsSent;

    public ShopTests()
    {
        _store = (Store)Services.Resolve<IStore>();
        // Resolved only so that the top bar is there to count the coins.
        Services.Resolve<ITopBarController>();
        Step(2);
    }

    protected override void BindStandIns(Container scene)
    {
        scene.Bind<IStore>().ToInstance(new Store((_, _) => Task.FromResult(_pays)) { Behaviour = { Delay = default } });
        LeaveOut<IYieldSyncService>(scene, said =>
        {
            if (said is CancellationToken) _coinsSent = Inventory.Coins;
        });
    }

    [Fact]
    public void The_shop_sells_the_catalogue_in_its_order_and_makes_its_tiles_once()
    {
        Visit();
        // Copied to an array because Tiles looks into the scene again each time it is read.
        var tiles = Tiles.ToArray();
        Assert.Equal(8, tiles.Length);
        Assert.Equal(["$4.99", "$2.99", "$1.99"], tiles.Take(3).Select(PriceOn));

        Leave();
        // Order 0 comes before the others, so the $99.99 tile moves to the front and $4.99 becomes
        // second.
        using (var bridge = Services.Resolve<IIapsRepository>().GetUpdateBridge())
            bridge.Data.Iaps.Single(static iap => iap.Key == "coins-120000").ShopOrder = 0;
        Visit();
        Assert.Equal(["$99.99", "$4.99"], Tiles.Take(2).Select(PriceOn));
        // Inactive tiles are counted too: an unchanged number means that the second visit used the
        // tiles of the first.
        Assert.Equal(tiles.Length, SceneObject.FindAll<BaseShopBundle>(includeInactive: true).Count());
    }

    [Fact]
    public void A_bought_bundle_is_sent_to_the_server_at_once_celebrated_and_counted_up()
    {
        Visit();
        var coins = Inventory.Coins;
        Press(Tiles.OfType<BigBundleTileView>().First().HotBuyButton!);
        Step(10, 0.1f);
        // Both sums hold the 5000 new coins, so they were in the purse before it was sent.
        Assert.Equal((coins + 5000, coins + 5000), (Inventory.Coins, _coinsSent));
        Assert.Equal(3, SceneObject.FindAll<PowerUpRewardAnimation>().Count());
        Step(60, 0.1f);
        Assert.Null(SceneObject.FindFirst<ShopPurchaseAnimation>());
        Assert.Equal(TextFormatter.Commas(coins + 5000), SceneObject.FindFirst<TopBarView>()!.CoinText.Content);
    }

    /// <summary>
    /// Someone who backs out hears nothing; only a store that refuses or fails is explained in a
    /// popup.
    /// </summary>
    [Theory]
    [InlineData(false, Mood.Works, false)]
    [InlineData(true, Mood.Refuses, true)]
    [InlineData(true, Mood.Fails, true)]
    public void Who_does_not_buy_keeps_what_he_has_and_hears_of_failures(bool pays, Mood mood, bool hears)
    {
        Visit();
        (_pays, _store.Behaviour.Mood) = (pays, mood);
        var coins = Inventory.Coins;
        Press(Tiles.OfType<BigBundleTileView>().First().HotBuyButton!);
        Step(10, 0.1f);
        Assert.Equal(coins, Inventory.Coins);
        // A receipt left here would be delivered at the next start.
        Assert.Empty(_store.Unconfirmed);
        Assert.Equal(hears, SceneObject.FindFirst<InformationPopupView>() is not null);
    }

    [Theory]
    [InlineData(Bundle, "5,000 coins, 11 power-ups and no ads")]
    [InlineData("evening-pack", "2,500 coins and 5 power-ups")]
    [InlineData("coins-1500", "1,500 coins")]
    public void Whoever_pays_reads_all_that_it_is_for(string product, string contents) =>
        Assert.Equal(contents, new StoreProduct(Services.Resolve<IIapsRepository>().GetIap(product)!).Contents);

    [Fact]
    public async Task What_was_paid_for_when_the_game_was_killed_is_there_at_the_next_start_and_only_once()
    {
        // Pays at the store and skips the delivery, which is how things stand when the game is
        // killed in between.
        var (_, receipt) = await _store.PayAsync(new StoreProduct(Services.Resolve<IIapsRepository>().GetIap(Bundle)!));
        var coins = Inventory.Coins;
        Start();
        Assert.Equal(coins + 5000, Inventory.Coins);
        // The first start hands out the goods but leaves the receipt unconfirmed; the second
        // confirms it without giving the coins again. A game killed between the two thus neither
        // loses nor doubles a purchase.
        Assert.Equal([receipt!], _store.Unconfirmed);
        Start();
        Assert.Equal(coins + 5000, Inventory.Coins);
        Assert.Empty(_store.Unconfirmed);

        void Start() => Services.Resolve<IDeliverPurchaseCommand>().ExecuteLeftovers();
    }

    [Fact]
    public void Ads_that_were_bought_away_stay_away_when_the_players_own_record_begins_anew()
    {
        var (deliver, user) = (Services.Resolve<IDeliverPurchaseCommand>(), Services.Resolve<IUserDataRepository>());
        // The receipt is made by hand and not paid for at the store, so the leftovers below must
        // find the purchase in what the delivery itself has kept.
        deliver.Execute(new StoreReceipt("1", Bundle));
        user.HideInterstitialAndBannerAds = false;
        deliver.ExecuteLeftovers();
        Assert.True(user.HideInterstitialAndBannerAds);
    }

    IPlayerInventory Inventory => Services.Resolve<IPlayerInventory>();

    /// <summary>
    /// In the order in which they stand on the screen. The shop must be open, as the view is taken
    /// for granted.
    /// </summary>
    IEnumerable<BaseShopBundle> Tiles =>
        SceneObject.FindFirst<ShopView>()!.Tiles.Transform.Children.Select(static tile => tile.Object.Get<BaseShopBundle>()!);

    /// <summary>
    /// Reads the button that is showing: when BuyButton is inactive, the tile must have a
    /// HotBuyButton.
    /// </summary>
    static string PriceOn(BaseShopBundle tile) => (tile.BuyButton.Object.Active ? tile.BuyButton : tile.HotBuyButton!).Text!.Content;

    IControllerWithResult<GameStateResult>? _visit;

    void Visit()
    {
        _visit = Services.Resolve<IShopController>();
        _visit.GetResultAsync(default).AvoidUnobserved();
        Step(3);
    }

    void Leave()
    {
        _visit!.ForceCompleteWithResult(GameStateResult.ReturnToPrevious);
        Step(3);
        _visit.Dispose();
    }
}
