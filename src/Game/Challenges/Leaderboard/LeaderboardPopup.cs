using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Challenges;

public interface ILeaderboardPopupController : IPopupController;

public interface ILeaderboardPopupView : IView
{
    event Action? CloseClick;
    void SetData(LeaderboardModel model);
}

/// Who has won the most mastery points.
public sealed class LeaderboardPopupController : BasePopupController<ILeaderboardPopupView>, ILeaderboardPopupController
{
    public override string PopupName => "Leaderboard Popup";

    public LeaderboardPopupController(ILeaderboardPopupView view, LeaderboardModel model) : base(view)
    {
        Listen(() => ScreenView.CloseClick += Close, () => ScreenView.CloseClick -= Close);
        ScreenView.SetData(model);
    }
}

/// A row that slides into the list.
public sealed class LeaderboardItem : Component
{
    /// Left of the list.
    const float Outside = -1300;

    public RankedRow Row { get; set; } = null!;

    /// Slides within the place that the list gives the row.
    public Transform Content { get; set; } = null!;

    public void SetData(LeaderboardPlayerModel player) => Row.Show(player.Rank, player.Name, player.Portrait, player.Score, player.IsMe);

    /// At once when it takes no time.
    public void Show(float delay, float duration)
    {
        Content.LocalPosition = Content.LocalPosition with { X = duration > 0 ? Outside : 0 };
        if (duration > 0) Tweens.MoveLocalX(Content, 0, duration).SetEase(Ease.OutBack).SetDelay(delay);
    }
}

public sealed class LeaderboardPopupView : PopupView, ILeaderboardPopupView
{
    const float RowDelay = 0.1f, LastDelay = 0.7f, SlideSeconds = 0.6f;

    LeaderboardModel _model = null!;
    bool _isOpen;

    public event Action? CloseClick;

    public Text HeaderText { get; set; } = null!;
    public TabButton WorldTab { get; set; } = null!;
    public TabButton CountryTab { get; set; } = null!;
    public IReadOnlyList<TarvoButton> CloseButtons { get; set; } = [];

    /// The player's own place, always in sight.
    public LeaderboardItem OwnRow { get; set; } = null!;

    public ScrollView Scroll { get; set; } = null!;
    public MultiTemplateInstantiator Rows { get; set; } = null!;

    public void SetData(LeaderboardModel model)
    {
        _model = model;
        CountryTab.LabelText = model.RegionName ?? "";
    }

    protected override void OnCreate()
    {
        HeaderText.Content = TextSet.Mastery;
        WorldTab.LabelText = TextSet.World;
        foreach (var button in CloseButtons) button.SetAction(() => CloseClick?.Invoke());
        WorldTab.Selected += ShowTab;
        CountryTab.Selected += ShowTab;
        WorldTab.SetOn();
    }

    protected override void OnOpenStart() => ShowOwnRow();

    protected override void OnOpenComplete()
    {
        _isOpen = true;
        ShowRows();
    }

    protected override void OnCloseComplete()
    {
        _isOpen = false;
        Clear();
    }

    void ShowTab()
    {
        if (!_isOpen) return;
        ShowOwnRow();
        ShowRows();
    }

    void ShowOwnRow()
    {
        var player = CountryTab.IsOn ? _model.PlayerLocal : _model.PlayerGlobal;
        OwnRow.Object.SetActive(player is not null);
        if (player is not null) OwnRow.SetData(player);
    }

    void ShowRows()
    {
        Clear();
        var delay = RowDelay;
        foreach (var player in (CountryTab.IsOn ? _model.LocalTop : _model.GlobalTop).OrderBy(player => player.Rank))
        {
            var row = Rows.InstantiateOneOfMany<LeaderboardItem>()!;
            row.SetData(player);
            // The rows below are out of sight.
            var slides = delay <= LastDelay;
            row.Show(delay, slides ? SlideSeconds : 0);
            if (slides) delay += RowDelay;
        }
    }

    void Clear()
    {
        Scroll.StopMovement();
        Scroll.NormalizedPosition = new(0, 1);
        Rows.DestroyAllObjects();
    }
}

/// The house with the best players, and below them the player himself.
public sealed class LeaderboardPopupTemplate : Template
{
    const float Height = 1676, Center = 610, PointsAt = 916;

    protected override SceneObject Build()
    {
        var close = StockPopups.CloseButton();
        var (track, world, country) = TabTrack.Build(1010, 108);
        var list = List(out var rows);
        var line = SceneObject.WithRect("Line").Sized(RankedRow.Width, 5).At(Center, 1442).With<Image>(it => it.Color = Color.FromHex("#DDBE8B"));
        var own = Row().At(Center, 1537);
        var house = StockPopups.House(Height, track.At(553, 124), close, list, line, own).Pin(Middle, down: 78);
        return Group("Leaderboard", house).With<LeaderboardPopupView>(view =>
        {
            (view.HeaderText, view.WorldTab, view.CountryTab) = (StockPopups.TitleOf(house), world, country);
            (view.CloseButtons, view.OwnRow) = ([close.Get<TarvoButton>()!], own.Get<LeaderboardItem>()!);
            (view.Scroll, view.Rows) = (list.Get<ScrollView>()!, rows);
        });
    }

    /// Shows nine rows.
    static SceneObject List(out MultiTemplateInstantiator rows)
    {
        var content = Group("Rows").With<VerticalGroup>(column => (column.FitsHeight, column.Spacing, column.Padding) = (true, RankedRow.Gap, new(0, 8, 0, 16)));
        var rect = content.LayoutRect!;
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot, rect.SizeDelta) = (TopLeft, TopRight, Top, default);
        rows = content.Add<MultiTemplateInstantiator>(it => it.TemplateToInstantiate = new TemplateOf(Row));
        return Group("List", content).Sized(RankedRow.Width, 1222).At(Center, 827).With<RectMask>().With<HitArea>().With<ScrollView>(view => view.Content = rect);
    }

    static SceneObject Row()
    {
        var row = RankedRow.Build(PointsAt).Pin(Middle);
        return Group("Place", row).Sized(RankedRow.Width, RankedRow.Height).With<LeaderboardItem>(item => (item.Row, item.Content) = (row.Get<RankedRow>()!, row.Transform));
    }
}
