/*
 * Runs a regular season level, with the player's total level number as its title and the
 * completion command as the source of its result.
 */
using KestovarWords.Analytics;
using KestovarWords.Data;

namespace KestovarWords.Level;

public interface IDefaultModeController : IBaseGameModeController;

/// The regular level of a season.
public sealed class DefaultModeController(
    GameModeServices services, ICrosswordProgressRepository progress, IRegularLevelCompleteCommand completeCommand, BalanceCrosswordDTO crossword)
    : SeasonalModeController(services, progress, crossword, GameModes.Regular, AnalyticsConstants.JourneyMode), IDefaultModeController
{
    public override async Task Start()
    {
        TopBarView.ShowScreenTitle(string.Format(TextSet.LevelInterpolated, SeasonsController.TotalPlayerLevel));
        ShowWaysOut();
        await base.Start();
        // Comes after the base start, so a start that throws never gets here.
        ExecuteLevelStartEvent();
    }

    protected override object GetResult() => completeCommand.Execute();
}
