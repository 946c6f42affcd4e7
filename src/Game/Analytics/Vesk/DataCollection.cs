/*
 * Starts the collection and ties its parts together: one runner object serves both buffers and the
 * consent manager. Without complete settings Init returns before it touches anything, so the
 * buffers stay closed and events are dropped. A repeated call changes the log level and nothing
 * else.
 */
using KestovarWords.Data;
using KestovarWords.Engine;

namespace KestovarWords.Analytics.Vesk;

/// The publisher's collection of facts about players and the game. Without an address and a key it never starts.
public sealed class DataCollection(
    VeskSettings settings,
    ClientInfo client,
    Events events,
    EventsBuffer eventsBuffer,
    SweepstakesBuffer sweepstakesBuffer,
    ConsentManager consentManager,
    IDataStorage dataStorage)
{
    const float PatienceForFacts = 1;

    bool _isInitialized;

    public void Init(ENV env, LogLevel? logLevel = null)
    {
        if (!settings.IsComplete) return;
        // Set ahead of the check for a repeated call, so Init(PROD) followed by Init(PROD, DEBUG)
        // ends at DEBUG.
        Log.Level = logLevel ?? (env == ENV.PROD ? LogLevel.WARNING : LogLevel.DEBUG);
        if (_isInitialized)
        {
            Log.Warning("DataCollection.Init() already called, aborting.");
            return;
        }
        _isInitialized = true;
        // Start-up goes on regardless: Events checks the same facts for each event and drops it
        // while they are missing.
        if (!client.IsComplete) Log.Error("Required parameter(s) for Init() are null or empty. Please assign values.");
        client.GatherDeviceFacts();
        var tasks = new SceneObject(nameof(VeskObj));
        tasks.KeepOnSceneLoad();
        var runner = tasks.Attach(new VeskObj(events));
        var isTest = env == ENV.TEST;
        // TEST alone gets the test addresses; other environments get the production ones.
        eventsBuffer.Init(runner, settings.Host + (isTest ? Keys.ENDPOINT_DEV : Keys.ENDPOINT_PROD));
        sweepstakesBuffer.Init(runner, settings.Host + (isTest ? Keys.ENDPOINT_SWEEPS_TEST : Keys.ENDPOINT_SWEEPS_PROD));
        consentManager.Init(runner);
        // The lists in memory must go too, or the next Add would write the erased texts back.
        dataStorage.Erased += _ =>
        {
            eventsBuffer.Forget();
            sweepstakesBuffer.Forget();
        };
        // The client is read when the delay ends, so identifiers fetched meanwhile are shown.
        runner.Delay(PatienceForFacts, () => Log.Debug(
            $"Initializing VeskSDK with the following parameters:\nenv:   {env}\nuserID:   {client.PlayerId}\nappName:   {client.AppName}\nappVersion:   {client.AppVersion}"
            + $"\nandroid_adid:   {client.AdvertisingId}\nandroid_deviceid:   {client.DeviceId}\ncountry:   {client.Country}"));
    }
}
