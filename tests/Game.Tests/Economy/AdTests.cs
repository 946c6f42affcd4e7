/*
 * Plays the game's ads from the lobby to the reward, on a network whose videos end as the test
 * decides. StartAds brings the lobby up and gives the ads time to load; messages about levels then
 * tell the strategy when a break may have an ad. Ads that were shown are collected by format in
 * Events, and _watchesToTheEnd and Network.FailsToPlay set how a video ends. StartAds comes first
 * wherever an ad has to be ready.
 */
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Engine.Tests;
using KestovarWords.Framework;
using KestovarWords.Net;
using KestovarWords.Phone;
using KestovarWords.Seasons;
using KestovarWords.Ui;

namespace KestovarWords.Tests;

/// The phone's network of ads, with a player who watches to the end or doesn't.
public class AdTests : FeatureTest
{
    sealed class Online : BaseController, IConnectionManager
    {
        public bool NeedReconnect => false;
        public bool IsInternet => true;
        public void SetReconnectEnabled(bool enabled) { }
    }

    /// <summary>
    /// Read at the moment an ad is shown, so a test can still change it after the services have
    /// been bound.
    /// </summary>
    bool _watchesToTheEnd = true;

    public AdTests()
    {
        // The progress is stored before the initializer is resolved, so the ads start for a player
        // in season 5 with 24 levels behind them.
        using (var progress = Services.Resolve<ISeasonsProgressRepository>().GetUpdateBridge())
            (progress.Data.SeasonNumber, progress.Data.TotalLevelsCompleted) = (5, 24);
        Services.Resolve<AdvertisementInitializer>();
        Network.ImpressionTracked += impression => Events.Add(impression.AdUnitFormat!);
    }

    protected override void BindStandIns(Container scene)
    {
        BindAds(scene, _ => Task.FromResult(_watchesToTheEnd));
        scene.Rebind<IConnectionListener>().ToInstance(new ConnectionStandIn());
    }

    /// A connection, and ads that come at once.
    internal static void BindAds(Container scene, ShowPoster showPoster)
    {
        // Both bindings are needed: one reports internet to the game, the other supplies the ads
        // without their usual delay.
        scene.Rebind<IConnectionManager>().To<Online>().Single();
        scene.Bind<IAdNetwork>().ToInstance(new AdNetwork(showPoster) { Behaviour = { Delay = default } });
    }

    [Fact]
    public void Whoever_has_watched_a_video_is_spared_the_ad_of_the_next_break()
    {
        StartAds();
        Services.Resolve<IMessageBus>().Post(new TriviaGameCompletedMessage());
        // Proves that the break would have had an ad, so the refusal below is owed to the video.
        Assert.True(Strategy.CanAndShouldShow(AdType.Interstitial));
        Services.Resolve<IWatchRewardedAdCommand>().ExecuteAsync(AdPlacementName.RewardedGetCash).AvoidUnobserved();
        Step(5);
        Assert.False(Strategy.CanAndShouldShow(AdType.Interstitial));
    }

    /// <summary>
    /// A reward needs a player who watches and a network that plays. The third case has the willing
    /// player but a failing network and ends as Closed, like a video that was left.
    /// </summary>
    [Theory]
    [InlineData(true, false, AdEnding.Rewarded)]
    [InlineData(false, false, AdEnding.Closed)]
    [InlineData(true, true, AdEnding.Closed)]
    public async Task Only_a_watched_ad_pays_and_however_it_ends_the_game_goes_on(bool watches, bool fails, AdEnding expected)
    {
        StartAds();
        (_watchesToTheEnd, Network.FailsToPlay) = (watches, fails);
        // Music has to be playing beforehand, or the last assertion couldn't show that it goes on
        // after the ad.
        MusicService.Instance.SetMusic(new LayeredMusicClip([Recording.Clip(1, static _ => default)]));
        var watching = Services.Resolve<IWatchRewardedAdCommand>().ExecuteAsync(AdPlacementName.RewardedGetCash);
        Step(5);
        Assert.True(watching.IsCompleted);
        Assert.Equal(expected, await watching);
        // A blocker left on would keep the player from touching the game after the ad.
        Assert.False(((Blocker)Services.Resolve<IBlocker>()).Get<Graphic>()!.Enabled);
        Assert.True(MusicService.Instance.Get<AudioSource>()!.IsPlaying);
    }

