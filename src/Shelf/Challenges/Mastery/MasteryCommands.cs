using KestovarWords.Data;
using KestovarWords.Framework;
using KestovarWords.Net;

namespace KestovarWords.Challenges;

public interface IRequestClaimPersonalRewardCommand
{
    /// None when the server can't be reached; the player knows it then.
    Task<ClaimMasteryChallengePersonalChallengeRewardResponseModel?> ExecuteAsync(Guid milestone);
}

/// Has the server pay a milestone. The game pays them itself, so that they can be taken offline; its own server doesn't know this call.
public sealed class RequestClaimPersonalRewardCommand(INetworkCommandExecutionStrategyBuilder strategyBuilder) : IRequestClaimPersonalRewardCommand
{
    public async Task<ClaimMasteryChallengePersonalChallengeRewardResponseModel?> ExecuteAsync(Guid milestone) => (await strategyBuilder
        .WithDefaultHandling()
        .WithInfoModalIfCondition(IsRefused, ModalsPresets.GenericErrorModalSetup)
        .Build()
        .ExecuteAsync(new ClaimPersonalRewardNetworkCommand(new ClaimMasteryChallengePersonalChallengeRewardRequestModel { MasteryChallengePersonalChallengeId = milestone }))).Response;

    /// Who asks twice for the same reward has it: that is no trouble.
    static bool IsRefused(object reply) => reply is not ClaimMasteryChallengePersonalChallengeRewardResponseModel
    {
        Result: ClaimMasteryChallengePersonalChallengeRewardResult.Success or ClaimMasteryChallengePersonalChallengeRewardResult.PersonalChallengeRewardAlreadyClaimed,
    };
}

public interface IRequestAddMetaPointsCommand
{
    Task<AddMasteryChallengeMetaPointsResponseModel?> ExecuteAsync(int points);
}

/// Adds to the week's points at the server at once. The game's own server hears of them with the next synchronisation instead.
public sealed class RequestAddMetaPointsCommand(INetworkCommandExecutionStrategyBuilder strategyBuilder) : IRequestAddMetaPointsCommand
{
    public async Task<AddMasteryChallengeMetaPointsResponseModel?> ExecuteAsync(int points) =>
        (await strategyBuilder.WithDefaultHandling().Build()
            .ExecuteAsync(new AddMetaPointsNetworkCommand(new AddMasteryChallengeMetaPointsRequestModel { MetaPoints = points }))).Response;
}

public sealed class ClaimPersonalRewardNetworkCommand(ClaimMasteryChallengePersonalChallengeRewardRequestModel requestModel)
    : PostCommand<ClaimMasteryChallengePersonalChallengeRewardRequestModel, ClaimMasteryChallengePersonalChallengeRewardResponseModel>(
        Url.MasteryChallenge.ClaimPersonalReward, requestModel);

public sealed class AddMetaPointsNetworkCommand(AddMasteryChallengeMetaPointsRequestModel requestModel)
    : PostCommand<AddMasteryChallengeMetaPointsRequestModel, AddMasteryChallengeMetaPointsResponseModel>(Url.MasteryChallenge.AddMetaPoints, requestModel);
