/*
 * Keeps requests in a first-in, first-out queue and passes them to the HttpRequestHelper, at most
 * one per Updated event. Construct has to run first, because it creates that helper and subscribes
 * to the two events that drive the queue. GetData and PostData only enqueue, wrapping their typed
 * callbacks so that requests for different results fit in one queue. At quit a blocking loop
 * empties the queue instead, for as long as the patience lasts.
 */
using System.Diagnostics;
using KestovarWords.Engine;

namespace KestovarWords.Net;

/// The queue before the server: first come, first served, one request at a time.
public sealed class WebClient : IClient
{
    const int MaxParallelRequests = 1;

    static readonly TimeSpan PatienceAtQuit = TimeSpan.FromSeconds(1);

    readonly Queue<WebRequestData> _requestsQueue = [];
    HttpRequestHelper _httpRequestHelper = null!;

    public event Action<ConnectionErrorType, ICommand>? ConnectionFailed;
    public event Action<ServiceOperationError>? Unauthorized;
    public event Action? Closing;

    public void Construct(IPersistentRoot persistentRoot, IConnectionListener connectionListener)
    {
        _httpRequestHelper = new HttpRequestHelper(persistentRoot, connectionListener);
        persistentRoot.Updated += OnUpdated;
        persistentRoot.ApplicationQuit += OnApplicationQuit;
    }

    public void GetData<TResult>(string url, Action<TResult?> onSuccess, Action<ServiceOperationError> onError, ICommand command) =>
        Enqueue(url, null, onSuccess, onError, null, command);

    public void PostData<TResult>(
        string url, object? body, Action<TResult?> onSuccess, Action<ServiceOperationError> onError, Action<ulong, int>? onProgress, ICommand command) =>
        Enqueue(url, body, onSuccess, onError, onProgress, command);

    /// <summary>
    /// Sends nothing itself. The result type travels with the request, and the reply comes back as
    /// an object that is cast to that type just before onSuccess.
    /// </summary>
    void Enqueue<TResult>(
        string url, object? body, Action<TResult?> onSuccess, Action<ServiceOperationError> onError, Action<ulong, int>? onProgress, ICommand command)
    {
        ArgumentException.ThrowIfNullOrEmpty(url);
        ArgumentNullException.ThrowIfNull(onSuccess);
        ArgumentNullException.ThrowIfNull(onError);
        _requestsQueue.Enqueue(new WebRequestData(
            url, body, typeof(TResult),
            (type, request) => ConnectionFailed?.Invoke(type, request.Command),
            response => onSuccess((TResult?)response),
            error => OnCommandErrorHandler(onError, error),
            onProgress, command));
    }

    /// What the server hears is on this disk first: a killed game would take its own news for another device's.
    void OnUpdated(float seconds)
    {
        // A request leaves only when none is active and the records are settled; otherwise it
        // stays in the queue and the next update looks again.
        if (_requestsQueue.Count > 0 && _httpRequestHelper.ActiveRequests < MaxParallelRequests && RecordWriter.IsSettled) SendNextRequest();
    }

    void SendNextRequest()
    {
        if (_requestsQueue.TryDequeue(out var request)) _httpRequestHelper.SendRequests(request);
    }

    /// Whoever goes on at another device finds there what was done here. Still one request at a time: the last one ends the session.
    void OnApplicationQuit()
    {
        Closing?.Invoke();
        if (_requestsQueue.Count > 0) Log.Info($"WebClient:OnApplicationQuit: {_requestsQueue.Count} requests in queue", LogCategory.Network);
        // The loop below sends without asking IsSettled, so the records have to be finished before
        // it.
        RecordWriter.Finish();
        // One second is the budget for the whole loop: if the first exchange takes 0.4 s, the next
        // FinishAll gets 0.6 s.
        var start = Stopwatch.GetTimestamp();
        while (HttpExchange.FinishAll(PatienceAtQuit - Stopwatch.GetElapsedTime(start)) && _requestsQueue.Count > 0) SendNextRequest();
    }

    void OnCommandErrorHandler(Action<ServiceOperationError> onError, ServiceOperationError error)
    {
        // Listeners to Unauthorized hear of the error first; the request's own handler gets it in
        // either case.
        if (error.Code is ErrorCode.Unauthorized or ErrorCode.SessionKilled) Unauthorized?.Invoke(error);
        onError(error);
    }
}
