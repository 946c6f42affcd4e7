/*
 * Asks whether the game shall be quit, and quits it on a yes. The template builds the paper with
 * its two answers and hands their buttons to the view, the view turns clicks into events, and the
 * controller answers these by closing the popup or quitting the application. Whoever opens the
 * popup gets no answer back.
 */
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Settings;

public interface IQuitPopupController : IPopupController;

public interface IQuitPopupView : IView
{
    event Action? OnCloseEvent;
    event Action? OnQuitEvent;
}

/// Asks before the game is left from its home screen.
public sealed class QuitPopupController : BasePopupController<IQuitPopupView>, IQuitPopupController
{
    public override string PopupName => "Quit Popup";

    public QuitPopupController(IQuitPopupView view, IApplicationSupport application) : base(view)
    {
        // Each subscription comes with its exact reverse. Both must name the same method, or the
        // handler would stay attached.
        Listen(() => view.OnCloseEvent += Close, () => view.OnCloseEvent -= Close);
        Listen(() => view.OnQuitEvent += application.Quit, () => view.OnQuitEvent -= application.Quit);
    }
}

public sealed class QuitPopupView : PopupView, IQuitPopupView
{
    public event Action? OnCloseEvent;
    public event Action? OnQuitEvent;

    public IReadOnlyList<TarvoButton> CloseButtons { get; set; } = [];
    public TarvoButton AcceptButton { get; set; } = null!;

    /// <summary>
    /// The buttons must have been set by now. The events are read only at the click, so a listener
    /// may still subscribe later.
    /// </summary>
    protected override void OnCreate()
    {
        foreach (var button in CloseButtons) button.SetAction(() => OnCloseEvent?.Invoke());
        AcceptButton.SetAction(() => OnQuitEvent?.Invoke());
    }
}

/// The lamplighter waves at the door.
public sealed class QuitPopupTemplate : Template
{
    protected override SceneObject Build()
    {
        // The answers stand 280 to either side of 610; with a width of 500 each, that leaves 60
        // between them.
        var (no, yes) = (Answer("button-quiet", TextSet.No, 330), Answer("button-lamp", TextSet.Yes, 890));
        var paper = StockPopups.House(933,
            Picture("quit-picture").At(610, 300),
            Label(TextSet.QuitConfirmationDescription, 52, "SoftInk", 600, "Description").Sized(1100, 80).At(610, 589),
            no, yes).Pin(Middle, down: 18);
        StockPopups.TitleOf(paper).Content = TextSet.Quit;
        return Group("Quit", paper).With<QuitPopupView>(view =>
            (view.CloseButtons, view.AcceptButton) = ([no.Get<TarvoButton>()!], yes.Get<TarvoButton>()!));
    }

    static SceneObject Answer(string part, string text, float x)
    {
        var answer = Part(part, 500, 164, text, text);
        var label = answer.GetInChildren<Text>(includeInactive: true)!;
        label.FontSize = label.MaxSize = 76;
        return answer.AsButton().At(x, 781);
    }
}
