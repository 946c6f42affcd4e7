/*
 * Shows the mastery leaderboard of the world or of the player's country, with the player's own row
 * below. The controller gives the view its model when it is created, and the tab that is on
 * decides which half of it is read. While the popup opens only the own row is filled; the list
 * follows once it is open. From then on a change of tab renews both, and closing empties the list.
 * The template builds the scene and hands its parts to the view.
 */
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
        // A sliding row is put outside first, so that it stays there until its delay is over.
        Content.LocalPosition = Content.LocalPosition with { X = duration > 0 ? Outside : 0 };
        if (duration > 0) Tweens.MoveLocalX(Content, 0, duration).SetEase(Ease.OutBack).SetDelay(delay);
    }
}

public sealed class LeaderboardPopupView : PopupView, ILeaderboardPopupView
{
    const float FirstDelay = 0.1f, RowDelay = 0.06f, SlideSeconds = 0.6f;

    LeaderboardModel _model = null!;
    /// <summary>
    /// True only between the end of opening and the end of closing; ShowTab does nothing outside
    /// that time.
    /// </summary>
    bool _isOpen;

    public event Action? CloseClick;

    public Text HeaderText { get; set; } = null!;
    public TabButton WorldTab { get; set; } = null!;
    public TabButton CountryTab { get; set; } = null!;
    public IReadOnlyList<TarvoButton> CloseButtons { get; set; } = [];

    public RankedList List { get; set; } = null!;

    /// The player's own place, below the list.
    public LeaderboardItem OwnRow { get; set; } = null!;

    /// <summary>
    /// Read anew at each use, so it follows the tab. A row's place in the list is its index after
    /// sorting, which need not be its rank less one.
    /// </summary>
    IEnumerable<LeaderboardPlayerModel> Players => (CountryTab.IsOn ? _model.LocalTop : _model.GlobalTop).OrderBy(player => player.Rank);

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
        // Should this raise Selected at once, _isOpen is still false and ShowTab returns before it
        // needs a model.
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
        // The index counts from 0 and is -1 when the player has a standing but is not among the
        // best.
        List.FollowOwn(player is not null, Players.ToList().FindIndex(listed => listed.IsMe));
        if (player is not null) OwnRow.SetData(player);
    }

    void ShowRows()
    {
        // The rows of the other tab have to go first, or the new ones would be added to them.
        Clear();
        foreach (var (place, player) in Players.Index())
        {
            var row = List.Rows.InstantiateOneOfMany<LeaderboardItem>()!;
            row.SetData(player);
            // The first row starts after 0.1 seconds, the sixth after 0.1 + 5 * 0.06 = 0.4. Rows
            // further down than the list can show stand in place at once, as nobody would see them
            // slide.
            row.Show(FirstDelay + place * RowDelay, place < RankedList.RowsInSight ? SlideSeconds : 0);
        }
    }

    void Clear()
    {
        List.GoToTop();
        List.Rows.DestroyAllObjects();
    }
}

/// The house with the best players, and below them the player himself.
public sealed class LeaderboardPopupTemplate : Template
{
    const float Height = 1676, Center = 610, ListTop = 214, PointsAt = 916;

    protected override SceneObject Build()
    {
        var close = StockPopups.CloseButton();
        var (track, world, country) = TabTrack.Build(1010, 108);
        // At takes the middle, so half the height is added to keep the list's top at ListTop.
        var ranking = RankedList.Build(Row, Color.FromHex("#DDBE8B")).At(Center, ListTop + RankedList.Height / 2);
        var house = StockPopups.House(Height, track.At(553, 124), close, ranking).Pin(Middle, down: 78);
        return Group("Leaderboard", house).With<LeaderboardPopupView>(view =>
        {
            (view.HeaderText, view.WorldTab, view.CountryTab) = (StockPopups.TitleOf(house), world, country);
            (view.CloseButtons, view.List) = ([close.Get<TarvoButton>()!], ranking.Get<RankedList>()!);
            view.OwnRow = view.List.Own.Get<LeaderboardItem>()!;
        });
    }

    /// <summary>
    /// The ranked row lies in a group of its own size: the list places the group, and the slide
    /// moves only what is inside, so neither disturbs the other.
    /// </summary>
    static SceneObject Row()
    {
        var row = RankedRow.Build(PointsAt).Pin(Middle);
        return Group("Place", row).Sized(RankedRow.Width, RankedRow.Height).With<LeaderboardItem>(item => (item.Row, item.Content) = (row.Get<RankedRow>()!, row.Transform));
    }
}
