using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Home;

namespace KestovarWords.Settings;

public interface IGameCheatsController : IController;

/// Opens the tools of developers: F12 the debug panel, with Shift the console. It is made only for those who start the game with --developer.
public sealed class GameCheatsController : BaseController, IGameCheatsController
{
    readonly IPopupsManager _popupsManager;
    IPopupContext<IDebugPopupController>? _panel;

    public GameCheatsController(
        IPopupsManager popupsManager, ConsoleCommandsContainer commands, InboxConsoleCommands inboxCommands, GameCheats levelCommands)
    {
        _popupsManager = popupsManager;
        AddChild(new ConsoleController(commands, inboxCommands, levelCommands));
        Listen(() => Keyboard.ToolKeyPressed += OnToolKey, () => Keyboard.ToolKeyPressed -= OnToolKey);
    }

    void OnToolKey(bool withShift)
    {
        if (!withShift) TogglePanel().AvoidUnobserved();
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
