using System.Text;

namespace KestovarWords.Net;

/// Reads a reply on a worker thread: a player's data are long. The main thread fetches the outcome when it is there.
public sealed class HttpResponseProcessor
{
    const int LongestQuotation = 500;

    readonly WebRequestData _request;
    readonly byte[] _data;
    object? _response;
    ServiceOperationError? _error;
    volatile bool _isDone;

    public bool IsDone => _isDone;

    public HttpResponseProcessor(WebRequestData request, byte[] data)
    {
        (_request, _data) = (request, data);
        ThreadPool.QueueUserWorkItem(static processor => processor.ProcessResponse(), this, preferLocal: false);
    }

    public void SendResponse()
    {
        if (_error is not null) _request.OnProcessError(_error);
        else _request.OnProcessResponse(_response);
    }

    void ProcessResponse()
    {
        try
        {
            // Who asks for no record gets what came.
            if (_request.ResponseType == typeof(object) || _request.ResponseType == typeof(byte[])) _response = _data;
            else if (Deserialize(Encoding.UTF8.GetString(_data)) is { } envelope) (_error, _response) = (envelope.Error, envelope.GetData());
        }
        catch (Exception error)
        {
            _error = WebClientError.Of(_request.Url, error);
        }
        _isDone = true;
    }

    ServiceOperationResponse? Deserialize(string text)
    {
        var type = typeof(ServiceOperationResponse<>).MakeGenericType(_request.ResponseType);
        try
        {
            return (ServiceOperationResponse?)GameJson.Read(text, type);
        }
        catch (Exception error)
        {
            // The reply to a login holds the player's key, and errors end up in logs.
            var (quotation, reason) = _request.Command.IsAuthorizationCommand ? ("[secret]", error.GetType().Name)
                : (text.Length <= LongestQuotation ? text : "[longtext]", error.Message);
            throw new WebClientException(
                $"Cannot deserialize the response string {quotation} to the object of {type} type. Reason: {reason} StackTrace: {error.StackTrace}");
        }
    }
}
