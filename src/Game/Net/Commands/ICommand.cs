using KestovarWords.Framework;

namespace KestovarWords.Net;

public enum CommandExecutionType
{
    Get = 0,
    Post = 1,
}

/// A call to the server as the transport and the gate before it see it.
public interface ICommand
{
    /// It logs the player in, so it may go out while there is no session.
    bool IsAuthorizationCommand { get; }

    /// False for what the server answers to anybody.
    bool NeedsSession { get; }

    CommandExecutionType GetCommandExecutionType();
    Url.UrlAction GetCommandUrl();

    /// A reply and an error that don't come from the server.
    void ExecuteResult(object? response);
    void ExecuteError(ServiceOperationError error);

    void Execute();
    void ExecuteNetworkCommand(Action<ServiceOperationError, ICommand>? onError);

    event Action<ICommand>? OnSuccessfulExecuted;

    /// True for a reply, false for an error of the server. Each handler hears it once.
    event Action<bool>? OnExecutionComplete;

    /// How long a call without a body may take.
    TimeSpan RequestTimeout { get; }

    /// How long a call with a body may take.
    TimeSpan ResponseTimeout { get; }
}
