using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Home;

namespace KestovarWords.Settings;

public interface IGameCheatsController : IController;

/// Opens the tools of developers: F12 the debug panel, with Shift the console. It is made only for those who start the game with --developer.
public sealed class GameCheatsController : BaseController, IGameCheatsController
{
    readonly IPopupsManager _popupsManager;
    readonly DeveloperConsole _console = new();
    IPopupContext<IDebugPopupController>? _panel;
    ConsoleWindow? _window;

    public GameCheatsController(
        IPopupsManager popupsManager, ConsoleCommandsContainer commands, InboxConsoleCommands inboxCommands, GameCheats levelCommands)
    {
        _popupsManager = popupsManager;
        _console.Register(commands);
        _console.Register(inboxCommands);
        _console.Register(levelCommands);
        _console.Register(typeof(CommonConsoleCommands));
        new ClientStatsTemplate().Instantiate();
        Listen(() => Keyboard.ToolKeyPressed += OnToolKey, () => Keyboard.ToolKeyPressed -= OnToolKey);
    }

    void OnToolKey(bool withShift)
    {
        if (withShift) ToggleConsole();
        else TogglePanel().AvoidUnobserved();
    }

    void ToggleConsole()
    {
        if (_window != null) _window.Close();
        else (_window = new ConsoleWindowTemplate().Instantiate<ConsoleWindow>()).Open(_console);
    }

    async Task TogglePanel()
    {
        if (_panel is { } open)
        {
            open.ExecuteClose();
            return;
        }
        _panel = _popupsManager.Open<IDebugPopupController>();
        try
        {
            await _panel.WaitForCloseCompleteAsync();
        }
        finally
        {
            _panel = null;
        }
    }
}
