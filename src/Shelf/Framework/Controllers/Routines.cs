using System.Collections;
using System.Globalization;
using KestovarWords.Engine;
using KestovarWords.Ui;

namespace KestovarWords.Framework;

/// Runs routines that outlive the scene in which they begin.
public sealed class RoutineRunner : SingletonComponent<RoutineRunner>
{
    public static Routine Run(IEnumerator routine) => Instance.StartRoutine(routine);

    public static void ScheduleAction(float seconds, Action action) => Instance.Schedule(seconds, action);
}

/// Calls back after a time of the game, unless the time-out is cancelled by its reference.
public sealed class TimeoutHelper : SingletonComponent<TimeoutHelper>
{
    readonly Dictionary<string, Routine> _pendingTimeouts = [];
    int _lastReference;

    public string RegisterTimeout(float timeout, Action onTimeout)
    {
        var reference = (++_lastReference).ToString(CultureInfo.InvariantCulture);
        RegisterTimeout(reference, timeout, onTimeout);
        return reference;
    }

    /// Replaces what waits under the same reference.
    public void RegisterTimeout(string reference, float timeout, Action onTimeout)
    {
        CancelPendingTimeout(reference);
        _pendingTimeouts[reference] = StartRoutine(ComponentExtensions.Wait(timeout, () =>
        {
            _pendingTimeouts.Remove(reference);
            onTimeout();
        }));
    }

    public bool TimeoutPending(string reference) => _pendingTimeouts.ContainsKey(reference);

    public void UnregisterTimeout(string reference) => CancelPendingTimeout(reference);

    public void CancelPendingTimeout(string reference)
    {
        if (_pendingTimeouts.Remove(reference, out var routine)) StopRoutine(routine);
    }
}
