/*
 * Lets a developer change a player's state from the console: progress, coins, powerups, ads,
 * bonuses, challenges and tutorials. Commands either call a service or write a record through its
 * update bridge, which lasts until the command ends. Those that set the place, level or mastery
 * points go through ChangeProgress, which stores the change and then starts a sync with the
 * server. Values are taken as typed. A season or level index out of range is put right by
 * SeasonsController when it hears of the change.
 */
using KestovarWords.Challenges;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.PhoneServices;
using KestovarWords.Seasons;
using KestovarWords.Tutorials;

namespace KestovarWords.Settings;

/// What developers can do to a player, by typing or from the debug panel.
public sealed class ConsoleCommandsContainer(
    IAdService adService,
    IUserDataRepository userData,
    ISeasonsProgressRepository seasonsProgress,
    ISeasonsController seasons,
    IPlayerInventory inventory,
    IDailyBonusProgressRepository dailyBonusProgress,
    IDailyChallengeSharedProgressRepository dailyChallengeProgress,
    IDailyChallengeRewardsController monthlyRewards,
    IDailyChallengeRewardsProgressRepository monthlyRewardsProgress,
    IShowRateUsCommand showRateUsCommand,
    IRateUsFlowDataRepository rateUsProgress,
    IYieldSyncService syncService,
    IRewardedAdProgressRepository rewardedAdProgress,
    IGetViewCommand getViewCommand,
    IFtueProgressRepository tutorialProgress,
    IRemoteConfigController remoteConfig,
    INotificationScheduler notificationScheduler)
{
    [ConsoleCommand("Prints the user id")]
    public string PrintUserId() => userData.Id;

    /// <summary>
    /// A negative quantity takes coins away, which is how RemoveCoins works. The inventory changes
    /// first and the top bar follows, without the command waiting for its animation.
    /// </summary>
    [ConsoleCommand("Grant coins")]
    public void ItemGrantCoins(int quantity)
    {
        inventory.Grant(quantity, RewardTypeDTO.Currency, 0, null);
        getViewCommand.Execute<ITopBarView>().UpdateCoinsAnimatedAsync(default, -1).AvoidUnobserved();
    }

    [ConsoleCommand("Grant powerups")]
    public void ItemGrantPowerUp(PowerUpTypeDTO powerUp, int quantity) => inventory.Grant(quantity, RewardTypeDTO.PowerUp, (int)powerUp, null);

    /// <summary>
    /// The level is typed from 1 but stored from 0: season 3, level 5 becomes LevelIndex 4. The
    /// total of completed levels stays as it is; SetPlayerLevel changes that one.
    /// </summary>
    [ConsoleCommand("Set player's progress")]
    public void SetPlayerProgress(int season, int level) =>
        ChangeProgress(progress => (progress.SeasonNumber, progress.LevelIndex) = (season, level - 1), needsSeason: true);

    /// <summary>
    /// Lands on the first level of the season reached: from season 4, adding 2 leads to season 6 at
    /// index 0. A negative number goes back, and a result below 1 is raised to 1 by
    /// SeasonsController.
    /// </summary>
    [ConsoleCommand("Add player's progress seasons")]
    public void AddPlayerProgressSeason(int seasons) =>
        ChangeProgress(progress => (progress.SeasonNumber, progress.LevelIndex) = (progress.SeasonNumber + seasons, 0), needsSeason: true);

    /// <summary>
    /// Doesn't run over into the next season. From index 8 in a known season of 10 levels, adding 5
    /// stores 13, which SeasonsController then brings back to 9, the last level.
    /// </summary>
    [ConsoleCommand("Add player's progress season levels")]
    public void AddPlayerProgressLevel(int levels) => ChangeProgress(progress => progress.LevelIndex += levels, needsSeason: true);

    /// <summary>
    /// Sets the level counted over all seasons and leaves the place in the season alone. Level 21
    /// is stored as 20 completed, since the current level is one more than that.
    /// </summary>
    [ConsoleCommand("Set player's progress")]
    public void SetPlayerLevel(int level) => ChangeProgress(progress => progress.TotalLevelsCompleted = level - 1);

    [ConsoleCommand("Add player's progress")]
    public void AddLevels(int levels) => ChangeProgress(progress => progress.TotalLevelsCompleted += levels);

    /// <summary>
    /// Replaces the total without raising MasteryPointsApplied, unlike AddPlayerMasteryPoints.
    /// </summary>
    [ConsoleCommand("Set player's mastery points")]
    public void SetPlayerMasteryPoints(int masteryPoints) => ChangeProgress(progress => progress.MasteryPoints = masteryPoints);

    [ConsoleCommand("Add player's mastery points")]
    public void AddPlayerMasteryPoints(int masteryPoints)
    {
        // As if won in a level: they count for the week too.
        seasons.ApplyMasteryPoints(masteryPoints);
        // ApplyMasteryPoints only stores the points and raises its event, so the sync has to be
        // started here.
        syncService.SyncAsync(default).AvoidUnobserved();
    }

    [ConsoleCommand("Set player's coins 0")]
    public void RemoveCoins() => ItemGrantCoins((int)-inventory.Coins);

    [ConsoleCommand("Remove all powerups")]
    public void RemoveAllPowerUps()
    {
        // Works on a copy, because Grant changes the inventory while the loop runs, and a
        // collection may not be altered under its enumerator. Granting the negative quantity
        // brings each powerup to zero.
        foreach (var powerUp in inventory.PowerUps.Values.ToArray()) inventory.Grant(-powerUp.Quantity, RewardTypeDTO.PowerUp, (int)powerUp.Type, null);
    }

    [ConsoleCommand("Load ad")]
    public void AdLoad(AdType type) => adService.LoadAsync(type).AvoidUnobserved();

    /// Pays nothing.
    [ConsoleCommand("Show rewarded ad")]
    public void AdShowRewarded() => adService.ShowAsync(AdPlacementName.RewardedDailyBonus).AvoidUnobserved();

    [ConsoleCommand("Show interstitial ad")]
    public void AdShowInterstitial() => adService.ShowAsync(AdPlacementName.PreJourneyGame).AvoidUnobserved();

    [ConsoleCommand("Toggle banner ad")]
    public void AdToggleBanner(bool enabled) => adService.ToggleBanner(enabled);

    /// <summary>
    /// The earliest possible date stands for never having watched an ad, so no waiting time can
    /// still be running from it.
    /// </summary>
    [ConsoleCommand("Reset game rewarded ad state")]
    public void GameRewardedAdReset()
    {
        using var bridge = rewardedAdProgress.GetUpdateBridge();
        (bridge.Data.NumAdsWatched, bridge.Data.NumGetCashAdsWatched, bridge.Data.LastTimeAdWatched) = (0, 0, DateTime.MinValue);
    }

    /// <summary>
    /// Leaves NumGetCashAdsWatched untouched and dates the last ad now, so anything reckoned from
    /// that time starts afresh.
    /// </summary>
    [ConsoleCommand("Set state on in-game rewarded ad")]
    public void GameRewardedAdSet(int adsWatched)
    {
        using var bridge = rewardedAdProgress.GetUpdateBridge();
        (bridge.Data.NumAdsWatched, bridge.Data.LastTimeAdWatched) = (adsWatched, SystemTime.Now);
    }

    /// <summary>
    /// Both counts start again at 0, and the next reset is set for the coming midnight.
    /// </summary>
    [ConsoleCommand("Reset free login bonus")]
    public void FreeLoginBonusReset()
    {
        using var bridge = dailyBonusProgress.GetUpdateBridge();
        (bridge.Data.ResetTime, bridge.Data.BonusesClaimed, bridge.Data.TimesPrompted) = (SystemTime.NextMidnight, 0, 0);
    }

    /// <summary>
    /// Stores the day before the wanted one and dates it yesterday: for 5, LastDayLoaded becomes 4.
    /// </summary>
    [ConsoleCommand("Set day number for daily challenge. -1 to reset")]
    public void DailyChallengeSetDay(int day)
    {
        using var bridge = dailyChallengeProgress.GetUpdateBridge();
        (bridge.Data.LastDayLoaded, bridge.Data.LastDateLoaded) = (day - 1, SystemTime.Now.AddDays(-1));
    }

    /// <summary>
    /// Moves only the date. LastDayLoaded keeps its number, unlike in DailyChallengeSetDay.
    /// </summary>
    [ConsoleCommand("Set last loaded time to previous day")]
    public void DailyChallengeEndDay()
    {
        using var bridge = dailyChallengeProgress.GetUpdateBridge();
        bridge.Data.LastDateLoaded = SystemTime.Now.AddDays(-1);
    }

    [ConsoleCommand("Check how many stars you have for monthly rewards")]
    public int MonthlyRewardCheckStars() => monthlyRewards.StarCount;

    [ConsoleCommand("Grant stars for monthly rewards")]
    public void DailyChallengeGrantStars(int count) => monthlyRewards.GrantStars(count);

    [ConsoleCommand("Set daily challenge cycle completed")]
    public void DailyChallengeSetCycleElapsed()
    {
        using var bridge = monthlyRewardsProgress.GetUpdateBridge();
        // An hour in the past, so that the expiration already lies behind the game's clock.
        bridge.Data.MonthlyRewardExpiration = SystemTime.Now.AddHours(-1);
    }

    [ConsoleCommand("Trigger the RatingModal flow")]
    public void RatingFlowShow(RateUsTrigger trigger) => showRateUsCommand.ExecuteAsync(trigger, default).AvoidUnobserved();

    [ConsoleCommand("Reset conditions for RatingModal flow")]
    public void RatingFlowReset()
    {
        using var bridge = rateUsProgress.GetUpdateBridge();
        var progress = bridge.Data;
        (progress.RatingVersion, progress.RatedThisVersion, progress.NumTimesShownRatingThisVersion) = ("", false, 0);
        // A year back, so that any shorter pause since the last showing counts as over.
        progress.LastRatingShownTime = SystemTime.Now.AddYears(-1);
    }

    [ConsoleCommand("Reset completed tutorials (needs restart)")]
    public void ResetTutorials()
    {
        using var bridge = tutorialProgress.GetUpdateBridge();
        bridge.Data.CompletedTutorials = [];
    }

    [ConsoleCommand("Post a local notif (3 mins from now)")]
    public void NotificationPostTestNotif() =>
        notificationScheduler.Schedule(default, "Test Notification", "test_notif_key", "Event", SystemTime.Now.AddMinutes(3));

    /// <summary>
    /// Loads the same first scene as ChangeEnvironment, but deletes nothing before.
    /// </summary>
    [ConsoleCommand("Restore player session")]
    public static void RestoreSession() => Scenes.Load(SceneNames.Bootstrap);

    [ConsoleCommand("Print Build Version")]
    public static string PrintBuildVersion() => Application.Version;

    [ConsoleCommand("Print A/B Assignment")]
    public string PrintAB() => remoteConfig.CurrentAbTestName ?? "";

    [ConsoleCommand("Throws an exception, to try the crash reports")]
    public static void DebugForceException(string message) => throw new InvalidOperationException(message);

    /// <summary>
    /// FailFast ends the process without running catch or finally blocks, so unlike
    /// DebugForceException it can't be handled on the way.
    /// </summary>
    [ConsoleCommand("Ends the game at once, to try the crash reports")]
    public static void DebugForceCrash() => Environment.FailFast("A developer asked for this crash.");

    /// The change counts and is stored at once; the server hears of it right after.
    void ChangeProgress(Action<PlayerSeasonProgressDTO> change, bool needsSeason = false)
    {
        // The bridge is closed before the sync starts, so the sync doesn't run in the middle of
        // the update.
        using (var bridge = seasonsProgress.GetUpdateBridge()) change(bridge.Data);
        // Asked for before the sync begins, so that this sync can already bring the season. The
        // balance here may not hold the one the player was moved to.
        if (needsSeason) syncService.Ask(GameDataId.Season);
        syncService.SyncAsync(default).AvoidUnobserved();
    }
}
