/*
 * Shows the device's and the server's progress side by side and gives back which one the player
 * keeps. The template builds both panels and hands them to the view, whose buttons raise
 * ResolveClick. The controller then has the choice confirmed in a second popup before it closes
 * with it. ProgressSide and ProgressRows write the figures for both popups.
 */
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Accounts;

public interface IProgressConflictPopupController : IPopupController;

public interface IProgressConflictPopupView : IView
{
    /// <summary>
    /// TakeCurrent stands for the device's progress, TakeOld for the server's, None for leaving
    /// without a choice.
    /// </summary>
    event Action<ExternalAccountResolveType>? ResolveClick;
    void SetData(ConflictResolveViewModel data);
}

/// Asks which of two progresses lives on: the device's or the server's.
public sealed class ProgressConflictPopupController
    : BasePopupControllerWithResult<IProgressConflictPopupView, ExternalAccountResolveType>, IProgressConflictPopupController
{
    readonly ConflictResolveViewModel _resolveDataModel;
    readonly IPopupsManager _popupsManager;

    public override string PopupName => "Progress Conflict Popup";

    public ProgressConflictPopupController(IProgressConflictPopupView view, ConflictResolveViewModel resolveDataModel, IPopupsManager popupsManager) : base(view)
    {
        (_resolveDataModel, _popupsManager) = (resolveDataModel, popupsManager);
        // Subscribing and unsubscribing are handed over as a pair, so that the handler can be
        // taken off the view again.
        Listen(() => PopupView.ResolveClick += OnResolveClicked, () => PopupView.ResolveClick -= OnResolveClicked);
    }

    protected override Task OnOpenStart()
    {
        PopupView.SetData(_resolveDataModel);
        return Task.CompletedTask;
    }

    /// <summary>
    /// An event handler can't be awaited by the view, so the task goes to AvoidUnobserved instead
    /// of being dropped.
    /// </summary>
    void OnResolveClicked(ExternalAccountResolveType choice) => ResolveAsync(choice).AvoidUnobserved();

    /// The other progress is gone for good, so the player is asked twice.
    async Task ResolveAsync(ExternalAccountResolveType choice)
    {
        var kept = choice switch
        {
            ExternalAccountResolveType.TakeOld => _resolveDataModel.CloudProgress,
            ExternalAccountResolveType.TakeCurrent => _resolveDataModel.LocalProgress,
            _ => null,
        };
        // Nothing is lost by leaving, so None closes at once without the second question.
        if (kept is null)
        {
            Close(ExternalAccountResolveType.None);
            return;
        }
        // After a no this popup stays open beneath the overlay, and the player can choose again.
        if (!await _popupsManager.OpenWithResult<IProgressConflictConfirmationPopupController, bool, ProgressViewModel>(kept).AsOverlay().WaitForResult()) return;
        // Lets a frame pass between the answer and this popup's own closing.
        await Frames.Next();
        Close(choice);
    }
}

public sealed class ProgressConflictPopupView : PopupView, IProgressConflictPopupView
{
    public event Action<ExternalAccountResolveType>? ResolveClick;

    public IReadOnlyList<TarvoButton> CloseButtons { get; set; } = [];
    public ProgressSide Local { get; set; } = null!;
    public ProgressSide Cloud { get; set; } = null!;

    public void SetData(ConflictResolveViewModel data)
    {
        Local.Show(data.LocalProgress);
        Cloud.Show(data.CloudProgress);
        // Where a choice is a must, the close button is hidden, and with it the view's one way to
        // None.
        foreach (var button in CloseButtons) button.Object.SetActive(data.CanClose);
    }

    protected override void OnCreate()
    {
        Local.Button.SetAction(() => ResolveClick?.Invoke(ExternalAccountResolveType.TakeCurrent));
        Cloud.Button.SetAction(() => ResolveClick?.Invoke(ExternalAccountResolveType.TakeOld));
        foreach (var button in CloseButtons) button.SetAction(() => ResolveClick?.Invoke(ExternalAccountResolveType.None));
    }
}

