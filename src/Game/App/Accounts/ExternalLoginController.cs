using KestovarWords.Data;
using KestovarWords.Framework;

namespace KestovarWords.App;

/// What came of connecting an account.
public enum ConnectResult
{
    None = 0,
    Success = 1,

    /// The player has become another one: the game must start anew.
    SuccessAndRestart = 2,
}

public interface IExternalLoginController : IController
{
    bool IsFacebookConnected { get; }
    bool GetAccountConnectionState(ExternalAccountType type);
    Task<ConnectResult> ConnectFacebookAsync();
    Task DisconnectFacebookAsync();
}
