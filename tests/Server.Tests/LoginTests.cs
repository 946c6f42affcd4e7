/*
 * Checks who a game is after a login: the same player, a new one, or nobody until a question is
 * answered. A test drives one or more Game objects against a server of its own; each Game keeps
 * the player id, token and session cookie that its replies bring, and sends them along next time.
 * Two devices with one player are made by copying PlayerId and Token from one Game to another.
 * Controls changes the server's clock and region and makes calls fail.
 */
using System.Text.Json.Nodes;

namespace KestovarWords.Server.Tests;

public sealed class LoginTests : ServerTest
{
    /// <summary>
    /// Values of AuthorizationResult in a reply. Game takes over the player in the reply for 1 and
    /// 2; after the others it still has its old id and token, which the tests below rely on.
    /// </summary>
    const int Authorizated = 1, AutoRegistrated = 2, RegionChanged = 9, AccountAlreadyExists = 10, ActiveOnOtherDevice = 12;
    /// <summary>
    /// Sent as ResolveType to answer AccountAlreadyExists: go on with the account's player, or with
    /// another one than that. ConnectAsync sends 0 when nobody has been asked yet.
    /// </summary>
    const int TakeOld = 1, TakeCurrent = 2;

    [Fact]
    public async Task A_player_is_known_again_also_after_the_server_was_away()
    {
        var game = NewGame();
        // A new Game has the id -1 and no token, so the server makes a player for it.
        Assert.Equal(AutoRegistrated, Result(await game.LoginAsync()));
        await game.PlayAsync(levels: 7);
        var player = game.PlayerId;
        await RestartServerAsync();

        // The session goes on where it was.
        Assert.Equal(0, await game.ErrorOfAsync("SyncData/SyncGameData"));
        // The cookie was enough for the sync above; this login proves that id and token outlive
        // the restart as well.
        var reply = await game.LoginAsync();

        Assert.Equal((Authorizated, player), (Result(reply), game.PlayerId));
        Assert.Equal(7, LevelsIn(reply));
    }

    [Fact]
    public async Task Nobody_is_locked_out_and_nobody_gets_in_with_a_guess()
    {
        var owner = NewGame();
        await owner.LoginAsync();
        var guesser = NewGame();
        (guesser.PlayerId, guesser.Token) = (owner.PlayerId, "guess");
        // A wrong token is no error: the guesser gets a player of its own, and its PlayerId is
        // overwritten with the new id, which the next line compares.
        Assert.Equal(AutoRegistrated, Result(await guesser.LoginAsync()));
        Assert.NotEqual(owner.PlayerId, guesser.PlayerId);

        await LoseServerFileAsync();
        // Neither cookie nor token means anything to an empty server. The sync fails with 401, and
        // the login that follows makes a new player instead of failing.
        Assert.Equal(401, await owner.ErrorOfAsync("SyncData/SyncGameData"));
        Assert.Equal(AutoRegistrated, Result(await owner.LoginAsync()));
    }

    /// <summary>
    /// Words give a file that is no database, null gives a folder in its place. Either way the
    /// server must start, and the old id and token lead to a new player.
    /// </summary>
    [Theory]
    [InlineData("No database has ever looked like this.")]
    [InlineData(null)]
    public async Task A_damaged_file_is_set_aside_and_everybody_can_play_on(string? damage)
    {
        var game = NewGame();
        await game.LoginAsync();
        await DamageServerFileAsync(damage);
        Assert.Equal(AutoRegistrated, Result(await game.LoginAsync()));
        await game.PlayAsync(levels: 7);
    }

