/*
 * Announces an outcome of the weekly challenge in a popup and reports whether the player wants to
 * go on. The controller turns a template and a place into three texts, hands them to the view
 * while it is being constructed, and passes the view's close event on to Close. The view raises
 * that event with true from the action button and false from the close buttons. The template
 * builds the scene and assigns its parts to the view's properties, which SetData and OnCreate need
 * to find filled.
 */
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Challenges;

/// <summary>
/// Decides the wording and the button text. The place shows up in the two result messages, while
/// PersonalReward and ChallengeComplete leave it out.
/// </summary>
public enum ViewTemplate
{
    PersonalReward = 0,
    ChallengeComplete = 1,
    CommonChallengeResult = 2,
    TopChallengeResult = 3,
}

/// What to tell the player. The place is 0 where none is meant.
public readonly record struct NotificationViewData(ViewTemplate ViewTemplateType, int LeaderboardPlace);

public readonly record struct NotificationPopupViewData(string TitleText, string DescriptionText, string ActionButtonText);

public interface IMasteryNotificationPopupController : IPopupController;

public interface IMasteryNotificationPopupView : IView
{
    /// True when the player wants to go on.
    event Action<bool>? CloseClick;

    void SetData(NotificationPopupViewData data);
}

/// Tells the player what the week has brought, and offers to go there.
public sealed class MasteryNotificationPopupController : BasePopupControllerWithResult<IMasteryNotificationPopupView, bool>, IMasteryNotificationPopupController
{
    /// A large first line, then the message.
    const string WithCheer = "<line-height=140%><size=70>{0}</size>\n</line-height>{1}";

    public override string PopupName => "Mastery Notification Popup";

    public MasteryNotificationPopupController(IMasteryNotificationPopupView view, NotificationViewData data) : base(view)
    {
        // The place is put into words whatever the template: 1 to 3 become a coloured name, and 0
        // becomes plain "0", which the messages without a place then drop.
        view.SetData(Describe(data.ViewTemplateType, PlaceLook.Describe(data.LeaderboardPlace)));
        // Adding and removing are given as a pair, and both name the same method, so the removal
        // matches the handler that was added.
        Listen(() => PopupView.CloseClick += Close, () => PopupView.CloseClick -= Close);
    }

    /// <summary>
    /// A value without an arm throws, and since the constructor calls this, the popup is then not
    /// created. A new template therefore needs its arm here.
    /// </summary>
    static NotificationPopupViewData Describe(ViewTemplate template, string place) => template switch
    {
        ViewTemplate.PersonalReward => new(TextSet.MCRewardHeader, Cheer(TextSet.Congratulations, TextSet.MCPushToClaimDescription), TextSet.MCGoToClaim),
        ViewTemplate.ChallengeComplete => new(TextSet.MCCompleteHeader, TextSet.MCGoToResultDescription, TextSet.MCGoToResults),
        ViewTemplate.CommonChallengeResult =>
            new(TextSet.MCCompleteHeader, Cheer(TextSet.Congratulations, string.Format(TextSet.MCFinishDescription, place)), TextSet.Ok),
        ViewTemplate.TopChallengeResult =>
            new(TextSet.MCCompleteHeader, Cheer(TextSet.Wow, string.Format(TextSet.MCTopFinishDescription, place)), TextSet.MCClaimReward),
        _ => throw new ArgumentOutOfRangeException(nameof(template), template, "There is no such message."),
    };

    /// <summary>
    /// Both texts go in as arguments and are not read as formats themselves, so a message must
    /// already have its place filled in before it arrives here.
    /// </summary>
    static string Cheer(string cheer, string message) => string.Format(WithCheer, cheer, message);
}

public sealed class MasteryNotificationPopupView : PopupView, IMasteryNotificationPopupView
{
    public event Action<bool>? CloseClick;

    public IReadOnlyList<TarvoButton> CloseButtons { get; set; } = [];
    public TarvoButton ActionButton { get; set; } = null!;
    public Text TitleText { get; set; } = null!;
    public Text DescriptionText { get; set; } = null!;

    public void SetData(NotificationPopupViewData data)
    {
        (TitleText.Content, DescriptionText.Content) = (data.TitleText, data.DescriptionText);
        ActionButton.SetText(data.ActionButtonText);
    }

    protected override void OnCreate()
    {
        // The event is looked up at the click, so a listener added after creation is still
        // reached, and a click with no listener does nothing.
        foreach (var button in CloseButtons) button.SetAction(() => CloseClick?.Invoke(false));
        ActionButton.SetAction(() => CloseClick?.Invoke(true));
    }
}

public sealed class MasteryNotificationPopupTemplate : Template
{
    protected override SceneObject Build()
    {
        var close = StockPopups.CloseButton();
        // The title starts empty and gets its text from SetData. With wrapping off it keeps to one
        // line, so its size has to give way when the text is long.
        var title = Label("", 76, name: "Title").Sized(1120, 110).At(610, 446);
        (title.Get<Text>()!.Wrap, title.Get<Text>()!.AutoSize) = (false, true);
        var description = Label("", 50, "SoftInk", 600, "Description").Sized(960, 250).At(610, 628);
        var go = Part("button-lamp", 780, 172, text: "", called: "Go").AsButton("MasteryNotification").At(610, 916);
        go.Get<TarvoButton>()!.Text!.MaxSize = 88;
        var house = StockPopups.House(1116,
            Icon("mastery", 150).At(610, -44), Picture("glow-soft-round", alpha: 0.6f).Sized(320, 320).At(610, 218), Picture("ladder-step-ready").Sized(280, 280).At(610, 218),
            close, title, description, go).Pin(Middle, down: -22);
        return Group("MasteryNotification", house).With<MasteryNotificationPopupView>(view =>
        {
            (view.CloseButtons, view.ActionButton) = ([close.Get<TarvoButton>()!], go.Get<TarvoButton>()!);
            (view.TitleText, view.DescriptionText) = (title.Get<Text>()!, description.Get<Text>()!);
        });
    }
}
