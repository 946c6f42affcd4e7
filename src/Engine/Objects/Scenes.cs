namespace KestovarWords.Engine;

/// The objects that come and go together.
public sealed class Scene(string name)
{
    public string Name { get; } = name;

    internal List<SceneObject> Roots { get; } = [];

    /// Gives the scene's objects their services; disposed after the last object of the scene is gone.
    public IInjector? Injector { get; internal set; }

    internal void Unload()
    {
        while (Roots.Count > 0) EngineObject.DestroyImmediate(Roots[^1]);
        (Injector as IDisposable)?.Dispose();
        Injector = null;
    }
}

/// How a scene comes to be: its tree of objects, then whatever injects them.
public abstract class SceneDefinition
{
    protected internal abstract void Build(Scene scene);

    /// Runs when the tree stands and before any callback of it.
    protected internal virtual IInjector? CreateInjector(Scene scene) => null;
}

/// A scene on its way in. Progress 0.9 means that everything is ready and only the switch is left.
public sealed class SceneLoading
{
    readonly TaskCompletionSource _done = new();

    public float Progress { get; private set; }

    public Task Done => _done.Task;

    public bool IsDone => _done.Task.IsCompleted;

    internal void Ready() => Progress = 0.9f;

    internal void Finish(Exception? error)
    {
        Progress = 1;
        if (error is null) _done.SetResult();
        else _done.SetException(error);
    }
}

/// The scenes that exist now and the names under which others can be loaded.
public static class Scenes
{
    static readonly Dictionary<string, Func<SceneDefinition>> Definitions = [];
    internal static readonly List<Scene> Loaded = [];

    public static Scene Active { get; private set; } = new("Start");

    /// Holds what survives every scene load.
    internal static Scene Lasting { get; private set; } = new("Lasting");

    internal static IEnumerable<SceneObject> AllRoots => Loaded.Append(Lasting).SelectMany(scene => scene.Roots).ToArray();

    /// Takes the place of a scene that can't be built or started. Left unnamed, the player stays before what there is.
    public static string? Fallback { get; set; }

    public static void Register(string name, Func<SceneDefinition> definition) => Definitions[name] = definition;

    /// The old scenes are gone, with all that they held, before anything of the new one is made.
    public static SceneLoading Load(string name, bool additive = false)
    {
        if (!Definitions.TryGetValue(name, out var definition)) throw new ArgumentException($"There is no scene called \"{name}\".", nameof(name));
        var loading = new SceneLoading();
        GameLoop.Current.BetweenFrames(() =>
        {
            loading.Ready();
            GameLoop.Current.BetweenFrames(() => Switch(name, definition, additive, loading));
        });
        return loading;
    }

    /// The running scene can't go on. Often nobody waits for a scene, or whoever did is gone with the old one: the player is told by the fallback.
    public static void GiveUp(Exception error)
    {
        Log.Exception(error, Active.Name);
        if (Fallback is { } fallback && Active.Name != fallback) Load(fallback);
    }

    static void Switch(string name, Func<SceneDefinition> definition, bool additive, SceneLoading loading)
    {
        if (!additive) UnloadAll();
        var scene = Create(name);
        var before = Active;
        Active = scene;
        Exception? failure = null;
        try
        {
            Build(scene, definition());
        }
        catch (Exception error)
        {
            GiveUp(failure = error);
        }
        if (additive) Active = before;
        loading.Finish(failure);
    }

    static void Build(Scene scene, SceneDefinition definition)
    {
        SceneObject.BuildHeld(() =>
        {
            definition.Build(scene);
            return null!;
        });
        scene.Injector = definition.CreateInjector(scene);
        var roots = scene.Roots.ToArray();
        foreach (var root in roots) scene.Injector?.InjectTree(root);
        foreach (var root in roots) root.Release();
    }

    internal static void Reset()
    {
        UnloadAll();
        Fallback = null;
        Lasting.Unload();
        Lasting = new Scene("Lasting");
        Active = Create("Start");
    }

    internal static void UnloadAll()
    {
        foreach (var scene in Loaded.ToArray())
        {
            Loaded.Remove(scene);
            scene.Unload();
        }
    }

    static Scene Create(string name)
    {
        var scene = new Scene(name);
        Loaded.Add(scene);
        return scene;
    }
}
