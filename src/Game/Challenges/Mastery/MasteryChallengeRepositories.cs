using KestovarWords.Data;

namespace KestovarWords.Challenges;

public interface IMCBallanceRepository : IRepository<MasteryChallengeDTO>
{
    int GroupCapacity { get; }

    /// The player's level that opens the challenge.
    int UnlockLevel { get; }

    /// The leagues.
    IReadOnlyList<BalanceMasteryChallengeGroupDTO> Groups { get; }

    IReadOnlyList<BalanceMasteryChallengePersonalChallengeDTO> PersonalChallenges { get; }
    IReadOnlyList<BalanceMasteryChallengeTournamentChallengeDTO> TournamentChallenges { get; }
}

/// What a week of mastery points can bring.
public sealed class MCBallanceRepository(RecordSharing sharing)
    : SharedRepository<MasteryChallengeDTO>(sharing, DataType.Static, "MasteryChallenge"), IMCBallanceRepository
{
    public int GroupCapacity => Data.GroupCapacity;
    public int UnlockLevel => Data.UnlockLevel;
    public IReadOnlyList<BalanceMasteryChallengeGroupDTO> Groups => Data.Groups ?? [];
    public IReadOnlyList<BalanceMasteryChallengePersonalChallengeDTO> PersonalChallenges => Data.PersonalChallenges ?? [];
    public IReadOnlyList<BalanceMasteryChallengeTournamentChallengeDTO> TournamentChallenges => Data.TournamentChallenges ?? [];
}

public interface IMCProgressRepository : IRepository<PlayerMasteryChallengeProgressDTO>
{
    /// None before the first points of a week, and before the server has found the player a place.
    PlayerMasteryChallengeDTO? Standing { get; }

    int CurrentPlace { get; }
    DateTime CurrentChallengeEndTime { get; }
}

/// The player's week, in part told by the server.
public sealed class MCProgressRepository(RecordSharing sharing, IFramePulse framePulse)
    : PeriodRepository<PlayerMasteryChallengeProgressDTO>(sharing, framePulse, "MasteryChallenge"), IMCProgressRepository
{
    public PlayerMasteryChallengeDTO? Standing => Data.Progress;
    public int CurrentPlace => Data.CurrentPlace;
    public DateTime CurrentChallengeEndTime => Data.CurrentChallengeEndTime;

    /// For a server whose clock is some hours ahead, the next week may have begun on a Sunday.
    protected override DateTime LatestEnd => MCDataMapper.GetWeekEnd(SystemTime.Now.AddDays(1));

    protected override DateTime GetEnd(PlayerMasteryChallengeProgressDTO week) => week.CurrentChallengeEndTime;

    protected override void SetEnd(PlayerMasteryChallengeProgressDTO week, DateTime end) => week.CurrentChallengeEndTime = end;

    /// First the player sees how it has ended.
    protected override void BeginAnew(PlayerMasteryChallengeProgressDTO week) { }
}
