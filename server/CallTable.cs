using System.Diagnostics;
using System.Text.Json;
using Microsoft.AspNetCore.Connections;

namespace KestovarWords.Server;

/// The game that calls: one that plays for somebody, or one that has yet to log in.
sealed class Caller(HttpContext context, Session? session, Player? player)
{
    public const string Cookie = "session";

    public Session? Session => session;

    /// Null only in the calls that are open to everybody.
    public Player? Player => player;

    public void Enter(Session entered) =>
        context.Response.Cookies.Append(Cookie, entered.Cookie, new CookieOptions { HttpOnly = true, SameSite = SameSiteMode.Strict });
}

/// A call that can't be answered: the game hears the code in an ordinary reply.
sealed class CallException(int code, string message) : Exception(message)
{
    public const int BadRequest = 400, Unauthorized = 401, NotFound = 404, SessionKilled = 499, InternalError = 500, Maintenance = 555;

    public Failure Failure => new(code, Message);
}

/// Brings each request to whoever answers it, and the answer back.
sealed class CallTable(ServerFile file, Players players, Sessions sessions, Controls controls, TextWriter? log)
{
    /// The last answers lie by the cookies of sessions that went with their player. No file knows of them.
    sealed record Call(Type Request, bool IsOpen, Func<Caller, object, object> Answer, Dictionary<string, object>? LastAnswers = null);

    readonly Dictionary<string, Call> _calls = new(StringComparer.OrdinalIgnoreCase);

    /// A call for everybody.
    public void Open<T>(string name, Func<Caller, T, object> answer) where T : class =>
        _calls[name] = new Call(typeof(T), true, (caller, request) => answer(caller, (T)request));

    /// A call for players who have logged in.
    public void Add<T>(string name, Func<Caller, T, object> answer) where T : class =>
        _calls[name] = new Call(typeof(T), false, (caller, request) => answer(caller, (T)request));

    /// A call with which the player goes, and the session too. Its answer may be lost: whoever asks again gets the same one.
    public void AddLast<T>(string name, Func<Caller, T, object> answer) where T : class
    {
        Dictionary<string, object> answers = [];
        _calls[name] = new Call(typeof(T), false, (caller, request) => answers[caller.Session!.Cookie] = answer(caller, (T)request), answers);
    }

    public async Task AnswerAsync(HttpContext context)
    {
        var start = Stopwatch.GetTimestamp();
        var name = context.Request.Path.Value!.Trim('/');
        var trouble = controls.TroubleFor(name);
        if (trouble is not null) await trouble.WaitAsync(context.RequestAborted);
        var reply = trouble?.Reply ?? await CarryOutAsync(context, name);
        // Names and times only: whoever reads a log must not be able to play as somebody.
        Tell($"{DateTime.Now:HH:mm:ss} {name}, {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0} ms");

        if (trouble is not null) await trouble.SendAsync(context, reply);
        else await SendAsync(context.Response, reply);
    }

    public static async Task SendAsync(HttpResponse response, byte[] reply)
    {
        response.ContentType = "application/json; charset=utf-8";
        response.ContentLength = reply.Length;
        await response.Body.WriteAsync(reply);
    }

    async Task<byte[]> CarryOutAsync(HttpContext context, string name)
    {
        try
        {
            if (!_calls.TryGetValue(name, out var call)) throw new CallException(CallException.NotFound, $"There is no {name}.");
            var request = await ReadAsync(context.Request, call.Request);
            // An answer that can't be written changes nothing either.
            return file.Change(() => Write(new Envelope(null, Answer(context, call, request))));
        }
        catch (CallException error)
        {
            return Write(new Envelope(error.Failure, null));
        }
        // Games that leave in the middle of a call are no fault.
        catch (Exception error) when (error is not (BadHttpRequestException or ConnectionResetException or OperationCanceledException))
        {
            // Our own fault: the game hears that there was one, and whoever looks after the server which.
            Tell($"{name}: {error}");
            return Write(new Envelope(new Failure(CallException.InternalError, "The server has failed."), null));
        }
    }

    static async Task<object> ReadAsync(HttpRequest request, Type type)
    {
        var body = new MemoryStream();
        await request.Body.CopyToAsync(body);
        try
        {
            return JsonSerializer.Deserialize(body.Length > 0 ? body.ToArray() : "{}"u8, type, Wire.Default) ?? throw new JsonException("Nothing was sent.");
        }
        catch (JsonException error)
        {
            throw new CallException(CallException.BadRequest, error.Message);
        }
    }

    object Answer(HttpContext context, Call call, object request)
    {
        var cookie = context.Request.Cookies[Caller.Cookie] ?? "";
        var session = sessions.Find(cookie);
        if (session is not null) sessions.Hear(session);
        if (!call.IsOpen)
        {
            if (controls.Status == PingStatus.Maintenance) throw new CallException(CallException.Maintenance, "The server is being looked after.");
            if (session is null) return call.LastAnswers?.GetValueOrDefault(cookie) ?? throw new CallException(CallException.Unauthorized, "Nobody has logged in.");
            if (session.HasEnded) throw new CallException(CallException.SessionKilled, "The player goes on in another game.");
        }
        return call.Answer(new Caller(context, session, session is { HasEnded: false } ? players.Find(session.PlayerId) : null), request);
    }

    /// A full disk costs the log its lines, but no game its answer.
    void Tell(string line)
    {
        try
        {
            log?.WriteLine(line);
        }
        catch (IOException)
        {
            // There is nobody left to tell.
        }
    }

    static byte[] Write(Envelope reply) => JsonSerializer.SerializeToUtf8Bytes(reply, Wire.Default.Envelope);
}
