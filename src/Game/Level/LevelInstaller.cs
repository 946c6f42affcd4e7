using KestovarWords.Engine;

namespace KestovarWords.Level;

/// Modes, scoring and screens of a level.
public sealed class LevelInstaller : IInstaller
{
    public void InstallBindings(Container container)
    {
        container.BindController<IGameStateController, GameStateController>();
        container.BindController<IRegularResultScreenController, RegularSummaryScreenController>();
        container.BindController<IDefaultModeController, DefaultModeController>();
        container.Bind<GameModeServices>();
        container.Bind<ICreateSeasonalModeControllerCommand, CreateSeasonalModeControllerCommand>();
        container.BindRepository<ICrosswordProgressRepository, CrosswordProgressRepository>();
        container.BindRepository<IDailyChallengeCrosswordProgressRepository, DailyChallengeCrosswordProgressRepository>();
        container.BindRepository<IFinalKestovarAltCrosswordProgressRepository, FinalKestovarAltBaseCrosswordProgressRepository>();
        container.BindRepository<IFinalKestovarAltWagerSharedRepository, FinalKestovarAltWagerSharedRepository>().SingleAtStart();
        container.Bind<IRegularLevelCompleteCommand, RegularLevelCompleteCommand>();
        container.BindRepository<IWordStreakBalance, WordStreakBalance>().SingleAtStart();
    }
}
