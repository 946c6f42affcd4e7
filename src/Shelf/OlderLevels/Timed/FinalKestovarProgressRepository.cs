using KestovarWords.Data;

namespace KestovarWords.OlderLevels;

/// The attempts at the timed level that was opened last, as the player has left them.
public sealed class FinalKestovarProgress
{
    public Guid CrosswordGuid { get; set; }

    public int IncorrectAttempts { get; set; }

    /// Negative while the attempt hasn't begun.
    public float TimeLeft { get; set; } = -1;
}

public interface IFinalKestovarProgressRepository : IRepository<FinalKestovarProgress>
{
    /// Another crossword begins with its first attempt.
    FinalKestovarState Resume(Guid crosswordGuid);

    void Keep(Guid crosswordGuid, FinalKestovarStateData state);
}

public sealed class FinalKestovarProgressRepository(IDataStorage dataStorage, IFinalKestovarRepository attempts)
    : Repository<FinalKestovarProgress>(dataStorage, DataType.Dynamic, "FinalKestovarProgress"), IFinalKestovarProgressRepository
{
    public FinalKestovarState Resume(Guid crosswordGuid)
    {
        var known = Data.CrosswordGuid == crosswordGuid ? Data : new FinalKestovarProgress();
        return new FinalKestovarState(attempts.Attempts, known.IncorrectAttempts, known.TimeLeft);
    }

    public void Keep(Guid crosswordGuid, FinalKestovarStateData state)
    {
        using var bridge = GetUpdateBridge();
        (bridge.Data.CrosswordGuid, bridge.Data.IncorrectAttempts, bridge.Data.TimeLeft) = (crosswordGuid, state.IncorrectAttempts, state.SecondsLeft);
    }
}
