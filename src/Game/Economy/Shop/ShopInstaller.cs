using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Economy;

/// The shop, and the way from a buy button to the goods that the offers use too.
public sealed class ShopInstaller : InstallerComponent
{
    public override void InstallBindings(Container container)
    {
        container.BindView<IShopView>(Get<ShopView>()!);
        container.BindScreen<IShopController, ShopController>(GameState.Shop);
        container.BindSingleController<IPurchaseManager, PurchaseManager>();
        container.BindRepository<IIapsRepository, IapsRepository>();
        container.BindRepository<IDeliveriesRepository, DeliveriesRepository>();
        container.Bind<IDeliverPurchaseCommand, DeliverPurchaseCommand>();
        container.Bind<IBuyProductCommand, BuyProductCommand>();
    }
}
