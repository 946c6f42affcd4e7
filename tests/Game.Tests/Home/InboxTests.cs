/*
 * Follows letters from their arrival in the inbox, through storage, to the coins they pay and the
 * screen that shows them. The constructor prepares the database before it resolves the repository,
 * the purse and VillagePost. Letters come either from Grant or from ComeHome, which posts the
 * message that the lobby was shown. Reload makes the repository read its storage again, so the
 * tests use it to tell what was saved from what was only held in memory.
 */
using KestovarWords.Data;
using KestovarWords.Data.Sqlite;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Seasons;

namespace KestovarWords.Tests;

public sealed class InboxTests : FeatureTest
{
    static readonly BalanceRewardDTO FiftyCoins = new() { Quantity = 50 };

    readonly InboxRepository _inbox;
    readonly ILocalInventoryManager _items;
    readonly IPlayerInventory _purse;

    public InboxTests()
    {
        Services.Resolve<IDatabaseLoader>().Prepare();
        Services.Resolve<ITopBarController>();
        // The instance isn't kept; it is resolved so that village cards are sent when the lobby is
        // shown.
        Services.Resolve<VillagePost>();
        _inbox = (InboxRepository)Services.Resolve<IInboxRepository>();
        _items = Services.Resolve<ILocalInventoryManager>();
        _purse = Services.Resolve<IPlayerInventory>();
    }

    /// <summary>
    /// Without a ttl the letter doesn't expire, and without rewards it is a plain letter that still
    /// takes up an id.
    /// </summary>
    void Grant(string title, params BalanceRewardDTO[] rewards) => _inbox.AddAdminGrant(title, "", rewards, SystemTime.Now, ttl: null);

    void ComeHome() => Services.Resolve<IMessageBus>().Post(new LobbyShownMessage());

    /// In the order in which they came.
    string Ids() => string.Join(" ", _inbox.GetMessages().Select(message => message.Id));

    [Fact]
    public void Each_village_sends_one_card()
    {
        ComeHome();
        ComeHome();
        // Taking the card removes it, but coming home once more must not send another for the same
        // season. Only the new season number does.
        _inbox.Take(_inbox.GetMessages().Single());
        _inbox.Reload();
        ComeHome();
        Assert.Empty(_inbox.GetMessages());
        using (var progress = Services.Resolve<ISeasonsProgressRepository>().GetUpdateBridge()) progress.Data.SeasonNumber = 2;
        ComeHome();
        Assert.Equal("Sleepy Anchor", _inbox.GetMessages().Single().TitleText);
    }

    [Fact]
    public void A_village_gives_its_gift_on_one_of_the_players_devices()
    {
        ComeHome();
        // The list of villages is part of the purse data, as if another device had written it.
        // Season 1's card, already in the inbox, disappears, and season 2's is never sent.
        using (var purse = Services.Resolve<IPlayerInventoryRepository>().GetUpdateBridge()) purse.Data.VillageGifts = [1, 2];
        Assert.Empty(_inbox.GetMessages());
        using (var progress = Services.Resolve<ISeasonsProgressRepository>().GetUpdateBridge()) progress.Data.SeasonNumber = 2;
        ComeHome();
        Assert.Empty(_inbox.GetMessages());
    }

    [Fact]
    public void Who_plays_after_an_erasure_finds_no_old_gifts()
    {
        ComeHome();
        Grant("Old", FiftyCoins);
        Services.Resolve<IScrubService>().DeleteLocalState();
        Assert.Empty(_inbox.GetMessages());
        // The erasure takes the database with it, so it has to be prepared again before new
        // letters can be stored.
        Services.Resolve<IDatabaseLoader>().Prepare();
        ComeHome();
        // The welcome card comes a second time, because the record that it was sent is erased too.
        Assert.Equal("Welcome, Lamplighter", _inbox.GetMessages().Single().TitleText);
    }

    /// The next letter takes the place of the paid one, even if it was sent at the same moment.
    [Fact]
    public void A_gift_is_paid_once_and_doesnt_take_the_next_one_with_it()
    {
        var before = _purse.Coins;
        var sent = SystemTime.Now;
        foreach (var title in (string[])["First", "Second"])
        {
            // Both letters carry the same time and, as the first has been paid and removed, the
            // same id "1". Neither may be used to decide that a letter was already paid.
            _inbox.AddAdminGrant(title, "", [FiftyCoins, FiftyCoins], sent, ttl: null);
            _inbox.Reload();
            var message = _inbox.GetMessages().Single();
            Assert.Equal(("1", title), (message.Id, message.TitleText));
            Assert.Equal(100, _inbox.Take(message).Sum(reward => reward.Quantity));
            // The same message object is handed in again: the second take finds nothing to pay.
            Assert.Empty(_inbox.Take(message));
            _inbox.Reload();
            Assert.Empty(_inbox.GetMessages());
        }
        // Two letters of twice 50 coins make 200, however often they were taken or reloaded.
        Assert.Equal(before + 200, _purse.Coins);
    }

