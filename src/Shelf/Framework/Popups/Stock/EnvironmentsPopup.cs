/*
 * Offers one button for each value of EnvironmentType and closes with the value whose button was
 * clicked. The template pairs values with buttons, the view raises Chosen with the paired value,
 * and the controller hands it to Close as the result. The buttons and the paper's height both
 * follow from the enum, so a new value needs no change to the layout.
 */
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Framework;

public interface IEnvironmentsPopupController : IPopupController;

public interface IEnvironmentsPopupView : IView
{
    event Action<EnvironmentType>? Chosen;
}

/// Lets a tester choose the servers that the game talks to.
public sealed class EnvironmentsPopupController : BasePopupControllerWithResult<IEnvironmentsPopupView, EnvironmentType>, IEnvironmentsPopupController
{
    public override string PopupName => "Environments Popup";

    public EnvironmentsPopupController(IEnvironmentsPopupView view) : base(view) => Listen(() => view.Chosen += Close, () => view.Chosen -= Close);
}

public sealed class EnvironmentsPopupView : PopupView, IEnvironmentsPopupView
{
    public event Action<EnvironmentType>? Chosen;

    public IReadOnlyList<(EnvironmentType Type, TarvoButton Button)> Choices { get; set; } = [];

    protected override void OnCreate()
    {
        // Each lambda keeps the type of its own turn of the loop. Choices must be filled before
        // this runs, since an empty list leaves the buttons without actions.
        foreach (var (type, button) in Choices) button.SetAction(() => Chosen?.Invoke(type));
    }
}

/// A button for each set of servers; the players' own is the lit one.
public sealed class EnvironmentsPopupTemplate : Template
{
    const float First = 160, Step = 158, BelowLast = 152;

    protected override SceneObject Build()
    {
        var types = Enum.GetValues<EnvironmentType>();
        var buttons = types.Select(Choice).ToArray();
        // The height grows with the number of buttons: three give 160 + 158 * 2 + 152 = 628.
        var paper = StockPopups.House(First + Step * (buttons.Length - 1) + BelowLast, buttons).Pin(Middle, down: 108);
        StockPopups.TitleOf(paper).Content = "Environments";
        // Zip pairs by position, which holds because the buttons were made from the same array in
        // the same order.
        return Group("Environments", paper).With<EnvironmentsPopupView>(view =>
            view.Choices = [.. types.Zip(buttons, static (type, button) => (type, button.Get<TarvoButton>()!))]);
    }

    /// <summary>
    /// The place is the index that Select passes, counted from 0, so the third button lies at 160 +
    /// 158 * 2 = 476.
    /// </summary>
    static SceneObject Choice(EnvironmentType type, int place) =>
        Part(type == EnvironmentType.Production ? "button-lamp" : "button-theme", 860, 128, $"{type}", $"{type}").AsButton().At(610, First + Step * place);
}
