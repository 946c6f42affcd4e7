using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Net;

/// One call to the server: where it goes, what it carries, and who waits for its outcome. Features make it from its
/// request alone and run it through a strategy.
public abstract class BaseCommand<TRequest, TResult>(TRequest? requestModel) : ICommand where TRequest : class where TResult : class
{
    static readonly TimeSpan DefaultTimeout = TimeSpan.FromSeconds(15);

    public ActionWrapper<TResult?> OnResponse { get; } = new();
    public ActionWrapper<ServiceOperationError, ICommand> OnError { get; } = new();

    /// Bytes received so far, and how many there will be.
    public ActionWrapper<ulong, int> OnProgress { get; } = new();

    public event Action<ICommand>? OnSuccessfulExecuted;
    public event Action<bool>? OnExecutionComplete;

    public TRequest? RequestModel => requestModel;

    public bool IsAuthorizationCommand { get; protected init; }

    public bool NeedsSession { get => field && !IsAuthorizationCommand; protected init; } = true;

    public TimeSpan RequestTimeout { get; private set; } = DefaultTimeout;

    public TimeSpan ResponseTimeout { get; private set; } = DefaultTimeout;

    // Asked for when first needed: who only describes a call needs no server layer.
    IClient Client => field ??= InjectionContainerExtensions.Resolve<IClient>();
    INetworkManager NetworkManager => field ??= InjectionContainerExtensions.Resolve<INetworkManager>();

    public abstract CommandExecutionType GetCommandExecutionType();
    public abstract Url.UrlAction GetCommandUrl();

    public void Execute() => NetworkManager.ExecuteCommand(this);

    public void ExecuteNetworkCommand(Action<ServiceOperationError, ICommand>? onError)
    {
        var url = GetCommandUrl().CreateUrl();
        switch (GetCommandExecutionType())
        {
            case CommandExecutionType.Get:
                if (requestModel is not null)
                    Log.Error($"[WARNING] Calling GET with not-null request model. Use POST for this. Type: {GetType().Name}");
                Client.GetData<TResult>(url, CommandResponse, CommandError, this);
                break;
            case CommandExecutionType.Post:
                if (requestModel is null)
                    Log.Error($"[WARNING] Calling POST with null request model. Use GET for this. Type: {GetType().Name}");
                Client.PostData<TResult>(url, requestModel, CommandResponse, CommandError, OnProgress.Dispatch, this);
                break;
        }
    }

    public virtual void ExecuteResult(object? response)
    {
        OnResponse.Dispatch((TResult?)response);
        OnError.RemoveAllListeners();
    }

    public virtual void ExecuteError(ServiceOperationError error)
    {
        OnError.Dispatch(error, this);
        OnResponse.RemoveAllListeners();
    }

    protected void SetRequestTimeout(TimeSpan timeout) => RequestTimeout = timeout;

    protected void SetResponseTimeout(TimeSpan timeout) => ResponseTimeout = timeout;

    protected virtual void BeforeProcessResultHandler(TResult? result) { }

    /// Whether the server has done what it was asked for. A refusal is no error: the connection stays as it was.
    protected virtual bool IsSuccess(TResult? result) => true;

    void CommandResponse(TResult? result)
    {
        BeforeProcessResultHandler(result);
        // First of all: whoever waits for the reply may send the next command at once.
        if (IsSuccess(result))
        {
            OnSuccessfulExecuted?.Invoke(this);
            Complete(success: true);
        }
        else
        {
            OnExecutionComplete = null;
        }
        OnResponse.Dispatch(result);
    }

    void CommandError(ServiceOperationError error)
    {
        OnError.Dispatch(error, this);
        Complete(success: false);
    }

    void Complete(bool success)
    {
        OnExecutionComplete?.Invoke(success);
        OnExecutionComplete = null;
    }
}
