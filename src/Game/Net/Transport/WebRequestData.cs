/*
 * Carries a request through the queue with its callbacks, and counts its attempts from 1, one more
 * for each connection failure.
 */
namespace KestovarWords.Net;

/// One request in the queue, with those who wait for its outcome.
public sealed record WebRequestData(
    string Url,
    object? Data,
    Type ResponseType,
    Action<ConnectionErrorType, WebRequestData> ConnectionFailed,
    Action<object?> ProcessResponse,
    Action<ServiceOperationError> ProcessError,
    Action<ulong, int>? ProcessProgress,
    ICommand Command)
{
    public int SendAttempt { get; private set; } = 1;

    public void OnConnectionFailed(ConnectionErrorType type)
    {
        ConnectionFailed(type, this);
        // Counted after the callback, so that a listener still reads the number of the attempt
        // that failed: 1 the first time, 2 the next.
        SendAttempt++;
    }

    public void OnProcessError(ServiceOperationError error) => ProcessError(error);

    public void OnProcessResponse(object? response) => ProcessResponse(response);

    public void OnProgress(ulong bytes, int length) => ProcessProgress?.Invoke(bytes, length);
}
