using KestovarWords.Analytics;

namespace KestovarWords.Economy;

public enum AdNews
{
    Loaded,
    FailedToLoad,

    /// An ad that nobody has watched in time is gone.
    Expired,

    FailedToPlay,

    /// The player has watched to the end. Comes before `Closed`.
    Rewarded,

    Closed,
}

/// The phone's network of ads. Each ad unit holds one ad at a time.
/// Every request and every show ends in news, on the main thread and never within the call that has caused it.
public interface IAdNetwork
{
    /// With the id of the ad unit.
    event Action<string, AdNews>? NewsArrived;

    event Action<AdImpressionData>? ImpressionTracked;

    bool IsInitialized { get; }
    void Initialize();
    void Request(AdType type, string unitId);
    bool IsReady(string unitId);

    /// Ends with `Closed` or `FailedToPlay`, except for a banner, which stays.
    void Show(string unitId);

    void HideBanner(string unitId);
}
