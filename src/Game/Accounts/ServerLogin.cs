using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Net;
using KestovarWords.PhoneServices;

namespace KestovarWords.Accounts;

/// Lets the game's server know who plays, and keeps what it says of them.
public sealed class ServerLogin(
    PlayerIdentity identity, IUserDataRepository user, IRemoteConfigController remoteConfig, INetworkCommandExecutionStrategyBuilder strategyBuilder)
{
    /// The login at the start of the game. Whoever asks the player to try again says why: a second message would be one too many.
    public async Task<ExecutionOperationResult<LoginResponseModel>> LogInAsync(
        LoginData login, LoginSessionResolveType sessionResolveType, Action<ulong, int>? onProgress)
    {
        var result = await TellingNews(isRefusalTold: false).Build().ExecuteAsync(Command(), onProgress);
        Keep(result.Response);
        return result;

        NetworkCommand<LoginResponseModel> Command()
        {
            if (login.LoginType != LoginType.Guest) return new LoginExternalNetworkCommand(Introduce(login));
            var request = identity.Introduce(new LoginGuestRequestModel(), remoteConfig.CurrentAbTestName);
            (request.AuthorizationToken, request.DeviceId, request.SessionResolveType) = (user.AuthorizationToken, user.DeviceToken, sessionResolveType);
            return new LoginGuestNetworkCommand(request);
        }
    }

    /// Binds an account to the player who is playing, or takes over the player to whom it belongs. Without a reply the player has been told why.
    public async Task<LoginResponseModel?> ConnectAsync(LoginData login, ExternalAccountResolveType resolveType)
    {
        await remoteConfig.Init();
        var request = Introduce(login);
        (request.ExternalAccountName, request.ResolveType) = (login.UserData.Name, resolveType);
        var strategy = TellingNews(isRefusalTold: true).WithCommonErrorsHandling().WithLoadingFade().Build();
        var reply = (await strategy.ExecuteAsync(new LoginExternalNetworkCommand(request))).Response;
        // Where the account has opened somebody new, there is no other player to take over.
        Keep(reply, resolveType == ExternalAccountResolveType.TakeOld && reply?.AuthorizationResult == AuthorizationResultType.Authorizated);
        return reply;
    }

    /// Lets go of an account. Without a reply the player has been told why.
    public async Task<LogoutExternalResponseModel?> DisconnectAsync(PlayerExternalAccountDTO account)
    {
        var request = new LogoutExternalRequestModel { ExternalAccountId = account.AccountId, ExternalAccountType = account.Type };
        var strategy = strategyBuilder.WithCommonErrorsHandling().WithLoadingFade().Build();
        return (await strategy.ExecuteAsync(new LogoutExternalNetworkCommand(request))).Response;
    }

    LoginExternalRequestModel Introduce(LoginData login)
    {
        var request = identity.Introduce(new LoginExternalRequestModel(), remoteConfig.CurrentAbTestName);
        (request.ExternalAccountId, request.ExternalAccountType) = (login.UserData.Id, login.LoginType.ToAccountType());
        return request;
    }

    void Keep(LoginResponseModel? reply, bool takesOtherPlayer = false)
    {
        if (reply is { IsLoggedIn: true }) identity.Keep(reply, takesOtherPlayer);
        else if (reply is not null) Log.Warning($"The server has answered a login with {reply.AuthorizationResult}.");
    }

    INetworkCommandExecutionStrategyBuilder TellingNews(bool isRefusalTold) => strategyBuilder
        .WithInfoModalIfCondition(
            reply => reply is LoginResponseModel { IsMaintenanceMode: true, Type: not UserType.Maintenance, IsLoggedIn: var isLoggedIn }
                && (isRefusalTold || isLoggedIn),
            ModalsPresets.ServerMaintenanceErrorModalSetup)
        .WithInfoModalIfCondition(
            static reply => reply is LoginResponseModel { AuthorizationResult: AuthorizationResultType.RegionChanged }, ModalsPresets.RegionChangedModalSetup);
}
