/*
 * Supplies the key and value pairs that analytics events have in common, so that a derived logger
 * need not spell out their keys. The properties read the two repositories and the remote
 * configuration anew on each access, hence an event carries the state of the moment in which it is
 * built. SetupDependencies has to come first: until then both repositories are null, and a
 * property that reads one of them throws.
 */
using KestovarWords.Economy;
using KestovarWords.PhoneServices;
using KestovarWords.Seasons;

namespace KestovarWords.Analytics;

/// What most events tell about the player, read at the moment of the event.
public abstract class CatalogueLogger(IRemoteConfigController remoteConfig)
{
    protected const string LevelStartEvent = "level_start", LevelEndEvent = "level_end", LevelKey = "level";

    protected IPlayerInventoryRepository Inventory { get; private set; } = null!;

    protected ISeasonsProgressRepository Progress { get; private set; } = null!;

    protected (string, object?) CurrentLevel => Level(Progress.CurrentPlayerLevel);
    protected (string, object?) LevelsCompleted => Level(Progress.TotalLevelsCompleted);
    protected (string, object?) Season => InSeason(Progress.SeasonNumber);
    protected (string, object?) SeasonLevel => AtSeasonLevel(Progress.LevelIndex);
    protected (string, object?) Coins => ("coin_balance", Inventory.Coins);
    /// <summary>
    /// Has the same key as Rating in HostedAnalyticsLogger, which reads another figure, so one
    /// event can take only one of the two.
    /// </summary>
    protected (string, object?) WalletPoints => ("rating", Inventory.MetaPoints);
    protected (string, object?) AbTest => ("ab_test", remoteConfig.CurrentAbTestName);

    public void SetupDependencies(IPlayerInventoryRepository playerInventoryRepository, ISeasonsProgressRepository playerSeasonProgressRepository) =>
        (Inventory, Progress) = (playerInventoryRepository, playerSeasonProgressRepository);

    protected static (string, object?) Level(int level) => (LevelKey, level);
    protected static (string, object?) InSeason(int season) => ("season_name", season);
    protected static (string, object?) AtSeasonLevel(int index) => ("season_level", index);
    protected static (string, object?) PowerUpsRemain(long count) => ("power_ups_remain", count);
    protected static (string, object?) IsOfferBuy(bool isBought) => ("is_offer_buy", isBought);
}
