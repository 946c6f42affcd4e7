using KestovarWords.Framework;

namespace KestovarWords.Net;

/// Where a command is executed.
public enum CommandType
{
    OnlyServer = 0,
    Local = 1,
    Mixed = 2,

    /// Straight to the server, and forgotten when that fails. All commands of the game are of this kind.
    ServerBypassingStorage = 3,

    MixedSingleStore = 4,
}

public enum CommandExecutionType
{
    Get = 0,
    Post = 1,
}

/// A call to the server as the transport and the gate before it see it.
public interface ICommand
{
    bool IsLogged();

    /// Whether its reply brings the session cookie.
    bool IsAuthorizeCommand();

    /// It logs the player in, so it may go out while there is no session.
    bool IsAuthorizationCommand { get; }

    /// False for what the server answers to anybody.
    bool NeedsSession { get; }

    CommandType GetCommandType();
    CommandExecutionType GetCommandExecutionType();
    Url.UrlAction GetCommandUrl();
    object? GetRequestModel();

    /// A reply and an error that don't come from the server.
    void ExecuteResult(object? response);
    void ExecuteError(ServiceOperationError error);

    void Execute();
    void ExecuteNetworkCommand(Action<ServiceOperationError, ICommand>? onError);

    /// 0 for commands that aren't numbered.
    long GetCommandId();

    event Action<ICommand>? OnSuccessfulExecuted;

    /// True for a reply, false for an error of the server. Each handler hears it once.
    event Action<bool>? OnExecutionComplete;

    void GenerateCommandId();

    /// How long a call without a body may take.
    TimeSpan RequestTimeout { get; }

    /// How long a call with a body may take.
    TimeSpan ResponseTimeout { get; }
}
