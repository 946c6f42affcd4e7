using KestovarWords.Engine;

namespace KestovarWords.Economy;

/// Ads as far as the game has them.
public sealed class AdsInstaller : InstallerComponent
{
    public override void InstallBindings(Container container)
    {
        container.Bind<IAdStrategy, NoAds>().Also<IAdsController>().Also<IAdService>().Single();
        container.Bind<IAdView, NoAdView>().ToComponentOfNewObject().Single();
        container.Bind<IWatchRewardedAdCommand, WatchRewardedAdCommand>();
        container.BindRepository<IRewardedAdBalanceRepository, RewardedAdBalanceRepository>();
        container.BindRepository<IRewardedAdProgressRepository, RewardedAdProgressRepository>();
        container.Bind<IGameRewardedAd, GameRewardedAd>();
        container.BindPopup<IGetCashPopUpController, GetCashPopUpController, GetCashPopupView>(new GetCashPopupTemplate());
        container.BindPopup<IRewardedAdsOfferPopupController, RewardedAdsOfferPopupController, RewardedAdsOfferPopupView>(new RewardedAdsOfferPopupTemplate());
    }
}
