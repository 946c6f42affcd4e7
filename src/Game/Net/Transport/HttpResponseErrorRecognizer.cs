/*
 * Tries the sources from the most to the least telling and returns the first that yields
 * something, so the result is never null. The order of the steps decides which source wins.
 */
namespace KestovarWords.Net;

/// Finds out what a server meant that answered with a failure: from its body, its status or its headers.
public static class HttpResponseErrorRecognizer
{
    const string StatusHeader = "STATUS";

    public static ServiceOperationError CreateServiceOperationError(HttpExchange exchange)
    {
        var said = ReadError(exchange.ReceivedText);
        // A body such as {} can be read but says nothing, so the status goes first and such a
        // record is used after it.
        if (!string.IsNullOrEmpty(said?.Data) || !string.IsNullOrEmpty(said?.Message)) return said;
        // "404: Not Found" gives 404; a text that doesn't begin with a number gives nothing.
        if (CodeAt(0, exchange.Error.Trim().Replace(":", "")) is { } status) return Coded(status);
        if (said is not null) return said;
        // The number is the second word here, as in "HTTP/1.1 502 Bad Gateway".
        if (exchange.ResponseHeaders.TryGetValue(StatusHeader, out var line) && CodeAt(1, line) is { } code) return Coded(code);
        if (exchange.ResponseHeaders.TryGetValue(ServiceOperationResponse.HeaderHttpStatusCodeName, out var custom) && long.TryParse(custom, out code))
            return Coded(code);
        return new ServiceOperationError(exchange.Url) { Code = ErrorCode.ConnectionError, Message = nameof(ErrorCode.ConnectionError) };

        // The cast accepts numbers that ErrorCode doesn't name, such as 404.
        ServiceOperationError Coded(long code) => new(exchange.Url) { Code = (ErrorCode)code, Message = exchange.Error };
    }

    static long? CodeAt(int word, string text) =>
        text.Split(' ').ElementAtOrDefault(word) is { } part && long.TryParse(part, out var code) ? code : null;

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
