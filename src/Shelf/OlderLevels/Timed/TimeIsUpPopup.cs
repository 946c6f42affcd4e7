/*
 * Asks a player whose time has run out whether to try again, and answers with true for a restart
 * or false for going home. The template builds the paper and gives its buttons to the view, the
 * view turns their clicks into events, and the controller closes the popup with the matching
 * answer. FinalKestovarModeController waits for that answer to choose the next game state.
 */
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.OlderLevels;

public interface ITimeIsUpPopupController : IPopupController;

public interface ITimeIsUpPopupView : IView
{
    event Action? CloseClick;
    event Action? RestartClick;
}

/// Offers another attempt. Who doesn't want one goes home.
public sealed class TimeIsUpPopupController : BasePopupControllerWithResult<ITimeIsUpPopupView, bool>, ITimeIsUpPopupController
{
    public override string PopupName => "Time Is Up Popup";

    readonly IMessageBus _messageBus;

    public TimeIsUpPopupController(ITimeIsUpPopupView view, IMessageBus messageBus) : base(view)
    {
        _messageBus = messageBus;
        Listen(() => view.RestartClick += Restart, () => view.RestartClick -= Restart);
        Listen(() => view.CloseClick += GoHome, () => view.CloseClick -= GoHome);
    }

    void Restart() => Close(true);

    void GoHome()
    {
        // The answer is given before the message goes out, so it doesn't depend on what the
        // message's receivers do.
        Close(false);
        _messageBus.Post(new HomeButtonClickMessage());
    }
}

public sealed class TimeIsUpPopupView : PopupView, ITimeIsUpPopupView
{
    public event Action? CloseClick;
    public event Action? RestartClick;

    public MessagePaper Paper { get; set; } = null!;
    public TarvoButton RestartButton { get; set; } = null!;
    public IReadOnlyList<TarvoButton> CloseButtons { get; set; } = [];

    protected override void OnCreate()
    {
        Paper.Write(TextSet.TimeIsUp, TextSet.RestartDescription, "clock");
        RestartButton.SetText(TextSet.Restart);
        // The event is looked up at the click, not here, so a controller that subscribes after
        // OnCreate is heard as well.
        RestartButton.SetAction(() => RestartClick?.Invoke());
        foreach (var button in CloseButtons) button.SetAction(() => CloseClick?.Invoke());
    }
}

public sealed class TimeIsUpPopupTemplate : Template
{
    protected override SceneObject Build()
    {
        var (restart, close) = (StockPopups.Answer("button-lamp", TextSet.Restart, 0), StockPopups.CloseButton());
        var paper = StockPopups.Paper(true, restart, close);
        return Group("TimeIsUp", paper.Object).With<TimeIsUpPopupView>(view =>
            (view.Paper, view.RestartButton, view.CloseButtons) = (paper, restart.Get<TarvoButton>()!, [close.Get<TarvoButton>()!]));
    }
}
