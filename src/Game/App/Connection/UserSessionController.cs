/*
 * Keeps a countdown that begins again with each successful network command, and reports to the
 * connection listener when it runs out. Because the countdown can't be relied on across a pause,
 * the clock time since the last reset is checked as well when the game resumes. Both ways end in
 * OnSessionTimerEnd.
 */
using KestovarWords.Analytics;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Net;

namespace KestovarWords.App;

public interface IUserSessionController : IController
{
    void ResetSessionTime();
}

/// Counts how long the server hasn't heard from the player. After a while it has forgotten the session, and the game may as well.
public sealed class UserSessionController : BaseController, IUserSessionController
{
    readonly IAnalyticsDispatcher _analyticsDispatcher;
    readonly ISettingRepository _settingRepository;
    readonly IConnectionListener _connectionListener;
    CancellationTokenSource _timer = new();
    /// <summary>
    /// In UTC, so a change of time zone doesn't count as time passed. A changed setting restarts
    /// the timer but leaves this as it is.
    /// </summary>
    DateTime _lastSessionSyncTime = DateTime.UtcNow;

    public UserSessionController(
        IApplicationObserver applicationObserver,
        IAnalyticsDispatcher analyticsDispatcher,
        ISettingRepository settingRepository,
        IConnectionListener connectionListener)
    {
        (_analyticsDispatcher, _settingRepository, _connectionListener) = (analyticsDispatcher, settingRepository, connectionListener);
        RestartTimer();
        Listen(() => connectionListener.SuccessNetworkCommandEvent += ResetSessionTime, () => connectionListener.SuccessNetworkCommandEvent -= ResetSessionTime);
        Listen(() => applicationObserver.PauseEvent += OnPause, () => applicationObserver.PauseEvent -= OnPause);
        Listen(() => settingRepository.Changed += RestartTimer, () => settingRepository.Changed -= RestartTimer);
    }

    public void ResetSessionTime()
    {
        _lastSessionSyncTime = DateTime.UtcNow;
        RestartTimer();
    }

    void RestartTimer()
    {
        // The old countdown is cancelled before the new one starts, so that only one can report.
        _timer.Cancel();
        _timer = new CancellationTokenSource();
        RunTimerAsync(_timer.Token).AvoidUnobserved();
    }

    async Task RunTimerAsync(CancellationToken token)
    {
        // Ends a second before the cooldown does: with 600 it waits 599 seconds. A cancelled wait
        // comes out here without an exception, which is why the token is asked next.
        await Frames.Seconds(_settingRepository.GameSessionCooldown - 1, token).SkipCancelException();
        if (!token.IsCancellationRequested) _connectionListener.OnSessionTimerEnd();
    }

    /// The timer stands still while the game rests in the background; the server's doesn't.
    void OnPause(bool paused)
    {
        _analyticsDispatcher.LogApplicationPauseStateChange(paused);
        // With a cooldown of 600, a return 700 seconds after the last reset ends the session, one
        // after 500 doesn't.
        if (!paused && (DateTime.UtcNow - _lastSessionSyncTime).TotalSeconds >= _settingRepository.GameSessionCooldown) _connectionListener.OnSessionTimerEnd();
    }

    protected override void OnDispose() => _timer.Cancel();
}
