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

/// One call to the server: where it goes and what it carries.
public abstract class BaseCommand<TRequest, TResult>(TRequest? requestModel) where TRequest : class where TResult : class
{
    public TRequest? RequestModel => requestModel;

    public abstract CommandType GetCommandType();
    public abstract CommandExecutionType GetCommandExecutionType();
    public abstract Url.UrlAction GetCommandUrl();
}
