/*
 * Tests what becomes of a player's records when two devices, or two players' progress, meet on one
 * server. The game under test runs through the helpers of OnlineTest, and _other plays the second
 * device by calling the server directly. A test usually opens the lobby, waits until everything is
 * sent, changes records on one or both sides, opens the game again and then checks the screen, the
 * repositories or the server's copy. To act as the same player, _other must first be given the id
 * and token of the game here. Whether it logs in with endsOtherGame matters: without it, a
 * successful login shows that no other session was in the way.
 */
using System.Text.Json.Nodes;
using KestovarWords.Accounts;
using KestovarWords.Challenges;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Level;
using KestovarWords.Server;
using KestovarWords.Settings;

namespace KestovarWords.Tests;

/// One player on two devices: the game here, and another one that talks to the same server.
public class AccountTests : OnlineTest
{
    /// <summary>
    /// 499 is the error that a device gets once the other has taken its session. 40 levels can't be
    /// mistaken for the 13 with which the lobby opens here.
    /// </summary>
    const int SessionTakenOver = 499, LevelsElsewhere = 40;

    readonly Server.Tests.Game _other;

    /// <summary>
    /// The address is passed as a function, so it can be asked for again later instead of being
    /// fixed when the test is set up.
    /// </summary>
    public AccountTests() => _other = new Server.Tests.Game(() => Server.Address);

    [Fact]
    public void Two_devices_take_turns()
    {
        OpenLobby();
        // The id is "-1" until the server has given one, and the next line needs the real one.
        Until(() => User.Id != "-1" && Scenes.Active.Name == SceneNames.Game);
        (_other.PlayerId, _other.Token) = (int.Parse(User.Id), User.AuthorizationToken);
        Wait(_other.LoginAsync(endsOtherGame: true));
        // The game here learns of the takeover only from a call of its own, so one is made.
        Game.Resolve<IGameDataController>().TrySyncWithServerAsync().AvoidUnobserved();
        See(TextSet.SessionExpired);
        // To log in again from here would end the other game.
        Assert.DoesNotContain(TextSet.OfflineNotificationTitle.Replace(".", ""), Texts());

        Open();
        See(TextSet.AlreadyPlaying);
        Answer("OK");
        Until(() => Scenes.Active.Name == SceneNames.Game);
        // Consent in the dialog has taken the session back, so now the other device is the one
        // refused.
        Assert.Equal(SessionTakenOver, Wait(_other.ErrorOfAsync("SyncData/SyncGameData")));
    }

    [Fact]
    public void Whichever_call_hears_first_that_another_device_plays_the_player_is_told_once_and_nothing_goes_on()
    {
        OpenLobby();
        Until(() => IsAllSent);
        Server.EndSessions(int.Parse(User.Id));
        Game.Resolve<IShowOverlayCommand>().ExecuteModal();
        // Three different calls are under way together, so any of them may be the first to hear of
        // the ended session.
        Task[] calls =
        [
            Game.Resolve<ISupportDesk>().SendRequest("Marta", "marta@lind.ex", "Hello"),
            Game.Resolve<IRequestMasteryChallengeLeaderboardCommand>().ExecuteAsync(),
            SyncService.SyncAsync(default),
        ];
        Answer("OK");
        // Fails if the message is on the screen twice, as it would be if each call reported for
        // itself.
        Assert.Single(Texts(), TextSet.SessionExpired);
        Until(() => Loop.QuitRequested);
        // The calls must stay open for good, so that no code waiting for them goes on. For the
        // same reason they can't be waited for here.
        Assert.All(calls, call => Assert.False(call.IsCompleted));
    }

