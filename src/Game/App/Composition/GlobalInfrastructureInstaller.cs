/*
 * Registers the loaders, the storage and the application's observers. GameApplication.Start
 * installs this before its other installers and starts the container only after all of them.
 */
using KestovarWords.Data;
using KestovarWords.Data.Sqlite;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.App;

/// The ground of the whole application: what runs, keeps and hands over for every scene.
public sealed class GlobalInfrastructureInstaller : IInstaller
{
    public void InstallBindings(Container container)
    {
        container.Bind<IGeoDataLoader, GeoDataLoader>().Single();
        container.Bind<ILocalInventoryManager, LocalInventoryManager>().Single();
        container.Bind<IRegionDataRepository, RegionDataRepository>();
        container.Bind<IDataStorage, DataStorage>().Single();
        container.Bind<IDefaultDataLoader, DefaultDataLoader>().Single();
        // One component answers to all three interfaces, so whoever asks for the frame pulse or
        // the observer gets the same object that tells the platform and the version.
        container.Bind<IApplicationSupport, ApplicationSupport>().Also<IFramePulse>().Also<IApplicationObserver>().ToComponentOfNewObject().Single();
        container.Bind<LorvaneInterfaceImpl>().ToComponentOfNewObject().SingleAtStart();
        container.Bind<IDataBucket, DataBucket>().Single();
        container.Bind<IDatabaseLoader, DatabaseLoader>().Single();
    }
}
