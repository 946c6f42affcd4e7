using System.Buffers;
using System.Text;

namespace KestovarWords.Net;

/// A request and its reply. Everything slow happens on worker threads; the frame loop only looks whether it is done.
public sealed class HttpExchange(
    string url, HttpMethod method, IReadOnlyDictionary<string, string> headers, byte[]? body, HttpSession? session = null) : IDisposable
{
    const int BufferSize = 131072;

    /// For calls behind which no player stands.
    static readonly HttpSession Nobody = new();

    static int _underWay;

    readonly CancellationTokenSource _cancellation = new();
    long _downloadedBytes;
    volatile int _contentLength;
    volatile bool _isDone;

    public string Url => url;

    public bool IsDone => _isDone;

    public ulong DownloadedBytes => (ulong)Volatile.Read(ref _downloadedBytes);

    /// 0 until the reply has announced it.
    public int ContentLength => _contentLength;

    /// Empty for a success, "404 Not Found" for a status, or what went wrong on the way. To be read when done, like all below.
    public string Error { get; private set; } = "";

    /// 0 unless a whole reply has come.
    public int Status { get; private set; }

    public byte[] Received { get; private set; } = [];

    public string ReceivedText => Encoding.UTF8.GetString(Received);

    public void Send()
    {
        Interlocked.Increment(ref _underWay);
        Task.Run(RunAsync);
    }

    /// For the end of the program: what has just been sent still arrives, unless the server is silent.
    public static bool FinishAll(TimeSpan patience) =>
        SpinWait.SpinUntil(static () => Volatile.Read(ref _underWay) == 0, patience > TimeSpan.Zero ? patience : TimeSpan.Zero);

    /// Gives up what isn't done yet.
    public void Dispose()
    {
        if (!_isDone) _ = _cancellation.CancelAsync();
    }

    async Task RunAsync()
    {
        try
        {
            using var request = CreateRequest();
            using var response = await (session ?? Nobody).Client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, _cancellation.Token);
            await ReceiveAsync(response);
            Status = (int)response.StatusCode;
            if (!response.IsSuccessStatusCode) Error = StatusText(response);
        }
        catch (Exception error)
        {
            Error = FailureText(error);
        }
        _isDone = true;
        Interlocked.Decrement(ref _underWay);
    }

    HttpRequestMessage CreateRequest()
    {
        // Without content there is no place for a content type.
        var request = new HttpRequestMessage(method, url) { Content = new ByteArrayContent(body ?? []) };
        foreach (var (name, value) in headers)
            if (!request.Headers.TryAddWithoutValidation(name, value))
                request.Content.Headers.TryAddWithoutValidation(name, value);
        return request;
    }

    async Task ReceiveAsync(HttpResponseMessage response)
    {
        _contentLength = (int)Math.Min(response.Content.Headers.ContentLength ?? 0, int.MaxValue);
        await using var stream = await response.Content.ReadAsStreamAsync(_cancellation.Token);
        var received = new MemoryStream();
        var buffer = ArrayPool<byte>.Shared.Rent(BufferSize);
        try
        {
            while (await stream.ReadAsync(buffer, _cancellation.Token) is > 0 and var count)
            {
                received.Write(buffer, 0, count);
                Volatile.Write(ref _downloadedBytes, received.Length);
            }
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(buffer);
        }
        Received = received.ToArray();
    }

    /// A status has one text, whatever the server calls it.
    static string StatusText(HttpResponseMessage response)
    {
        using var usual = new HttpResponseMessage(response.StatusCode);
        return $"{(int)response.StatusCode} {usual.ReasonPhrase ?? response.ReasonPhrase}".TrimEnd();
    }

    static string FailureText(Exception error) => error switch
    {
        HttpRequestException { HttpRequestError: HttpRequestError.NameResolutionError } => "Couldn't resolve host name",
        HttpRequestException { HttpRequestError: HttpRequestError.SecureConnectionError } => "Unable to complete SSL connection",
        HttpRequestException { HttpRequestError: HttpRequestError.ConnectionError or HttpRequestError.ProxyTunnelError }
            // What is no address leads nowhere either.
            or UriFormatException or InvalidOperationException or NotSupportedException => "Cannot connect to destination host",
        _ => "Failure when receiving data from the peer",
    };
}
