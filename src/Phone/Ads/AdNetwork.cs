using KestovarWords.Analytics;
using KestovarWords.Economy;
using KestovarWords.Engine;

namespace KestovarWords.Phone;

/// Shows a full-screen ad for so many seconds. Tells whether the player has watched it to the end.
public delegate Task<bool> ShowPoster(float seconds);

/// A network whose only customers are the shops of the valley. It always has an ad, unless it is told otherwise.
public sealed class AdNetwork(ShowPoster showPoster) : IAdNetwork
{
    const float BreakSeconds = 5, PaidSeconds = 8;

    /// An ad that waits longer than this isn't news any more.
    const double HoursToExpiry = 1;

    sealed record Ad(AdType Type);

    readonly Dictionary<string, Ad> _loaded = [];
    BannerStrip? _strip;

    public event Action<string, AdNews>? NewsArrived;
    public event Action<AdImpressionData>? ImpressionTracked;

    /// Refusing means that there is no ad to be had.
    public Behaviour Behaviour { get; } = new() { Delay = TimeSpan.FromSeconds(0.4) };

    /// Ads load, but can't be played.
    public bool FailsToPlay { get; set; }

    public bool IsInitialized { get; private set; }

    public void Initialize() => IsInitialized = true;

    public bool IsReady(string unitId) => _loaded.ContainsKey(unitId);

    public void Request(AdType type, string unitId) => LoadAsync(type, unitId).AvoidUnobserved();

    public void Show(string unitId)
    {
        if (_loaded.GetValueOrDefault(unitId) is { Type: AdType.Banner }) ShowBanner(unitId);
        else PlayAsync(unitId).AvoidUnobserved();
    }

    public void HideBanner(string unitId)
    {
        if (_strip is { } strip) strip.Leave();
        _strip = null;
    }

    /// Takes an ad back that nobody has watched.
    public void Expire(string unitId)
    {
        if (_loaded.Remove(unitId)) NewsArrived?.Invoke(unitId, AdNews.Expired);
    }

    async Task LoadAsync(AdType type, string unitId)
    {
        var isThere = false;
        try
        {
            isThere = await Behaviour.IsWillingAsync();
        }
        catch (IOException error)
        {
            Log.Warning($"No ad has come: {error.Message}");
        }
        // Whoever asks isn't ready for an answer before the call is over.
        await Frames.Next();
        var ad = new Ad(type);
        if (isThere) _loaded[unitId] = ad;
        NewsArrived?.Invoke(unitId, isThere ? AdNews.Loaded : AdNews.FailedToLoad);
        if (!isThere || type == AdType.Banner) return;
        await Frames.RealSeconds(TimeSpan.FromHours(HoursToExpiry).TotalSeconds);
        if (ReferenceEquals(_loaded.GetValueOrDefault(unitId), ad)) Expire(unitId);
    }

    void ShowBanner(string unitId)
    {
        if (_strip != null) return;
        _strip = BannerStrip.Show();
        TrackAsync(unitId, "Banner").AvoidUnobserved();
    }

    async Task PlayAsync(string unitId)
    {
        var isThere = _loaded.Remove(unitId, out var ad) && !FailsToPlay;
        await Frames.Next();
        if (!isThere)
        {
            NewsArrived?.Invoke(unitId, AdNews.FailedToPlay);
            return;
        }
        var pays = ad!.Type == AdType.Rewarded;
        TrackAsync(unitId, pays ? "Rewarded Video" : "Interstitial").AvoidUnobserved();
        var isWatched = await showPoster(pays ? PaidSeconds : BreakSeconds);
        if (pays && isWatched) NewsArrived?.Invoke(unitId, AdNews.Rewarded);
        NewsArrived?.Invoke(unitId, AdNews.Closed);
    }

    async Task TrackAsync(string unitId, string format)
    {
        await Frames.Next();
        ImpressionTracked?.Invoke(new AdImpressionData
        {
            AdPlatform = AdService.ProviderName,
            AppVersion = Application.Version,
            AdUnitId = unitId,
            AdUnitName = unitId,
            AdUnitFormat = format,
            ImpressionId = Guid.NewGuid().ToString(),
            Currency = "USD",
            PublisherRevenue = 0,
            NetworkName = AdService.ProviderName,
        });
    }
}
