/*
 * Builds the rating popup, carries its answer out and binds all that the rating question needs.
 * One popup serves every step of the conversation: ShowRateUsCommand opens it anew with other
 * texts and reads a RateUsPopupResult each time. The template creates the parts and gives them to
 * the view, OnCreate ties each button to an answer, and SetData fills in the words.
 */
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Home;

public enum RateUsPopupResult
{
    /// <summary>
    /// Being zero, this is also the default of the type, so a result that was never set reads as a
    /// cancel.
    /// </summary>
    Cancel = 0,
    Positive = 1,
    Negative = 2,
}

public interface IRateUsPopupController : IPopupController;

public interface IRateUsPopupView : IQuestionView<ConfirmationViewData, RateUsPopupResult>;

/// One question on the way to a review.
public sealed class RateUsPopupController(IRateUsPopupView view, ConfirmationViewData data)
    : QuestionPopupController<IRateUsPopupView, ConfirmationViewData, RateUsPopupResult>(view, data), IRateUsPopupController
{
    public override string PopupName => "Rate Us Popup";
}

public sealed class RateUsPopupView : PopupView, IRateUsPopupView
{
    public event Action<RateUsPopupResult>? CloseClick;

    public Text TitleText { get; set; } = null!;
    public Text DescriptionText { get; set; } = null!;
    public TarvoButton PositiveButton { get; set; } = null!;
    public TarvoButton NegativeButton { get; set; } = null!;
    public IReadOnlyList<TarvoButton> CloseButtons { get; set; } = [];

    /// <summary>
    /// Only an exclamation mark followed by a space breaks the line: "Great! Thanks" becomes two
    /// lines, while full stops and question marks change nothing.
    /// </summary>
    public void SetData(ConfirmationViewData data)
    {
        TitleText.Content = data.Title;
        // Each sentence has a line of its own.
        DescriptionText.Content = data.Description.Replace("! ", "!\n");
        PositiveButton.SetText(data.PositiveText);
        // The negative text may be null, and the button then has an empty label.
        NegativeButton.SetText(data.NegativeText ?? "");
    }

    /// <summary>
    /// The buttons must have been assigned by now, which the template does. CloseClick is read at
    /// the press, so listeners may come later; without one a press does nothing.
    /// </summary>
    protected override void OnCreate()
    {
        foreach (var button in CloseButtons) button.SetAction(() => CloseClick?.Invoke(RateUsPopupResult.Cancel));
        PositiveButton.SetAction(() => CloseClick?.Invoke(RateUsPopupResult.Positive));
        NegativeButton.SetAction(() => CloseClick?.Invoke(RateUsPopupResult.Negative));
    }
}

/// The lamplighter hangs up stars.
public sealed class RateUsPopupTemplate : Template
{
    protected override SceneObject Build()
    {
        var description = Label("", 52, "SoftInk", 600, "Description").Sized(1000, 150).At(610, 743);
        description.Get<Text>()!.LineSpacing = 1.015f;
        // The answers stand 288 to either side of 610, the middle that the picture and the
        // description share.
        var (no, yes, close) = (Answer("button-quiet", "No", 322), Answer("button-lamp", "Yes", 898), StockPopups.CloseButton());
        var paper = StockPopups.House(1088, Picture("rate-picture").At(610, 368), description, no, yes, close).Pin(Middle, down: 44);
        return Group("RateUs", paper).With<RateUsPopupView>(view =>
        {
            (view.TitleText, view.DescriptionText) = (StockPopups.TitleOf(paper), description.Get<Text>()!);
            (view.NegativeButton, view.PositiveButton, view.CloseButtons) = (no.Get<TarvoButton>()!, yes.Get<TarvoButton>()!, [close.Get<TarvoButton>()!]);
        });
    }

    static SceneObject Answer(string part, string name, float x) => Part(part, text: "", called: name).AsButton().At(x, 928);
}

public sealed class RateUsInstaller : InstallerComponent
{
    /// <summary>
    /// These belong together: SeasonCompletePrompt needs the command, and the command needs both
    /// repositories and the popup.
    /// </summary>
    public override void InstallBindings(Container container)
    {
        container.BindRepository<IRateUsRepository, RateUsRepository>();
        container.BindRepository<IRateUsFlowDataRepository, RateUsFlowDataRepository>();
        container.Bind<IShowRateUsCommand, ShowRateUsCommand>();
        container.BindController<SeasonCompletePrompt>();
        container.BindPopup<IRateUsPopupController, RateUsPopupController, RateUsPopupView>(new RateUsPopupTemplate());
    }
}
