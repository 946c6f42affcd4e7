/*
 * Wraps an optional IAdNetwork, so that callers ask by kind or placement while the network answers
 * by ad unit id. Initialize looks up the ids, starts the network and tells those who wait; until
 * then nothing is ready and TryLoad answers false. TryLoad and the two full-screen shows keep the
 * caller's callback, and OnNews later finds it by unit id and calls it. Load callbacks live in a
 * dictionary, show callbacks in one Show for interstitials and one for rewarded ads. Without a
 * network no units are gathered and IsInitialized stays false.
 */
using KestovarWords.Analytics;
using KestovarWords.Data;
using KestovarWords.Engine;

namespace KestovarWords.Economy;

/// An ad unit and what the game uses it for.
public sealed record AdConfig(AdType AdType, string AdUnitId, AdPlacementName AdPlacement)
{
    public const string ProviderName = "Valley Ads";

    public AdTypeInfo AsAdTypeInfo => new(AdType, AdUnitId, ProviderName);
}

public interface IAdsAdapter
{
    bool IsInitialized { get; }
    void Initialize(IAdUnitRepository adUnits, Action onInitialized);
    bool IsReady(AdType type);
    bool IsReady(AdPlacementName placement);

    /// Calls back for each unit of the kind that has no ad yet.
    void TryLoad(AdType type, Action<bool> onResult);

    AdTypeInfo GetPlacementInfo(AdType type);
    AdTypeInfo GetPlacementInfo(AdPlacementName placement);
    void ShowInterstitialAd(Action<bool> onComplete);
    void ShowRewardedAd(AdPlacementName placement, Action<bool> onComplete);
    void ShowBannerAd();
    void HideBannerAd();
    event Action<AdImpressionData>? OnImpressionTrackedEvent;
}

/// Knows the game's ad units and turns the network's news into answers to whoever has asked.
public sealed class MediationAdsAdapter : IAdsAdapter, IDisposable
{
    /// A full-screen ad on its way, and who waits for its end.
    sealed class Show
    {
        public string? UnitId { get; private set; }

        Action<bool>? _onComplete;

        /// False if an ad shows already: then its end counts for both.
        public bool TryBegin(string unitId, Action<bool> onComplete)
        {
            _onComplete += onComplete;
            if (UnitId is not null) return false;
            UnitId = unitId;
            return true;
        }

        public void End(bool success)
        {
            // Both fields are cleared before the call, so that a callback may begin the next ad at
            // once. Cleared afterwards, they would wipe out what that callback had just begun.
            var onComplete = _onComplete;
            (UnitId, _onComplete) = (null, null);
            onComplete?.Invoke(success);
        }
    }

    /// <summary>
    /// The order counts: Find by kind takes the first match, so for AdType.Rewarded it gives the
    /// daily bonus unit if that one has an id.
    /// </summary>
    static readonly (AdType Type, AdUnitTypeDTO Unit, AdPlacementName Placement)[] Uses =
    [
        (AdType.Banner, AdUnitTypeDTO.Banner, AdPlacementName.Undefined),
        (AdType.Interstitial, AdUnitTypeDTO.Interstitial, AdPlacementName.Undefined),
        (AdType.Rewarded, AdUnitTypeDTO.DailyBonus, AdPlacementName.RewardedDailyBonus),
        (AdType.Rewarded, AdUnitTypeDTO.DoubleReward, AdPlacementName.RewardedDoubleReward),
        (AdType.Rewarded, AdUnitTypeDTO.GetCash, AdPlacementName.RewardedGetCash),
    ];

    readonly IAdNetwork? _network;
    readonly List<AdConfig> _adConfigs = [];
    /// <summary>
    /// Keyed by ad unit id. An entry is there just while a load request is unanswered, which is how
    /// TryLoad knows not to request twice.
    /// </summary>
    readonly Dictionary<string, Action<bool>> _loadResultCallbacks = [];
    readonly Show _interstitial = new(), _rewarded = new();
    Action? _onInitializedCallback;
    /// <summary>
    /// Stays true once set, so _adConfigs is filled a single time.
    /// </summary>
    bool _isInitializing;

    public event Action<AdImpressionData>? OnImpressionTrackedEvent;

    public bool IsInitialized { get; private set; }

    public MediationAdsAdapter(IAdNetwork? network = null)
    {
        _network = network;
        if (_network is null) return;
        _network.NewsArrived += OnNews;
        _network.ImpressionTracked += OnImpressionTracked;
    }

    public void Dispose()
    {
        if (_network is null) return;
        _network.NewsArrived -= OnNews;
        _network.ImpressionTracked -= OnImpressionTracked;
    }

