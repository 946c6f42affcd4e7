using KestovarWords.Challenges;
using KestovarWords.Engine;
using KestovarWords.Settings;

namespace KestovarWords.App;

/// What leads through the game's screens.
public sealed class GameFlowInstaller : IInstaller
{
    public void InstallBindings(Container container)
    {
        container.BindController<GameRootController>();
        container.BindController<IGameFlowStateController, GameFlowStateController>();
        container.BindController<IGameStatesController, GameStatesController>().Single();
        container.Bind<ISeasonLook, SeasonLook>().Single();
        container.Bind<EscapeButtonController>().Also<IDisposable>().SingleAtStart();
        container.Bind<IFtueExecutor, FtueExecutor>().Single();
        container.Bind<IFtueMigration, FtueMigration>();
        container.BindRepository<IFtueProgressRepository, FtueProgressRepository>().SingleAtStart();
        container.BindRepository<IFtueBalanceRepository, FtueBalanceRepository>().SingleAtStart();
        container.BindRepository<IMasteryPointsBalance, MasteryPointsBalance>().SingleAtStart();
    }
}
