/*
 * Settles the verb and address of a call for its subclasses: a concrete command hands its address
 * to the constructor and can't override either answer.
 */
using KestovarWords.Framework;

namespace KestovarWords.Net;

/// A call that sends a record.
public abstract class PostCommand<TRequest, TResult>(Url.UrlAction url, TRequest requestModel)
    : BaseCommand<TRequest, TResult>(requestModel) where TRequest : class where TResult : class
{
    public sealed override CommandExecutionType GetCommandExecutionType() => CommandExecutionType.Post;
    public sealed override Url.UrlAction GetCommandUrl() => url;
}

/// A call that only asks.
public abstract class GetCommand<TResult>(Url.UrlAction url) : BaseCommand<object, TResult>(null) where TResult : class
{
    /// <summary>
    /// The base gets null for its record, which is why the request type is plain object.
    /// </summary>
    public sealed override CommandExecutionType GetCommandExecutionType() => CommandExecutionType.Get;
    public sealed override Url.UrlAction GetCommandUrl() => url;
}
