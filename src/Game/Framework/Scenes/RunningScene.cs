/*
 * Forwards popup and layout calls to whatever the active scene's container resolves for the same
 * interface. RunningPopups and RunningLayout hold no reference of their own, so a call made after
 * a scene change reaches the new scene. Without a usable service in the active scene, each member
 * throws.
 */
using KestovarWords.Engine;

namespace KestovarWords.Framework;

/// Services that outlive every scene use the popups and layers of the one that runs: these look it up at each call.
static class RunningScene
{
    /// <summary>
    /// The marker check stops a forwarder from being handed to itself: if the container resolved
    /// IPopupsManager to RunningPopups, Open would look up Popups, get itself and call Open again
    /// without end. Any new forwarder needs IFromRunningScene for this.
    /// </summary>
    public static T Get<T>() where T : class =>
        Scenes.Active.Injector is Container scene && scene.Resolve<T>() is var found and not IFromRunningScene
            ? found
            : throw new InvalidOperationException($"The scene {Scenes.Active.Name} has no {typeof(T).Name}.");
}

interface IFromRunningScene;

public sealed class RunningPopups : IPopupsManager, IFromRunningScene
{
    static IPopupsManager Popups => RunningScene.Get<IPopupsManager>();

    public IPopupContext<TController> Open<TController>() => Popups.Open<TController>();

    public IPopupContext<TController> Open<TController, TData>(TData data) => Popups.Open<TController, TData>(data);

    public IPopupContextWithResult<TController, TResult> OpenWithResult<TController, TResult>() => Popups.OpenWithResult<TController, TResult>();

    public IPopupContextWithResult<TController, TResult> OpenWithResult<TController, TResult, TData>(TData data) =>
        Popups.OpenWithResult<TController, TResult, TData>(data);

    public bool OnEscapeClickEventHandler() => Popups.OnEscapeClickEventHandler();

    public Task CloseAllAsync() => Popups.CloseAllAsync();
}

public sealed class RunningLayout : IUILayout, IFromRunningScene
{
    static IUILayout Layout => RunningScene.Get<IUILayout>();

    public Transform BackgroundPlaceholder => Layout.BackgroundPlaceholder;
    public Transform MainPlaceholder => Layout.MainPlaceholder;
    public Transform PopupPlaceholder => Layout.PopupPlaceholder;
    public Transform ProcessingPlaceholder => Layout.ProcessingPlaceholder;
    public Transform Pool => Layout.Pool;
}
