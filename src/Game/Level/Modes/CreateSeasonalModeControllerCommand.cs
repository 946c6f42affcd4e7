using KestovarWords.App;
using KestovarWords.Data;
using KestovarWords.Framework;

namespace KestovarWords.Level;

public interface ICreateSeasonalModeControllerCommand : ICreateGameModeControllerCommand;

/// Opens the player's next level of the season in the mode that its kind asks for.
public sealed class CreateSeasonalModeControllerCommand(ISeasonsController seasonsController, ICreateControllerCommand createControllerCommand)
    : ICreateSeasonalModeControllerCommand
{
    public IBaseGameModeController Execute()
    {
        var crossword = seasonsController.GetSeasonProgress()?.CurrentLevel.Data.Crossword
            ?? throw new InvalidOperationException($"Season {seasonsController.SeasonNumber} isn't configured: there is no level to open.");
        return createControllerCommand.Execute<IDefaultModeController, BalanceCrosswordDTO>(crossword);
    }
}
