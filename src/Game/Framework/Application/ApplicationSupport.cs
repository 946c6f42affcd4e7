using KestovarWords.Engine;

namespace KestovarWords.Framework;

public interface IApplicationSupport
{
    string ProductName { get; }
    string Version { get; }

    /// The folder in which the game may keep files.
    string PersistentDataPath { get; }

    /// The game speaks of phones with its server, and takes every machine for one.
    RuntimePlatform Platform => RuntimePlatform.Android;

    /// False when no browser opens it.
    Task<bool> OpenUrl(string url);

    void Quit();
}

public interface IApplicationObserver
{
    /// True when the game goes to the background, false when it returns.
    event Action<bool>? PauseEvent;

    event Action? QuitEvent;
}

/// Turns what happens to the application into events for plain objects.
public sealed class ApplicationSupport : Component, IApplicationSupport, IApplicationObserver, IFramePulse
{
    public event Action<bool>? PauseEvent;
    public event Action? QuitEvent;
    public event Action<float>? TickEvent;

    public string ProductName => Application.ProductName;
    public string Version => Application.Version;
    public string PersistentDataPath => Application.PersistentDataPath;
    public Task<bool> OpenUrl(string url) => Application.OpenUrl(Url.Page(url));
    public void Quit() => Application.Quit();

    protected override void OnApplicationPause(bool paused) => PauseEvent?.Invoke(paused);
    protected override void OnApplicationQuit() => QuitEvent?.Invoke();
    protected override void OnUpdate() => TickEvent?.Invoke(Time.Delta);
}
