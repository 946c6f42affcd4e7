/*
 * Creates the game mode for the daily crossword, looked up by the last loaded day only when
 * Execute runs, not when the lobby stores this command.
 */
using KestovarWords.Data;
using KestovarWords.Framework;
using KestovarWords.Level;

namespace KestovarWords.Challenges;

public interface ICreateDailyChallengeControllerCommand : ICreateGameModeControllerCommand;

/// Opens the crossword of the day.
public sealed class CreateDailyChallengeModeControllerCommand(
    IDailyChallengeBalanceRepository balance, IDailyChallengeSharedProgressRepository progress, ICreateControllerCommand createControllerCommand)
    : ICreateDailyChallengeControllerCommand
{
    /// <summary>
    /// A day without a crossword throws instead of returning null, so callers always get a mode.
    /// </summary>
    public IBaseGameModeController Execute() =>
        balance.Levels.TryGetValue(progress.LastDayLoaded, out var crossword)
            ? createControllerCommand.Execute<IDailyChallengeModeController, BalanceCrosswordDTO>(crossword)
            : throw new LevelMissingException($"There is no crossword for day {progress.LastDayLoaded}.");
}
