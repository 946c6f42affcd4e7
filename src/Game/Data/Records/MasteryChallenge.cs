#nullable disable // Whatever a file or a reply leaves out is missing here too.

namespace KestovarWords.Data;

/// The player's standing in the weekly challenge.
public sealed class PlayerMasteryChallengeDTO
{
    public int PlayerId { get; set; }
    public string PlayerName { get; set; }
    public int MetaPoints { get; set; }

    /// Nothing of the ended week is left to see or to take: the server goes on to the next one.
    public bool ClaimedTournamentReward { get; set; }

    public List<Guid> ClaimedPersonalRewardIds { get; set; }
    public int MasteryPointsGroup { get; set; }
    public int FinalPlace { get; set; }
    public int GroupNumber { get; set; }
}

/// The current week of the mastery challenge.
public sealed class PlayerMasteryChallengeProgressDTO : IGameDataId
{
    public GameDataId GameDataId => GameDataId.PlayerMasteryChallenge;

    public PlayerMasteryChallengeDTO Progress { get; set; }
    public DateTime CurrentChallengeEndTime { get; set; }
    public int CurrentPlace { get; set; }

    /// What was won since the week has ended.
    public List<LaterWeekDTO> LaterWeeks { get; set; }
}

/// Points that wait for their week to become the current one.
public sealed class LaterWeekDTO
{
    public DateTime EndTime { get; set; }
    public int MetaPoints { get; set; }
}

/// The leagues, goals and prizes of the weekly challenge.
public sealed class MasteryChallengeDTO : IGameDataId
{
    public GameDataId GameDataId => GameDataId.MasteryChallenge;

    public int GroupCapacity { get; set; }
    public int UnlockLevel { get; set; }
    public List<BalanceMasteryChallengeGroupDTO> Groups { get; set; }
    public List<BalanceMasteryChallengePersonalChallengeDTO> PersonalChallenges { get; set; }
    public List<BalanceMasteryChallengeTournamentChallengeDTO> TournamentChallenges { get; set; }
}

/// One league.
public sealed class BalanceMasteryChallengeGroupDTO : IdentityModelGuid
{
    public int MasteryPointsLimit { get; set; }
}

/// One personal goal.
public sealed class BalanceMasteryChallengePersonalChallengeDTO : IdentityModelGuid
{
    public int MasteryPoints { get; set; }
    public List<BalanceRewardDTO> Rewards { get; set; }
}

/// The reward of one place in one league.
public sealed class BalanceMasteryChallengeTournamentChallengeDTO : IdentityModelGuid
{
    public int Place { get; set; }
    public List<BalanceRewardDTO> Rewards { get; set; }
    public Guid GroupId { get; set; }
}
