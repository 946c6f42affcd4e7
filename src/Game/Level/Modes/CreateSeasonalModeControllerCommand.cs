/*
 * Takes the player's current level of the season and creates the mode controller that fits its
 * type, handing over only the level's crossword. A level that can't be played is reported as
 * LevelMissingException, which GameStateController turns into a popup and a return to the lobby.
 */
using KestovarWords.Data;
using KestovarWords.Framework;
using KestovarWords.Seasons;

namespace KestovarWords.Level;

public interface ICreateSeasonalModeControllerCommand : ICreateGameModeControllerCommand;

/// Opens the player's next level of the season in the mode that its kind asks for.
public sealed class CreateSeasonalModeControllerCommand(ISeasonsController seasonsController, ICreateControllerCommand createControllerCommand)
    : ICreateSeasonalModeControllerCommand
{
    public IBaseGameModeController Execute()
    {
        // Missing season progress and a level without data both end here.
        var level = seasonsController.GetSeasonProgress()?.CurrentLevel.Data
            ?? throw new LevelMissingException($"Season {seasonsController.SeasonNumber} isn't configured: there is no level to open.");
        if (level.Crossword.Words is not { Count: > 0 }) throw new LevelMissingException($"The crossword {level.Crossword.Id} has no words.");
        // Unlisted types open as regular levels, so a new type with rules of its own needs an arm
        // here.
        return level.Type switch
        {
            LevelType.Final or LevelType.FinalAlt => Open<IFinalKestovarAltModeController>(level),
            LevelType.Marbix => Open<IMarbixModeController>(level),
            _ => Open<IDefaultModeController>(level),
        };
    }

    IBaseGameModeController Open<TMode>(BalanceSeasonLevelDTO level) where TMode : IBaseGameModeController =>
        createControllerCommand.Execute<TMode, BalanceCrosswordDTO>(level.Crossword);
}

/// There is nothing to play, for the player to be told.
public sealed class LevelMissingException(string message) : Exception(message);
