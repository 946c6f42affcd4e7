using KestovarWords.Analytics;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;

namespace KestovarWords.Economy;

/// Where in the game an ad is shown.
public enum AdPlacementName
{
    Undefined = 0,
    RewardedDailyBonus = 1,
    RewardedPowerup = 2,
    PreJourneyGame = 3,
    RewardedGetCash = 4,
    RewardedDoubleReward = 5,
}

/// One ad unit of the network.
public readonly record struct AdTypeInfo(AdType Type, string Id, string Provider);

/// How a full-screen ad has ended. Only `Rewarded` earns anything.
public enum AdEnding
{
    Rewarded,
    Closed,

    /// There was none.
    FailedToShow,
}

public interface IAdService
{
    event Action<AdImpressionData>? ImpressionTracked;

    /// The player wants to watch an ad that pays.
    event Action? RewardedAdStarted;

    event Action<AdPlacementName, AdEnding>? AdEnded;

    /// Loads a first ad of each unit.
    Task StartAsync();

    /// For rewarded ads: all of them.
    bool IsReady(AdType type);

    bool IsReady(AdPlacementName placement);

    AdTypeInfo GetInfo(AdType type);

    /// Without an id if the place has no ad unit.
    AdTypeInfo GetInfo(AdPlacementName placement);

    /// Waits for the network's answer. Tells whether ads of the kind are ready then.
    Task<bool> LoadAsync(AdType type);

    void ToggleBanner(bool on);

    /// Waits for the end of a full-screen ad, however that comes.
    Task<AdEnding> ShowAsync(AdPlacementName placement);
}

/// The one road from the game to its ads. It has no opinion on when to show them.
public sealed class AdService : IAdService, IDisposable
{
    public const string ProviderName = "Valley Ads";

    sealed record Unit(AdType Type, AdPlacementName Placement, string Id);

    static readonly (AdType Type, AdPlacementName Placement, AdUnitTypeDTO Unit)[] Uses =
    [
        (AdType.Banner, AdPlacementName.Undefined, AdUnitTypeDTO.Banner),
        (AdType.Interstitial, AdPlacementName.PreJourneyGame, AdUnitTypeDTO.Interstitial),
        (AdType.Rewarded, AdPlacementName.RewardedDailyBonus, AdUnitTypeDTO.DailyBonus),
        (AdType.Rewarded, AdPlacementName.RewardedDoubleReward, AdUnitTypeDTO.DoubleReward),
        (AdType.Rewarded, AdPlacementName.RewardedGetCash, AdUnitTypeDTO.GetCash),
    ];

    readonly IAdNetwork _network;
    readonly IAdUnitRepository _adUnits;

    /// Who waits for news, by the id of the unit.
    readonly Dictionary<string, TaskCompletionSource<AdNews>> _loads = [], _shows = [];

    /// None before the start.
    Unit[] _units = [];

    public event Action<AdImpressionData>? ImpressionTracked
    {
        add => _network.ImpressionTracked += value;
        remove => _network.ImpressionTracked -= value;
    }

    public event Action? RewardedAdStarted;
    public event Action<AdPlacementName, AdEnding>? AdEnded;

    /// Whether the log tells each step of an ad, as far as it takes ordinary lines.
    public static bool ShouldPrintLogs { get; set; } = true;

    public AdService(IAdNetwork network, IAdUnitRepository adUnits)
    {
        (_network, _adUnits) = (network, adUnits);
        _network.NewsArrived += OnNews;
    }

    public void Dispose()
    {
        ToggleBanner(false);
        _network.NewsArrived -= OnNews;
    }

    public async Task StartAsync()
    {
        PrintLog("Initializing...");
        _network.Initialize();
        await Frames.Until(() => _network.IsInitialized);
        _units = [.. from use in Uses
            let id = _adUnits.GetAdUnit(PlatformTypeDTO.Android, use.Unit)
            where id is not null
            select new Unit(use.Type, use.Placement, id)];
        foreach (var unit in _units)
        {
            PrintLog($"Configured {PlatformTypeDTO.Android} {unit.Type} {unit.Id}");
            LoadAsync(unit).AvoidUnobserved();
        }
    }

