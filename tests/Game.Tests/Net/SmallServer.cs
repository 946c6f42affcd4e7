/*
 * Accepts requests in one loop and hands each to a pool thread, which records the call, asks the
 * test's delegate for a reply and sends it. The list of calls doubles as the lock for the count of
 * open requests and its peak. Disposing aborts the listener, which ends the loop through an
 * exception.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace KestovarWords.Tests;

/// A real HTTP server on this machine. It answers on its own threads, as servers do.
sealed class SmallServer : IDisposable
{
    public sealed record Call(string Method, string Address, string Body, Dictionary<string, string> Headers);

    /// No status: no reply either.
    public sealed record Reply(string Body, int Status = 200);

    readonly HttpListener _listener = new();
    readonly Func<Call, Reply> _answer;
    readonly List<Call> _calls = [];
    int _open;

    public string Address { get; }

    public int MostAtOnce { get; private set; }

    public SmallServer(Func<Call, Reply> answer, string? address = null)
    {
        _answer = answer;
        Address = address ?? $"http://127.0.0.1:{FreePort()}";
        _listener.Prefixes.Add(Address + "/");
        _listener.Start();
        _ = Task.Run(ListenAsync);
    }

    public List<Call> CallsTo(string endpoint)
    {
        // A prefix match, so "photo" also finds "/photo?size=2". FindAll builds a new list, which
        // the caller can read while more calls arrive.
        lock (_calls) return _calls.FindAll(call => call.Address.StartsWith("/" + endpoint, StringComparison.Ordinal));
    }

    public void Dispose() => _listener.Abort();

    static int FreePort()
    {
        // Port 0 lets the system pick a free one. It is released on return, before the
        // HttpListener takes it.
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        return ((IPEndPoint)listener.LocalEndpoint).Port;
    }

    async Task ListenAsync()
    {
        try
        {
            while (true)
            {
                var context = await _listener.GetContextAsync();
                _ = Task.Run(() => Serve(context));
            }
        }
        catch (Exception error) when (error is HttpListenerException or ObjectDisposedException or InvalidOperationException)
        {
            // The end of the server.
        }
    }

    void Serve(HttpListenerContext context)
    {
        var request = context.Request;
        var body = new StreamReader(request.InputStream, Encoding.UTF8).ReadToEnd();
        var headers = request.Headers.AllKeys.ToDictionary(name => name!, name => request.Headers[name]!, StringComparer.OrdinalIgnoreCase);
        var call = new Call(request.HttpMethod, request.RawUrl!, body, headers);
        lock (_calls)
        {
            _calls.Add(call);
            // The request counts itself first, so one alone gives a peak of 1.
            MostAtOnce = Math.Max(MostAtOnce, ++_open);
        }
        var reply = _answer(call);
        // Long enough for a second request to be seen beside the first.
        Thread.Sleep(10);
        lock (_calls) _open--;
        // The response stays open, so the client waits until it gives up or the server is aborted.
        if (reply.Status == 0) return;
        context.Response.StatusCode = reply.Status;
        context.Response.Close(Encoding.UTF8.GetBytes(reply.Body), willBlock: true);
    }
}