    /// A level and coins won here, then coins bought on another device.
    [Theory]
    [InlineData(0, 0, false, false)]
    [InlineData(0, 0, true, false)]
    [InlineData(1, 0, false, false)]
    [InlineData(0, 50, false, false)]
    [InlineData(1, 0, true, true)]
    [InlineData(0, 50, true, true)]
    public void The_player_is_only_asked_when_both_devices_have_news(int levels, int coins, bool isPlayedElsewhere, bool isAsked)
    {
        const int Elsewhere = 20_000;
        OpenLobby();
        Until(() => IsAllSent);
        // What the lobby starts with. The expected values below are counted from here.
        var before = (Levels: 13, Coins: 300);
        // As after a kill behind the last word: the server never hears of it from here.
        using (var progress = Seasons.GetUpdateBridge()) progress.Data.TotalLevelsCompleted += levels;
        using (var purse = Purse.GetUpdateBridge()) purse.Data.Coins += coins;
        if (isPlayedElsewhere) GoOnElsewhere(() => _other.SyncAsync(new() { ["PlayerInventory"] = new JsonObject { ["Coins"] = Elsewhere } }));

        Open();
        if (isAsked)
        {
            See(TextSet.ProgressConflictDescription);
            // Both amounts must be on the screen, in whatever order. Sorting by length puts the
            // three digits of 300 or 350 before the five of 20000.
            Assert.Equal([$"{before.Coins + coins}", $"{Elsewhere}"], Texts().Intersect([$"{Elsewhere}", $"{before.Coins + coins}"]).OrderBy(text => text.Length));
            return;
        }
        Until(() => IsAllSent);
        // With news on one side only, that side wins: one more level here gives 14 and 300 coins,
        // while a purchase elsewhere gives 13 and 20000.
        Assert.Equal((before.Levels + levels, isPlayedElsewhere ? Elsewhere : before.Coins + coins), (Seasons.TotalLevelsCompleted, Purse.Coins));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_answer_that_is_lost_makes_no_stranger_of_this_device(bool isPlayedElsewhere)
    {
        OpenLobby();
        Until(() => IsAllSent);
        // The first sync reaches the server, but its answer doesn't come back. The server then has
        // 14 levels while the game can't know that they arrived.
        Server.Controls.Cause(new Trouble { Call = "SyncData/SyncGameData", Times = 1, LosesReply = true });
        using (var progress = Seasons.GetUpdateBridge()) progress.Data.TotalLevelsCompleted++;
        var lost = SyncService.SyncAsync(default);
        // Only the end of the call matters here, not whether it succeeded.
        Until(() => lost.IsCompleted);
        if (isPlayedElsewhere) GoOnElsewhere(() => _other.PlayAsync(LevelsElsewhere, season: 5));
        else
        {
            using var progress = Seasons.GetUpdateBridge();
            progress.Data.TotalLevelsCompleted++;
        }
        Open();
        Until(() => IsAllSent);
        // A second level here makes 13 + 2 = 15. Played elsewhere, the 40 levels must come over
        // without a question, though the game still holds a level it never saw confirmed.
        Assert.Equal(isPlayedElsewhere ? LevelsElsewhere : 15, Seasons.TotalLevelsCompleted);
    }

    [Fact]
    public void A_game_that_is_closed_sends_the_rest_and_makes_room_for_another_device()
    {
        OpenLobby();
        Until(() => IsAllSent);
        using (var purse = Purse.GetUpdateBridge()) purse.Data.Coins = 4321;
        // No sync is asked for after the change, so the coins can reach the server only through
        // the closing itself.
        Loop.Quit();

        (_other.PlayerId, _other.Token) = (int.Parse(User.Id), User.AuthorizationToken);
        Assert.Equal((int)AuthorizationResult.Authorizated, (int)Wait(_other.LoginAsync())["AuthorizationResult"]!);
        // A slot sent as null reads the server's record without changing it. The other tests use
        // this too.
        Assert.Equal(4321, (int)Wait(_other.SyncAsync(new() { ["PlayerInventory"] = null }))["PlayerInventory"]!["Coins"]!);
    }

    [Fact]
    public void Whoever_closes_the_game_in_front_of_the_question_has_chosen_nothing()
    {
        const int Elsewhere = 20_000;
        OpenLobby();
        Until(() => IsAllSent);
        using (var purse = Purse.GetUpdateBridge()) purse.Data.Coins += 50;
        GoOnElsewhere(() => _other.SyncAsync(new() { ["PlayerInventory"] = new JsonObject { ["Coins"] = Elsewhere } }));

        Open();
        See(TextSet.ProgressConflictDescription);
        // The game ends while the question is still open. Its 50 extra coins must not be sent, so
        // the server keeps the 20000.
        Loop.Quit();
        Wait(_other.LoginAsync());
        Assert.Equal(Elsewhere, (int)Wait(_other.SyncAsync(new() { ["PlayerInventory"] = null }))["PlayerInventory"]!["Coins"]!);
    }

    /// Or it would be paid on whichever device takes this progress next.
    [Fact]
    public void A_wager_is_given_up_with_the_progress_that_has_staked_it()
    {
        const string Slot = "FinalKestovarWagerProgress";
        OpenLobby();
        Until(() => IsAllSent);
        using (var purse = Purse.GetUpdateBridge()) purse.Data.Coins += 50;
        // The other device changes the coins as well, which brings up the question, and stakes a
        // wager under an id that isn't empty. Only then does the empty id at the end prove that
        // the wager was cleared on the server.
        GoOnElsewhere(() => _other.SyncAsync(new()
        {
            ["PlayerInventory"] = new JsonObject { ["Coins"] = 0 },
            [Slot] = new JsonObject { ["CurrentCrosswordGuid"] = Guid.NewGuid(), ["CurrentWager"] = 300, ["IsWagerActive"] = true },
        }));

        Open();
        Answer(TextSet.KeepIt);
        Answer("Yes");
        Until(() => IsAllSent);
        Wait(_other.LoginAsync(endsOtherGame: true));
        Assert.Equal(Guid.Empty, (Guid)Wait(_other.SyncAsync(new() { [Slot] = null }))[Slot]!["CurrentCrosswordGuid"]!);
    }

    /// The server lets the game in as the other player while it sends its last records.
    [Fact]
    public void Whoever_closes_the_game_while_another_progress_is_fetched_overwrites_neither()
    {
        PlayElsewhereAsMarta();
        OpenLobby();
        Until(() => IsAllSent);
        Game.Resolve<IExternalLoginController>().ConnectFacebookAsync().AvoidUnobserved();
        Answer(TextSet.FromCloud);
        // A level finished while the dialog is open leaves the game with a record to send just
        // when the login changes the player.
        using (var progress = Seasons.GetUpdateBridge()) progress.Data.TotalLevelsCompleted++;
        Server.Controls.Cause(new Trouble { Call = "Authorization/LoginExternal", Times = 1, DelaySeconds = 0.5 });
        Answer("Yes");
        Step(60, 1 / 15f);
        Loop.Quit();
        Wait(_other.LoginAsync(endsOtherGame: true));
        // The other player must still have 40 levels, not the 14 of the game that was closed.
        Assert.Equal(LevelsElsewhere, (int)Wait(_other.SyncAsync(new() { ["PlayerSeasonProgress"] = null }))["PlayerSeasonProgress"]!["TotalLevelsCompleted"]!);
    }

    /// The server has let the game in as the other player, but the game never heard of it.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_takeover_that_broke_off_leaves_the_other_player_alone(bool isErased)
    {
        PlayElsewhereAsMarta();
        OpenLobby();
        Until(() => IsAllSent);
        var connection = Game.Resolve<IExternalLoginController>().ConnectFacebookAsync();
        Answer(TextSet.FromCloud);
        // The login is slow and its answer is lost, so the server has changed the player while the
        // game still takes itself for the old one.
        Server.Controls.Cause(new Trouble { Call = "Authorization/LoginExternal", Times = 1, BytesPerSecond = 1000, LosesReply = true });
        Answer("Yes");
        Answer("OK");
        Assert.Equal(ConnectResult.None, Wait(connection));
        // Erasing and closing both make the game take leave of the server, and either could hit
        // the wrong player after such a login.
        if (isErased) Assert.True(Wait(Game.Resolve<IScrubService>().ScrubAsync()));
        else Loop.Quit();
        // Neither somebody new nor somebody who already plays.
        Assert.Equal((int)AuthorizationResult.Authorizated, (int)Wait(_other.LoginAsync())["AuthorizationResult"]!);
    }

    [Fact]
    public void A_server_that_gets_an_older_file_during_the_game_hears_everything_anew()
    {
        OpenLobby();
        Until(() => IsAllSent);
        // Copied with 13 levels, before the fourteenth is sent. Putting it back makes the server
        // forget a record that the game believes delivered.
        var older = CopyServerFile();
        using (var progress = Seasons.GetUpdateBridge()) progress.Data.TotalLevelsCompleted++;
        Sync();
        Until(() => IsAllSent);
        PutServerFileBack(older);
        // Only the coins change after the server was set back. The 14 levels expected at the end
        // can therefore arrive only if the game sends its unchanged records again too.
        using (var purse = Purse.GetUpdateBridge()) purse.Data.Coins = 4321;
        Sync();
        Answer("OK");
        Until(() => IsAllSent);
        Loop.Quit();

        (_other.PlayerId, _other.Token) = (int.Parse(User.Id), User.AuthorizationToken);
        Wait(_other.LoginAsync());
        var records = Wait(_other.SyncAsync(new() { ["PlayerSeasonProgress"] = null, ["PlayerInventory"] = null }));
        Assert.Equal((14, 4321), ((int)records["PlayerSeasonProgress"]!["TotalLevelsCompleted"]!, (int)records["PlayerInventory"]!["Coins"]!));

        void Sync() => SyncService.SyncAsync(default).AvoidUnobserved();
    }

    [Fact]
    public void The_reward_for_a_first_account_reaches_the_purse_once_whatever_the_server_has_lost()
    {
        OpenLobby();
        Until(() => IsAllSent);
        var coins = Coins();
        Server.Controls.Cause(new Trouble { Call = "Authorization/LoginExternal", Times = 1, LosesReply = true });
        Game.Resolve<IExternalLoginController>().ConnectFacebookAsync().AvoidUnobserved();
        // Waits until the call is in the log, since its answer is lost and the connection can't be
        // relied on to report success.
        Until(() => $"{Calls}".Contains("Authorization/LoginExternal"));
        Assert.Equal(coins, Coins());

        // The first start must bring the 300 coins, the second must not bring them again.
        for (var start = 0; start < 2; start++)
        {
            Open();
            See("Level 14");
            Assert.Equal(coins + 300, Coins());
        }

        StopServer();
        // Without its file the server no longer knows that the reward was given. Connecting again
        // succeeds, yet the sum must stay at 300 above the start.
        LoseServerFile();
        RestartServer();
        Open();
        See("Level 14");
        Assert.Equal(ConnectResult.Success, Wait(Game.Resolve<IExternalLoginController>().ConnectFacebookAsync()));
        Assert.Equal(coins + 300, Coins());

        // Resolved at each call instead of being kept, because the test opens the game several
        // times.
        static long Coins() => Game.Resolve<IPlayerInventory>().Coins;
    }

    [Fact]
    public void What_was_bought_before_the_first_finished_level_is_there_on_the_other_device()
    {
        Open();
        Answer("Start");
        Until(() => Scenes.Active.Name == SceneNames.Game);
        GoOnElsewhere(() => _other.SyncAsync(new() { ["PlayerInventory"] = new JsonObject { ["Coins"] = 5000 } }));
        Open();
        Until(() => Scenes.Active.Name == SceneNames.Game);
        // The purchase is taken over and the player is still in season 1, with no merge pending: a
        // game without a finished level has nothing to set against it.
        Assert.Equal((5000, 1, false), (Purse.Coins, Seasons.SeasonNumber, User.IsProgressMerge));
    }

    [Fact]
    public void Whoever_signs_in_on_a_new_device_goes_on_at_once()
    {
        PlayElsewhereAsMarta();
        Open();
        Answer("Start");
        Until(() => Scenes.Active.Name == SceneNames.Game);
        // No answer is given to any question: with no finished level here, the account's progress
        // is taken directly and the game only has to restart.
        Assert.Equal(ConnectResult.SuccessAndRestart, Wait(Game.Resolve<IExternalLoginController>().ConnectFacebookAsync()));
    }

    [Theory]
    [InlineData("Close", ConnectResult.None)]
    [InlineData(TextSet.FromCloud, ConnectResult.SuccessAndRestart)]
    [InlineData(TextSet.KeepIt, ConnectResult.Success)]
    public void An_account_with_progress_of_its_own_leaves_the_choice_to_the_player(string choice, ConnectResult result)
    {
        PlayElsewhereAsMarta();
        OpenLobby();
        Until(() => Scenes.Active.Name == SceneNames.Game && $"{Calls}".Contains("SyncData/SyncGameData"));
        var accounts = Game.Resolve<IExternalLoginController>();
        // The wager shows which progress is in use at the end: it must be gone after the change to
        // the cloud's and still there otherwise.
        using (var staked = Wager.GetUpdateBridge()) staked.Data.CurrentCrosswordGuid = Guid.NewGuid();

        var connection = accounts.ConnectFacebookAsync();
        See(TextSet.ProgressConflictDescription);
        Answer(choice);
        // Closing the question ends the matter, while either real choice has to be confirmed once
        // more.
        if (result != ConnectResult.None) Answer("Yes");
        Until(() => connection.IsCompleted);

        Assert.Equal((result, result != ConnectResult.None), (ResultOf(connection), accounts.IsFacebookConnected));
        if (result == ConnectResult.SuccessAndRestart)
        {
            // The connection only reports that a restart is needed, so the test carries it out.
            Game.Resolve<IGameFlowStateController>().ToNextState(GameState.Restart);
            Until(() => Scenes.Active.Name == SceneNames.Bootstrap);
            // The device from which the progress comes still plays.
            Answer("OK");
            Until(() => Scenes.Active.Name == SceneNames.Game);
            Assert.False(User.IsProgressMerge);
        }
        Assert.Equal(result == ConnectResult.SuccessAndRestart ? LevelsElsewhere : 13, Seasons.TotalLevelsCompleted);
        Assert.Equal(result == ConnectResult.SuccessAndRestart, Wager.CurrentCrosswordGuid == Guid.Empty);
        // After a restart the controller from before may belong to the old game, so it is fetched
        // anew.
        accounts = Game.Resolve<IExternalLoginController>();
        var end = accounts.DisconnectFacebookAsync();
        Until(() => end.IsCompleted);
        Assert.False(accounts.IsFacebookConnected);
    }

    [Fact]
    public void The_server_keeps_every_record_that_the_player_changes()
    {
        OpenLobby();
        Until(() => Scenes.Active.Name == SceneNames.Game);
        // The list comes from the game's own repositories, so a new dynamic record is covered
        // without a change here. It is sorted because the server's answer is compared in the same
        // order below.
        var slots = Game.ResolveAll<ISharedRepository>().Where(static record => record.RepositoryDataType == DataType.Dynamic).Select(static record => $"{record.Slot}").Order().ToArray();
        Wait(_other.LoginAsync());
        // Sends an empty object for every slot first, then reads them all back with null. A slot
        // that the server doesn't keep would be missing from the answer's keys.
        Wait(_other.SyncAsync(new(slots.Select(static slot => KeyValuePair.Create(slot, (JsonNode?)new JsonObject())))));
        // Only then there are offers and a tournament.
        Wait(_other.PlayAsync(LevelsElsewhere));
        Assert.Equal(slots, Wait(_other.SyncAsync(new(slots.Select(static slot => KeyValuePair.Create(slot, (JsonNode?)null))))).Select(static record => record.Key).Order());
    }

    static IFinalKestovarAltWagerSharedRepository Wager => Game.Resolve<IFinalKestovarAltWagerSharedRepository>();

    /// The player's other device takes over, sends what was done there, and ends.
    void GoOnElsewhere(Func<Task<JsonObject>> play)
    {
        (_other.PlayerId, _other.Token) = (int.Parse(User.Id), User.AuthorizationToken);
        // Must end the game's session, which may still be open. The logout below then frees the
        // player again, so that the next Open isn't held up by a second device.
        Wait(_other.LoginAsync(endsOtherGame: true));
        Wait(play());
        Wait(_other.CallAsync("Authorization/LogoutGuest"));
    }

    /// <summary>
    /// Must run before _other is given an id, so that it plays as a player of its own. Connecting
    /// that player to the account makes the game here meet foreign progress of 40 levels when it
    /// connects. The session stays open, which is why a restart with this progress has a dialog to
    /// answer.
    /// </summary>
    void PlayElsewhereAsMarta()
    {
        Wait(_other.LoginAsync());
        Wait(_other.PlayAsync(LevelsElsewhere, season: 5));
        Wait(_other.ConnectAsync(Wait(Accounts.UseAsync("Facebook", "Marta")).Id));
    }
}
