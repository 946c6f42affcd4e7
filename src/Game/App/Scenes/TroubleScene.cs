/*
 * Shows a retry popup over the opening scenery and runs the caller's action once the player
 * agrees. Show registers the scene with its message and action, then loads it; BuildRoot passes
 * both on to TroubleRoot, which asks as soon as it starts.
 */
using KestovarWords.Analytics;
using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.App;

/// Says why the game can't open, and lets the player try again or leave. It stands on its own: no records, no data folder, no service of the game.
public sealed class TroubleScene(InfoModalData message, Action retry) : OpeningScene
{
    public static void Register(InfoModalData message, Action retry) => Scenes.Register(SceneNames.Trouble, () => new TroubleScene(message, retry));

    public static void Show(InfoModalData message, Action retry)
    {
        LoadingScenery.Prepare();
        // Registered before each load, so that the scene is built with this message and action.
        Register(message, retry);
        Scenes.Load(SceneNames.Trouble);
    }

    protected override void BuildRoot(UILayout layout) =>
        new SceneObject("Root").Add<TroubleRoot>(root => (root.Message, root.Retry) = (message, retry));

    protected override IInjector CreateInjector(Scene scene)
    {
        // A container of its own, not built on the application's, with the few services bound
        // here.
        var services = new Container("trouble");
        services.Bind<IAnalyticsContextData, AnalyticsContextData>().Also<IPopupsObserver>().Single();
        services.Bind<ICreateControllerCommand, CreateControllerCommand>();
        services.Bind<IApplicationSupport, ApplicationSupport>().ToComponentOfNewObject().Single();
        return Container.ForScene(scene, services);
    }
}

sealed class TroubleRoot : Component
{
    IPopupsManager _popupsManager = null!;

    public InfoModalData Message { get; set; } = null!;

    public Action Retry { get; set; } = null!;

    void Construct(IPopupsManager popupsManager) => _popupsManager = popupsManager;

    protected override void OnStart() => AskAsync().SkipCancelException().AvoidUnobserved();

    async Task AskAsync()
    {
        // A false answer opens the popup again; only true leads on to Retry.
        while (!await _popupsManager.OpenWithResult<IRetryPopupController, bool, InfoModalData>(Message).WaitForResult()) { }
        Retry();
    }
}
