/*
 * Checks what the server stores and hands out: records and the states they build on, seasons,
 * limited offers, erasing and the linked pages. Most tests log a game in, report progress with
 * PlayAsync or SyncAsync and look at the records that come back. A record sent as null asks for
 * it; a slot missing from the reply means that the server had nothing to tell. Time is set with
 * Controls.TimeTravel as a distance from the real clock, so a later value replaces the earlier
 * one.
 */
using System.Text.Json.Nodes;

namespace KestovarWords.Server.Tests;

/// What the server gives, keeps and decides.
public sealed class RecordsTests : ServerTest
{
    const int Unauthorized = 401;

    [Fact]
    public async Task A_login_brings_all_rules_and_only_a_first_start_the_rest_of_the_progress()
    {
        var game = NewGame();
        await game.LoginAsync();
        await game.SyncAsync(new() { ["PlayerInventory"] = new JsonObject { ["Coins"] = 77 }, ["Season"] = new JsonObject(), ["Nonsense"] = new JsonObject() });

        // Compared as whole sets of names: neither the inventory just sent nor the unknown record
        // may turn up here.
        Assert.Equal(Balance.Slots.Order(), (await RecordsOfLoginAsync()).Select(record => record.Key).Order());
        // The first successful login has set this to false, and the next one will do so again. It
        // must be set right before the login that is to bring everything.
        game.IsFirstLaunch = true;
        Assert.Equal(77, (int)(await RecordsOfLoginAsync())["PlayerInventory"]!["Coins"]!);

        async Task<JsonObject> RecordsOfLoginAsync() => (await game.LoginAsync())["GameData"]!["Data"]!.AsObject();
    }

    [Fact]
    public async Task Records_that_build_on_an_older_state_are_refused_until_the_game_has_compared()
    {
        var (game, other) = (NewGame(), NewGame());
        await game.LoginAsync();
        // Each call names the state that it creates and the states that it knows. The second
        // builds on the first and is taken.
        Assert.Equal(0, await SendAsync("first", coins: 1));
        Assert.Equal(0, await SendAsync("second", coins: 2, "first"));
        (other.PlayerId, other.Token) = (game.PlayerId, game.Token);
        await other.LoginAsync(endsOtherGame: true);
        // The other device changes the coins, so the server's state is now one that the first game
        // hasn't seen.
        await other.SyncAsync(new() { ["PlayerInventory"] = new JsonObject { ["Coins"] = 3 } });
        var login = await game.LoginAsync(endsOtherGame: true);

        // Knowing "first" and "second" no longer helps, since the 3 coins came later. Taking these
        // records would silently overwrite them.
        Assert.Equal(Unauthorized, await SendAsync("third", coins: 4, "first", "second"));
        Assert.Equal(3, (int)(await game.SyncAsync(new() { ["PlayerInventory"] = null }))["PlayerInventory"]!["Coins"]!);
        // The login reply carried the state that includes the other device's change. Naming it
        // proves that the game has seen it, and the same records are taken.
        Assert.Equal(0, await SendAsync("third", coins: 4, "second", (string)login["GameData"]!["State"]!));

        Task<int> SendAsync(string state, int coins, params string[] buildsOn) => game.ErrorOfAsync("SyncData/SyncGameData", new()
        {
            ["GameData"] = new JsonObject
            {
                ["Data"] = new JsonObject { ["PlayerInventory"] = new JsonObject { ["Coins"] = coins } },
                ["State"] = state,
                ["BuildsOn"] = new JsonArray([.. buildsOn.Select(known => (JsonNode)known)]),
            },
        });
    }

    /// <summary>
    /// Up to 40 a season has its own content, after that 4 to 40 come round again, 37 seasons in a
    /// row. Season 41 shows 4, 78 shows 4 again, and for 1000 it is 4 + (1000 - 41) % 37 = 38.
    /// </summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(17, 17)]
    [InlineData(40, 40)]
    [InlineData(41, 4)]
    [InlineData(78, 4)]
    [InlineData(1000, 38)]
    public async Task There_is_always_a_season_to_play_and_the_next(int season, int content)
    {
        var game = NewGame();
        await game.LoginAsync();
        await game.PlayAsync(levels: season * 9, season: season);

        var seasons = (await game.SyncAsync(new() { ["Season"] = null }))["Season"]!["Seasons"]!.AsArray();

        Assert.Equal([season, season + 1], seasons.Select(found => (int)found!["Number"]!));
        // Going to the season whose content is expected lets the server itself supply the levels
        // to compare with, so no list of levels is kept here.
        await game.PlayAsync(levels: content * 9, season: content);
        var original = (await game.SyncAsync(new() { ["Season"] = null }))["Season"]!["Seasons"]![0]!;
        Assert.Equal(original["Levels"]!.ToJsonString(), seasons[0]!["Levels"]!.ToJsonString());
    }

