namespace KestovarWords.Engine;

/// Waits of the frame loop as tasks. A cancelled wait ends in the first frame after the cancellation.
public static class Frames
{
    /// Until the next frame's continuations run.
    public static Task Next(CancellationToken token = default) =>
        GameLoop.Current.Waits.Add(FrameWaits.Kind.Frame, Time.FrameCount + 1, null, token);

    /// Until this frame has been drawn.
    public static Task End(CancellationToken token = default) =>
        GameLoop.Current.Waits.Add(FrameWaits.Kind.EndOfFrame, 0, null, token);

    /// Game time: stands still while the time scale is 0.
    public static Task Seconds(double seconds, CancellationToken token = default) =>
        GameLoop.Current.Waits.Add(FrameWaits.Kind.Seconds, Time.Now + seconds, null, token);

    public static Task RealSeconds(double seconds, CancellationToken token = default) =>
        GameLoop.Current.Waits.Add(FrameWaits.Kind.RealSeconds, Time.UnscaledNow + seconds, null, token);

    /// Asks once a frame, first in the next one.
    public static Task Until(Func<bool> condition, CancellationToken token = default) =>
        GameLoop.Current.Waits.Add(FrameWaits.Kind.Condition, 0, condition, token);
}

sealed class FrameWaits
{
    public enum Kind { Frame, Seconds, RealSeconds, Condition, EndOfFrame }

    record struct Wait(Kind Kind, double Due, Func<bool>? Condition, CancellationToken Token, TaskCompletionSource Done);

    readonly List<Wait> _waits = [];
    readonly List<Wait> _over = [];

    public Task Add(Kind kind, double due, Func<bool>? condition, CancellationToken token)
    {
        if (token.IsCancellationRequested) return Task.FromCanceled(token);
        var done = new TaskCompletionSource();
        _waits.Add(new Wait(kind, due, condition, token, done));
        return done.Task;
    }

    public void CompleteDue() => Complete(endOfFrame: false);

    public void CompleteEndOfFrame() => Complete(endOfFrame: true);

    void Complete(bool endOfFrame)
    {
        if (_waits.Count == 0) return;
        // The waits that are over leave the list first: their continuations may add new ones.
        var kept = 0;
        for (var i = 0; i < _waits.Count; i++)
        {
            var wait = _waits[i];
            if (wait.Token.IsCancellationRequested || (wait.Kind == Kind.EndOfFrame) == endOfFrame && IsOver(wait)) _over.Add(wait);
            else _waits[kept++] = wait;
        }
        _waits.RemoveRange(kept, _waits.Count - kept);
        if (_over.Count == 0) return;
        var over = _over.ToArray();
        _over.Clear();
        foreach (var wait in over)
            if (wait.Token.IsCancellationRequested) wait.Done.TrySetCanceled(wait.Token);
            else wait.Done.TrySetResult();
    }

    static bool IsOver(in Wait wait)
    {
        switch (wait.Kind)
        {
            case Kind.Frame: return Time.FrameCount >= wait.Due;
            case Kind.Seconds: return Time.Now >= wait.Due;
            case Kind.RealSeconds: return Time.UnscaledNow >= wait.Due;
            case Kind.EndOfFrame: return true;
            default:
                try
                {
                    return wait.Condition!();
                }
                catch (Exception error)
                {
                    wait.Done.TrySetException(error);
                    return true;
                }
        }
    }
}