    [Fact]
    public void An_ad_that_has_expired_is_not_shown_and_the_player_is_told()
    {
        StartAds();
        var ads = Services.Resolve<IAdService>();
        // Expires the ad of one placement; the daily bonus has its own, which stays ready.
        Network.Expire(ads.GetInfo(AdPlacementName.RewardedGetCash).Id);
        Assert.Equal((false, true), (ads.IsReady(AdPlacementName.RewardedGetCash), ads.IsReady(AdPlacementName.RewardedDailyBonus)));
        Services.Resolve<IWatchRewardedAdCommand>().ExecuteAsync(AdPlacementName.RewardedGetCash).AvoidUnobserved();
        Step(5);
        Assert.DoesNotContain("Rewarded Video", Events);
        Assert.NotNull(SceneObject.FindFirst<InformationPopupView>());
        // The failed attempt mustn't leave the strategy believing that an ad is still on screen.
        Assert.True(Strategy.CanAndShouldShow(AdType.Rewarded));
    }

    [Fact]
    public void Breaks_have_ads_once_a_level_was_left_and_not_too_often()
    {
        StartAds();
        Assert.False(Strategy.CanAndShouldShow(AdType.Interstitial));
        Services.Resolve<IMessageBus>().Post(new TriviaGameCompletedMessage());
        Assert.True(Strategy.CanAndShouldShow(AdType.Interstitial));
        // Once an interstitial is marked as shown, the next has to wait, although a level has been
        // completed.
        Strategy.MarkInterstitialAdShown();
        Assert.False(Strategy.CanAndShouldShow(AdType.Interstitial));
    }

    [Fact]
    public void The_banner_takes_room_from_the_game_until_the_player_buys_the_ads_away()
    {
        var full = Screen.Scale;
        StartAds();
        // The second visit to the lobby mustn't add another banner: Events still has one.
        StartAds();
        Assert.Equal(["Banner"], Events);
        // The banner's room comes out of the scale of the game's screen, which is back at its full
        // value once the purchase is delivered.
        Assert.True(Screen.Scale < full);
        Services.Resolve<IDeliverPurchaseCommand>().Execute(new StoreReceipt("1", "starter-pack"));
        Assert.Equal(full, Screen.Scale);
        // A lobby shown after the purchase is the moment at which a banner could come back.
        Services.Resolve<IMessageBus>().Post(new LobbyShownMessage());
        Assert.Equal(full, Screen.Scale);
    }

    [Fact]
    public void A_level_that_opens_without_room_for_a_banner_gets_none()
    {
        // The level starts before the ads do, so its refusal has to be remembered until a banner
        // could be loaded.
        Services.Resolve<IMessageBus>().Post(new TriviaGameStartedMessage(isBannerAdsAllowed: false));
        StartAds();
        Assert.Empty(Events);
    }

    [Fact]
    public void The_days_last_paid_ad_closes_the_offer_until_midnight()
    {
        // With one view a day, the first video is also the last one.
        using (var rules = ((IRepository<RewardedAdBalanceDTO>)Services.Resolve<IRewardedAdBalanceRepository>()).GetUpdateBridge()) rules.Data.MaxViews = 1;
        // The offer is looked up in the view for circle input, so the setting has to choose that
        // view before the bar is shown.
        using (var settings = Services.Resolve<IPlayerGameSettingsSharedRepository>().GetUpdateBridge()) settings.Data.GameInputType = GameInputType.CircleInput;
        var view = SceneObject.FindFirst<CirclePowerUpsView>(includeInactive: true)!;
        // The view was found while inactive, and an object is active in the scene only if its
        // parents are, so the whole chain is switched on.
        for (var at = view.Transform; at != null; at = at.Parent) at.Object.SetActive(true);
        StartAds();
        using var bar = Services.Resolve<IPowerUpsController>();
        bar.Show();
        Step(5, 0.1f);
        var (inventory, offer) = (Services.Resolve<IPlayerInventory>(), view.GetRewardedAdButton);
        // The starting amount is kept because the test asks whether the video paid, not how much.
        var coins = inventory.Coins;
        Press(offer);
        Step(10, 0.1f);
        Press("Watch");
        Step(60, 0.1f);
        Assert.True(inventory.Coins > coins);
        Assert.False(offer.ActiveBlock.ActiveSelf);

        SystemTime.Travel(TimeSpan.FromDays(1));
        Step(2);
        // The bar is shown again after the day has changed, so that the offer reflects the new
        // day's count.
        bar.Show();
        Assert.True(offer.ActiveBlock.ActiveSelf);
    }

    AdNetwork Network => (AdNetwork)Services.Resolve<IAdNetwork>();

    IAdStrategy Strategy => Services.Resolve<IAdStrategy>();

    void StartAds()
    {
        Services.Resolve<IMessageBus>().Post(new LobbyShownMessage());
        // Gives the game six steps to load its ads and show the banner.
        Step(6);
    }
}
