namespace KestovarWords.Analytics;

/// Hears which advertisement brought the player. The texts are JSON, as the service sends them.
public interface IConversionDataReceiver
{
    void OnConversionDataSuccess(string conversionData);
    void OnConversionDataFail(string error);
    void OnAppOpenAttribution(string attributionData);
    void OnAppOpenAttributionFailure(string error);
}

/// The service that knows which advertisement brought a player. It takes events as texts.
public interface IAttributionService
{
    void SetDebug(bool isDebug);
    void Init(string devKey, string appId, IConversionDataReceiver? receiver);
    void Start();
    void SendEvent(string name, OrderedDictionary<string, string> values);

    /// Lets it count what ads have earned, too.
    void StartAdRevenue(bool isDebug);
}

/// The hosted analytics. Values are whole numbers, floating ones or texts.
public interface IHostedAnalytics
{
    void LogEvent(string name, OrderedDictionary<string, object> values);
}
