/*
 * Logs the player in and turns the server's reply into an AuthenticateResultModel. ExecuteAsync
 * adds the messages of LoginStrategy to the caller's strategy, sends a guest or an external
 * request and hands the outcome to Process. There an admitted player's reply is kept in the
 * identity, while other answers become a mark on the result or, through Refuse, a refusal that
 * carries the message to show. So a returned result doesn't yet mean that the player is in: its
 * marks have to be read first.
 */
using KestovarWords.Data;
using KestovarWords.Framework;
using KestovarWords.Net;

namespace KestovarWords.Accounts;

/// Lets the game's server know who plays.
public interface IAuthenticateUserCommand
{
    /// None when the server didn't let the player in and the game can't tell more.
    Task<AuthenticateResultModel?> ExecuteAsync(
        LoginData loginData,
        INetworkCommandExecutionStrategyBuilder strategyBuilder,
        ExternalAccountResolveType resolveType,
        LoginSessionResolveType sessionResolveType,
        Action<ulong, int>? onProgress,
        string? abTestName);
}

/// The login at the start of the game.
public sealed class AuthenticateUserCommand(PlayerIdentity identity, IUserDataRepository user) : IAuthenticateUserCommand
{
    public async Task<AuthenticateResultModel?> ExecuteAsync(
        LoginData loginData,
        INetworkCommandExecutionStrategyBuilder strategyBuilder,
        ExternalAccountResolveType resolveType,
        LoginSessionResolveType sessionResolveType,
        Action<ulong, int>? onProgress,
        string? abTestName)
    {
        // A maintenance reply that lets nobody in opens no message here. Refuse puts the same
        // preset into Refusal, and the player would otherwise be told twice.
        var strategy = strategyBuilder.WithLoginMessages(tellsRefusal: false).Build();
        // Just the chosen branch fills its request. A guest mustn't reach FillExternal, since
        // AccountTypeOf throws for a type it doesn't list, and then nothing is sent.
        return loginData.LoginType == LoginType.Guest
            ? Process(await strategy.ExecuteAsync(new LoginGuestNetworkCommand(FillGuest()), onProgress))
            : Process(await strategy.ExecuteAsync(new LoginExternalNetworkCommand(FillExternal()), onProgress));

        LoginGuestRequestModel FillGuest()
        {
            var request = identity.Introduce(new LoginGuestRequestModel(), abTestName);
            (request.AuthorizationToken, request.DeviceId, request.SessionResolveType) = (user.AuthorizationToken, user.DeviceToken, sessionResolveType);
            return request;
        }

        LoginExternalRequestModel FillExternal()
        {
            var request = identity.Introduce(new LoginExternalRequestModel(), abTestName);
            (request.ExternalAccountId, request.ExternalAccountType) = (loginData.UserData.Id, AccountTypeOf(loginData.LoginType));
            return request;
        }
    }

    AuthenticateResultModel Process<T>(ExecutionOperationResult<T> outcome) where T : LoginResponseModel
    {
        // Without a reply the error's code alone can tell why. If that is missing too, null goes
        // on to Refuse and gives the generic message.
        if (outcome.Response is not { } reply) return Refuse(outcome.Error?.Code);
        var result = new AuthenticateResultModel(reply.GameData ?? new GameSyncDTO(), reply.BalanceVersion);
        switch (reply.AuthorizationResult)
        {
            case AuthorizationResultType.Authorizated or AuthorizationResultType.AutoRegistrated:
                // Kept in this case alone: with the other answers the player isn't let in yet, and
                // the identity has to stay as it was.
                identity.Keep(reply);
                return result;
            case AuthorizationResultType.ClientNotSupported: return result with { NeedUpdateApp = true };
            case AuthorizationResultType.RegionChanged: return result with { UserRegionChanged = true };
            // ProgressConflict follows from this data being there, so no mark of its own is set.
            case AuthorizationResultType.ExternalAccountAlreadyExists:
                return result with { ProgressConflictViewData = PlayerIdentity.CloudProgressIn(reply.GameData) };
            case AuthorizationResultType.SessionActiveFromOtherDevice: return result with { AnotherSessionActive = true };
            // Maintenance counts here only when no case above has matched: an admitted player
            // stays admitted during maintenance. Otherwise it takes the same code as a failed
            // call, so both end in one message.
            default: return Refuse(reply.IsMaintenanceMode ? ErrorCode.ServiceMaintenanceMode : null);
        }
    }

    /// <summary>
    /// The empty records and balance version 0 merely fill the constructor, so Refusal has to be
    /// looked at before GameData is used.
    /// </summary>
    static AuthenticateResultModel Refuse(ErrorCode? reason) => new(new GameSyncDTO(), 0)
    {
        Refusal = (reason switch
        {
            ErrorCode.ServiceMaintenanceMode => ModalsPresets.ServerMaintenanceErrorModalSetup,
            ErrorCode.ConnectionError => ModalsPresets.ConnectionErrorModalSetup,
            _ => ModalsPresets.GenericErrorModalSetup,
        }).Data,
    };

    /// At the start only whole accounts count: a games service alone opens no player.
    static ExternalAccountType AccountTypeOf(LoginType type) => type switch
    {
        LoginType.Dummy => ExternalAccountType.None,
        LoginType.Apple => ExternalAccountType.Apple,
        LoginType.Google => ExternalAccountType.Google,
        LoginType.Facebook => ExternalAccountType.Facebook,
        _ => throw new InvalidOperationException($"Couldn't find relevant authentication account type for login throught: {type}."),
    };
}

/// <summary>
/// Adds two messages to a builder and returns it for further chaining. With tellsRefusal false, the
/// maintenance message appears just for Authorizated and AutoRegistrated; with true, for whatever
/// result the reply has. Users of type Maintenance don't get it either way. The region message
/// doesn't depend on tellsRefusal.
/// </summary>
static class LoginStrategy
{
    /// What a login's reply has to say to the player. Where the player is asked to try again, that message gives the reason for a refusal.
    public static INetworkCommandExecutionStrategyBuilder WithLoginMessages(this INetworkCommandExecutionStrategyBuilder builder, bool tellsRefusal) => builder
        .WithInfoModalIfCondition(
            reply => reply is LoginResponseModel { IsMaintenanceMode: true, Type: not UserType.Maintenance, AuthorizationResult: var result }
                && (tellsRefusal || result is AuthorizationResultType.Authorizated or AuthorizationResultType.AutoRegistrated),
            ModalsPresets.ServerMaintenanceErrorModalSetup)
        .WithInfoModalIfCondition(
            static reply => reply is LoginResponseModel { AuthorizationResult: AuthorizationResultType.RegionChanged }, ModalsPresets.RegionChangedModalSetup);
}