    [Fact]
    public async Task One_player_plays_on_one_device_at_a_time()
    {
        var first = NewGame();
        await first.LoginAsync();
        var second = NewGame();
        (second.PlayerId, second.Token) = (first.PlayerId, first.Token);

        // A refused login leaves the first game playing. Only endsOtherGame, sent as
        // SessionResolveType 1, moves the player to the second device.
        Assert.Equal(ActiveOnOtherDevice, Result(await second.LoginAsync()));
        Assert.Equal(Authorizated, Result(await second.LoginAsync(endsOtherGame: true)));

        // The game that was put out can still ping, but what would change the player gives 499.
        // That code differs from the 401 of an unknown session, so the two cases can be told
        // apart.
        Assert.Equal((0, 499), (await first.ErrorOfAsync("Service/Ping"), await first.ErrorOfAsync("SyncData/SyncGameData")));
        // Called without ConnectAsync, which would go on to read a Result where an error is
        // expected.
        Assert.Equal(499, await first.ErrorOfAsync("Authorization/LoginExternal", new() { ["ExternalAccountId"] = "Marta", ["ExternalAccountType"] = 3 }));
        Assert.Equal(0, await second.ErrorOfAsync("SyncData/SyncGameData"));
        // A game that says nothing for long enough isn't played any more.
        Controls.TimeTravel = TimeSpan.FromSeconds(31);
        // The second game was last heard from 31 seconds ago on the server's clock, so the first
        // gets in without endsOtherGame.
        Assert.Equal(Authorizated, Result(await first.LoginAsync()));
    }

    [Fact]
    public async Task A_game_that_never_hears_of_its_account_plays_on_as_the_same_device()
    {
        var game = NewGame();
        await game.LoginAsync();
        // The reply to one call gets lost. The game sees an exception, keeps its old cookie and
        // must be able to go on with it.
        Controls.Cause(new Trouble { Call = "Authorization/LoginExternal", Times = 1, LosesReply = true });
        await Assert.ThrowsAsync<HttpRequestException>(() => game.ConnectAsync("Marta"));
        Assert.Equal(0, await game.ErrorOfAsync("SyncData/SyncGameData"));
        // Kept so that the test can return to the old session after the second try has brought a
        // new one.
        var before = game.Session;
        Assert.Equal(Authorizated, Result(await game.ConnectAsync("Marta")));
        Assert.Equal(0, await game.ErrorOfAsync("SyncData/SyncGameData"));

        // Heard from in its new session, it has left the old one.
        var after = game.Session;
        game.Session = before;
        Assert.Equal(401, await game.ErrorOfAsync("SyncData/SyncGameData"));
        game.Session = after;
        // The device id is the same in both sessions, so this login isn't answered with
        // ActiveOnOtherDevice.
        Assert.Equal(Authorizated, Result(await game.LoginAsync()));
    }

    [Fact]
    public async Task Another_region_has_another_player_and_the_first_one_waits()
    {
        var game = NewGame();
        await game.LoginAsync();
        var (home, homeToken) = (game.PlayerId, game.Token);
        Controls.Region = Region.NorthVirginia;

        // The first answer only tells the region, which Game stores while it keeps its player. The
        // second login, sent with the new region, makes the player there.
        Assert.Equal(RegionChanged, Result(await game.LoginAsync()));
        Assert.Equal(AutoRegistrated, Result(await game.LoginAsync()));
        // Game doesn't fill Regions itself. By now its own id and token are those of the second
        // region, so this entry is the way back to the first player.
        game.Regions.Add(new JsonObject { ["ServerRegion"] = (int)Region.Frankfurt, ["PlayerId"] = home, ["AuthorizationToken"] = homeToken });
        Controls.Region = Region.Frankfurt;
        Assert.Equal(RegionChanged, Result(await game.LoginAsync()));
        Assert.Equal(Authorizated, Result(await game.LoginAsync()));
        Assert.Equal(home, game.PlayerId);
    }

