using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Tutorials;

/// What teaches the player, and remembers what was taught.
public sealed class TutorialsInstaller : InstallerComponent
{
    public override void InstallBindings(Container container)
    {
        // The texts call the points' icon by this number.
        InlineIcons.Set(0, SpriteLibrary.Icon("mastery"));
        container.Bind<IFtueExecutor, FtueExecutor>().Single();
        container.Bind<IFtueMigration, FtueMigration>();
        container.BindRepository<IFtueProgressRepository, FtueProgressRepository>().SingleAtStart();
        container.BindRepository<IFtueBalanceRepository, FtueBalanceRepository>().SingleAtStart();
        container.BindController<IMultiStepFtueController, MultiStepFtueController>();
        container.BindPopup<IFtuePopupController, FtuePopupController, FtuePopupView>(new FtuePopupTemplate());

        // Of two that wait for the same moment, the first comes.
        container.Bind<SwitchTappingTutorial>().SingleAtStart(StartTurns.Tutorials);
        container.Bind<MarbixInitialTutorial>().SingleAtStart(StartTurns.Tutorials);
        container.Bind<FinalKestovarInitialTutorial>().SingleAtStart(StartTurns.Tutorials);
        container.Bind<DailyChallengeInitialTutorial>().SingleAtStart(StartTurns.Tutorials);
        container.Bind<FirstJourneyGameTutorial>().SingleAtStart(StartTurns.Tutorials);
        container.Bind<PowerUpsTutorial>().SingleAtStart(StartTurns.Tutorials);
        container.Bind<RemoveAdsTutorial>().SingleAtStart(StartTurns.Tutorials);
    }
}
