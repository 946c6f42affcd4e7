/*
 * Registers the controllers, repositories and views for power-ups and rewarded ads with the
 * container.
 */
using KestovarWords.Engine;

namespace KestovarWords.Economy;

/// Help during a level, and ads as far as the game has them.
public sealed class EconomyInstaller : IInstaller
{
    public void InstallBindings(Container container)
    {
        container.BindController<IPowerUpsController, PowerUpsController>();
        container.Bind<ICluePowerUpPrompt, CluePowerUpPrompt>();
        container.BindRepository<ICluePowerupPromptRepository, CluePowerupPromptRepository>();
        container.BindController<INotEnoughPowerUpsPopUpController, NotEnoughPowerUpsPopUpController>();
        container.BindController<ISpecialLetterPowerUpPopupController, SpecialLetterPowerUpPopupController>();

        // One NoAds object answers for all three interfaces, so what asks whether an ad may show
        // and what shows it are the same instance. To bring in real ads, replace all three
        // together.
        container.Bind<IAdStrategy, NoAds>().Also<IAdsController>().Also<IAdService>().Single();
        // The view is a component, so it needs a scene object of its own to live on.
        container.Bind<IAdView, NoAdView>().ToComponentOfNewObject().Single();
        container.BindRepository<IRewardedAdBalanceRepository, RewardedAdBalanceRepository>();
        container.BindRepository<IRewardedAdProgressRepository, RewardedAdProgressRepository>();
        container.Bind<IGameRewardedAd, GameRewardedAd>();
        container.BindController<IGetCashPopUpController, GetCashPopUpController>();
    }
}
