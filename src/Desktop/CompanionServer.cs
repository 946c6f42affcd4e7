using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using KestovarWords.Engine;

namespace KestovarWords.Desktop;

/// The server that comes with the game: it runs beside it and ends with it, however that ends.
sealed class CompanionServer : IDisposable
{
    static readonly string Program = Path.Combine(AppContext.BaseDirectory, "server", OperatingSystem.IsWindows() ? "kestovar-server.exe" : "kestovar-server");

    Process? _process;

    /// Whether one was built for this program.
    public static bool IsThere => File.Exists(Program);

    /// Done when the server listens, or when it never will.
    public Task Ready { get; private set; } = Task.CompletedTask;

    /// Gives the server's address before anybody listens there: the game goes on at once, and finds also a server that is late.
    public string Start(string dataFolder)
    {
        var address = $"http://127.0.0.1:{FreePort()}";
        Ready = Task.Run(() => RunAsync("--as-companion", "--address", address,
            "--file", Path.Combine(dataFolder, "server.sqlite"), "--log", Path.Combine(dataFolder, "server.log")));
        return address;
    }

    /// The end of its input tells the server that the game is gone. A game that is killed tells it too.
    public void Dispose() => _process?.Dispose();

    async Task RunAsync(params string[] arguments)
    {
        try
        {
            _process = Process.Start(new ProcessStartInfo(Program, arguments) { RedirectStandardInput = true, RedirectStandardOutput = true })!;
            // One that never listened wouldn't the next time either.
            if (await _process.StandardOutput.ReadLineAsync() is null) return;
            // Somebody may end it by force. The game finds it again at the same address.
            _process.Exited += (_, _) => RunAsync(arguments).AvoidUnobserved();
            _process.EnableRaisingEvents = true;
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }

    static int FreePort()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        return ((IPEndPoint)listener.LocalEndpoint).Port;
    }
}
