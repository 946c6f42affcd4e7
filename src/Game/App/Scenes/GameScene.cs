using KestovarWords.Crossword;
using KestovarWords.Crossword.CircleInput;
using KestovarWords.Crossword.KeyboardInput;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Level;
using KestovarWords.Ui;

namespace KestovarWords.App;

/// The scene in which the whole game is played.
sealed class GameScene(Container application) : SceneDefinition
{
    protected override void Build(Scene scene)
    {
        var layout = InterfaceLayers.Build([.. StockPopups.Templates, .. EconomyPopups.Templates]);
        Place(new BackgroundTemplate(), layout.BackgroundPlaceholder);
        Place(new LevelScreenTemplate(), layout.MainPlaceholder);
        var summary = Place(new SummaryTemplate(), layout.MainPlaceholder);
        var topBar = Place(new TopBarTemplate(), layout.MainPlaceholder).Get<TopBarView>()!;
        summary.Get<SummaryAnimations>()!.FlyTo(topBar.CoinIcon, topBar.MasteryIcon);
        PlaceEffects(topBar, layout.MainPlaceholder);
        new SceneObject("Sound").Add<SoundManager>();
        new LevelThemeTemplate().Make();
        new SceneObject("Input").Add<InputHandler>();
        new SceneObject("Root").Add<GameRoot>();
    }

    protected override IInjector CreateInjector(Scene scene)
    {
        var container = Container.ForScene(scene, application);
        container.BindStockPopups();
        container.BindView<IGameView>(Find<GameView>());
        container.BindView<IGridView>(Find<GridView>());
        container.BindView<IClueView>(Find<ClueView>());
        container.BindView<ICirclePowerUpsView>(Find<CirclePowerUpsView>());
        container.BindView<IKeyboardPowerUpsView>(Find<KeyboardPowerUpsView>());
        container.BindView<ISummaryView>(Find<SummaryView>());
        container.Bind<IInputHandler>().ToInstance(Find<InputHandler>());
        container.Bind<IGameEffectsContainer>().ToInstance(Find<GameEffectsContainer>());
        foreach (var installer in (ReadOnlySpan<IInstaller>)
        [
            new CrosswordInstaller(), new KeyboardInputInstaller(Find<KeyboardInputView>()), new CircleInputInstaller(Find<InputCircleView>()),
            new LevelInstaller(), new EconomyInstaller(), new RewardsInstaller(), new GameFlowInstaller(),
        ])
            container.Install(installer);
        container.Start();
        return container;

        T Find<T>() where T : Component =>
            scene.RootObjects.Select(root => root.GetInChildren<T>(includeInactive: true)).First(found => found != null)!;
    }

    static SceneObject Place(Template template, Transform parent) => template.Make().Under(parent.Object);

    /// Won coins and points fly from the middle of the screen to their counters.
    static void PlaceEffects(TopBarView topBar, Transform parent)
    {
        var coins = Place(new FlyingRewardTemplate(SpriteLibrary.Icon("coin")), parent);
        // The next word waits for these.
        var points = Place(new FlyingRewardTemplate(SpriteLibrary.Icon("mastery"), speed: 2.4f), parent);
        coins.Get<FlyingRewardEffect>()!.TargetTransform = topBar.CoinIcon;
        points.Get<FlyingRewardEffect>()!.TargetTransform = topBar.MasteryIcon;
        parent.Object.Add<GameEffectsContainer>(effects =>
            (effects.MoneyRewardEffect, effects.MetaRatingRewardEffect) = (coins.Get<FlyingRewardEffect>()!, points.Get<FlyingRewardEffect>()!));
    }
}
