namespace KestovarWords.Net;

/// The envelope of every reply: an error, or the result of the call.
public class ServiceOperationResponse<TResult>
{
    public ServiceOperationError? Error { get; set; }
    public TResult? Result { get; set; }
}

/// Finds out what a finished exchange means: the result of the call, an error, or that nobody has answered.
static class Reply
{
    const int LongestQuotation = 500;
    const string MaintenancePage = "Web App - Unavailable";

    /// Errors end up in logs, so they don't quote a secret reply.
    public static ExecutionOperationResult<TResult> Read<TResult>(HttpExchange exchange, bool isSecret) where TResult : class
    {
        if (exchange.Error.Length > 0) return ExecutionOperationResult<TResult>.Failed(FindError(exchange));
        // Who asks for no record gets what came.
        if (exchange.Received is TResult bytes) return ExecutionOperationResult<TResult>.Success(bytes);
        var text = exchange.ReceivedText;
        try
        {
            var envelope = GameJson.Read<ServiceOperationResponse<TResult>>(text);
            return envelope?.Error is { } error
                ? ExecutionOperationResult<TResult>.Failed(error)
                : ExecutionOperationResult<TResult>.Success(envelope?.Result);
        }
        catch (Exception error)
        {
            var (quotation, reason) = isSecret ? ("[secret]", error.GetType().Name)
                : (text.Length <= LongestQuotation ? text : "[longtext]", error.Message);
            return ExecutionOperationResult<TResult>.Failed(new ServiceOperationError(exchange.Url)
            {
                Message = $"Cannot deserialize the response string {quotation} to the object of {typeof(TResult)} type. Reason: {reason}",
                Data = error.StackTrace,
            });
        }
    }

    static ServiceOperationError FindError(HttpExchange exchange)
    {
        // A proxy says 503 for a server that it can't reach.
        if (exchange.Status is 0 or 503) return new ConnectionFailure(ConnectionErrorType.ServerUnavailable);
        if (exchange.Status == 403 && exchange.ReceivedText.Contains(MaintenancePage)) return new ConnectionFailure(ConnectionErrorType.ServerMaintenance);
        return ReadError(exchange.ReceivedText) is { } said && !(string.IsNullOrEmpty(said.Data) && string.IsNullOrEmpty(said.Message))
            ? said
            : new ServiceOperationError(exchange.Url) { Code = (ErrorCode)exchange.Status, Message = exchange.Error };
    }

    static ServiceOperationError? ReadError(string text)
    {
        try
        {
            return GameJson.Read<ServiceOperationError>(text);
        }
        catch (Exception)
        {
            // Often it is a page for people.
            return null;
        }
    }
}