    [Fact]
    public async Task An_account_joins_two_devices_and_the_player_decides_whose_progress_lives_on()
    {
        var first = NewGame();
        await first.LoginAsync();
        await first.PlayAsync(levels: 9);
        var connected = await first.ConnectAsync("Marta");
        // The reward of 300 comes with the first connection; connecting the same account again
        // brings none.
        Assert.Equal((Authorizated, 300), (Result(connected), (int)connected["FirstLoginReward"]!["Quantity"]!));
        Assert.Null((await first.ConnectAsync("Marta"))["FirstLoginReward"]);

        var second = NewGame();
        await second.LoginAsync();
        var conflict = await second.ConnectAsync("Marta");
        // The conflict shows the 9 levels of the account's player, not the progress of the second
        // device, so that the player can compare before choosing.
        Assert.Equal((AccountAlreadyExists, 9), (Result(conflict), LevelsIn(conflict)));

        Assert.Equal(Authorizated, Result(await second.ConnectAsync("Marta", TakeOld)));
        Assert.Equal(first.PlayerId, second.PlayerId);
        // The other device still plays: the next start asks.
        Assert.Equal(ActiveOnOtherDevice, Result(await second.LoginAsync()));

        var third = NewGame();
        await third.LoginAsync();
        var reply = await third.ConnectAsync("Marta", TakeCurrent);
        Assert.NotEqual(first.PlayerId, third.PlayerId);
        Assert.Equal("Marta", (string?)reply["PlayerData"]!["Name"]);
    }

    [Fact]
    public async Task Two_people_share_a_device_and_each_finds_her_own_player_again()
    {
        var device = NewGame();
        await device.LoginAsync();
        await device.PlayAsync(levels: 9);
        await device.ConnectAsync("Marta");
        var marta = device.PlayerId;
        // Signing out leaves a guest without accounts, but Marta's player isn't lost: further down
        // her account still leads to the 9 levels.
        var signedOut = await device.DisconnectAsync("Marta");
        Assert.Equal(("Guest", 0), ((string?)signedOut["Name"], signedOut["ExternalAccounts"]!.AsArray().Count));

        var dorasOwn = NewGame();
        await dorasOwn.LoginAsync();
        await dorasOwn.ConnectAsync("Dora");
        Assert.Equal(AccountAlreadyExists, Result(await device.ConnectAsync("Dora")));
        await device.ConnectAsync("Dora", TakeOld);
        Assert.Equal(dorasOwn.PlayerId, device.PlayerId);
        await device.DisconnectAsync("Dora");

        var conflict = await device.ConnectAsync("Marta");
        Assert.Equal((AccountAlreadyExists, 9), (Result(conflict), LevelsIn(conflict)));
        var back = await device.ConnectAsync("Marta", TakeOld);
        // Coming back gives the same id and name as before, and no second reward for a first
        // login.
        Assert.Equal((marta, "Marta", null), (device.PlayerId, (string?)back["PlayerData"]!["Name"], back["FirstLoginReward"]));

        // Whoever takes a player over leaves no way back to the one before.
        await device.DisconnectAsync("Marta");
        await device.ConnectAsync("Kenji");
        // Kenji connected on the device after Marta had signed out, and the player went to him.
        // Marta's account is therefore free, and a new game that connects it gets a new player.
        Assert.Equal(AutoRegistrated, Result(await NewGame().ConnectAsync("Marta")));
    }

    [Fact]
    public async Task A_device_that_somebody_names_ends_no_game_but_the_own()
    {
        var game = NewGame();
        await game.LoginAsync();
        // Same device id, but no player id or token. If the device alone decided, this login would
        // end the running game.
        await NewGame(game.Device).LoginAsync();
        Assert.Equal(0, await game.ErrorOfAsync("SyncData/SyncGameData"));

        // The player who was given up can be opened elsewhere at once.
        var left = NewGame();
        (left.PlayerId, left.Token) = (game.PlayerId, game.Token);
        await NewGame().ConnectAsync("Marta");
        await game.ConnectAsync("Marta", TakeOld);
        // No time has passed and endsOtherGame isn't set. Taking over Marta's player must have
        // released the old one at once, without the wait for a silent game.
        Assert.Equal(Authorizated, Result(await left.LoginAsync()));
    }

    /// <summary>
    /// Throws when the reply has no such field, so an unexpected answer fails the test instead of
    /// passing for some result.
    /// </summary>
    static int Result(JsonNode reply) => (int)reply["AuthorizationResult"]!;

    static int LevelsIn(JsonNode reply) => (int)reply["GameData"]!["Data"]!["PlayerSeasonProgress"]!["TotalLevelsCompleted"]!;
}
