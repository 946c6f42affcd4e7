namespace KestovarWords.Net;

/// Why a request was given up without a reply.
public enum ConnectionErrorType
{
    Undefined = 0,
    InternetNotReachable = 1,
    TimeoutExceeded = 2,
    ServerUnavailable = 3,
    ServerMaintenance = 4,
}

/// Carries commands to the server, one after the other. Each ends with its reply, its error or ConnectionFailed.
public interface IClient
{
    void GetData<TResult>(string url, Action<TResult?> onSuccess, Action<ServiceOperationError> onError, ICommand command);

    void PostData<TResult>(
        string url, object? body, Action<TResult?> onSuccess, Action<ServiceOperationError> onError, Action<ulong, int>? onProgress, ICommand command);

    event Action<ConnectionErrorType, ICommand>? ConnectionFailed;

    /// The server no longer knows the session.
    event Action<ServiceOperationError>? Unauthorized;

    /// The game ends. What is sent now still goes out, if the server is quick.
    event Action? Closing;
}
