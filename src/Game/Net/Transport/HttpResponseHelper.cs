/*
 * Sorts a finished exchange in a fixed order: connection failures first, then other errors, then
 * the reply, which a worker thread reads while this routine waits. Connection failures also carry
 * an error text, so testing for that first would send them to the recognizer as ordinary errors.
 */
using System.Collections;

namespace KestovarWords.Net;

/// Tells what became of a finished request: no connection, an error, or a reply to read.
public static class HttpResponseHelper
{
    const string MaintenancePage = "Web App - Unavailable";

    /// <summary>
    /// Compared with the whole error text, ignoring case.
    /// </summary>
    static readonly HashSet<string> ConnectionFailedResponses = new(StringComparer.OrdinalIgnoreCase)
    {
        "couldn't resolve host name",
        "failure when receiving data from the peer",
        "503 service unavailable",
        "cannot connect to destination host",
    };

    /// One step a frame, until exactly one of the request's callbacks has been called.
    public static IEnumerator SendResponseToClient(HttpExchange exchange, WebRequestData request)
    {
        if (IsConnectionFailed(exchange, out var type))
        {
            request.OnConnectionFailed(type);
            yield break;
        }
        if (exchange.Error.Length > 0)
        {
            request.OnProcessError(HttpResponseErrorRecognizer.CreateServiceOperationError(exchange));
            yield break;
        }
        var processor = new HttpResponseProcessor(request, exchange.Received);
        while (!processor.IsDone) yield return null;
        // Must wait for IsDone: the worker sets it last, after the outcome. The callback then runs
        // in this routine, not on the worker.
        processor.SendResponse();
    }

    static bool IsConnectionFailed(HttpExchange exchange, out ConnectionErrorType type)
    {
        // Maintenance needs both the 403 and the page; a 403 with another body is an ordinary
        // error. Undefined means that the connection didn't fail.
        type = ConnectionFailedResponses.Contains(exchange.Error) ? ConnectionErrorType.ServerUnavailable
            : exchange.Error.Equals("403 forbidden", StringComparison.OrdinalIgnoreCase) && exchange.ReceivedText.Contains(MaintenancePage)
                ? ConnectionErrorType.ServerMaintenance
            : ConnectionErrorType.Undefined;
        return type != ConnectionErrorType.Undefined;
    }
}
