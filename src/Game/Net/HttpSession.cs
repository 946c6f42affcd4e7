using System.Net;

namespace KestovarWords.Net;

/// How a server knows its caller again: by cookies, which go to nobody but the host that gave them. They last as long as the program and are never
/// written down.
public sealed class HttpSession
{
    readonly CookieContainer _cookies = new();
    readonly Lazy<HttpClient> _client;

    /// For workers: starting the network takes many frames' time.
    public HttpClient Client => _client.Value;

    public HttpSession() => _client = new(() => new HttpClient(new SocketsHttpHandler
    {
        CookieContainer = _cookies,
        Proxy = new WayOut(),
        // A server that moves is found again.
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),
    })
    { Timeout = Timeout.InfiniteTimeSpan });

    /// Begins with what servers know so far, and goes its own way.
    public HttpSession Fork()
    {
        var fork = new HttpSession();
        fork._cookies.Add(_cookies.GetAllCookies());
        return fork;
    }
}

/// The machine's proxy for all but the machine itself: the game's own server lives here, and what it is told opens the player's game.
sealed class WayOut : IWebProxy
{
    static IWebProxy Proxy => HttpClient.DefaultProxy;

    public ICredentials? Credentials
    {
        get => Proxy.Credentials;
        set => Proxy.Credentials = value;
    }

    public Uri? GetProxy(Uri destination) => Proxy.GetProxy(destination);

    public bool IsBypassed(Uri host) => host.IsLoopback || Proxy.IsBypassed(host);
}
