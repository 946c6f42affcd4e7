using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Settings;

/// Opens the console with Shift+F12: with the commands that every game has, and with those of the scene.
public sealed class ConsoleController : BaseController
{
    readonly DeveloperConsole _console = new();
    ConsoleWindow? _window;

    public ConsoleController(params ReadOnlySpan<object> commands)
    {
        _console.Register(typeof(CommonConsoleCommands));
        foreach (var offered in commands) _console.Register(offered);
        new ClientStatsTemplate().Instantiate();
        Listen(() => Keyboard.ToolKeyPressed += OnToolKey, () => Keyboard.ToolKeyPressed -= OnToolKey);
    }

    void OnToolKey(bool withShift)
    {
        if (!withShift) return;
        if (_window != null) _window.Close();
        else (_window = new ConsoleWindowTemplate().Instantiate<ConsoleWindow>()).Open(_console);
    }
}
