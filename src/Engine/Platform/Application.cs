using System.Diagnostics;
using System.Reflection;

namespace KestovarWords.Engine;

/// Facts about the running program, and what it asks of the desktop.
public static class Application
{
    public const string ProductName = "Kestovar Words!";

    public static string Version { get; } = Assembly.GetEntryAssembly()?.GetName().Version?.ToString(3) ?? "1.0.0";

    /// The folder in which the game keeps its files. The preferences lie beside it, not in it.
    public static string PersistentDataPath { get; set; } = Path.Combine(Path.GetTempPath(), "kestovar-words");

    /// The folder of the files that come with the program.
    public static string AssetsPath { get; set; } = Path.Combine(AppContext.BaseDirectory, "assets");

    /// New pictures in a second, as near to it as the screen's own rhythm comes.
    public static int TargetFrameRate { get; set; } = 60;

    /// How long the desktop may look for a browser.
    static readonly TimeSpan PatienceForBrowser = TimeSpan.FromSeconds(3);

    /// Opens an address in the player's browser, and says whether there is one. Only absolute web addresses: never a file, never a command.
    public static async Task<bool> OpenUrl(string url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || address.Scheme != Uri.UriSchemeHttp && address.Scheme != Uri.UriSchemeHttps)
        {
            Log.Warning($"Not a web address: {url}");
            return false;
        }
        try
        {
            return await OpenAsync(address.AbsoluteUri);
        }
        catch (Exception error)
        {
            Log.Warning($"Nothing here opens {url}: {error.Message}");
            return false;
        }
    }

    static async Task<bool> OpenAsync(string address)
    {
        var start = OperatingSystem.IsWindows()
            ? new ProcessStartInfo(address) { UseShellExecute = true }
            : new ProcessStartInfo(OperatingSystem.IsMacOS() ? "open" : "xdg-open") { UseShellExecute = false, RedirectStandardError = true };
        if (!OperatingSystem.IsWindows()) start.ArgumentList.Add(address);
        using var opener = Process.Start(start);
        if (OperatingSystem.IsWindows() || opener is null) return true;
        using var patience = new CancellationTokenSource(PatienceForBrowser);
        try
        {
            await opener.WaitForExitAsync(patience.Token);
            return opener.ExitCode == 0;
        }
        catch (OperationCanceledException)
        {
            // It stays for as long as the browser that it has started.
            return true;
        }
    }

    /// Ends the program after the current frame, in the same orderly way as closing its window.
    public static void Quit() => GameLoop.Current.RequestQuit();
}
