/*
 * Shows the player's group as a ranked list with gifts on the prize places, or a message when
 * there are no rows to be had. SetData rebuilds the rows outside the view, and SlideIn brings them
 * in, either at once or when the tab is next enabled. Becoming inactive puts them back outside for
 * the next entrance. An opened gift is handed from tab to row to reward box, which replaces itself
 * with a separate animated gift.
 */
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;

namespace KestovarWords.Challenges;

/// The player's group in its order, with gifts for the best three.
public sealed class TournamentTabView : TabContentView
{
    const float RowDelay = 0.03f, LastDelay = 0.3f, SlideSeconds = 0.6f;

    readonly List<LeaderboardElement> _rows = [];

    /// The place whose gift was asked about.
    public event Action<int>? GiftClick;

    public RankedList List { get; set; } = null!;

    /// The player's own place, below the list.
    public LeaderboardElement PlayerRow { get; set; } = null!;

    public Text OfflineText { get; set; } = null!;

    /// <summary>
    /// Null rows mean offline and bring up the message, whereas an empty list still shows the list,
    /// just without rows.
    /// </summary>
    public void SetData(IReadOnlyList<LeaderboardRow>? rows, bool completed)
    {
        List.Object.SetActive(rows is not null);
        OfflineText.Object.SetActive(rows is null);
        OfflineText.Content = completed ? TextSet.MCCompleteNoConnectionMessage : TextSet.MCLeaderboardNoConnectionMessage;
        List.GoToTop();
        List.Rows.DestroyAllObjects();
        // Cleared along with the objects, so that no later animation reaches for a destroyed row.
        _rows.Clear();
        foreach (var row in rows ?? [])
        {
            var element = List.Rows.InstantiateOneOfMany<LeaderboardElement>()!;
            element.SetData(row, withPlaceBox: true);
            element.ResetAnimation();
            element.GiftClick += place => GiftClick?.Invoke(place);
            _rows.Add(element);
        }
        // Is -1 when offline or when the player is not in the group. PlayerRow is then not filled,
        // and the list is told there is no own row to follow.
        var own = rows?.ToList().FindIndex(static row => row.IsItMe) ?? -1;
        List.FollowOwn(own >= 0, own);
        if (own >= 0) PlayerRow.SetData(rows![own], withPlaceBox: false);
        // On a hidden tab the rows wait outside, and OnEnable slides them in later.
        if (Object.Active) SlideIn();
    }

    /// The gift of a row leaves it for the middle of the screen.
    public void PlayRewardBoxAnimation(Transform parent, int place, Action onComplete)
    {
        // The place serves as a position in the list, place 2 being _rows[1], so rows must arrive
        // in order of rank without gaps. Any other place completes at once.
        if (place >= 1 && place <= _rows.Count) _rows[place - 1].PlayRewardBoxAnimation(parent, onComplete);
        else onComplete();
    }

    /// Also when the whole screen comes back with this tab still chosen.
    protected override void OnEnable() => SlideIn();

    void SlideIn()
    {
        // Rows start 0.03 s apart until the delay has reached about 0.3 s. The rest share the last
        // delay and enter together, so a long list does not keep the player waiting.
        var delay = 0f;
        foreach (var row in _rows)
        {
            if (delay <= LastDelay) delay += RowDelay;
            row.Show(SlideSeconds, delay);
        }
    }

    public override void OnBecomeInactive()
    {
        List.GoToTop();
        foreach (var row in _rows) row.ResetAnimation();
    }
}

/// A row of the group.
public sealed class LeaderboardElement : Component
{
    const float Outside = -1500;

    LeaderboardRow _row = null!;

    public event Action<int>? GiftClick;

    public RankedRow Row { get; set; } = null!;
    public TarvoButton GiftButton { get; set; } = null!;
    public LeaderboardElementRewardBox RewardBox { get; set; } = null!;

    public void SetData(LeaderboardRow row, bool withPlaceBox)
    {
        _row = row;
        Row.Show(row.Rank, row.UserName, row.Portrait, row.Score, row.IsItMe, hasMedal: withPlaceBox);
        // The player's separate row passes false and so shows neither medal nor gift, even in a
        // prize place.
        var hasBox = withPlaceBox && PlaceLook.HasPrize(row.Rank);
        GiftButton.Object.SetActive(hasBox);
        if (hasBox) RewardBox.SetGiftSprites(PlaceLook.GiftTop(row.Rank), PlaceLook.GiftBody(row.Rank));
    }

    public void ResetAnimation()
    {
        // A slide still under way would pull the row back in, so it is cancelled before the row is
        // moved out.
        Tweens.Cancel(Row.Transform);
        Row.Transform.LocalPosition = Row.Transform.LocalPosition with { X = Outside };
    }

    public void Show(float duration, float delay) => Tweens.MoveLocalX(Row.Transform, 0, duration).SetEase(Ease.OutBack).SetDelay(delay);

    public void PlayRewardBoxAnimation(Transform parent, Action onComplete) => RewardBox.PlayAnimation(parent, onComplete);

    protected override void OnCreate() => GiftButton.SetAction(() => GiftClick?.Invoke(_row.Rank));
}

/// The gift on a row, until it is opened.
public sealed class LeaderboardElementRewardBox : Component
{
    public Image Top { get; set; } = null!;
    public Image Body { get; set; } = null!;

    public void SetGiftSprites(Sprite top, Sprite body) => (Top.Sprite, Body.Sprite) = (top, body);

    public void PlayAnimation(Transform parent, Action onComplete)
    {
        // The box's width sets the starting scale, so the gift first appears as large as the box
        // it replaces: 114 wide against a full size of 456 gives 0.25.
        var gift = new OpeningGiftTemplate(Top.Sprite!, Body.Sprite!, LayoutRect!.Size.X).Instantiate<SimpleAnimation>(parent);
        gift.Transform.Position = Transform.Position;
        Object.SetActive(false);
        gift.Play(() =>
        {
            Destroy(gift.Object);
            onComplete();
        });
        // Read only after the gift has been placed over the box, so it holds the offset still to
        // travel. The offset shrinks to zero as way goes from 0 to 1, with the same delay, length
        // and easing as the clip's growth, so that both happen together.
        var (rect, from) = (gift.LayoutRect!, gift.LayoutRect!.AnchoredPosition);
        Tweens.Start(rect, OpeningGiftTemplate.FlightSeconds, () => way => rect.AnchoredPosition = from * (1 - (float)way))
            .SetEase(Ease.InOutQuad).SetDelay(OpeningGiftTemplate.FlightDelay);
    }
}