    [Fact]
    public void New_letters_take_the_place_of_old_ones()
    {
        for (var i = 0; i < 3; i++) Grant($"{i}");
        // Sent an hour ago with a ttl of 3600 seconds, it has just run out. It doesn't show up in
        // the ids, and the next letter gets number 4.
        _inbox.AddAdminMessage("Past", "", SystemTime.Now.AddHours(-1), null, null, ttl: 3600);
        Assert.Equal("1 2 3", Ids());
        Grant("In the place of the past one");
        Assert.Equal("1 2 3 4", Ids());
        // Deletes the stored record behind the repository's back, so Reload is needed before the
        // gap is noticed.
        _items.Delete("inbox:2");
        _inbox.Reload();
        Grant("In the gap");
        // The new letter takes the free id 2 but stands last, as the order goes by arrival and not
        // by id.
        Assert.Equal("1 3 4 2", Ids());
        // Adds 97 letters to the four that are there. That makes 101, one more than the inbox
        // holds, so the oldest, titled "0", has to go.
        for (var i = 4; i < 101; i++) Grant($"{i}");
        Assert.Equal(100, _inbox.GetMessages().Count);
        Assert.DoesNotContain(_inbox.GetMessages(), message => message.TitleText == "0");
    }

    /// <summary>
    /// A key is a type and an item with one dot between them. The type must match in case, while
    /// the item is also found in lower case. An unknown item of a known type, such as Moonlight,
    /// turns into Coins. Empty text is a letter without rewards, an empty list; null means that the
    /// text couldn't be read.
    /// </summary>
    [Theory]
    [InlineData("""{"Currency.Coins":75,"PowerUp.revealrandomletter":1}""", "Currency Coins 75, PowerUp RevealRandomLetter 1")]
    [InlineData("""{"Currency.Moonlight":5}""", "Currency Coins 5")]
    [InlineData("", "")]
    [InlineData("""{"currency.Coins":75}""", null)]
    [InlineData("""{"Currency.Coins.Extra":75}""", null)]
    [InlineData("75 coins", null)]
    public void Stored_rewards_are_read_or_their_letter_is_dropped(string text, string? expected) =>
        Assert.Equal(expected, InboxMessageSave.ReadRewards(text) is { } rewards ? string.Join(", ", rewards.Select(reward => $"{reward.Type} {reward.Item} {reward.Quantity}")) : null);

    [Fact]
    public void The_player_takes_gifts_one_by_one_or_all_at_once_and_goes_home()
    {
        var before = _purse.Coins;
        Grant("One", FiftyCoins);
        Grant("Two", FiftyCoins, new BalanceRewardDTO { Type = RewardTypeDTO.PowerUp, Item = RewardItemDTO.RevealRandomLetter, Quantity = 1 });
        Grant("Three", FiftyCoins);
        _inbox.AddAdminMessage("News", "", SystemTime.Now, "See the road", null, null);
        using var screen = Services.Resolve<IInboxController>();
        // Not awaited: the task ends only when the player leaves the screen, at the end of the
        // test.
        var left = screen.GetResultAsync(default);
        Step(5);
        var view = SceneObject.FindFirst<InboxView>()!;
        // Opening the screen is enough to mark the letters as seen, without a click on any of
        // them.
        Assert.All(_inbox.GetMessages(), message => Assert.True(message.Seen));
        Press(SceneObject.FindAll<InboxMessageView>().First(card => card.MessageId == "1").ClaimButton);
        Assert.Equal(before + 50, _purse.Coins);
        Step(10);
        Press(view.ClaimAllButton);
        // Letter one paid 50; "claim all" adds 50 each from two and three. The power-up in letter
        // two doesn't count as coins.
        Assert.Equal(before + 150, _purse.Coins);
        Step(10);
        // The news letter has nothing to claim, so it survives "claim all": the button goes dead
        // while the list isn't empty yet.
        Assert.Equal((false, false), (view.ClaimAllButtonEnabled, view.EmptyListMessageEnabled));
        Press(SceneObject.FindAll<InboxMessageView>().Single().CloseButton);
        Step(10);
        Assert.True(view.EmptyListMessageEnabled);
        Services.Resolve<IMessageBus>().Post(new HomeButtonClickMessage());
        Step(10);
        Assert.Equal(GameState.Lobby, ResultOf(left)!.ToState);
    }
}
