using KestovarWords.Framework;

namespace KestovarWords.Net;

/// A call to the server, described: where it goes, what it carries, how long it may take. It can be sent any number of times.
public abstract class NetworkCommand<TResponse>(HttpMethod method, Url.UrlAction endpoint, object? request) where TResponse : class
{
    public HttpMethod Method => method;

    public Url.UrlAction Endpoint => endpoint;

    public object? Request => request;

    public TimeSpan Patience { get; protected init; } = TimeSpan.FromSeconds(15);

    /// It logs the player in. Its reply is secret: it opens the player's game to whoever reads it.
    public bool OpensSession { get; protected init; }

    /// False for what the server answers to anybody.
    public bool NeedsSession { get => field && !OpensSession; protected init; } = true;

    /// Whether the server has done what it was asked for. A refusal is no error: the connection stays as it was.
    public virtual bool IsSuccess(TResponse? response) => true;
}

/// A call that sends a record.
public abstract class PostCommand<TRequest, TResponse>(Url.UrlAction endpoint, TRequest request)
    : NetworkCommand<TResponse>(HttpMethod.Post, endpoint, request) where TRequest : class where TResponse : class;

/// A call that only asks.
public abstract class GetCommand<TResponse>(Url.UrlAction endpoint) : NetworkCommand<TResponse>(HttpMethod.Get, endpoint, null)
    where TResponse : class;