    /// Everybody who asks while it starts hears when it has.
    public void Initialize(IAdUnitRepository adUnits, Action onInitialized)
    {
        if (IsInitialized)
        {
            onInitialized();
            return;
        }
        _onInitializedCallback += onInitialized;
        if (_isInitializing || _network is null) return;
        _isInitializing = true;
        foreach (var (type, unit, placement) in Uses)
            if (adUnits.GetAdUnit(PlatformTypeDTO.Android, unit) is { } id)
                _adConfigs.Add(new AdConfig(type, id, placement));
        StartNetworkAsync(_network).AvoidUnobserved();
    }

    public bool IsReady(AdType type)
    {
        var units = _adConfigs.FindAll(unit => unit.AdType == type);
        // TrueForAll is true for an empty list, hence the count: a kind without units is not
        // ready. Of three rewarded units, two ready ones are not enough.
        return units.Count > 0 && units.TrueForAll(IsReady);
    }

    public bool IsReady(AdPlacementName placement) => Find(placement) is { } unit && IsReady(unit);

    public void TryLoad(AdType type, Action<bool> onResult)
    {
        if (!IsInitialized || IsReady(type))
        {
            onResult(IsInitialized);
            return;
        }
        // With three rewarded units of which one is ready, onResult is called twice, once for each
        // of the other two.
        foreach (var unit in _adConfigs.Where(unit => unit.AdType == type && !IsReady(unit)))
        {
            var isRequested = _loadResultCallbacks.TryGetValue(unit.AdUnitId, out var waiting);
            // Stored before the request goes out, so that news raised from within Request would
            // already find its callback.
            _loadResultCallbacks[unit.AdUnitId] = waiting + onResult;
            if (!isRequested) _network!.Request(type, unit.AdUnitId);
        }
    }

    public AdTypeInfo GetPlacementInfo(AdType type) => Find(type)?.AsAdTypeInfo ?? new AdTypeInfo(type, "", AdConfig.ProviderName);

    public AdTypeInfo GetPlacementInfo(AdPlacementName placement) => Find(placement)?.AsAdTypeInfo ?? new AdTypeInfo(AdType.Rewarded, "", AdConfig.ProviderName);

    public void ShowInterstitialAd(Action<bool> onComplete) => Begin(_interstitial, Find(AdType.Interstitial), onComplete);

    public void ShowRewardedAd(AdPlacementName placement, Action<bool> onComplete) => Begin(_rewarded, Find(placement), onComplete);

    public void ShowBannerAd()
    {
        if (Find(AdType.Banner) is { } banner && IsReady(banner)) _network!.Show(banner.AdUnitId);
    }

    public void HideBannerAd()
    {
        // A unit can be found only if there is a network, because Initialize returns before
        // filling the list when there is none.
        if (Find(AdType.Banner) is { } banner) _network!.HideBanner(banner.AdUnitId);
    }

    async Task StartNetworkAsync(IAdNetwork network)
    {
        network.Initialize();
        await Frames.Until(() => network.IsInitialized);
        // Set before the callbacks run, so that a caller who has just been told can go straight on
        // to TryLoad.
        IsInitialized = true;
        var onInitialized = _onInitializedCallback;
        _onInitializedCallback = null;
        onInitialized?.Invoke();
    }

    bool IsReady(AdConfig unit) => IsInitialized && _network!.IsReady(unit.AdUnitId);

    AdConfig? Find(AdType type) => _adConfigs.Find(unit => unit.AdType == type);

    /// <summary>
    /// Banner and interstitial units both carry Undefined, so a search for it would return one of
    /// those instead of a rewarded unit.
    /// </summary>
    AdConfig? Find(AdPlacementName placement) => placement == AdPlacementName.Undefined ? null : _adConfigs.Find(unit => unit.AdPlacement == placement);

    void Begin(Show show, AdConfig? unit, Action<bool> onComplete)
    {
        if (unit is null) onComplete(false);
        else if (show.TryBegin(unit.AdUnitId, onComplete)) _network!.Show(unit.AdUnitId);
    }

    /// <summary>
    /// Any news but a load result ends the show whose unit matches. For a rewarded ad, Rewarded
    /// answers true and clears UnitId, so a Closed after it has no show left to end; a Closed that
    /// comes first answers false.
    /// </summary>
    void OnNews(string unitId, AdNews news)
    {
        if (news is AdNews.Loaded or AdNews.FailedToLoad)
        {
            // The entry is gone before the callback runs, so a callback that calls TryLoad again
            // starts a fresh request.
            if (_loadResultCallbacks.Remove(unitId, out var onResult)) onResult(news == AdNews.Loaded);
        }
        // To have seen an interstitial is all there is to it; a rewarded one has to be watched to its end.
        else if (_interstitial.UnitId == unitId) _interstitial.End(news is AdNews.Closed);
        else if (_rewarded.UnitId == unitId) _rewarded.End(news is AdNews.Rewarded);
    }

    void OnImpressionTracked(AdImpressionData impression) => OnImpressionTrackedEvent?.Invoke(impression with { AdPlatform = AdConfig.ProviderName });
}
