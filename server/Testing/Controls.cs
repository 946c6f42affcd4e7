using System.Text;
using System.Text.Json;

namespace KestovarWords.Server;

/// What a tester can make of the server. In ordinary play nothing here ever changes.
public sealed class Controls : TimeProvider
{
    readonly List<Trouble> _troubles = [];

    /// How far the server's clock is ahead.
    public TimeSpan TimeTravel { get; set; }

    public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + TimeTravel;

    public Region Region { get; set; } = Region.Frankfurt;
    public PingStatus Status { get; set; } = PingStatus.Available;

    /// What every login gets to hear, whoever calls.
    public AuthorizationResult? AuthorizationResult { get; set; }

    public void Cause(Trouble trouble)
    {
        lock (_troubles) _troubles.Add(trouble);
    }

    /// Everything works again; only the region stays.
    public void Calm()
    {
        lock (_troubles) _troubles.Clear();
        (Status, AuthorizationResult, TimeTravel) = (PingStatus.Available, null, TimeSpan.Zero);
    }

    internal Trouble? TroubleFor(string call)
    {
        // Nobody else could end a trouble that meets all calls.
        if (call.StartsWith("Controls/", StringComparison.OrdinalIgnoreCase)) return null;
        lock (_troubles)
        {
            var trouble = _troubles.Find(trouble => trouble.Call is null || trouble.Call.Equals(call, StringComparison.OrdinalIgnoreCase));
            if (trouble is { Times: not null } && --trouble.Times <= 0) _troubles.Remove(trouble);
            return trouble;
        }
    }
}

/// Something that goes wrong between the game and the server, for all calls or for one, each time or a few times.
public sealed class Trouble
{
    /// Such as "SyncData/SyncGameData".
    public string? Call { get; init; }

    public int? Times { get; set; }

    public double DelaySeconds { get; init; }

    /// The server hears nothing and says nothing.
    public bool IsSilent { get; init; }

    /// The reply comes in drops.
    public int? BytesPerSecond { get; init; }

    /// The server does what it is told, but its answer is lost on the way: all of it or, where it comes in drops, all but the first.
    public bool LosesReply { get; init; }

    // With one of these the call isn't carried out.
    public int? HttpStatus { get; init; }
    public int? ErrorCode { get; init; }
    public string? Body { get; init; }

    internal byte[]? Reply =>
        ErrorCode is { } code ? JsonSerializer.SerializeToUtf8Bytes(new Envelope(new Failure(code, "As a tester wished."), null), Wire.Default.Envelope)
        : HttpStatus is not null || Body is not null ? Encoding.UTF8.GetBytes(Body ?? "")
        : null;

    internal Task WaitAsync(CancellationToken cancellation) =>
        Task.Delay(IsSilent ? Timeout.InfiniteTimeSpan : TimeSpan.FromSeconds(DelaySeconds), cancellation);

    internal async Task SendAsync(HttpContext context, byte[] reply)
    {
        if (LosesReply && BytesPerSecond is null)
        {
            context.Abort();
            return;
        }
        context.Response.StatusCode = HttpStatus ?? StatusCodes.Status200OK;
        if (BytesPerSecond is not { } speed)
        {
            await CallTable.SendAsync(context.Response, reply);
            return;
        }
        const int DropsPerSecond = 10;
        context.Response.ContentLength = reply.Length;
        foreach (var drop in reply.Chunk(Math.Max(speed / DropsPerSecond, 1)))
        {
            await context.Response.Body.WriteAsync(drop);
            await context.Response.Body.FlushAsync();
            if (LosesReply) return;
            await Task.Delay(TimeSpan.FromSeconds(1.0 / DropsPerSecond), context.RequestAborted);
        }
    }
}
