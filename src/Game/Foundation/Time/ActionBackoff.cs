namespace KestovarWords;

/// Lets an action be tried again only after waits that grow with every try.
public sealed class ActionBackoff(Action toDo, int exponentialSecondsBase, double maxBackoffSeconds)
{
    DateTime _lastAttempt = DateTime.MinValue;
    int _tries;

    public DateTime NextAttemptTime =>
        _tries == 0 ? _lastAttempt : _lastAttempt.AddSeconds(Math.Min(Math.Pow(exponentialSecondsBase, _tries), maxBackoffSeconds));

    /// False, and nothing done, when it is too early.
    public bool Attempt()
    {
        // Before the last try, the clock has been set back: nobody waits until it is there again.
        if (SystemTime.Now >= _lastAttempt && SystemTime.Now < NextAttemptTime) return false;
        _lastAttempt = SystemTime.Now;
        _tries++;
        toDo();
        return true;
    }

    public void Reset() => _tries = 0;
}