    public bool IsReady(AdType type)
    {
        var isReady = Find(type) is not null && Array.TrueForAll(_units, unit => unit.Type != type || _network.IsReady(unit.Id));
        PrintLog($"Checking if ads with type \"{type}\" are ready. Result \"{isReady}\".");
        return isReady;
    }

    public bool IsReady(AdPlacementName placement)
    {
        var isReady = Find(placement) is { } unit && _network.IsReady(unit.Id);
        PrintLog($"Checking if ads with placement \"{placement}\" are ready. Result \"{isReady}\".");
        return isReady;
    }

    public AdTypeInfo GetInfo(AdType type) => new(type, Find(type)?.Id ?? "", ProviderName);

    public AdTypeInfo GetInfo(AdPlacementName placement) => Find(placement) is { } unit ? new(unit.Type, unit.Id, ProviderName) : new(default, "", ProviderName);

    public async Task<bool> LoadAsync(AdType type)
    {
        PrintLog($"Attempting to load ads with type {type}.");
        await Task.WhenAll(_units.Where(unit => unit.Type == type && !_network.IsReady(unit.Id)).Select(LoadAsync));
        return IsReady(type);
    }

    public void ToggleBanner(bool on)
    {
        if (Find(AdType.Banner) is not { } banner || !_network.IsReady(banner.Id)) return;
        PrintLog(on ? "Attempting to show ad banner..." : "Attempting to hide ad banner...");
        if (on) _network.Show(banner.Id);
        else _network.HideBanner(banner.Id);
    }

    public async Task<AdEnding> ShowAsync(AdPlacementName placement)
    {
        var kind = placement == AdPlacementName.PreJourneyGame ? "Interstitial" : "Rewarded video";
        PrintLog($"Attempting to show {kind.ToLowerInvariant()} ads...");
        if (placement != AdPlacementName.PreJourneyGame) RewardedAdStarted?.Invoke();
        var ending = IsReady(placement) ? await PlayAsync(Find(placement)!) : AdEnding.FailedToShow;
        PrintLog($"{kind} completed with result \"{ending}\".");
        AdEnded?.Invoke(placement, ending);
        return ending;
    }

    Unit? Find(AdType type) => Array.Find(_units, unit => unit.Type == type);

    Unit? Find(AdPlacementName placement) => Array.Find(_units, unit => unit.Placement == placement);

    Task LoadAsync(Unit unit) => AskAsync(_loads, unit, () =>
    {
        PrintLog($"Requested ads with ad unit id \"{unit.Id}\" and type \"{unit.Type}\".");
        _network.Request(unit.Type, unit.Id);
    });

    /// The music is silent meanwhile. An error is a failed ad: the screen that waits for it has to go on.
    async Task<AdEnding> PlayAsync(Unit unit)
    {
        MusicService.Instance.Stop();
        try
        {
            return await AskAsync(_shows, unit, () => _network.Show(unit.Id)) == AdNews.Rewarded ? AdEnding.Rewarded : AdEnding.Closed;
        }
        catch (Exception error)
        {
            Log.Exception(error, this);
            return AdEnding.FailedToShow;
        }
        finally
        {
            MusicService.Instance.Resume();
        }
    }

    /// Whoever asks for what is already on its way gets the same answer.
    static Task<AdNews> AskAsync(Dictionary<string, TaskCompletionSource<AdNews>> waiting, Unit unit, Action ask)
    {
        if (waiting.TryGetValue(unit.Id, out var answer)) return answer.Task;
        ask();
        return (waiting[unit.Id] = new TaskCompletionSource<AdNews>()).Task;
    }

    /// What was watched to its end is closed afterwards: by then nobody waits any more.
    void OnNews(string unitId, AdNews news)
    {
        PrintLog($"Ad {news} with id \"{unitId}\".");
        var waiting = news is AdNews.Loaded or AdNews.FailedToLoad ? _loads : _shows;
        if (waiting.Remove(unitId, out var answer)) answer.SetResult(news);
    }

    static void PrintLog(string step)
    {
        if (ShouldPrintLogs) Log.Info($"[{nameof(AdService)}] {Time.FrameCount} {step}");
    }
}

/// An ad of any kind has been loaded.
public sealed class AdLoadedMessage(AdType type) : Message
{
    public AdType Type { get; } = type;
}
