using System.Diagnostics;
using SDL;

namespace KestovarWords.Tests;

/// Tests that need a desktop: one serves them all.
[CollectionDefinition(Name)]
public sealed class OnDesk : ICollectionFixture<Desk>
{
    public const string Name = "Desk";
}

/// A desktop that nobody sees, with windows that can be moved and closed, and a hand on its mouse and keyboard.
public sealed class Desk : IDisposable
{
    public const int Width = 1000, Height = 1100;

    const int Patience = 30_000, Presses = 5;

    readonly Process _screen, _windows;

    public Desk()
    {
        // Without "-noreset" it throws everybody out when its last guest leaves: the hand would take the window manager with it.
        _screen = Start("Xvfb", "-displayfd", "1", "-screen", "0", $"{Width}x{Height}x24", "-nolisten", "tcp", "-noreset");
        SetVariable("DISPLAY", ":" + _screen.StandardOutput.ReadLine());
        // Nobody listens, and the system's sound may be half installed and complain; so does its drawing where the home is read-only.
        SetVariable("SDL_AUDIO_DRIVER", "dummy");
        SetVariable("MESA_SHADER_CACHE_DISABLE", "true");
        _windows = Start("openbox");
        // It moves what it finds when it comes, under the hand that is using it.
        while (Hand("get_num_desktops") is "" or "0")
        {
            if (_windows.HasExited) throw new InvalidOperationException($"The window manager has gone: {_windows.StandardError.ReadToEnd()}");
            Thread.Sleep(10);
        }
    }

    static void SetVariable(string name, string value)
    {
        Environment.SetEnvironmentVariable(name, value);
        // Native code has an environment of its own.
        SDL3.SDL_setenv_unsafe(name, value, 1);
    }

    public static Process Start(string program, params string[] arguments) =>
        Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true, RedirectStandardError = true })!;

    /// Does something with mouse or keyboard, as a person would, and gives back what there is to tell about it.
    public static string Hand(params string[] action)
    {
        using var hand = Start("xdotool", action);
        var told = hand.StandardOutput.ReadToEndAsync();
        if (hand.WaitForExit(Patience)) return told.Result.Trim();
        hand.Kill();
        throw new TimeoutException($"Nothing came of {string.Join(' ', action)}.");
    }

    /// The window in front, once it is there.
    public static string FindWindow(string title)
    {
        var window = Hand("search", "--sync", "--onlyvisible", "--name", title).Split('\n')[^1];
        Hand("windowactivate", "--sync", window);
        return window;
    }

    /// Closes the window in front. The window manager can miss a key while it looks at something else; a person presses again.
    public static bool CloseWindow(Func<bool> waitForEnd)
    {
        for (var i = 0; i < Presses; i++)
        {
            Hand("key", "alt+F4");
            if (waitForEnd()) return true;
        }
        return false;
    }

    public void Dispose()
    {
        foreach (var process in (ReadOnlySpan<Process>)[_windows, _screen])
        {
            process.Kill();
            process.Dispose();
        }
    }
}
