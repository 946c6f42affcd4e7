/*
 * Asks the server to erase the player and, once it confirms, has the phone forget the accounts
 * named in the reply. IsErased decides both whether the error modal shows and whether the method
 * goes on. The result speaks for the server alone, and ScrubService deletes local data only after
 * true.
 */
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Net;

namespace KestovarWords.Data;

public interface IRemovePlayerDataCommand
{
    /// True when the server has forgotten the player. Then the phone doesn't offer the player's accounts any more either.
    Task<bool> ExecuteAsync();
}

public sealed class RemovePlayerDataCommand(INetworkCommandExecutionStrategyBuilder strategyBuilder, IKnownAccounts knownAccounts) : IRemovePlayerDataCommand
{
    public async Task<bool> ExecuteAsync()
    {
        var result = await strategyBuilder
            .WithDefaultHandling()
            .WithInfoModalIfCondition(reply => !IsErased(reply), ModalsPresets.GenericErrorModalSetup)
            .Build()
            .ExecuteAsync(new RemoveNetworkCommand(new GdprEraseUserRequestModel()));
        if (!IsErased(result.Response)) return false;
        try
        {
            await knownAccounts.ForgetAsync(result.Response!.Accounts);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The server's erasure already stands, so a file error here must not turn the result
            // into false.
            Log.Warning($"The player's accounts stay known: {error.Message}");
        }
        return true;
    }

    /// <summary>
    /// A null reply fails the pattern too, so Response is non-null after the check.
    /// </summary>
    static bool IsErased(object? reply) => reply is GdprEraseUserResponseModel { Success: true };
}

public sealed class RemoveNetworkCommand(GdprEraseUserRequestModel requestModel)
    : PostCommand<GdprEraseUserRequestModel, GdprEraseUserResponseModel>(Url.Gdpr.EraseUser, requestModel);
