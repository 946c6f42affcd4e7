/*
 * Sends logins and logouts of external accounts to the server and turns the replies into what
 * callers act on. ExecuteAsync fills a request through PlayerIdentity, runs it with the builder's
 * error, message and fade handling, and hands the reply to Process, which lets the identity keep
 * it only when the server has let the player in. A null result means that no reply came, or one
 * that Process gives up on. LogoutExternalAccountCommand makes the opposite call but stores
 * nothing, so the stored account list is left to its caller.
 */
using KestovarWords.Data;
using KestovarWords.Net;

namespace KestovarWords.Accounts;

public interface IConnectExternalAccountCommand : IAuthenticateUserCommand;

/// Binds an account to the player who is playing, or takes over the player to whom it belongs.
public sealed class ConnectExternalAccountCommand(PlayerIdentity identity) : IConnectExternalAccountCommand
{
    static readonly TypeLog<ConnectExternalAccountCommand> Log = new();

    public async Task<AuthenticateResultModel?> ExecuteAsync(
        LoginData loginData,
        INetworkCommandExecutionStrategyBuilder strategyBuilder,
        ExternalAccountResolveType resolveType,
        LoginSessionResolveType sessionResolveType,
        Action<ulong, int>? onProgress,
        string? abTestName)
    {
        var request = identity.Introduce(new LoginExternalRequestModel(), abTestName);
        (request.ExternalAccountId, request.ExternalAccountName) = (loginData.UserData.Id, loginData.UserData.Name);
        (request.ExternalAccountType, request.ResolveType) = (loginData.LoginType.ToAccountType(), resolveType);
        var result = await strategyBuilder.WithCommonErrorsHandling().WithLoginMessages(tellsRefusal: true).WithLoadingFade().Build()
            .ExecuteAsync(new LoginExternalNetworkCommand(request), onProgress);
        return result.Response is { } reply ? Process(reply, resolveType) : null;
    }

    AuthenticateResultModel? Process(LoginExternalResponseModel reply, ExternalAccountResolveType resolveType)
    {
        var result = new AuthenticateResultModel(reply.GameData ?? new GameSyncDTO(), reply.BalanceVersion);
        switch (reply.AuthorizationResult)
        {
            case AuthorizationResultType.Authorizated:
                // With TakeOld the account's own player replaces the one here: Keep treats the
                // reply as another player's, and the caller is told to restore the game. With None
                // the same player goes on and nothing is restored.
                var takesOtherPlayer = resolveType == ExternalAccountResolveType.TakeOld;
                identity.Keep(reply, takesOtherPlayer);
                return result with { RestoreGameRequired = takesOtherPlayer, FirstLoginReward = reply.FirstLoginReward };
            case AuthorizationResultType.AutoRegistrated:
                // The account has opened a new player, so even TakeOld finds nobody to take over
                // and no restore is asked for.
                identity.Keep(reply);
                return result with { FirstLoginReward = reply.FirstLoginReward };
            case AuthorizationResultType.ClientNotSupported: return result with { NeedUpdateApp = true };
            case AuthorizationResultType.RegionChanged: return result with { UserRegionChanged = true, FirstLoginReward = reply.FirstLoginReward };
            case AuthorizationResultType.ExternalAccountAlreadyExists:
                Log.Warn("Progress synchronization conflict.");
                // Nothing is kept here, so the player on this device stays the same until a later
                // call brings a choice in resolveType.
                return result with { ProgressConflictViewData = PlayerIdentity.CloudProgressIn(reply.GameData) };
            case AuthorizationResultType.Maintenance: return null;
            // Compares the enum's numbers, so the order of its members matters: a value above
            // ExternalAccountAlreadyExists without a case of its own is logged as undefined, a
            // lower one falls to default.
            case > AuthorizationResultType.ExternalAccountAlreadyExists:
                Log.Error($"Undefined auth result. Result: {reply.AuthorizationResult}.");
                return null;
            default:
                Log.Error($"Error during authorization. Result: {reply.AuthorizationResult}.");
                return null;
        }
    }
}

public static class LoginTypes
{
    /// <summary>
    /// Several ways to sign in share one account type, so GameCenter finds an account that was
    /// bound through Apple. A login without an outside account, such as Guest, gives None.
    /// </summary>
    public static ExternalAccountType ToAccountType(this LoginType type) => type switch
    {
        LoginType.Apple or LoginType.GameCenter => ExternalAccountType.Apple,
        LoginType.Google or LoginType.GooglePlayService => ExternalAccountType.Google,
        LoginType.Facebook => ExternalAccountType.Facebook,
        _ => ExternalAccountType.None,
    };
}

public interface ILogoutExternalAccountCommand
{
    /// None when the call has failed and the player knows it.
    Task<LogoutExternalResponseModel?> ExecuteAsync(string accountId, ExternalAccountType type, INetworkCommandExecutionStrategyBuilder strategyBuilder);
}

public sealed class LogoutExternalAccountCommand : ILogoutExternalAccountCommand
{
    public async Task<LogoutExternalResponseModel?> ExecuteAsync(string accountId, ExternalAccountType type, INetworkCommandExecutionStrategyBuilder strategyBuilder)
    {
        var command = new LogoutExternalNetworkCommand(new LogoutExternalRequestModel { ExternalAccountId = accountId, ExternalAccountType = type });
        return (await strategyBuilder.WithCommonErrorsHandling().WithLoadingFade().Build().ExecuteAsync(command)).Response;
    }
}
