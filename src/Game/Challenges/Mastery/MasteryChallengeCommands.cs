/*
 * Posts the two requests of the mastery tournament, one for the leaderboard and one for the prize.
 * Each command runs its PostCommand through a strategy with default handling and an error popup,
 * then returns the bare response. The popup doesn't change what is returned, so the caller must
 * still tell no reply from a refusal and from success.
 */
using KestovarWords.Data;
using KestovarWords.Framework;
using KestovarWords.Net;

namespace KestovarWords.Challenges;

public interface IRequestMasteryChallengeLeaderboardCommand
{
    /// None when the server can't be reached; the player knows it then.
    Task<GetMasteryChallengeLeaderboardResponseModel?> ExecuteAsync();
}

/// Asks who is in the player's group, and how far.
public sealed class RequestMasteryChallengeLeaderboardCommand(INetworkCommandExecutionStrategyBuilder strategyBuilder) : IRequestMasteryChallengeLeaderboardCommand
{
    /// <summary>
    /// A null reply fails the pattern just as a refusal does, so either satisfies the modal's
    /// condition. A refusal still comes back as a non-null model: check Result before reading the
    /// leaderboard.
    /// </summary>
    public async Task<GetMasteryChallengeLeaderboardResponseModel?> ExecuteAsync() => (await strategyBuilder
        .WithDefaultHandling()
        .WithInfoModalIfCondition(
            static reply => reply is not GetMasteryChallengeLeaderboardResponseModel { Result: GetMasteryChallengeLeaderboardResult.Success },
            ModalsPresets.GenericErrorModalSetup)
        .Build()
        .ExecuteAsync(new GetLeaderboardNetworkCommand(new GetMasteryChallengeLeaderboardRequestModel()))).Response;
}

public interface IRequestClaimTournamentRewardCommand
{
    Task<ClaimMasteryChallengeTournamentChallengeRewardResponseModel?> ExecuteAsync();
}

/// Takes the prize for the place in which the player has ended the week.
public sealed class RequestClaimTournamentRewardCommand(INetworkCommandExecutionStrategyBuilder strategyBuilder) : IRequestClaimTournamentRewardCommand
{
    /// <summary>
    /// Nothing is granted here: MasteryChallengeViewController.TakePrizeAsync checks Result, grants
    /// the rewards and marks them claimed.
    /// </summary>
    public async Task<ClaimMasteryChallengeTournamentChallengeRewardResponseModel?> ExecuteAsync() => (await strategyBuilder
        .WithDefaultHandling()
        .WithInfoModalIfCondition(
            static reply => reply is not ClaimMasteryChallengeTournamentChallengeRewardResponseModel { Result: ClaimMasteryChallengeTournamentChallengeRewardResult.Success },
            ModalsPresets.GenericErrorModalSetup)
        .Build()
        .ExecuteAsync(new ClaimTournamentRewardNetworkCommand(new ClaimMasteryChallengeTournamentChallengeRewardRequestModel()))).Response;
}

public sealed class GetLeaderboardNetworkCommand(GetMasteryChallengeLeaderboardRequestModel requestModel)
    : PostCommand<GetMasteryChallengeLeaderboardRequestModel, GetMasteryChallengeLeaderboardResponseModel>(Url.MasteryChallenge.GetLeaderboard, requestModel);

/// <summary>
/// Request and response types are fixed by the base class arguments, so the pattern in the command
/// above must name this same response type.
/// </summary>
public sealed class ClaimTournamentRewardNetworkCommand(ClaimMasteryChallengeTournamentChallengeRewardRequestModel requestModel)
    : PostCommand<ClaimMasteryChallengeTournamentChallengeRewardRequestModel, ClaimMasteryChallengeTournamentChallengeRewardResponseModel>(
        Url.MasteryChallenge.ClaimTournamentReward, requestModel);
