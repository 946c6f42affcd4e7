/*
 * Decides when ads are loaded and when the banner is on, driven by messages from the lobby,
 * levels, power-ups and daily rewards. AdvertisementInitializer calls StartAsync once the player
 * has completed enough levels; until that has finished, _canLoadAds holds back new loads. Load
 * requests go through TryLoadIfNotLoaded, which either announces a ready ad at once or asks the
 * backoff of its kind, and that runs LoadAsync. Both ways meet in PushLoadedAd, which posts
 * AdLoadedMessage and tries to show a banner. The end of an ad comes back through AdEnded and may
 * start the next load.
 */
using KestovarWords.Analytics;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Seasons;

namespace KestovarWords.Economy;

/// <summary>
/// Kinds walks over these values, so a new one also gets a backoff and needs an entry in AdRules.
/// Banner is the default value, which AdService.GetInfo returns as the type of a placement without
/// a unit.
/// </summary>
public enum AdType
{
    Banner = 0,
    Interstitial = 1,
    Rewarded = 2,
}

public interface IAdsController : IController
{
    Task StartAsync();
    void ToggleBanner(bool show);

    /// Whether the banner was last switched on.
    bool IsBannerAlreadyShown { get; }
}

/// Keeps ads loaded for whoever will want them, and the banner where it may be.
public sealed class AdsController : BaseController, IAdsController
{
    const int BackoffBase = 2, LongestBackoff = 60;

    static readonly AdType[] Kinds = Enum.GetValues<AdType>();

    readonly IAdService _adService;
    readonly IAdStrategy _adStrategy;
    readonly AdRules _rules;
    readonly IAnalyticsDispatcher _analytics;
    readonly IDailyBonusDataMapper _dailyBonus;
    readonly IMessageBus _messageBus;
    readonly Dictionary<AdType, ActionBackoff> _backoffs;
    bool _canLoadAds;

    /// The level that runs has no room for one.
    bool _isBannerForbidden;

    public bool IsBannerAlreadyShown { get; private set; }

    public AdsController(
        IAdService adService,
        IAdStrategy adStrategy,
        AdRules rules,
        IAnalyticsDispatcher analytics,
        IDailyBonusDataMapper dailyBonus,
        IMessageBus messageBus)
    {
        (_adService, _adStrategy, _rules, _analytics) = (adService, adStrategy, rules, analytics);
        (_dailyBonus, _messageBus) = (dailyBonus, messageBus);
        Listen(() => _adService.AdEnded += OnAdEnded, () => _adService.AdEnded -= OnAdEnded);
        Listen(() => _adService.ImpressionTracked += OnImpressionTracked, () => _adService.ImpressionTracked -= OnImpressionTracked);
        // Each kind has its own backoff, so the attempts for one kind do not delay another.
        _backoffs = Kinds.ToDictionary(static type => type, type => new ActionBackoff(() => LoadAsync(type).AvoidUnobserved(), BackoffBase, LongestBackoff));

        Listen<TriviaGameStartedMessage>(messageBus, OnGameStarted);
        Listen<PowerUpUsedMessage>(messageBus, _ => TryAndLoadAds());
        Listen<LobbyShownMessage>(messageBus, _ => OnLobbyShown());
        Listen<LobbyHiddenMessage>(messageBus, _ => ToggleBanner(true));
        Listen<DailyRewardClaimedMessage>(messageBus, _ => OnDailyRewardClaimed());
        Listen<DailyRewardShowMessage>(messageBus, _ => OnDailyRewardShow());
        Listen<RewardedAdRequestMessage>(messageBus, _ => TryLoadIfNotLoaded(AdType.Rewarded));
        Listen<TriviaGameCompletedMessage>(messageBus, _ => OnGameCompleted());
    }

    public async Task StartAsync()
    {
        await _adService.StartAsync();
        Log.Info("Advertisement initialized");
        // Set only after the service has started: if that throws, loads stay off until a later
        // start succeeds.
        _canLoadAds = true;
        TryAndLoadAds();
    }

    /// <summary>
    /// A request to show ends as a hide when the policy says no, for example because no banner is
    /// loaded. While a level forbids the banner, showing is ignored, but hiding still works.
    /// </summary>
    public void ToggleBanner(bool show)
    {
        if (show && _isBannerForbidden) return;
        IsBannerAlreadyShown = show && _adStrategy.CanAndShouldShow(AdType.Banner);
        _adService.ToggleBanner(IsBannerAlreadyShown);
    }

    void TryAndLoadAds()
    {
        if (!_canLoadAds) return;
        foreach (var type in Kinds)
            if (_rules[type].WorthLoading)
                TryLoadIfNotLoaded(type);
    }

