using KestovarWords.Data;
using KestovarWords.Framework;
using KestovarWords.Net;

namespace KestovarWords.Accounts;

/// A call that opens a session. The server may answer and still not let the player in.
public abstract class LoginCommand<TRequest> : PostCommand<TRequest, LoginResponseModel> where TRequest : LoginRequestModel
{
    protected LoginCommand(Url.UrlAction url, TRequest requestModel) : base(url, requestModel) => OpensSession = true;

    public sealed override bool IsSuccess(LoginResponseModel? response) => response is { IsLoggedIn: true };
}

public sealed class LoginGuestNetworkCommand(LoginGuestRequestModel requestModel) : LoginCommand<LoginGuestRequestModel>(Url.Authorization.LoginGuest, requestModel);

public sealed class LoginExternalNetworkCommand(LoginExternalRequestModel requestModel)
    : LoginCommand<LoginExternalRequestModel>(Url.Authorization.LoginExternal, requestModel);

/// Ends the session, so that the player can go on at another device at once.
public sealed class LogoutGuestNetworkCommand()
    : PostCommand<LogoutGuestRequestModel, LogoutGuestResponseModel>(Url.Authorization.LogoutGuest, new LogoutGuestRequestModel());

public sealed class LogoutExternalNetworkCommand(LogoutExternalRequestModel requestModel)
    : PostCommand<LogoutExternalRequestModel, LogoutExternalResponseModel>(Url.Authorization.LogoutExternal, requestModel);
