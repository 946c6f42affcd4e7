using KestovarWords.Accounts;
using KestovarWords.Analytics;
using KestovarWords.Challenges;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Level;
using KestovarWords.Seasons;
using KestovarWords.Settings;
using KestovarWords.Tutorials;
using KestovarWords.Ui;

namespace KestovarWords.App;

/// The scene in which the whole game is played: says what lies on which layer. Every feature brings what it is made of.
public class GameScene(Container application) : SceneDefinition
{
    /// Right words in quick succession ring into each other.
    const int SoundsAtOnce = 32;

    protected sealed override void Build(Scene scene)
    {
        var layout = InterfaceLayers.Build();
        Place(layout.BackgroundPlaceholder, new BackgroundTemplate());
        Place(layout.MainPlaceholder,
            new FinalKestovarAltTemplate(),
            new MarbixTemplate(),
            new LevelScreenTemplate(),
            new DailyChallengePanelTemplate(),
            new SummaryTemplate(),
            new LobbyTemplate(),
            new InboxTemplate(),
            new MasteryChallengeTemplate(),
            new ShopTemplate(),
            new OffersTemplate(),
            new TopBarTemplate(),
            new InGameNotificationsTemplate(),
            new GameEffectsTemplate(),
            new PurchaseAnimationTemplate());
        new LevelThemeTemplate().Make();
        new SceneObject("Sound").Add<SoundManager>(sound => sound.MaxChannels = SoundsAtOnce);
        Bring<AdsInstaller>();
        Bring<NotificationsInstaller>();
        Bring<RateUsInstaller>();
        Bring<SettingsInstaller>();
        Bring<AdConsentInstaller>();
        Bring<DailyBonusInstaller>();
        Bring<TutorialsInstaller>();
        Bring<DeveloperInstaller>();
        Bring<AccountsInstaller>();
        Bring<SocialConnectInstaller>();
        Bring<ProgressConflictInstaller>();
        BuildRoot(layout);
    }

    /// What runs the scene, once all its parts lie in their places.
    protected virtual void BuildRoot(UILayout layout) =>
        new SceneObject("Root").With<InputHandler>().With<GameFlowInstaller>().With<GameRoot>();

    protected sealed override IInjector CreateInjector(Scene scene) => Container.ForScene(scene, application);

    static void Place(Transform layer, params ReadOnlySpan<Template> screens)
    {
        foreach (var screen in screens) screen.Make().Under(layer.Object);
    }

    /// A feature without a screen of its own.
    protected static void Bring<T>() where T : InstallerComponent, new() => new SceneObject(typeof(T).Name).Add<T>();
}
