/*
 * Registers the ad services, rules, controllers and popups with the container, so that other
 * classes can get them through their constructors.
 */
using KestovarWords.Engine;

namespace KestovarWords.Economy;

/// Ads, and what the player gets for watching them.
public sealed class AdsInstaller : InstallerComponent
{
    public override void InstallBindings(Container container)
    {
        // One shared instance, since the ad units configured by StartAsync and the shows being
        // waited for live in it.
        container.Bind<IAdService, AdService>().Also<IDisposable>().Single();
        container.Bind<IAdStrategy, AdStrategy>();
        container.Bind<BannerAdRequirements>();
        container.Bind<InterstitialAdRequirements>();
        container.Bind<RewardedAdRequirements>();
        // AdStrategy is not single and keeps the state of interstitials in these rules, so every
        // strategy has to share the same ones with AdsController.
        container.Bind<AdRules>().Single();
        container.BindRepository<IAdUnitRepository, AdUnitRepository>();
        container.BindSingleController<IAdsController, AdsController>().Also<IDisposable>();
        container.BindController<AdvertisementInitializer>();
        container.Bind<ShowBreakAdCommand>();
        container.Bind<IWatchRewardedAdCommand, WatchRewardedAdCommand>();
        container.BindRepository<IRewardedAdBalanceRepository, RewardedAdBalanceRepository>();
        container.BindRepository<IRewardedAdProgressRepository, RewardedAdProgressRepository>();
        container.Bind<IGameRewardedAd, GameRewardedAd>();
        container.BindPopup<IGetCashPopUpController, GetCashPopUpController, GetCashPopupView>(new GetCashPopupTemplate());
        container.BindPopup<IRewardedAdsOfferPopupController, RewardedAdsOfferPopupController, RewardedAdsOfferPopupView>(new RewardedAdsOfferPopupTemplate());
    }
}
