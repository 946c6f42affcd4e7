using System.Collections;
using KestovarWords.Engine;

namespace KestovarWords;

/// Stands in where no game runs, as in tools: routines run to their end at once, and the owner raises the frames.
public sealed class EditorPersistentRoot : IPersistentRoot
{
    public event Action<float>? Updated;
    public event Action? Updated10;
    public event Action? Updated15;
    public event Action? Updated30;
    public event Action? FixedUpdated;
    public event Action? LateUpdated;

    // Nothing wakes, starts, pauses or quits here.
    public event Action? Awaked { add { } remove { } }
    public event Action? Started { add { } remove { } }
    public event Action? ApplicationQuit { add { } remove { } }
    public event Action<bool>? ApplicationPause { add { } remove { } }

    public Routine? StartRoutine(IEnumerator steps)
    {
        while (steps.MoveNext()) Thread.Sleep(1);
        return null;
    }

    public void StopRoutine(Routine? routine) => throw new NotImplementedException("Stopping a routine is not available in the editor.");

    public void OnUpdated()
    {
        Updated?.Invoke(0);
        Updated10?.Invoke();
        Updated15?.Invoke();
        Updated30?.Invoke();
        FixedUpdated?.Invoke();
        LateUpdated?.Invoke();
    }
}
