using KestovarWords.Framework;
using KestovarWords.Net;

namespace KestovarWords.Data;

public interface IRemovePlayerDataCommand
{
    /// True when the server has forgotten the player.
    Task<bool> ExecuteAsync();
}

public sealed class RemovePlayerDataCommand(INetworkCommandExecutionStrategyBuilder strategyBuilder) : IRemovePlayerDataCommand
{
    public async Task<bool> ExecuteAsync()
    {
        var result = await strategyBuilder
            .WithDefaultHandling()
            .WithInfoModalIfCondition(reply => !IsErased(reply), ModalsPresets.GenericErrorModalSetup)
            .Build()
            .ExecuteAsync(new RemoveNetworkCommand(new GdprEraseUserRequestModel()));
        return IsErased(result.Response);
    }

    static bool IsErased(object? reply) => reply is GdprEraseUserResponseModel { Success: true };
}

public sealed class RemoveNetworkCommand(GdprEraseUserRequestModel requestModel)
    : PostCommand<GdprEraseUserRequestModel, GdprEraseUserResponseModel>(Url.Gdpr.EraseUser, requestModel);
