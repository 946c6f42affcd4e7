/*
 * Puts a question, or a statement with one button, before the player and turns the press into a
 * bool. SetData takes the message, chooses the buttons to show and has the paper written, while
 * OnCreate ties each button to its answer. A press raises CloseClick with true or false for
 * whoever listens.
 */
using KestovarWords.Ui;

namespace KestovarWords.Framework;

public interface IConfirmationPopupController : IPopupController;

public interface IConfirmationPopupView : IQuestionView<ConfirmationViewData, bool>;

/// Asks the player a question and returns the answer. Closing it means no.
public sealed class ConfirmationPopupController(IConfirmationPopupView view, ConfirmationViewData data)
    : QuestionPopupController<IConfirmationPopupView, ConfirmationViewData, bool>(view, data), IConfirmationPopupController
{
    public override string PopupName => "Confirmation Popup";
}

public abstract class ConfirmationView : PopupView
{
    public event Action<bool>? CloseClick;

    public MessagePaper Paper { get; set; } = null!;
    public IReadOnlyList<TarvoButton> CloseButtons { get; set; } = [];
    public TarvoButton PositiveButton { get; set; } = null!;
    public TarvoButton NegativeButton { get; set; } = null!;
    public TarvoButton SingleConfirmButton { get; set; } = null!;

    /// Takes the single button's place under a picture.
    public TarvoButton? LargeConfirmButton { get; set; }

    /// <summary>
    /// The pair, the single button and the large one exclude each other. SessionKilledModalSetup
    /// has one text for its answer and a picture, so only the large button shows.
    /// </summary>
    public void SetData(ConfirmationViewData data)
    {
        NegativeButton.Object.SetActive(!data.UseSingleButton);
        PositiveButton.Object.SetActive(!data.UseSingleButton);
        SingleConfirmButton.Object.SetActive(data is { UseSingleButton: true, Picture: null });
        LargeConfirmButton?.Object.SetActive(data is { UseSingleButton: true, Picture: not null });
        if (data.UseSingleButton)
        {
            SingleConfirmButton.SetText(data.PositiveText);
            LargeConfirmButton?.SetText(data.PositiveText);
        }
        else
        {
            PositiveButton.SetText(data.PositiveText);
            NegativeButton.SetText(data.NegativeText ?? "");
        }
        // Has to come before Paper.Write, which without a picture fits the title to 870 beside a
        // visible close button and to 1060 otherwise: a title 1000 wide shrinks from 68 to about
        // 59, or stays at 68.
        foreach (var button in CloseButtons) button.Object.SetActive(!data.DisableCloseButtons);
        if (data.Picture is { } picture) Paper.Write(data.Title, data.Description, "device", picture);
        else Paper.Write(data.Title, data.Description);
    }

    protected override void OnCreate()
    {
        foreach (var button in (TarvoButton[])[.. CloseButtons, NegativeButton]) button.SetAction(() => CloseClick?.Invoke(false));
        foreach (var button in (TarvoButton?[])[PositiveButton, SingleConfirmButton, LargeConfirmButton]) button?.SetAction(() => CloseClick?.Invoke(true));
        // Leaving by keys answers no, although a press of the same button answers yes; a button
        // without PressedByKeys is passed over.
        foreach (var button in (TarvoButton?[])[SingleConfirmButton, LargeConfirmButton]) button?.Get<PressedByKeys>()?.Leave = () => CloseClick?.Invoke(false);
    }
}

public sealed class ConfirmationPopupView : ConfirmationView, IConfirmationPopupView;
