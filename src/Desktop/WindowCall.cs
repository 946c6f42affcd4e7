using KestovarWords.Engine;
using KestovarWords.Phone;

namespace KestovarWords.Desktop;

/// Brings the minimised window back when the player clicks a reminder, which another process shows.
sealed class WindowCall : IDisposable
{
    static readonly TimeSpan Glance = TimeSpan.FromSeconds(1);

    readonly Window _window;
    readonly SynchronizationContext? _mainThread = SynchronizationContext.Current;
    readonly Timer _timer;

    public WindowCall(Window window, GameLoop loop)
    {
        _window = window;
        _timer = new Timer(_ => Listen());
        loop.Paused += paused =>
        {
            // Whoever clicked while the game was open has it before them already.
            if (paused) TryTakeCall();
            _timer.Change(paused ? Glance : Timeout.InfiniteTimeSpan, Glance);
        };
    }

    public void Dispose() => _timer.Dispose();

    void Listen()
    {
        if (TryTakeCall()) _mainThread?.Post(_ => _window.ComeForward(), null);
    }

    static bool TryTakeCall()
    {
        if (Path.GetDirectoryName(Application.PersistentDataPath) is not { } folder) return false;
        var call = Path.Combine(folder, Reminder.CallName);
        if (!File.Exists(call)) return false;
        File.Delete(call);
        return true;
    }
}
