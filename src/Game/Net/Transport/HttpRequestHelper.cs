/*
 * Runs each request as a routine that looks at its exchange once a frame. Prepare builds the
 * exchange or an error; the routine then sends it, reports progress and waits until it is done,
 * out of time or cut off because the server is gone. A finished exchange goes to
 * HttpResponseHelper, an abandoned one ends in OnConnectionFailed. The exchange is disposed after
 * the reply has been handled, since reading it takes further frames.
 */
using System.Collections;
using System.Diagnostics;
using System.Globalization;
using System.Text;

namespace KestovarWords.Net;

/// Sends a request and waits for its reply, frame by frame, as long as the command allows.
public sealed class HttpRequestHelper(IPersistentRoot persistentRoot, IConnectionListener connectionListener)
{
    const string AcceptEncodingHeader = "Accept-Encoding";
    const string ContentTypeHeader = "Content-Type";
    const string SendAttemptHeader = "SendAttempt";

    /// Sent and not yet finished.
    public int ActiveRequests { get; private set; }

    public void SendRequests(WebRequestData request) => persistentRoot.StartRoutine(SendRequest(request));

    IEnumerator SendRequest(WebRequestData request)
    {
        // Either the exchange or the failure is set, never both. A request that fails here was not
        // counted and has nothing to dispose.
        if (Prepare(request, out var failure) is not { } exchange)
        {
            request.OnProcessError(failure!);
            yield break;
        }
        ActiveRequests++;
        // Also when a listener throws: one that fails must not hold up all calls after it.
        try
        {
            var start = Stopwatch.GetTimestamp();
            // The limit covers the whole exchange from sending to the last byte, not the silence
            // between two pieces.
            var limit = request.Data is null ? request.Command.RequestTimeout : request.Command.ResponseTimeout;
            var reported = 0ul;
            exchange.Send();
            while (!exchange.IsDone)
            {
                // Reports a count when it has changed and the length is known: 0, 300, 300, 700 of
                // 1000 gives two reports, 300 and 700. The loop ends with IsDone, so the final
                // count may go unreported.
                if (exchange.ContentLength > 0 && exchange.DownloadedBytes is var bytes && bytes != reported)
                    request.OnProgress(reported = bytes, exchange.ContentLength);
                // A ping goes on while the server counts as gone, because its reply is what can
                // make the server available again.
                if (Stopwatch.GetElapsedTime(start) > limit || !connectionListener.IsServerAvailable && request.Command is not PingCommand) break;
                yield return null;
            }
            // Asked anew after the loop, so a reply that is complete by now still counts even if
            // the time is up.
            if (exchange.IsDone)
            {
                var reply = HttpResponseHelper.SendResponseToClient(exchange, request);
                while (reply.MoveNext()) yield return null;
            }
            else
            {
                // A ping that runs out of time while the server already counts as gone is reported
                // as InternetNotReachable, not as a timeout.
                request.OnConnectionFailed(
                    connectionListener.IsServerAvailable ? ConnectionErrorType.TimeoutExceeded : ConnectionErrorType.InternetNotReachable);
            }
        }
        finally
        {
            exchange.Dispose();
            ActiveRequests--;
        }
    }

    /// <summary>
    /// Turns any exception into a failure, so that a request that can't be built still ends in its
    /// error callback.
    /// </summary>
    static HttpExchange? Prepare(WebRequestData request, out ServiceOperationError? failure)
    {
        try
        {
            var headers = new Dictionary<string, string>
            {
                [ContentTypeHeader] = "application/json; charset=utf-8",
                [AcceptEncodingHeader] = "identity",
            };
            var body = CreateBody(request.Data);
            headers[SendAttemptHeader] = request.SendAttempt.ToString(CultureInfo.InvariantCulture);
            failure = null;
            // Whatever isn't Post goes out as GET, without the body.
            return request.Command.GetCommandExecutionType() == CommandExecutionType.Post
                ? new HttpExchange(request.Url, HttpMethod.Post, headers, body)
                : new HttpExchange(request.Url, HttpMethod.Get, headers, null);
        }
        catch (Exception error)
        {
            failure = WebClientError.Of(request.Url, error);
            return null;
        }
    }

    static byte[]? CreateBody(object? data)
    {
        if (data is null) return null;
        try
        {
            return Encoding.UTF8.GetBytes(GameJson.Write(data));
        }
        catch (Exception error)
        {
            // Prepare catches this and makes it the request's error. The message names the type of
            // the data, not their content.
            throw new WebClientException(
                $"Cannot serialize the sent data of {data.GetType().Name} type to JSON string (Reason: {error.GetBaseException().Message})");
        }
    }
}
