/*
 * Shows the player's letters as cards and reports what is pressed, without paying or removing
 * anything itself. `SetMessages` sorts the letters, makes a card for each through `Describe` and
 * `InboxMessageView.SetState`, and brings the buttons up to date. A press on a card comes back
 * with its id, which `InboxView` turns into the message and passes on as an event. The card stays
 * until `DismissMessages` is called with that id. Both calls change `_messages` and `_tiles`
 * together, and `RefreshButtons` must follow, as it reads the list.
 */
using System.Numerics;
using System.Text.RegularExpressions;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Net;
using KestovarWords.Ui;

namespace KestovarWords.Home;

/// What one card shows.
public sealed record InboxMessageViewData(
    string MessageId,
    string IconRef,
    string? TitleText,
    string? BodyText,
    DateTime CreatedAt,
    bool Closeable,
    bool HasRewards,
    BalanceRewardDTO? DisplayReward,
    string? LinkUrl,
    string? LinkText);

/// The player's letters, the newest first, on the front of a house.
public sealed class InboxView : FadingScreenView, IInboxView
{
    /// The icon of cards that come from a village.
    const string Postcard = "Postcard";

    /// <summary>
    /// The cards by message id. A card that is fading out is no longer in here, though it can still
    /// be seen.
    /// </summary>
    readonly Dictionary<string, InboxMessageView> _tiles = [];
    List<InboxMessage> _messages = [];
    IOpenPageCommand _openPage = null!;

    /// <summary>
    /// Raised by the close button and by the claim button alike; the listener tells them apart by
    /// the message. It is null when the id is no longer in the list.
    /// </summary>
    public event Action<InboxMessage?>? MessageDismissEvent;
    public event Action? InboxClaimAllClickedEvent;

    /// Makes the cards, each from the template of its kind.
    public MultiTemplateInstantiator Tiles { get; set; } = null!;

    public ScrollView Scroll { get; set; } = null!;
    public TarvoButton ClaimAllButton { get; set; } = null!;

    /// Where the list ends while there is a button below it.
    public float ListBottom { get; set; }

    /// Letters that go on below the list disappear behind it.
    public SceneObject Ledge { get; set; } = null!;

    public SceneObject EmptyListMessage { get; set; } = null!;
    public Text EmptyListText { get; set; } = null!;

    /// <summary>
    /// The button's own active state is the only record of this. `RefreshButtons` sets it anew from
    /// the messages, so a value given from outside lasts only until the list changes.
    /// </summary>
    public bool ClaimAllButtonEnabled
    {
        get => ClaimAllButton.Object.ActiveSelf;
        set => ClaimAllButton.Object.SetActive(value);
    }

    public bool EmptyListMessageEnabled
    {
        get => EmptyListMessage.ActiveSelf;
        set => EmptyListMessage.SetActive(value);
    }

    void Construct(IOpenPageCommand openPage) => _openPage = openPage;

    /// <summary>
    /// Replaces the whole list: old cards are destroyed at once, without fading, and their ids
    /// forgotten before new ones are made.
    /// </summary>
    public void SetMessages(IReadOnlyList<InboxMessage> messages)
    {
        _messages = [.. messages.OrderByDescending(message => message.CreatedAt)];
        Tiles.DestroyAllObjects();
        _tiles.Clear();
        foreach (var message in _messages)
        {
            var data = Describe(message);
            var tile = Tiles.InstantiateByDictionary<InboxMessageView>(data.IconRef)!;
            // The page opens while the game goes on; nobody here waits for the task.
            tile.SetState(data, OnDismiss, link => _openPage.ExecuteAsync(link).AvoidUnobserved());
            _tiles[data.MessageId] = tile;
        }
        RefreshButtons();
        // This comes after `RefreshButtons`, which may change the height of the list against which
        // the position is measured.
        Scroll.NormalizedPosition = Vector2.One;
    }

    /// <summary>
    /// The letters leave the data at once, so the buttons are right immediately, while each card is
    /// destroyed only after it has faded and closed. Taking the card out of `_tiles` first keeps a
    /// second call with the same id from starting that again. Unknown ids do nothing.
    /// </summary>
    public void DismissMessages(params string[] ids)
    {
        _messages.RemoveAll(message => ids.Contains(message.Id));
        foreach (var id in ids)
            if (_tiles.Remove(id, out var tile))
                tile.Leave(() => Tiles.DestroyObject(tile.Object));
        RefreshButtons();
    }

    /// <summary>
    /// Throws for an id without a card, so ask for the place before `DismissMessages` takes the
    /// card out.
    /// </summary>
    public Vector3 FindReward(string id) => _tiles[id].RewardView.Transform.Position;

    protected override void OnCreate()
    {
        ClaimAllButton.SetAction(() => InboxClaimAllClickedEvent?.Invoke());
        ClaimAllButton.SetText(TextSet.ClaimAll);
        EmptyListText.Content = TextSet.EmptyInboxMessage;
    }

    /// <summary>
    /// Checked at each update because the column's height changes while a dismissed card closes up.
    /// </summary>
    protected override void OnUpdate() => Ledge.SetActive(ClaimAllButtonEnabled && Scroll.Content!.Size.Y > Scroll.LayoutRect!.Size.Y);

