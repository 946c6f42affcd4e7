using System.Collections;
using System.Globalization;
using KestovarWords.Engine;
using KestovarWords.Net;

namespace KestovarWords.Analytics.Vesk;

/// Runs the timed tasks of the data collection and notices when a session of play begins and ends:
/// half an hour without the game ends one, however often the game was opened before.
public sealed class VeskObj(Events events) : Component
{
    /// A service that says nothing for so long won't answer any more.
    const double Patience = 30;

    static readonly WaitRealSeconds Second = new(1);

    bool _isPaused;

    static bool IsAwayTooLong =>
        ReadTime(Keys.PREFSKEY_LASTACTIVETIME) is { } lastActive && (DateTime.UtcNow - lastActive).TotalSeconds >= Keys.SESSION_TIMEOUT_SECONDS;

    public void Delay(float seconds, Action callback) => StartRoutine(DelayCR(seconds, callback));

    static IEnumerator DelayCR(float seconds, Action callback)
    {
        yield return new WaitRealSeconds(seconds);
        callback();
    }

    /// One request; the answer is looked at on the main thread.
    internal void Send(HttpMethod method, string url, IReadOnlyDictionary<string, string> headers, byte[]? body, Action<HttpExchange> onAnswer) =>
        StartRoutine(SendCR(method, url, headers, body, onAnswer));

    static IEnumerator SendCR(HttpMethod method, string url, IReadOnlyDictionary<string, string> headers, byte[]? body, Action<HttpExchange> onAnswer)
    {
        using var exchange = new HttpExchange(url, method, headers, body);
        exchange.Send();
        var due = Time.UnscaledNow + Patience;
        while (!exchange.IsDone)
        {
            if (Time.UnscaledNow > due)
            {
                exchange.Dispose();
                due = double.MaxValue;
            }
            yield return null;
        }
        onAnswer(exchange);
    }

    protected override void OnStart() => StartRoutine(KeepTime());

    protected override void OnApplicationPause(bool paused)
    {
        _isPaused = paused;
        if (!paused) CheckTimeout();
    }

    IEnumerator KeepTime()
    {
        yield return Second;
        CheckTimeout();
        while (true)
        {
            if (events.IsOpen) KeepSession();
            yield return Second;
        }
    }

    void KeepSession()
    {
        // An erased player begins anew, too.
        if (ReadTime(Keys.PREFSKEY_SESSIONSTART) is null) BeginSession();
        // A machine that falls asleep doesn't pause the game.
        else if (!_isPaused && IsAwayTooLong) CheckTimeout();
        if (!_isPaused) StoreNow(Keys.PREFSKEY_LASTACTIVETIME);
    }

    void CheckTimeout()
    {
        if (ReadTime(Keys.PREFSKEY_SESSIONSTART) is not { } start || ReadTime(Keys.PREFSKEY_LASTACTIVETIME) is not { } lastActive) return;
        if (!IsAwayTooLong)
        {
            Log.Debug("Session still active - withholding sessionStart event");
            return;
        }
        events.SessionEnd(lastActive, (int)(lastActive - start).TotalSeconds);
        BeginSession();
    }

    void BeginSession()
    {
        StoreNow(Keys.PREFSKEY_SESSIONSTART);
        StoreNow(Keys.PREFSKEY_LASTACTIVETIME);
        events.SessionStart();
    }

    static void StoreNow(string key) => Preferences.SetString(key, DateTime.UtcNow.ToString("s", CultureInfo.InvariantCulture));

    static DateTime? ReadTime(string key) =>
        DateTime.TryParseExact(Preferences.GetString(key), "s", CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var time)
            ? time
            : null;
}
