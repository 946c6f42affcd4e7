using System.Numerics;
using KestovarWords.App;
using KestovarWords.Crossword.KeyboardInput;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Level;
using KestovarWords.OlderLevels;
using KestovarWords.Seasons;
using KestovarWords.Tutorials;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Gallery;

/// Something to look at: how it is built, the point of the window to which it is pinned, and what it does there.
/// Without a template it shows what the game's own scene holds.
public sealed record Stage(string Name, Template? Template, Vector2? Corner, Action<Container, SceneObject> Play)
{
    public static Stage Of(string name, Func<SceneObject> build) => new(name, new TemplateOf(build), null, static (_, _) => { });

    /// Hands the finished view over, to be filled as its controller would.
    public static Stage Of<TView>(string name, Template template, Vector2? corner, Action<TView> fill) where TView : class =>
        new(name, template, corner, (_, shown) => fill(shown.GetInChildren<TView>(includeInactive: true)!));

    /// A whole screen of the game, filled as its controller would.
    public static Stage Screen<TView>(string name, Action<TView> fill) where TView : Component =>
        new(name, null, null, (_, main) =>
        {
            var view = main.GetInChildren<TView>(includeInactive: true)!;
            for (var part = view.Transform; part != main.Transform; part = part.Parent!) part.Object.SetActive(true);
            fill(view);
        });

    public static Stage Popup(string name, Action<IPopupsManager> open) =>
        new(name, null, null, (services, _) => open(services.Resolve<IPopupsManager>()));

    /// The steps of a tutorial over a level, whether or not the game ever comes to show them.
    public static Stage Tutorial<T>(string name) where T : ITutorial => new(name, null, null, (services, main) =>
    {
        foreach (var screen in main.Transform.Children)
            if (screen.Get<TopBarView>() is not null || screen.Get<GameView>() is not null) screen.Object.SetActive(true);
        Samples.Fill(main.GetInChildren<GameView>()!);
        services.Resolve<T>().Execute(default).AvoidUnobserved();
    });

    /// What the phone shows above the game.
    public static Stage OnPhone(string name, Func<Task> show) => new(name, null, null, (_, _) => show().AvoidUnobserved());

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

/// The game's own scene with all its screens hidden, so that a stage has everything that it has in the game.
public sealed class StageScene(Container application, Stage stage) : GameScene(application)
{
    public static void Register(Container application)
    {
        foreach (var stage in Stages.All.Append(Overview.Stage)) Scenes.Register(stage.Name, () => new StageScene(application, stage));
    }

    protected override void BuildRoot(UILayout layout)
    {
        var main = layout.MainPlaceholder;
        foreach (var screen in main.Children.ToArray()) screen.Object.SetActive(false);
        var shown = stage.Template?.Make().Under(main.Object) ?? main.Object;
        if (stage.Corner is { } corner) shown.Pin(corner);
        Bring<OlderLevelsInstaller>();
        Bring<NoClosePopupInstaller>();
        Bring<LTONotificationPopupInstaller>();
        Bring<EnvironmentPickersInstaller>();
        new SceneObject("Root").With<InputHandler>().With<GameFlowInstaller>().With<StageRoot>(it => it.Play = () =>
        {
            var services = (Container)Scenes.Active.Injector!;
            ShowSeason(services, 1);
            stage.Play(services, shown);
        });
    }

    public static void ShowSeason(Container services, int number)
    {
        services.Resolve<ILevelThemeMaster>().SetThemeBySeasonNumber(number);
        services.Resolve<ICreateControllerCommand>().Execute<IBackgroundController>().ShowBackgroundByIndex(number);
    }
}

/// Begins once everything stands. Escape closes what is open, then leads back to the overview.
sealed class StageRoot : Component
{
    IInputHandler _input = null!;

    public Action Play { get; set; } = null!;

    void Construct(IInputHandler input) => _input = input;

    protected override void OnStart()
    {
        Play();
        _input.OnEscapeClickEvent += () =>
        {
            if (!_input.IsTakenByPopup) Scenes.Load(Overview.SceneName);
        };
    }
}