    /// <summary>
    /// `Tier` goes before `Type`: a gift with tier 3 becomes a "Postcard", one with a negative tier
    /// an "AdminGrant". Letters with rewards can't be closed, only claimed. `DisplayReward` is set
    /// for exactly one reward; two or more leave it null, and the card shows a gift box.
    /// </summary>
    static InboxMessageViewData Describe(InboxMessage message) => new(
        message.Id,
        message.Tier < 0 ? $"{message.Type}" : Postcard,
        message.TitleText,
        message.BodyText,
        message.CreatedAt,
        Closeable: !message.HasRewards,
        message.HasRewards,
        message.Rewards is [var only] ? only : null,
        message.LinkUrl,
        message.LinkText);

    void OnDismiss(string id) => MessageDismissEvent?.Invoke(_messages.Find(message => message.Id == id));

    /// <summary>
    /// The button comes first, because the list's lower edge is read from its state: `ListBottom`
    /// while it shows, 0 when the list may use the whole height.
    /// </summary>
    void RefreshButtons()
    {
        ClaimAllButtonEnabled = _messages.Exists(message => message.HasRewards);
        EmptyListMessageEnabled = _messages.Count == 0;
        Scroll.LayoutRect!.OffsetMin = Scroll.LayoutRect.OffsetMin with { Y = ClaimAllButtonEnabled ? ListBottom : 0 };
    }
}

/// One letter. The card is as high as its words need.
public sealed partial class InboxMessageView : Component
{
    const float FadeSeconds = 0.15f, CloseSeconds = 0.25f;

    public AlphaGroup Group { get; set; } = null!;
    public TarvoTextMesh Title { get; set; } = null!;
    public TarvoTextMesh Body { get; set; } = null!;
    public TarvoTextMesh Date { get; set; } = null!;
    public TarvoButton CloseButton { get; set; } = null!;
    public TarvoButton LinkButton { get; set; } = null!;
    public SceneObject RewardSection { get; set; } = null!;
    public SceneObject GiftBox { get; set; } = null!;
    public RewardView RewardView { get; set; } = null!;
    public TarvoButton ClaimButton { get; set; } = null!;

    /// Height below the words, with something to press there and without.
    public float Foot { get; set; }

    public float BareFoot { get; set; }

    /// How far the date moves to the right when there is nothing to close.
    public float DateAside { get; set; }

    /// Shows who wrote the words, on cards that have a stamp.
    public Image? Portrait { get; set; }

    public string MessageId { get; private set; } = "";

    /// <summary>
    /// Meant for a fresh card and to be called once, since the date is moved from wherever it
    /// stands and a second call would move it again.
    /// </summary>
    public void SetState(InboxMessageViewData data, Action<string> dismiss, Action<string> openUrl)
    {
        MessageId = data.MessageId;
        Title.Content = (data.TitleText ?? "").ToUpper();
        Body.Content = data.BodyText ?? "";
        Date.Content = data.CreatedAt.ToString("d");
        if (Portrait is { } portrait) portrait.Sprite = SpriteLibrary.Get("avatar-" + FindWriter(Body.Content));

        if (!data.Closeable) Date.LayoutRect!.AnchoredPosition += new Vector2(DateAside, 0);
        CloseButton.Object.SetActive(data.Closeable);
        CloseButton.SetAction(dismiss, MessageId);
        // A link needs both its address and its words; with one missing, the button is hidden and
        // doesn't count for the card's height.
        var hasLink = data is { LinkUrl: not null, LinkText: not null };
        LinkButton.Object.SetActive(hasLink);
        if (hasLink)
        {
            LinkButton.SetText(data.LinkText!);
            LinkButton.SetAction(openUrl, data.LinkUrl!);
        }
        RewardSection.SetActive(data.HasRewards);
        GiftBox.SetActive(data.DisplayReward is null);
        RewardView.Object.SetActive(data.DisplayReward is not null);
        if (data.DisplayReward is { } reward) RewardView.SetState(reward, "{0}");
        ClaimButton.SetAction(dismiss, MessageId);
        ClaimButton.SetText(TextSet.Claim);

        var rect = Body.LayoutRect!;
        // The words must be set before they are measured, and the card follows from their height.
        // The body's position is negative downwards, so subtracting it adds the space above. On a
        // message, words 200 high that start at 113 give 200 + 113 + 189 = 502 with a button
        // below, or 354 without.
        rect.SetHeight(Body.PreferredHeight);
        LayoutRect!.SetHeight(rect.SizeDelta.Y - rect.AnchoredPosition.Y + (hasLink || data.HasRewards ? Foot : BareFoot));
    }

    /// Fades, then lets the others close up.
    public void Leave(Action onComplete)
    {
        // From here on the card takes no presses, so it can't be claimed again during the 0.15
        // seconds of fading and 0.25 of closing. `onComplete` comes after both, as the card must
        // exist until its height is 0.
        Group.Interactable = false;
        Tweens.Alpha(Group, 0, FadeSeconds).OnComplete(() => TweenHelper.SizeDeltaY(LayoutRect!, 0, CloseSeconds).OnComplete(onComplete));
    }

    /// Whoever is named first on a card looks out of its stamp.
    static string FindWriter(string text) => Neighbours().Match(text) is { Success: true } found ? found.Value.ToLower() : "baker";

    /// <summary>
    /// Whole words only, in any case: "Captain" counts, "catalogue" doesn't. Each name, in small
    /// letters, ends the name of a sprite, such as "avatar-owl", so a new one needs its picture
    /// too.
    /// </summary>
    [GeneratedRegex(@"\b(baker|captain|bookseller|cat|owl|fox)\b", RegexOptions.IgnoreCase)]
    private static partial Regex Neighbours();
}
