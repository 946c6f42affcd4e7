/*
 * Registers what the levels share: the views found in the scene, the controllers, the repositories
 * and the commands. Other classes ask for these by interface, so a new implementation is swapped
 * in here alone. The jackpot mode adds its own bindings in MarbixInstaller.
 */
using KestovarWords.Challenges;
using KestovarWords.Crossword;
using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Level;

/// What a level has in both styles of letter input: its views, modes and scoring.
public sealed class LevelInstaller : InstallerComponent
{
    public override void InstallBindings(Container container)
    {
        // The game view has to sit on this very object, while the grid and the clue are searched
        // for among its children, even inactive ones.
        container.BindView<IGameView>(Get<GameView>()!);
        container.BindView<IGridView>(Object.GetInChildren<GridView>(includeInactive: true)!);
        container.BindView<IClueView>(Object.GetInChildren<ClueView>(includeInactive: true)!);
        container.BindController<IClueController, ClueController>();
        container.BindRepository<IMonogramFrequenciesRepository, MonogramFrequenciesRepository>();

        container.BindScreen<IGameStateController, GameStateController>(GameState.Game);
        container.BindController<IDefaultModeController, DefaultModeController>();
        // Bound as the record itself, so whatever its constructor takes needs a binding too.
        container.Bind<GameModeServices>();
        // The jackpot summary also takes this command, to open the next level.
        container.Bind<ICreateSeasonalModeControllerCommand, CreateSeasonalModeControllerCommand>();
        container.BindRepository<ICrosswordProgressRepository, CrosswordProgressRepository>();
        container.BindRepository<IFinalKestovarAltCrosswordProgressRepository, FinalKestovarAltBaseCrosswordProgressRepository>();
        container.Bind<IRegularLevelCompleteCommand, RegularLevelCompleteCommand>();
        container.BindRepository<IWordStreakBalance, WordStreakBalance>().SingleAtStart();
        container.BindRepository<IMasteryPointsBalance, MasteryPointsBalance>().SingleAtStart();
        container.BindRepository<IFinalKestovarAltWagerSharedRepository, FinalKestovarAltWagerSharedRepository>().SingleAtStart();
    }
}
