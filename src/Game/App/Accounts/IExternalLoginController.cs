using KestovarWords.Data;

namespace KestovarWords.App;

/// How the connection of an account ended.
public enum LoginResult
{
    /// Nothing was connected.
    None = 0,

    Success = 1,

    /// The account has brought its own progress: the game must start anew.
    SuccessAndRestart = 2,
}

/// Binds accounts of other services to the player, and takes them off.
public interface IExternalLoginController
{
    bool IsFacebookConnected { get; }
    bool GetAccountConnectionState(ExternalAccountType type);
    Task<LoginResult> ConnectFacebookAsync();
    Task DisconnectFacebookAsync();
}