/// One of the two progresses, with the button that keeps it.
public sealed record ProgressSide(Text Level, Text Points, Text Coins, TarvoButton Button)
{
    public void Show(ProgressViewModel progress) =>
        (Level.Content, Points.Content, Coins.Content) = ($"{progress.Level}", $"{progress.MasteryPoints}", $"{progress.Coins}");
}

public sealed class ProgressConflictPopupTemplate : Template
{
    protected override SceneObject Build()
    {
        // The last number is the panel's middle. At 546 wide, the panels reach from 48 to 594 and
        // from 626 to 1172, which leaves 32 between them, centred on 610 like the description.
        var local = Side("device", TextSet.ProgressConflictLocalDescription, "button-lamp", TextSet.KeepIt, 321);
        var cloud = Side("cloud", TextSet.ProgressConflictCloudDescription, "button-theme", TextSet.FromCloud, 899);
        var close = StockPopups.CloseButton();
        var paper = StockPopups.House(1126, ProgressRows.Description(TextSet.ProgressConflictDescription, 120), local.Panel, cloud.Panel, close).Pin(Middle, down: 108);
        StockPopups.TitleOf(paper).Content = TextSet.Warning;
        return Group("ProgressConflict", paper).With<ProgressConflictPopupView>(view =>
            (view.Local, view.Cloud, view.CloseButtons) = (local.Side, cloud.Side, [close.Get<TarvoButton>()!]));
    }

    static (SceneObject Panel, ProgressSide Side) Side(string icon, string description, string button, string answer, float x)
    {
        var (rows, level, points, coins) = ProgressRows.All(482);
        var choice = Part(button, 482, 116, answer, answer);
        var label = choice.GetInChildren<Text>(includeInactive: true)!;
        label.FontSize = label.MaxSize = 56;
        // Places inside count from the panel's own corner, so 273, half of 546, is its middle. The
        // rows are 308 high and reach from 332 to 640; the button begins at 696.
        var panel = Part("reward-claimed", 546, 856, called: answer + " panel").At(x, 634).Holding(
            Icon(icon, 148).At(273, 105),
            Label(description, 40, weight: 700).Sized(430, 120).At(273, 250),
            rows.At(273, 486),
            choice.AsButton().At(273, 754));
        return (panel, new ProgressSide(level, points, coins, choice.Get<TarvoButton>()!));
    }
}

/// How a progress is written on paper.
static class ProgressRows
{
    /// <summary>
    /// Distance runs from top to top, so 16 stay free between rows, and three of them take 2 * 108
    /// + 92 = 308.
    /// </summary>
    const float Height = 92, Distance = 108;

    /// <summary>
    /// Gives the value texts back along with the rows, because they are built empty and filled
    /// later by ProgressSide.Show.
    /// </summary>
    public static (SceneObject Rows, Text Level, Text Points, Text Coins) All(float width)
    {
        var (level, points, coins) = (Row("home", TextSet.Level, width), Row("mastery", TextSet.Mastery, width), Row("coin", TextSet.Coins, width));
        var rows = Group("Rows").Sized(width, 2 * Distance + Height).Holding(
            level.Row.Pin(Top), points.Row.Pin(Top, down: Distance), coins.Row.Pin(Top, down: 2 * Distance));
        return (rows, level.Value, points.Value, coins.Value);
    }

    public static SceneObject Description(string text, float y)
    {
        var label = Label(text, 52, "SoftInk", 600, "Description").Sized(1100, 160).At(610, y);
        label.Get<Text>()!.LineSpacing = 0.96f;
        return label;
    }

    static (SceneObject Row, Text Value) Row(string icon, string about, float width)
    {
        // The value gets what the fixed insets leave: 168 of a row 482 wide, 326 of one 640 wide.
        // Hence AutoSize, for long numbers.
        var value = Label("", 56, name: "Value", alignment: TextAlignment.Right).Fill(left: 282, right: 32);
        value.Get<Text>()!.AutoSize = true;
        var row = Picture("field-face", name: about).Sized(width, Height).Holding(
            Icon(icon, 84).At(54, Height / 2),
            Label(about, 40, "SoftInk", 700, "About", TextAlignment.Left).Fill(left: 110, right: 150),
            value);
        return (row, value.Get<Text>()!);
    }
}
