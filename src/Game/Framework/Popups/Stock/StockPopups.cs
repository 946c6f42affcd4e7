/*
 * Builds the scene objects of the confirmation, information and retry popups and binds them to
 * their controllers. Each template holds a build method that makes the buttons, puts them on a
 * Paper and hands both to the view, which wires the buttons in OnCreate. The measures here are
 * only half of the layout: MessagePaper.Write sets the heights of the texts and of the paper once
 * the message is known, and the answers, pinned to the lower edge, go along with it.
 */
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Framework;

/// The popups that every scene has: messages and questions.
public static class StockPopups
{
    const float PaperWidth = 1220, TextWidth = 860;

    /// Distance of the answers from the middle of the paper, and from its lower edge to their middle.
    const float AnswerSide = 288, AnswerHeight = 178;

    /// <summary>
    /// Paper and House give their title this name and TitleOf finds it by the same one, so all
    /// three have to share it.
    /// </summary>
    const string TitleName = "GableTitle";

    public static Template Confirmation { get; } = new TemplateOf(BuildConfirmation);

    public static Template Information { get; } = new TemplateOf(BuildInformation);

    public static Template Retry { get; } = new TemplateOf(BuildRetry);

    static SceneObject BuildConfirmation()
    {
        var (no, yes, close) = (Answer("button-quiet", "No", -1), Answer("button-lamp", "Yes", 1), CloseButton());
        // Spans 350 to either side of the middle and would lie over the pair at -288 and 288, so
        // SetData never shows both.
        var single = Answer("button-lamp", "OK", 0, 700).With<PressedByKeys>();
        var large = LargeAnswer("OK").With<PressedByKeys>().Hidden();
        var paper = Paper(true, close, no, yes, single, large);
        return Group("Confirmation", paper.Object).With<ConfirmationPopupView>(view =>
        {
            (view.Paper, view.CloseButtons) = (paper, [close.Get<TarvoButton>()!]);
            (view.NegativeButton, view.PositiveButton, view.SingleConfirmButton) =
                (no.Get<TarvoButton>()!, yes.Get<TarvoButton>()!, single.Get<TarvoButton>()!);
            view.LargeConfirmButton = large.Get<TarvoButton>()!;
        });
    }

    static SceneObject BuildInformation()
    {
        var (close, ok) = (CloseButton(), Answer("button-lamp", "OK", 0).With<PressedByKeys>());
        var paper = Paper(true, close, ok);
        // Both buttons go into CloseButtons, as this popup has no answers to tell apart.
        return Group("Information", paper.Object).With<InformationPopupView>(view =>
            (view.Paper, view.CloseButtons) = (paper, [close.Get<TarvoButton>()!, ok.Get<TarvoButton>()!]));
    }

    static SceneObject BuildRetry()
    {
        var (quit, retry) = (Answer("button-quiet", "Quit", -1), Answer("button-lamp", "Retry", 1));
        // Without a close button among them the paper's CloseButton stays null, and a title on the
        // paper may take the full 1060.
        var paper = Paper(true, quit, retry);
        return Group("Retry", paper.Object).With<RetryPopupView>(view =>
            (view.Paper, view.QuitButton, view.RetryButton) = (paper, quit.Get<TarvoButton>()!, retry.Get<TarvoButton>()!));
    }

    /// <summary>
    /// Where there are answers, room for them is kept below the text: with the title in the gable
    /// and a text 72 high the paper becomes 120 + 72 + 136 + 248 = 576 high, without answers 120 +
    /// 72 + 120 = 312.
    /// </summary>
    internal static MessagePaper Paper(bool hasAnswers, params SceneObject[] buttons)
    {
        var gableTitle = Label("", 88, "Cream", name: TitleName).Sized(800, 120).Pin(Top, down: -86);
        var gableIcon = Icon("info", 156, "GableIcon").Pin(Top, down: -130);
        // The text below a picture starts from this object's height and place, so moving it here
        // moves the title and description too.
        var picture = Picture("session-picture", name: "Picture").Pin(Top, down: 90).Hidden();
        // The heights of title and description are only a start: Write replaces them with what the
        // text needs.
        var title = Label("", 68, name: "Title").Sized(1060, 93).Pin(Top);
        var description = Label("", 52, "SoftInk", 600, "Description").Sized(TextWidth, 72).Pin(Top);
        description.Get<Text>()!.LineSpacing = 1.015f;
        return Part("popup", PaperWidth, called: "Paper").Pin(Middle, down: 13).Holding([gableTitle, gableIcon, picture, title, description, .. buttons]).Add<MessagePaper>(paper =>
        {
            (paper.GableTitle, paper.GableIcon) = (gableTitle.Get<Text>()!, gableIcon.Get<Image>()!);
            paper.Picture = picture.Get<Image>()!;
            (paper.PaperTitle, paper.Description) = (title.Get<Text>()!, description.Get<Text>()!);
            (paper.HasAnswers, paper.CloseButton) = (hasAnswers, Array.Find(buttons, static button => button.Name == "Close"));
        });
    }

    /// The house of a popup with a layout of its own: its title stands in the gable, places count from the paper's upper left corner.
    internal static SceneObject House(float height, params SceneObject[] content) =>
        Part("popup", PaperWidth, height, called: "Paper").Holding([Label("", 88, "Cream", name: TitleName).Sized(800, 120).Pin(Top, down: -86), .. content]);

    internal static Text TitleOf(SceneObject house) => house.Transform.Find(TitleName)!.Object.Get<Text>()!;

    /// <summary>
    /// A side of -1 puts the button 288 left of the middle, 1 as far to the right, and 0 in the
    /// middle.
    /// </summary>
    internal static SceneObject Answer(string part, string text, int side, float width = 0)
    {
        var answer = Part(part, width, text: text, called: text).AsButton();
        answer.LayoutRect!.Pin(Bottom, new(side * AnswerSide, AnswerHeight), answer.LayoutRect.SizeDelta);
        answer.LayoutRect.Pivot = Middle;
        return answer;
    }

    /// The only way on from a message with a picture.
    internal static SceneObject LargeAnswer(string text)
    {
        var answer = Part("button-lamp", 780, 172, text, text);
        var label = answer.GetInChildren<Text>(includeInactive: true)!;
        label.FontSize = label.MaxSize = 88;
        answer.AsButton().Pin(Bottom, down: -74);
        // Leaves 780 - 96 - 96 = 588 for the text.
        label.Object.Fill(left: 96, right: 96);
        return answer;
    }

    /// <summary>
    /// Paper picks this button out of the others by its name. It stands at 1220 - 90 = 1130, beyond
    /// a centred title of 870, which ends at 610 + 435 = 1045.
    /// </summary>
    internal static SceneObject CloseButton() => Part("popup-close", called: "Close").AsButton().At(PaperWidth - 90, 125);
}

public sealed class StockPopupsInstaller : InstallerComponent
{
    /// <summary>
    /// The view type named in a binding is the one that the template's build method adds, so the
    /// two change together.
    /// </summary>
    public override void InstallBindings(Container container)
    {
        container.BindPopup<IInformationPopupController, InformationPopupController, InformationPopupView>(StockPopups.Information);
        container.BindPopup<IRetryPopupController, RetryPopupController, RetryPopupView>(StockPopups.Retry);
        container.BindPopup<IConfirmationPopupController, ConfirmationPopupController, ConfirmationPopupView>(StockPopups.Confirmation);
    }
}
