/*
 * Pairs requests and replies for reading the challenge's leaderboard and for claiming its
 * tournament reward. The claim request has no fields, so it can't say which place or week is
 * meant. Each reply has a Result that reads None when left out, so a missing one never passes for
 * Success.
 */
#nullable disable // Whatever a file or a reply leaves out is missing here too.

namespace KestovarWords.Data;

public enum GetMasteryChallengeLeaderboardResult
{
    None = 0,
    Success = 1,
    PlayerNotFound = 2,
    TournamentRewardNoClaimed = 3,
}

public enum ClaimMasteryChallengeTournamentChallengeRewardResult
{
    None = 0,
    Success = 1,
    PlayerNotFound = 2,
    TournamentChallengePlaceRewardNotFound = 3,
    TournamentChallengeRewardAlreadyClaimed = 4,
}

public sealed class ClaimMasteryChallengeTournamentChallengeRewardRequestModel;

public sealed class GetMasteryChallengeLeaderboardRequestModel
{
    public int RewardId { get; set; }
}

public sealed class GetMasteryChallengeLeaderboardResponseModel
{
    public List<LeaderboardRow> Leaderboard { get; set; }
    public GetMasteryChallengeLeaderboardResult Result { get; set; }
}

public sealed class ClaimMasteryChallengeTournamentChallengeRewardResponseModel
{
    public List<BalanceRewardDTO> Rewards { get; set; }
    public ClaimMasteryChallengeTournamentChallengeRewardResult Result { get; set; }
}
