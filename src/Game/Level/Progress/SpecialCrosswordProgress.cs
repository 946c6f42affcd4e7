using KestovarWords.Data;

namespace KestovarWords.Level;

public sealed class DailyChallengeProgressData : BaseCrosswordProgressData
{
    public int CurrentPoints { get; set; }

    /// The mastery points are with the player; the stars come with the summary.
    public bool IsPaid { get; set; }
}

public interface IDailyChallengeCrosswordProgressRepository : IBaseCrosswordProgressRepository<DailyChallengeProgressData>
{
    int CurrentPoints { get; set; }

    bool IsPaid { get; set; }

    /// A crossword that was never opened has no letters yet.
    bool IsSolved { get; }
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

    public bool IsPaid
    {
        get => Data.IsPaid;
        set => Edit(data => data.IsPaid = value);
    }

    public bool IsSolved => SolvedCount > 0 && SolvedCount == CrosswordDataDictionary.Count;

    public override void InitNewCrossword(BalanceCrosswordDTO crossword)
    {
        base.InitNewCrossword(crossword);
        Edit(data => (data.CurrentPoints, data.IsPaid) = (0, false));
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
public sealed class FinalKestovarAltWagerSharedRepository : SharedRepository<PlayerFinalKestovarWagerDTO>, IFinalKestovarAltWagerSharedRepository
{
    public Guid CurrentCrosswordGuid => Data.CurrentCrosswordGuid;
    public int CurrentWager => Data.CurrentWager;
    public bool IsWagerActive => Data.IsWagerActive;
    public int MasteryPointsPercentage => Data.MasteryPointsPercentage;

    public FinalKestovarAltWagerSharedRepository(RecordSharing sharing) : base(sharing, DataType.Dynamic, "FinalKestovarAltWagerProgress")
    {
        // Only what is stored is sent. Without it, the server would keep the wager of a progress that was given up for this one.
        if (!Inited) Save();
    }
}
