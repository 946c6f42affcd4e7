using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using KestovarWords.Engine;

namespace KestovarWords.Desktop;

/// The server that comes with the game: it runs beside it and ends with it, however that ends.
sealed class CompanionServer(string program) : IDisposable
{
    /// A busy machine needs some seconds to start it. One that takes longer hangs, and the player is let in without it.
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(20), FirstPause = TimeSpan.FromSeconds(1), LongestPause = TimeSpan.FromMinutes(1);

    Process? _process;

    public CompanionServer() : this(Path.Combine(AppContext.BaseDirectory, "server", OperatingSystem.IsWindows() ? "kestovar-server.exe" : "kestovar-server")) { }

    /// Whether one was built for this game.
    public bool IsThere => File.Exists(program);

    /// Done when the server listens, or when it isn't worth waiting for.
    public Task Ready { get; private set; } = Task.CompletedTask;

    /// Gives the server's address before anybody listens there: the game goes on at once, and finds also a server that is late.
    public string Start(string dataFolder)
    {
        var address = $"http://127.0.0.1:{FreePort()}";
        var listening = new TaskCompletionSource();
        var running = Task.Run(() => RunAsync(listening, "--as-companion", "--address", address,
            "--file", Path.Combine(dataFolder, "server.sqlite"), "--log", Path.Combine(dataFolder, "server.log")));
        Ready = Task.WhenAny(listening.Task, running, Task.Delay(Patience));
        return address;
    }

    /// The end of its input tells the server that the game is gone. A game that is killed tells it too.
    public void Dispose() => _process?.Dispose();

    /// Somebody may end the server by force: the game finds it again at the same address. One that keeps dying is left alone for longer each time.
    async Task RunAsync(TaskCompletionSource listening, params string[] arguments)
    {
        try
        {
            for (var pause = TimeSpan.Zero; ; pause = pause < LongestPause ? pause * 2 + FirstPause : LongestPause)
            {
                using var process = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardInput = true, RedirectStandardOutput = true })!;
                _process = process;
                // Its address, or nothing when it is killed before: the player is let in all the same, and the game finds the next one.
                await process.StandardOutput.ReadLineAsync();
                listening.TrySetResult();
                await process.WaitForExitAsync();
                await Task.Delay(pause);
            }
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
