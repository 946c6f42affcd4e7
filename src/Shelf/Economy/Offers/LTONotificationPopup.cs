/*
 * Asks the player whether to look at a new offer and gives the answer back as a bool. The template
 * builds the scene and hands its buttons to the view, the view turns clicks into CloseClick with
 * true or false, and the controller passes that value to Close as the result of the popup. The
 * installer binds controller, view and template together.
 */
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Economy;

public interface ILTONotificationPopupController : IPopupController;

public interface ILTONotificationPopupView : IView
{
    /// True when the player wants to see the offer.
    event Action<bool>? CloseClick;
}

/// Tells the player of an offer without showing it yet.
public sealed class LTONotificationPopupController : BasePopupControllerWithResult<ILTONotificationPopupView, bool>, ILTONotificationPopupController
{
    public override string PopupName => "LTO Notification Popup";

    /// <summary>
    /// Both lambdas name the same method, so the second takes off exactly the handler that the
    /// first put on.
    /// </summary>
    public LTONotificationPopupController(ILTONotificationPopupView view) : base(view) =>
        Listen(() => PopupView.CloseClick += Close, () => PopupView.CloseClick -= Close);
}

public sealed class LTONotificationPopupView : PopupView, ILTONotificationPopupView
{
    public event Action<bool>? CloseClick;

    /// <summary>
    /// Has no usable default: it must be set before OnCreate, which would fail on null.
    /// CloseButtons may stay empty.
    /// </summary>
    public TarvoButton ActionButton { get; set; } = null!;
    public IReadOnlyList<TarvoButton> CloseButtons { get; set; } = [];

    /// <summary>
    /// Actions are attached here once, so a button put into CloseButtons afterwards would do
    /// nothing. CloseClick is looked up at the time of the click, so handlers may subscribe later
    /// than this.
    /// </summary>
    protected override void OnCreate()
    {
        foreach (var button in CloseButtons) button.SetAction(() => CloseClick?.Invoke(false));
        ActionButton.SetAction(() => CloseClick?.Invoke(true));
    }
}

/// The chest of an offer with its price tag.
public sealed class LTONotificationPopupTemplate : Template
{
    /// <summary>
    /// The icons are placed from these sizes: the chest at the centre, 562 and 190, and the offer
    /// icon at 562 + 178 = 740 and 108.
    /// </summary>
    const float WindowWidth = 1124, WindowHeight = 380;

    protected override SceneObject Build()
    {
        var close = StockPopups.CloseButton();
        var description = Label("The market has something\nfor you, but not for long!", 52, "SoftInk", 600, "Description").Sized(900, 150).At(610, 172);
        description.Get<Text>()!.LineSpacing = 1.015f;
        var rays = Group("Rays", Picture("offer-rays").Pin(Middle)).Fill().With<RectMask>();
        var window = Part("reward-shut", WindowWidth, WindowHeight, called: "Window").At(610, 470)
            .Holding(rays, Icon("chest", 320).At(WindowWidth / 2, WindowHeight / 2), Icon("offer", 190).At(WindowWidth / 2 + 178, 108));
        var look = StockPopups.LargeAnswer("Show me");
        var paper = StockPopups.House(980, description, close, window, look).Pin(Middle, down: 37);
        StockPopups.TitleOf(paper).Content = "New offer!";
        return Group("OfferNotification", paper).With<LTONotificationPopupView>(view =>
            (view.ActionButton, view.CloseButtons) = (look.Get<TarvoButton>()!, [close.Get<TarvoButton>()!]));
    }
}

public sealed class LTONotificationPopupInstaller : InstallerComponent
{
    public override void InstallBindings(Container container) =>
        container.BindPopup<ILTONotificationPopupController, LTONotificationPopupController, LTONotificationPopupView>(new LTONotificationPopupTemplate());
}
