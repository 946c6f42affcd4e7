using System.Numerics;
using KestovarWords.Crossword.KeyboardInput;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Level;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Gallery;

/// Something to look at: how it is built, the point of the window to which it is pinned, and what it does there.
public sealed record Stage(string Name, Template Template, Vector2? Corner, Action<Container, SceneObject> Play)
{
    public static Stage Of(string name, Func<SceneObject> build) => new(name, new TemplateOf(build), null, static (_, _) => { });

    /// Hands the finished view over, to be filled as its controller would.
    public static Stage Of<TView>(string name, Template template, Vector2? corner, Action<TView> fill) where TView : class =>
        new(name, template, corner, (_, shown) => fill(shown.GetInChildren<TView>(includeInactive: true)!));

    public static Stage Popup(string name, Action<IPopupsManager> open) =>
        new(name, new TemplateOf(static () => Group("Nothing")), null, (services, _) => open(services.Resolve<IPopupsManager>()));

    /// The colours and the landscape of a season, with some of what they touch.
    public static Stage Season(int number) => new($"season-{number}", new KeyboardTemplate(), Bottom, (services, shown) =>
    {
        StageScene.ShowSeason(services, number);
        shown.Get<KeyboardInputView>()!.Show();
    });

    /// Starts an effect again and again.
    public static Stage Effect(string name, float seconds, Action<Transform> start) =>
        new(name, new TemplateOf(static () => Group("Effects")), Middle, (_, shown) =>
        {
            Start();

            void Start()
            {
                start(shown.Transform);
                Tweens.Wait(seconds, Start, shown);
            }
        });
}

/// Gives a stage what a screen of the game has: sheets, popups, the season's colours and its landscape.
public sealed class StageScene(Container application, Stage stage) : SceneDefinition
{
    public static void Register(Container application)
    {
        foreach (var stage in Stages.All.Append(Overview.Stage)) Scenes.Register(stage.Name, () => new StageScene(application, stage));
    }

    protected override void Build(Scene scene)
    {
        new LevelThemeTemplate().Make();
        var layout = InterfaceLayers.Build([.. StockPopups.Templates, .. EconomyPopups.Templates]);
        new BackgroundTemplate().Make().Under(layout.BackgroundPlaceholder.Object);
        var shown = stage.Template.Make().Under(layout.MainPlaceholder.Object);
        if (stage.Corner is { } corner) shown.Pin(corner);
        new SceneObject("Root").With<StageInstaller>().With<StageRoot>(it => it.Play = () =>
        {
            var services = (Container)scene.Injector!;
            ShowSeason(services, 1);
            stage.Play(services, shown);
        });
    }

    public static void ShowSeason(Container services, int number)
    {
        services.Resolve<ILevelThemeMaster>().SetThemeBySeasonNumber(number);
        services.Resolve<ICreateControllerCommand>().Execute<IBackgroundController>().ShowBackgroundByIndex(number);
    }

    protected override IInjector CreateInjector(Scene scene) => Container.ForScene(scene, application);
}

sealed class StageInstaller : InstallerComponent
{
    public override void InstallBindings(Container container)
    {
        container.BindStockPopups();
        container.Install(new EconomyInstaller());
    }
}

/// Begins once everything stands. Escape closes what is open, then leads back to the overview.
sealed class StageRoot : Component
{
    IPopupsManager _popups = null!;

    public Action Play { get; set; } = null!;

    void Construct(IPopupsManager popups) => _popups = popups;

    protected override void OnStart() => Play();

    protected override void OnUpdate()
    {
        if (Keyboard.BackReleased && !_popups.OnEscapeClickEventHandler()) Scenes.Load(Overview.SceneName);
    }
}
