namespace KestovarWords.Net;

/// A failure inside the game's own transport.
public sealed class WebClientError(string url) : ServiceOperationError(url)
{
    public static WebClientError Of(string url, Exception exception)
    {
        var cause = exception.GetBaseException();
        return new WebClientError(url) { Message = cause.Message, Data = cause.StackTrace };
    }
}

/// A request that can't be written or a reply that can't be read.
public sealed class WebClientException(string message) : Exception(message);
