/*
 * Erases the player's data after a typed confirmation. The template builds the warnings, the field
 * and the two answers, and the view keeps the erase button disabled until the field holds the
 * right word. The button's tap reaches the controller as EraseClick. The controller calls the
 * scrub service and, once that has succeeded, closes the popups, shows a message and loads the
 * bootstrap scene.
 */
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Settings;

public interface IEraseDataPopupController : IPopupController;

public interface IEraseDataPopupView : IView
{
    event Action? CloseClick;
    event Action? EraseClick;
}

/// Forgets the player, on the server first: when that refuses, nothing is lost here either.
public sealed class EraseDataPopupController : BasePopupController<IEraseDataPopupView>, IEraseDataPopupController
{
    /// <summary>
    /// The fade is not awaited, so the popups begin to close while it still runs.
    /// </summary>
    const float ClearSeconds = 0.3f;

    readonly IScrubService _scrubService;
    readonly IPopupsManager _popupsManager;
    readonly ILoadSceneCommand _loadSceneCommand;
    readonly IUILayout _layout;

    public override string PopupName => "Erase Data";

    public EraseDataPopupController(
        IEraseDataPopupView view, IScrubService scrubService, IPopupsManager popupsManager, ILoadSceneCommand loadSceneCommand, IUILayout layout) : base(view)
    {
        (_scrubService, _popupsManager, _loadSceneCommand, _layout) = (scrubService, popupsManager, loadSceneCommand, layout);
        Listen(() => view.CloseClick += Close, () => view.CloseClick -= Close);
        Listen(() => view.EraseClick += OnEraseClick, () => view.EraseClick -= OnEraseClick);
    }

    /// <summary>
    /// An event's handler can't be awaited, so whatever fails in EraseAsync stays in its task and
    /// doesn't reach the button.
    /// </summary>
    void OnEraseClick() => EraseAsync().AvoidUnobserved();

    async Task EraseAsync()
    {
        // A refusal ends here with the popup still open, so the player can try again. An exception
        // also leaves before anything is closed.
        if (!await _scrubService.ScrubAsync()) return;
        // What stands there still tells of the erased player.
        Tweens.Alpha(_layout.MainPlaceholder.Object.Add<AlphaGroup>(), 0, ClearSeconds);
        // This closes the erase popup too. The message has to be opened afterwards, or it would be
        // closed with the others.
        await _popupsManager.CloseAllAsync();
        await _popupsManager.Open<IInformationPopupController, InfoModalData>(new InfoModalData(TextSet.Success, TextSet.EraseDataDescriptions)).WaitForCloseCompleteAsync();
        // Reached only when the player has closed the message. Starting again from the bootstrap
        // scene keeps the game from going on with what it had loaded for the erased player.
        await _loadSceneCommand.ExecuteAsync(SceneNames.Bootstrap, LoadSceneMode.Single, default);
    }
}

public sealed class EraseDataPopupView : PopupView, IEraseDataPopupView
{
    public event Action? CloseClick;
    public event Action? EraseClick;

    public TarvoButton EraseButton { get; set; } = null!;
    public IReadOnlyList<TarvoButton> CloseButtons { get; set; } = [];
    public InputField ConfirmField { get; set; } = null!;

    public void OnConfirmTextUpdated(string text)
    {
        // Only the typed text is raised to upper case, so the word in the texts has to be in upper
        // case already: "yes" matches YES. Nothing is trimmed, and a space after the word keeps
        // the button disabled.
        var isConfirmed = text.ToUpperInvariant() == TextSet.CONFIRM;
        EraseButton.SetEnable(isConfirmed, isConfirmed);
    }

    protected override void OnCreate()
    {
        foreach (var button in CloseButtons) button.SetAction(() => CloseClick?.Invoke());
        EraseButton.SetAction(() => EraseClick?.Invoke());
        ConfirmField.ValueChanged += OnConfirmTextUpdated;
    }

    protected override void OnOpenStart()
    {
        ConfirmField.SetWithoutNotify("");
        // Setting the field without notice doesn't run the check, so it is called by hand.
        // Otherwise a popup that is opened again could keep the button as it was left.
        OnConfirmTextUpdated("");
        ConfirmField.Focus();
    }
}

public sealed class EraseDataPopupTemplate : Template
{
    protected override SceneObject Build()
    {
        var field = Forms.Field(660, 108, alignment: TextAlignment.Center, weight: 800).At(610, 754);
        var (cancel, erase, close) = (Answer("button-quiet", TextSet.Cancel, 321), Answer("button-coral", TextSet.EraseData, 899), StockPopups.CloseButton());
        // In the second text a line break replaces the space after each question mark: "Sure? All
        // goes" takes two lines. The third is given the same word that the view compares with, so
        // the player reads exactly what to type.
        var paper = StockPopups.House(1078,
            Icon("warning", 120).At(610, 142),
            Lines(TextSet.EraseDataDescription1, 315, "Ink", 600),
            Lines(TextSet.EraseDataDescription2.Replace("? ", "?\n"), 508, "WrongLetter", 800),
            Lines(string.Format(TextSet.EraseDataDescription3, TextSet.CONFIRM), 648, "Ink", 600),
            field, cancel.AsButton(), erase.AsFadingButton(), close).Pin(Middle, down: 108);
        StockPopups.TitleOf(paper).Content = TextSet.EraseAllData;
        return Group("EraseData", paper).With<EraseDataPopupView>(view =>
        {
            (view.ConfirmField, view.EraseButton) = (field.Get<InputField>()!, erase.Get<TarvoButton>()!);
            // Cancelling and closing are the same thing: both buttons raise CloseClick.
            view.CloseButtons = [close.Get<TarvoButton>()!, cancel.Get<TarvoButton>()!];
        });
    }

    static SceneObject Lines(string text, float y, string color, int weight)
    {
        var lines = Label(text, 44, color, weight, "Description").Sized(1060, 220).At(610, y);
        lines.Get<Text>()!.LineSpacing = 1.068f;
        return lines;
    }

    /// <summary>
    /// The answers stand at 321 and 899, each 289 from the middle at 610. With a width of 546 that
    /// leaves 578 - 546 = 32 between them.
    /// </summary>
    static SceneObject Answer(string part, string text, float x) => Part(part, 546, text: text, called: text).At(x, 934);
}
