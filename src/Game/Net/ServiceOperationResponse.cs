namespace KestovarWords.Net;

/// The envelope of every reply: an error, or the result of the call.
public class ServiceOperationResponse
{
    /// A reply header that may carry the status when nothing else does.
    public const string HeaderHttpStatusCodeName = "CUSTOMHTTPSTATUS";

    public ServiceOperationError? Error { get; set; }
    public long CommandId { get; set; }
    public int BalanceVersion { get; set; }

    public virtual object? GetData() => null;
}

public sealed class ServiceOperationResponse<TResult> : ServiceOperationResponse
{
    public TResult? Result { get; set; }

    public override object? GetData() => Result;
}
