using KestovarWords.App;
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
        var crossword = seasonsController.GetSeasonProgress()?.CurrentLevel.Data.Crossword
            ?? throw new LevelMissingException($"Season {seasonsController.SeasonNumber} isn't configured: there is no level to open.");
        if (crossword.Words is not { Count: > 0 }) throw new LevelMissingException($"The crossword {crossword.Id} has no words.");
        return createControllerCommand.Execute<IDefaultModeController, BalanceCrosswordDTO>(crossword);
    }
}

/// There is nothing to play, for the player to be told.
public sealed class LevelMissingException(string message) : Exception(message);
