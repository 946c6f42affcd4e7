/*
 * Messages for two mastery challenge calls, one that adds meta points and one that claims a
 * personal challenge's reward; each response pairs a result code with the rewards.
 */
#nullable disable // Whatever a file or a reply leaves out is missing here too.

namespace KestovarWords.Data;

public enum AddMasteryChallengeMetaPointsResult
{
    None = 0,
    Success = 1,
    PlayerNotFound = 2,
}

public sealed class ClaimMasteryChallengePersonalChallengeRewardRequestModel
{
    public Guid MasteryChallengePersonalChallengeId { get; set; }
}

public sealed class AddMasteryChallengeMetaPointsRequestModel
{
    public int MetaPoints { get; set; }
}

public sealed class AddMasteryChallengeMetaPointsResponseModel
{
    /// <summary>
    /// None is the zero value, so a reply without a result doesn't pass for Success.
    /// </summary>
    public AddMasteryChallengeMetaPointsResult Result { get; set; }
    public PlayerMasteryChallengeDTO PlayerMasteryChallenge { get; set; }
    public List<PlayerRewardDTO> Rewards { get; set; }
}

public enum ClaimMasteryChallengePersonalChallengeRewardResult
{
    None = 0,
    Success = 1,
    PlayerNotFound = 2,
    PersonalChallengeNotFound = 3,
    PersonalChallengeRewardAlreadyClaimed = 4,
}

public sealed class ClaimMasteryChallengePersonalChallengeRewardResponseModel
{
    /// <summary>
    /// Null, not empty, when the reply has no list, so look at it before looping.
    /// </summary>
    public List<BalanceRewardDTO> Rewards { get; set; }
    public ClaimMasteryChallengePersonalChallengeRewardResult Result { get; set; }
}
