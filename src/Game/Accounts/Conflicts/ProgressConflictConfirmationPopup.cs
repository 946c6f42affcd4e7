/*
 * Asks for a last yes or no before one progress replaces the other, and shows the figures of the
 * one to be kept. The template builds the paper and gives the view its buttons and rows, SetData
 * fills the rows, and a click raises CloseClick with the answer. ProgressConflictPopupController
 * waits for that answer and goes through with the choice only on true.
 */
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Accounts;

public interface IProgressConflictConfirmationPopupController : IPopupController;

public interface IProgressConflictConfirmationPopupView : IQuestionView<ProgressViewModel, bool>;

/// Shows once more what would be kept.
public sealed class ProgressConflictConfirmationPopupController(IProgressConflictConfirmationPopupView view, ProgressViewModel data)
    : QuestionPopupController<IProgressConflictConfirmationPopupView, ProgressViewModel, bool>(view, data), IProgressConflictConfirmationPopupController
{
    /// <summary>
    /// The first question's popup has the same name, so whatever goes by it sees both as one.
    /// </summary>
    public override string PopupName => "Progress Conflict Popup";
}

public sealed class ProgressConflictConfirmationPopupView : PopupView, IProgressConflictConfirmationPopupView
{
    public event Action<bool>? CloseClick;

    /// <summary>
    /// Set by the template. It has to be there before OnCreate and SetData run, as both use it
    /// unchecked.
    /// </summary>
    public ProgressSide Kept { get; set; } = null!;
    public IReadOnlyList<TarvoButton> CloseButtons { get; set; } = [];

    public void SetData(ProgressViewModel data) => Kept.Show(data);

    protected override void OnCreate()
    {
        Kept.Button.SetAction(() => CloseClick?.Invoke(true));
        // The corner button and Cancel both mean no, so leaving never confirms the choice.
        foreach (var button in CloseButtons) button.SetAction(() => CloseClick?.Invoke(false));
    }
}

public sealed class ProgressConflictConfirmationPopupTemplate : Template
{
    protected override SceneObject Build()
    {
        var (rows, level, points, coins) = ProgressRows.All(640);
        var (cancel, yes, close) = (StockPopups.Answer("button-quiet", TextSet.Cancel, -1), StockPopups.Answer("button-lamp", TextSet.Yes, 1), StockPopups.CloseButton());
        var paper = StockPopups.House(1186,
            ProgressRows.Description(TextSet.ProgressConflictConfirmTopDescription, 166),
            rows.At(610, 458),
            ProgressRows.Description(TextSet.ProgressConflictConfirmBottomDescription, 758),
            cancel,
            yes,
            close).Pin(Middle, down: 108);
        StockPopups.TitleOf(paper).Content = TextSet.AreYouSure;
        return Group("ProgressConflictConfirmation", paper).With<ProgressConflictConfirmationPopupView>(view =>
        {
            // ProgressSide wants the button that keeps the progress, which is Yes here.
            view.Kept = new ProgressSide(level, points, coins, yes.Get<TarvoButton>()!);
            view.CloseButtons = [close.Get<TarvoButton>()!, cancel.Get<TarvoButton>()!];
        });
    }
}