    [Fact]
    public async Task An_offer_opens_with_its_level_and_closes_with_its_time()
    {
        var game = NewGame();
        await game.LoginAsync();
        Assert.False((await game.PlayAsync(levels: 10)).ContainsKey(Offers));

        // Status 1 is an open offer and 3 a closed one. 10 levels open nothing, 25 open the first.
        var opened = OffersIn(await game.PlayAsync(levels: 25));
        Assert.Equal([1], opened.Select(offer => (int)offer["Status"]!));
        // Nothing new, nothing said; and the game can't talk the server into an offer.
        Assert.False((await game.SyncAsync(new() { [Offers] = new JsonObject { ["Offers"] = new JsonArray() } })).ContainsKey(Offers));

        Controls.TimeTravel = TimeSpan.FromDays(2);
        Assert.Equal([3], OffersIn(await game.SyncAsync()).Select(offer => (int)offer["Status"]!));
        Controls.TimeTravel = TimeSpan.FromDays(30);
        // The closing was told on day 2 and nothing has changed since, so the slot is left out of
        // the reply.
        Assert.False((await game.SyncAsync()).ContainsKey(Offers));

        var all = OffersIn(await game.PlayAsync(levels: 40));
        Assert.Equal([3, 1, 1], all.Select(offer => (int)offer["Status"]!));
        // The two offers opened on day 30 are over on day 32, and by day 38 they have come again.
        Controls.TimeTravel = TimeSpan.FromDays(32);
        await game.SyncAsync();
        Controls.TimeTravel = TimeSpan.FromDays(38);
        var again = OffersIn(await game.SyncAsync());
        // The first comes once; the others come again as something new.
        Assert.Equal([3, 1, 1], again.Select(offer => (int)offer["Status"]!));
        // The closed first offer keeps its place in the list and is skipped. The two open ones
        // need ids that weren't used before, or a game would take them for the ones it has already
        // seen closed.
        Assert.Empty(again.Skip(1).Select(offer => (int)offer["Id"]!).Intersect(all.Select(offer => (int)offer["Id"]!)));
    }

    [Fact]
    public async Task After_a_clock_that_was_ahead_offers_come_again_within_days()
    {
        var game = NewGame();
        await game.LoginAsync();
        // Offers open and close a year ahead, then the clock goes back. A pause counted from those
        // closings would last more than a year; the test wants an open offer six days after the
        // return.
        Controls.TimeTravel = TimeSpan.FromDays(365);
        await game.PlayAsync(levels: 40);
        Controls.TimeTravel = TimeSpan.FromDays(367);
        Assert.DoesNotContain(OffersIn(await game.SyncAsync()), IsOpen);

        Controls.TimeTravel = TimeSpan.Zero;
        await game.SyncAsync();
        Controls.TimeTravel = TimeSpan.FromDays(6);
        Assert.Contains(OffersIn(await game.SyncAsync()), IsOpen);

        static bool IsOpen(JsonNode offer) => (int)offer["Status"]! == 1;
    }

    [Fact]
    public async Task An_erased_player_leaves_nothing_behind()
    {
        var game = NewGame();
        await game.LoginAsync();
        // Names get into the server in three ways: an account that was signed out, one that is
        // still connected, and a support request. Erasing has to find them all.
        await game.ConnectAsync("Unforgettable");
        await game.DisconnectAsync("Unforgettable");
        await game.ConnectAsync("Unforgettable too", type: 2);
        await game.PlayAsync(levels: 20);
        await game.CallAsync("Support/SendRequest", new() { ["Name"] = "Unforgettable", ["Email"] = "a@b.cd", ["Message"] = "Unforgettable", ["CustomFields"] = new JsonArray() });
        // Makes sure that the name can be found in the files at all; without this the check after
        // erasing would prove nothing.
        Assert.Contains("Unforgettable", ServerFileText);

        var reply = (await game.CallAsync("Gdpr/EraseUser"))["Result"]!;
        Assert.True((bool)reply["Success"]!);
        // The signed-out account is listed too, so the server still knew it as belonging to this
        // player.
        Assert.Equal(["Unforgettable", "Unforgettable too"], reply["Accounts"]!.AsArray().Select(account => (string?)account));

        // The search runs over the raw files, so a deleted row whose bytes are still there fails
        // as well. "Unforgettable too" contains the word and is covered.
        Assert.DoesNotContain("Unforgettable", ServerFileText);
        Assert.Equal(401, await game.ErrorOfAsync("SyncData/SyncGameData"));
        // The game asks again when the answer was lost.
        Assert.Equal(reply.ToJsonString(), (await game.CallAsync("Gdpr/EraseUser"))["Result"]!.ToJsonString());
        Controls.Status = PingStatus.Maintenance;
        // Maintenance comes before the repeated answer. Calm ends it, and the old id and token
        // then lead to a new player.
        Assert.Equal(555, await game.ErrorOfAsync("Gdpr/EraseUser"));
        Controls.Calm();
        var old = game.PlayerId;
        await game.LoginAsync();
        Assert.NotEqual(old, game.PlayerId);
    }

    /// <summary>
    /// A missing page fails before the words are compared, because GetStringAsync throws on an
    /// error status.
    /// </summary>
    [Theory]
    [InlineData("help", "How to play")]
    [InlineData("privacy", "own server")]
    [InlineData("terms", "Money")]
    [InlineData("store", "new version")]
    [InlineData("review", "Thank you")]
    public async Task The_pages_to_which_the_game_links_are_there(string page, string words) => Assert.Contains(words, await NewGame().ReadAsync(page));

    const string Offers = "PlayerLimitedTimeOffer";

    /// <summary>
    /// Throws when the reply has no offers, so tests that expect silence ask ContainsKey instead.
    /// </summary>
    static JsonNode[] OffersIn(JsonObject reply) => [.. reply[Offers]!["Offers"]!.AsArray().Select(offer => offer!)];
}
