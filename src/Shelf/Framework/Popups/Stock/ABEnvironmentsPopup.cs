/*
 * Asks a tester for a variant of the rules and returns the answer as a nullable string. The
 * template builds the scene objects and gives their buttons, field and toggle to the view. The
 * view turns clicks into events, and the controller closes the popup with "default", with null for
 * the remote configuration, or with the typed name. The "don't show" switch isn't part of that
 * result; it is read separately through the controller's interface.
 */
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Framework;

public interface IABEnvironmentsPopupController : IPopupController
{
    /// The tester doesn't want to be asked again.
    bool IsDontShowSet { get; }
}

public interface IABEnvironmentsPopupView : IView
{
    event Action? DefaultClickEvent;
    event Action? RemoteConfigClicked;
    event Action<string>? ManualClicked;

    string ManualConfigName { get; set; }
    bool DontShowToggleState { get; set; }
}

/// Lets a tester choose the variant of the game's rules. Without a name, the remote configuration says which.
public sealed class ABEnvironmentsPopupController : BasePopupControllerWithResult<IABEnvironmentsPopupView, string?>, IABEnvironmentsPopupController
{
    public override string PopupName => "AB Test Debug Popup";

    /// <summary>
    /// Read from the toggle at each call, not stored when the popup closes.
    /// </summary>
    public bool IsDontShowSet => PopupView.DontShowToggleState;

    public ABEnvironmentsPopupController(IABEnvironmentsPopupView view, string lastName) : base(view)
    {
        // Fills the field with the earlier name. The view's setter writes straight to NameField,
        // so the view has to be fully built before a controller is made for it.
        view.ManualConfigName = lastName;
        // Both lambdas name the same method, so the second takes off just what the first put on. A
        // lambda as the handler itself would break that pairing.
        Listen(() => view.DefaultClickEvent += ChooseDefault, () => view.DefaultClickEvent -= ChooseDefault);
        Listen(() => view.RemoteConfigClicked += ChooseRemote, () => view.RemoteConfigClicked -= ChooseRemote);
        // The event's string goes to Close unchanged and becomes the result.
        Listen(() => view.ManualClicked += Close, () => view.ManualClicked -= Close);
    }

    void ChooseDefault() => Close("default");

    /// <summary>
    /// Null is an answer here, not a missing one: whoever reads the result must tell it apart from
    /// a name.
    /// </summary>
    void ChooseRemote() => Close(null);
}

public sealed class ABEnvironmentsPopupView : PopupView, IABEnvironmentsPopupView
{
    public event Action? DefaultClickEvent;
    public event Action? RemoteConfigClicked;
    public event Action<string>? ManualClicked;

    public TarvoButton DefaultButton { get; set; } = null!;
    public TarvoButton RemoteConfigButton { get; set; } = null!;
    public TarvoButton ManualButton { get; set; } = null!;
    public InputField NameField { get; set; } = null!;
    public Toggle DontShowToggle { get; set; } = null!;

    public string ManualConfigName { get => NameField.Value; set => NameField.Value = value; }

    public bool DontShowToggleState { get => DontShowToggle.IsOn; set => DontShowToggle.IsOn = value; }

    protected override void OnCreate()
    {
        // The event is looked up at the click, not now, so a controller that subscribes after
        // OnCreate is still heard. Without a subscriber a click does nothing.
        DefaultButton.SetAction(() => DefaultClickEvent?.Invoke());
        RemoteConfigButton.SetAction(() => RemoteConfigClicked?.Invoke());
        // Reads the field at the moment of the click, so later typing counts.
        ManualButton.SetAction(() => ManualClicked?.Invoke(ManualConfigName));
    }
}

/// The two usual ways, then a field for a name, and at the foot the switch that ends the question.
public sealed class ABEnvironmentsPopupTemplate : Template
{
    /// <summary>
    /// A row of this width around this centre reaches from 610 - 562 = 48 to 1172. The 48 in the
    /// field's and the "Use" button's positions is that left edge.
    /// </summary>
    const float Width = 1124, Center = 610;

    protected override SceneObject Build()
    {
        var (remote, usual) = (Choice("button-lamp", "Remote configuration", Width, Center, 160), Choice("button-theme", "Default", Width, Center, 318));
        // The field and the "Use" button share one row: the field is 784 wide around 440 and ends
        // at 832, the button is 312 wide around 1016 and starts at 860, which leaves 28 between
        // them.
        var name = Forms.Field(Width - 340, 128, "Name of a variant").At(48 + (Width - 340) / 2, 506);
        var use = Choice("button-theme", "Use", 312, 48 + Width - 156, 506);
        var dontShow = Forms.Switch().Pin(Right, right: -36);
        var row = Part("row", Width, called: "DontShow").Holding(Label("Don't show again", 48, weight: 700, alignment: TextAlignment.Left).Fill(left: 48), dontShow).At(Center, 690);
        var paper = StockPopups.House(820, remote, usual, name, use, row).Pin(Middle, down: 108);
        StockPopups.TitleOf(paper).Content = "A/B test";
        // OnCreate sets actions on these buttons, so they must be in place before it runs.
        return Group("ABEnvironments", paper).With<ABEnvironmentsPopupView>(view =>
        {
            (view.RemoteConfigButton, view.DefaultButton, view.ManualButton) = (remote.Get<TarvoButton>()!, usual.Get<TarvoButton>()!, use.Get<TarvoButton>()!);
            (view.NameField, view.DontShowToggle) = (name.Get<InputField>()!, dontShow.Get<Toggle>()!);
        });
    }

    static SceneObject Choice(string part, string text, float width, float x, float y) => Part(part, width, 128, text, text).AsButton().At(x, y);
}
