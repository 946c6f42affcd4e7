using System.Collections;

namespace KestovarWords.Engine;

/// Yield this to go on after so many seconds of game time.
public sealed record WaitSeconds(float Seconds);

/// Yield this to go on after so many seconds of real time.
public sealed record WaitRealSeconds(float Seconds);

/// Yield this to go on when the frame has been drawn.
public sealed class WaitEndOfFrame
{
    public static readonly WaitEndOfFrame Instance = new();
}

/// A step-wise operation of a component. A step yields null for the next frame, a wait, or another routine.
public sealed class Routine(Component owner, IEnumerator steps)
{
    internal enum Wait { Frame, Seconds, RealSeconds, EndOfFrame, Routine }

    internal Wait WaitsFor;
    internal double Due;
    internal Routine? Inner;
    internal bool Running;

    public Component Owner { get; } = owner;

    public bool IsDone { get; private set; }

    public void Stop()
    {
        if (IsDone) return;
        IsDone = true;
        Owner.Forget(this);
        // A running step ends by itself: its enumerator can't be disposed from inside.
        if (!Running) (steps as IDisposable)?.Dispose();
    }

    /// Runs one step and notes what it waits for.
    internal void Advance()
    {
        var more = false;
        Running = true;
        try
        {
            more = steps.MoveNext();
        }
        catch (Exception error)
        {
            Log.Exception(error, Owner);
        }
        Running = false;
        if (IsDone) (steps as IDisposable)?.Dispose();
        if (!more) Stop();
        if (IsDone) return;
        switch (steps.Current)
        {
            case WaitSeconds wait:
                (WaitsFor, Due) = (Wait.Seconds, Time.Now + wait.Seconds);
                break;
            case WaitRealSeconds wait:
                (WaitsFor, Due) = (Wait.RealSeconds, Time.UnscaledNow + wait.Seconds);
                break;
            case WaitEndOfFrame:
                WaitsFor = Wait.EndOfFrame;
                break;
            case Routine inner:
                (WaitsFor, Inner) = (Wait.Routine, inner);
                break;
            case IEnumerator nested:
                (WaitsFor, Inner) = (Wait.Routine, Owner.StartRoutine(nested));
                break;
            default:
                WaitsFor = Wait.Frame;
                break;
        }
    }

    internal bool IsDue => WaitsFor switch
    {
        Wait.Frame => true,
        Wait.Seconds => Time.Now >= Due,
        Wait.RealSeconds => Time.UnscaledNow >= Due,
        Wait.Routine => Inner!.IsDone,
        _ => false,
    };
}

/// Resumes the routines of all components when their waits are over.
sealed class RoutineRunner
{
    readonly List<Routine> _routines = [];

    public void Start(Routine routine)
    {
        routine.Advance();
        if (!routine.IsDone) _routines.Add(routine);
    }

    public void ResumeDue()
    {
        // Routines begun during this walk have had their first step and wait for the next frame.
        var count = _routines.Count;
        for (var i = 0; i < count; i++)
            if (!_routines[i].IsDone && _routines[i].IsDue)
                _routines[i].Advance();
        RemoveDone();
    }

    public void ResumeEndOfFrame()
    {
        var count = _routines.Count;
        for (var i = 0; i < count; i++)
            if (!_routines[i].IsDone && _routines[i].WaitsFor == Routine.Wait.EndOfFrame)
                _routines[i].Advance();
        RemoveDone();
    }

    void RemoveDone() => _routines.RemoveAll(static routine => routine.IsDone);
}
