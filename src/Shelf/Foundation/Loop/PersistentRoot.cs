using System.Collections;
using KestovarWords.Engine;

namespace KestovarWords;

/// The frame loop for plain objects: what a component would get as callbacks comes here as events.
public interface IPersistentRoot
{
    event Action? Awaked;
    event Action? Started;

    /// Every frame, with its seconds of game time.
    event Action<float>? Updated;

    /// Every 10th, 15th and 30th frame.
    event Action? Updated10;
    event Action? Updated15;
    event Action? Updated30;

    event Action? FixedUpdated;
    event Action? LateUpdated;
    event Action? ApplicationQuit;
    event Action<bool>? ApplicationPause;

    Routine? StartRoutine(IEnumerator steps);
    void StopRoutine(Routine? routine);
}

public sealed class PersistentRoot : Component, IPersistentRoot
{
    byte _frames;

    public event Action? Awaked;
    public event Action? Started;
    public event Action<float>? Updated;
    public event Action? Updated10;
    public event Action? Updated15;
    public event Action? Updated30;
    public event Action? FixedUpdated;
    public event Action? LateUpdated;
    public event Action? ApplicationQuit;
    public event Action<bool>? ApplicationPause;

    /// The one that is there, or a new one that outlives every scene. Where no game runs, its stand-in.
    public static IPersistentRoot GetOrCreatePersistentRoot()
    {
        if (GameLoop.Current is null) return new EditorPersistentRoot();
        if (SceneObject.FindFirst<PersistentRoot>() is { } present) return present;
        var made = new SceneObject(nameof(PersistentRoot));
        made.KeepOnSceneLoad();
        return made.Add<PersistentRoot>();
    }

    protected override void OnCreate() => Awaked?.Invoke();

    protected override void OnStart() => Started?.Invoke();

    protected override void OnUpdate()
    {
        Updated?.Invoke(Time.Delta);
        _frames++;
        if (_frames % 10 == 0) Updated10?.Invoke();
        if (_frames % 15 == 0) Updated15?.Invoke();
        if (_frames % 30 != 0) return;
        _frames = 0;
        Updated30?.Invoke();
    }

    protected override void OnFixedUpdate() => FixedUpdated?.Invoke();

    protected override void OnLateUpdate() => LateUpdated?.Invoke();

    protected override void OnApplicationQuit() => ApplicationQuit?.Invoke();

    protected override void OnApplicationPause(bool paused) => ApplicationPause?.Invoke(paused);
}
