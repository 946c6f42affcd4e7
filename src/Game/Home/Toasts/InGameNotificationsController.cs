/*
 * Queues notices and plays them one at a time through the view. Schedule starts the loop only when
 * none is running; a running loop picks up what was added meanwhile, since it awaits each notice
 * before taking the next.
 */
using KestovarWords.Framework;

namespace KestovarWords.Home;

public enum IconType
{
    ConnectionOnline = 0,
    ConnectionOffline = 1,
}

public interface IInGameNotificationsController : IController
{
    void Schedule(string title, string message, IconType icon);
}

/// Tells the player something in passing, one notice after another.
public sealed class InGameNotificationsController(IGetViewCommand getViewCommand) : BaseController, IInGameNotificationsController
{
    readonly IInGameNotificationsView _view = getViewCommand.Execute<IInGameNotificationsView>();
    readonly Queue<(string Title, string Message, IconType Icon)> _notices = [];
    bool _isShowing;

    public void Schedule(string title, string message, IconType icon)
    {
        _notices.Enqueue((title, message, icon));
        if (!_isShowing) ShowAllAsync().AvoidUnobserved();
    }

    async Task ShowAllAsync()
    {
        // Set before the first await, so that a Schedule call during a notice only enqueues.
        _isShowing = true;
        while (!IsControllerDead && _notices.TryDequeue(out var notice)) await _view.Show(notice.Title, notice.Message, notice.Icon);
        _isShowing = false;
    }
}
