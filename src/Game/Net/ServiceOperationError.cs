namespace KestovarWords.Net;

/// What went wrong with a call. The server may send other numbers too.
public enum ErrorCode : long
{
    Unknown = 0,
    ConnectionError = 10,
    CommandTimeout = 20,
    Unauthorized = 401,
    Forbidden = 403,

    /// Another device has taken over the session.
    SessionKilled = 499,

    ServerInternalError = 500,
    BadGateway = 502,
    ServiceUnavailable = 503,
    GatewayTimeout = 504,
    HTTPVersionNotSupported = 505,
    ServerInternalErrorWithServiceModel = 550,
    ServiceMaintenanceMode = 555,
    ServerCommandIdError = 560,
}

/// A failed call, as the server or the game's own transport reports it.
public class ServiceOperationError
{
    public string? Url;

    public ErrorCode Code { get; set; }
    public string? Data { get; set; }
    public bool IsHandled { get; set; }
    public string? Message { get; set; }
    public string? MessageKey { get; set; }
    public long CommandId { get; set; }
    public string? Request { get; set; }
    public string? Response { get; set; }

    public ServiceOperationError() { }

    public ServiceOperationError(string url) => Url = url;

    public override string ToString() => $"{Code}:'{Message}'-{Data}";
}

/// Why a call was given up without a reply.
public enum ConnectionErrorType
{
    Undefined = 0,
    InternetNotReachable = 1,
    TimeoutExceeded = 2,
    ServerUnavailable = 3,
    ServerMaintenance = 4,
}

/// No server has answered.
public sealed class ConnectionFailure : ServiceOperationError
{
    public ConnectionFailure(ConnectionErrorType type)
    {
        Code = type switch
        {
            ConnectionErrorType.ServerMaintenance => ErrorCode.ServiceUnavailable,
            ConnectionErrorType.TimeoutExceeded => ErrorCode.CommandTimeout,
            _ => ErrorCode.ConnectionError,
        };
        Data = type.ToString();
    }
}
