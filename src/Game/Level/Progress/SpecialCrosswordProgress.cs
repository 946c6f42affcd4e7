using KestovarWords.Data;

namespace KestovarWords.Level;

public sealed class DailyChallengeProgressData : BaseCrosswordProgressData
{
    public int CurrentPoints { get; set; }
}

public interface IDailyChallengeCrosswordProgressRepository : IBaseCrosswordProgressRepository<DailyChallengeProgressData>
{
    int CurrentPoints { get; set; }
}

/// The day's crossword, beside that of the season.
public sealed class DailyChallengeCrosswordProgressRepository(IDataStorage dataStorage)
    : BaseCrosswordProgressRepository<DailyChallengeProgressData>(dataStorage, "DailyChallengeCrosswordProgress"), IDailyChallengeCrosswordProgressRepository
{
    public int CurrentPoints
    {
        get => Data.CurrentPoints;
        set => Edit(data => data.CurrentPoints = value);
    }

    public override void InitNewCrossword(BalanceCrosswordDTO crossword)
    {
        base.InitNewCrossword(crossword);
        CurrentPoints = 0;
    }
}

public interface IFinalKestovarAltCrosswordProgressRepository : IBaseCrosswordProgressRepository<BaseCrosswordProgressData>;

/// The crossword of a final level.
public sealed class FinalKestovarAltBaseCrosswordProgressRepository(IDataStorage dataStorage)
    : BaseCrosswordProgressRepository<BaseCrosswordProgressData>(dataStorage, "FinalKestovarAltCrosswordProgress"), IFinalKestovarAltCrosswordProgressRepository;

public interface IFinalKestovarAltWagerSharedRepository : IRepository<PlayerFinalKestovarWagerDTO>
{
    Guid CurrentCrosswordGuid { get; }
    int CurrentWager { get; }

    /// Lost with the first wrong word.
    bool IsWagerActive { get; }

    int MasteryPointsPercentage { get; }
}

/// What the player has staked on a final level.
public sealed class FinalKestovarAltWagerSharedRepository(
    IDataStorage dataStorage, IRepositoriesManager repositoriesManager, IYieldSyncService yieldSyncService)
    : SharedRepository<PlayerFinalKestovarWagerDTO>(dataStorage, repositoriesManager, yieldSyncService, DataType.Dynamic, "FinalKestovarAltWagerProgress"),
        IFinalKestovarAltWagerSharedRepository
{
    public Guid CurrentCrosswordGuid => Data.CurrentCrosswordGuid;
    public int CurrentWager => Data.CurrentWager;
    public bool IsWagerActive => Data.IsWagerActive;
    public int MasteryPointsPercentage => Data.MasteryPointsPercentage;
}
