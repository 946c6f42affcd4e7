using System.Diagnostics;
using System.Text;
using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Net;

/// The queue before the server: first come, first served, one call at a time.
public sealed class WebClient
{
    static readonly TimeSpan PatienceAtQuit = TimeSpan.FromSeconds(1);

    static readonly Dictionary<string, string> Headers = new()
    {
        ["Content-Type"] = "application/json; charset=utf-8",
        ["Accept-Encoding"] = "identity",
        ["SendAttempt"] = "1",
    };

    static HttpSession _session = new();

    readonly Queue<TaskCompletionSource> _waiting = [];
    bool _isBusy;

    /// The game ends. What is sent now still goes out, if the server is quick.
    public event Action? Closing;

    public WebClient(IApplicationObserver application)
    {
        application.QuitEvent += OnQuit;
        GiveTurnsAsync().AvoidUnobserved();
    }

    /// The next call comes from somebody whom the server doesn't know.
    public static void ForgetSession() => _session = new HttpSession();

    /// Whatever goes wrong is an error in the result. The call is given up when its time is over or the server has gone meanwhile.
    public async Task<ExecutionOperationResult<TResponse>> SendAsync<TResponse>(
        NetworkCommand<TResponse> command, Func<bool> isServerGone, Action<ulong, int>? onProgress)
        where TResponse : class
    {
        var turn = new TaskCompletionSource();
        _waiting.Enqueue(turn);
        await turn.Task;
        try
        {
            return await ExchangeAsync(command, isServerGone, onProgress);
        }
        catch (Exception error)
        {
            return ExecutionOperationResult<TResponse>.Failed(
                new ServiceOperationError(command.Endpoint.CreateUrl()) { Message = error.Message, Data = error.StackTrace });
        }
        finally
        {
            _isBusy = false;
        }
    }

    async Task GiveTurnsAsync()
    {
        while (true)
        {
            // What the server hears is on this disk first: a killed game would take its own news for another device's.
            await Frames.Until(() => _waiting.Count > 0 && !_isBusy && RecordWriter.IsSettled);
            GiveTurn();
        }
    }

    void GiveTurn()
    {
        _isBusy = true;
        _waiting.Dequeue().SetResult();
    }

    static async Task<ExecutionOperationResult<TResponse>> ExchangeAsync<TResponse>(
        NetworkCommand<TResponse> command, Func<bool> isServerGone, Action<ulong, int>? onProgress)
        where TResponse : class
    {
        var body = command.Request is { } request ? WriteBody(request) : null;
        // A login may let the game in as another player. Until it was answered, the game goes on as the one before: it could erase somebody else.
        var session = command.OpensSession ? _session.Fork() : _session;
        using var exchange = new HttpExchange(command.Endpoint.CreateUrl(), command.Method, Headers, body, session);
        var (start, reported) = (Stopwatch.GetTimestamp(), 0ul);
        // Gone while the call was waiting, the server isn't back before its end: the ping that finds it again needs a turn of its own.
        if (!isServerGone()) exchange.Send();
        await Frames.Until(IsOver);
        if (!exchange.IsDone)
            return ExecutionOperationResult<TResponse>.Failed(
                new ConnectionFailure(isServerGone() ? ConnectionErrorType.InternetNotReachable : ConnectionErrorType.TimeoutExceeded));
        // On a worker thread: a player's data are long. Each frame looks whether it is done, so that nobody is woken once the game has ended.
        var reply = Task.Run(() => Reply.Read<TResponse>(exchange, isSecret: command.OpensSession));
        await Frames.Until(() => reply.IsCompleted);
        var result = await reply;
        if (command.OpensSession && result.Error is null && command.IsSuccess(result.Response)) _session = session;
        return result;

        bool IsOver()
        {
            if (exchange.IsDone) return true;
            if (exchange.ContentLength > 0 && exchange.DownloadedBytes is var bytes && bytes != reported)
                onProgress?.Invoke(reported = bytes, exchange.ContentLength);
            return isServerGone() || Stopwatch.GetElapsedTime(start) > command.Patience;
        }
    }

    static byte[] WriteBody(object request)
    {
        try
        {
            return Encoding.UTF8.GetBytes(GameJson.Write(request));
        }
        catch (Exception error)
        {
            throw new NotSupportedException(
                $"Cannot serialize the sent data of {request.GetType().Name} type to JSON string (Reason: {error.GetBaseException().Message})", error);
        }
    }

    /// Whoever goes on at another device finds there what was done here. Still one call at a time: the last one ends the session.
    void OnQuit()
    {
        Closing?.Invoke();
        RecordWriter.Finish();
        var start = Stopwatch.GetTimestamp();
        while (HttpExchange.FinishAll(PatienceAtQuit - Stopwatch.GetElapsedTime(start)) && _waiting.Count > 0) GiveTurn();
    }
}