    /// <summary>
    /// A ready ad is announced again, so that whoever has just asked for one still gets an
    /// AdLoadedMessage.
    /// </summary>
    void TryLoadIfNotLoaded(AdType type)
    {
        if (_adService.IsReady(type)) PushLoadedAd(type);
        else if (_canLoadAds) _backoffs[type].Attempt();
    }

    async Task LoadAsync(AdType type)
    {
        _analytics.LogAdLoadStartedEvent(_adService.GetInfo(type));
        var isReady = await _adService.LoadAsync(type);
        _backoffs[type].Reset();
        // The controller may have died during the wait, and then nothing is posted.
        if (isReady && !IsControllerDead) PushLoadedAd(type);
    }

    void PushLoadedAd(AdType type)
    {
        _messageBus.Post(new AdLoadedMessage(type));
        // A banner that was not yet loaded when the lobby asked for it gets its chance here.
        if (type == AdType.Banner) ToggleBanner(true);
    }

    void OnGameStarted(TriviaGameStartedMessage message)
    {
        _isBannerForbidden = !message.IsBannerAdsAllowed;
        // One that came while the level was opening.
        if (_isBannerForbidden && IsBannerAlreadyShown) ToggleBanner(false);
        TryAndLoadAds();
    }

    void OnGameCompleted()
    {
        // Lifts the ban without showing the banner: a later lobby message or a loaded banner does
        // that.
        _isBannerForbidden = false;
        _adStrategy.AllowToShowInterstitialAd();
    }

    void OnLobbyShown()
    {
        if (_dailyBonus is { IsUnlocked: true, HasAvailableBonus: true }) TryLoadIfNotLoaded(AdType.Rewarded);
        ToggleBanner(true);
    }

    void OnDailyRewardShow()
    {
        if (_dailyBonus.AvailableBonus is not null) TryLoadIfNotLoaded(AdType.Rewarded);
    }

    void OnDailyRewardClaimed()
    {
        // Another ad is wanted only while some unclaimed bonus still requires one.
        if (_dailyBonus.GetBonusesStates().Any(static bonus => bonus.State != DailyBonusState.Claimed && bonus.Reward.RequiresAdWatch))
            TryLoadIfNotLoaded(AdType.Rewarded);
    }

    void OnAdEnded(AdPlacementName placement, AdEnding ending)
    {
        // Whoever has just watched one, of whatever kind, is spared the next.
        if (ending != AdEnding.FailedToShow) _adStrategy.MarkInterstitialAdShown();
        if (placement == AdPlacementName.PreJourneyGame)
        {
            // No new interstitial is requested here; the next game start or used power-up does
            // that through TryAndLoadAds.
            _analytics.LogInterstitialAdFinished();
            return;
        }
        if (_rules[AdType.Rewarded].WorthLoading) TryLoadIfNotLoaded(AdType.Rewarded);
        _analytics.LogRewardedAdFinishedShowingEvent();
    }

    void OnImpressionTracked(AdImpressionData impression)
    {
        // An impression is logged only if its format is that of a kind whose rules are available;
        // others are dropped.
        if (Kinds.Any(type => _rules[type] is { IsAvailable: true } rules && rules.AdFormatName == impression.AdUnitFormat))
            _analytics.LogImpressionTrackedEvent(impression);
    }
}

/// Starts the ads when a player comes home who has got far enough for any of them.
public sealed class AdvertisementInitializer : BaseController
{
    /// <summary>
    /// Null before the first start. A start that is running or has succeeded blocks further ones.
    /// </summary>
    Task? _start;

    public AdvertisementInitializer(
        IMessageBus messageBus,
        IAdsController adsController,
        ISeasonsProgressRepository seasonsProgress,
        ISettingRepository settings,
        IAdUnitRepository adUnits,
        IDailyBonusBalanceRepository dailyBonusBalance,
        IRewardedAdBalanceRepository rewardedAdBalance)
    {
        Listen<LobbyShownMessage>(messageBus, OnLobbyShown);

        void OnLobbyShown(LobbyShownMessage message)
        {
            // After a failed start the next visit tries again.
            if (_start is null or { IsFaulted: true } && IsWanted()) (_start = adsController.StartAsync()).AvoidUnobserved();
        }

        // The lowest of the five limits decides. With 12, 8 - 1 = 7, 10, 9 and 15, ads start at
        // the first lobby visit with at least 7 completed levels.
        bool IsWanted() => seasonsProgress.TotalLevelsCompleted >= new[]
        {
            settings.DoubleRewardUnlockLevel,
            dailyBonusBalance.UnlockLevel - 1,
            rewardedAdBalance.LevelRequirement,
            adUnits.InterstitialAdsMinLevel,
            adUnits.BannerAdsMinLevel,
        }.Min();
    }
}
