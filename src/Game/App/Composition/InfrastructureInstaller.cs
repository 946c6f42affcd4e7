/*
 * Registers the shared services: messages, commands, synchronising, stored settings, analytics,
 * seasons, the inventory and popups. GameApplication.Start installs it right after
 * GlobalInfrastructureInstaller, into the same container and before that is started. Where a
 * service keeps state, Single matters, because its users have to meet in one object.
 */
using KestovarWords.Analytics;
using KestovarWords.Analytics.Vesk;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Seasons;
using KestovarWords.Settings;

namespace KestovarWords.App;

/// The services that every scene and feature shares.
public sealed class InfrastructureInstaller : IInstaller
{
    public void InstallBindings(Container container)
    {
        // Has to be a single one: a message such as HomeButtonClickMessage reaches only those who
        // listen on the bus that it is posted to.
        container.Bind<IMessageBus, MessageBus>().Single();
        container.Bind<ICreateControllerCommand, CreateControllerCommand>();
        container.Bind<IInstantiateViewCommand, InstantiateViewCommand>();
        container.Bind<IGetViewCommand, GetViewCommand>();

        container.Bind<ISyncGameDataCommand, SyncGameDataCommand>();
        // One object holds the queued actions for everybody. PlayerIdentity drops them when
        // another player takes over, which would miss whatever had been queued in a second one.
        container.Bind<IYieldSyncService, YieldSyncService>().Single();
        container.Bind<ICommonGround, CommonGround>().Single();
        container.Bind<RecordSharing>();
        container.BindRepository<ISettingRepository, SettingRepository>();
        container.BindRepository<IStoreUrlRepository, StoreUrlRepository>();
        container.BindRepository<IPlayerGameSettingsSharedRepository, PlayerGameSettingsSharedRepository>();
        container.BindRepository<ILocalNotificationRepository, LocalNotificationRepository>();
        // Shared, so that the id and the token that PlayerIdentity writes after a login are there
        // for the others who hold this repository.
        container.Bind<IUserDataRepository, UserDataRepository>().Single();
        container.Bind<Farewell>().SingleAtStart();
        container.Bind<IGetGDPRLinksCommand, GetGDPRLinksCommand>();
        container.Bind<IRemovePlayerDataCommand, RemovePlayerDataCommand>();
        container.Bind<IScrubService, ScrubService>();

        container.BindViewTemplate<IProcessingOverlayView>(new ProcessingOverlayTemplate());
        container.BindController<IProcessingOverlayController, ProcessingOverlayController>();
        container.Bind<IShowOverlayCommand, ShowProcessingOverlayCommand>();
        container.Bind<ILoadSceneCommand, LoadSceneCommand>();
        container.Bind<IAnalyticsDispatcher, MultiAnalyticsDispatcher>().Single();
        // One object under both names: what it learns as an observer of popups is at hand when it
        // is asked for the context.
        container.Bind<IAnalyticsContextData, AnalyticsContextData>().Also<IPopupsObserver>().Single();
        // Built through Load, because a record that is merely constructed would hold its defaults
        // and not the resource's values. Single keeps the loaded record, so the resource isn't
        // read again for each class that asks.
        container.Bind<VeskSettings>().ToFactory(static _ => VeskSettings.Load()).Single();

        container.Bind<ISeasonsController, SeasonsController>().Single();
        container.BindRepository<ISeasonsProgressRepository, SeasonsProgressRepository>();
        container.BindRepository<ISeasonsBalanceRepository, SeasonsBalanceRepository>();

        container.Bind<IPlayerInventory, PlayerInventory>().Single();
        container.BindRepository<IPlayerInventoryRepository, PlayerInventoryRepository>();
        container.BindRepository<IPowerUpBalanceRepository, PowerUpBalanceRepository>();

        container.Bind<IPopupsManager, RunningPopups>().Single();
        container.Bind<IUILayout, RunningLayout>().Single();
    }
}
