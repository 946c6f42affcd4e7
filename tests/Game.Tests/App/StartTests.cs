/*
 * Follows the start of the game up to play, with the server present, absent, failing, refusing or
 * in another region. The tests prepare the player and the server, open the game and answer the
 * messages that it shows. What happened is read from the user and season repositories and from the
 * server's call log. An Id of -1 marks a player whom no server knows yet.
 */
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Server;

namespace KestovarWords.Tests;

/// The way into the game, whatever the server says.
public class StartTests : OnlineTest
{
    bool IsPlaying => Scenes.Active.Name == SceneNames.Game;

    [Fact]
    public void A_new_player_agrees_plays_and_is_known_to_the_server()
    {
        Open();
        Answer("Start");
        Until(() => IsPlaying);
        Assert.False(User.IsFirstLaunch);
        Assert.NotEqual("-1", User.Id);
        new Player(Game, frames => Step(frames, 1 / 15f)).PlayLevel(GameInputType.CircleInput);
        Until(() => $"{Calls}".Contains("SyncData/SyncGameData"));
    }

    [Fact]
    public void Whoever_begins_without_a_server_is_known_to_it_as_soon_as_it_is_there()
    {
        StopServer();
        OpenLobby();
        Until(() => IsPlaying);
        Assert.Equal("-1", User.Id);
        RestartServer();
        See(TextSet.WillReload.Replace(".", ""));
        Answer("OK");
        // The old game scene may still be active right after OK, so the wait also asks for a sync
        // call, which the stopped server could not have logged.
        Until(() => IsPlaying && $"{Calls}".Contains("SyncData/SyncGameData"));
        Assert.NotEqual("-1", User.Id);
    }

    [Fact]
    public void A_damaged_progress_comes_back_from_the_server_without_a_question()
    {
        OpenLobby();
        // The sync call must come first, or the server would have no 13 levels to give back.
        Until(() => IsPlaying && $"{Calls}".Contains("SyncData/SyncGameData"));
        // The empty .lost file goes together with records set back to the beginning, so the 13
        // awaited below can only come from the server.
        File.Create(Path.Combine(Application.PersistentDataPath, "Progress", "MetaProgress.json.lost")).Dispose();
        (Seasons.Record.SeasonNumber, Seasons.Record.LevelIndex, Seasons.Record.TotalLevelsCompleted) = (1, 0, 0);
        Open();
        Until(() => IsPlaying);
        Until(() => Seasons.TotalLevelsCompleted == 13);
    }

    [Fact]
    public void A_developer_can_begin_anew_while_the_game_loads_and_the_first_start_ends()
    {
        // The delay of one second keeps the loading screen up long enough to type the command.
        Server.Controls.Cause(new Trouble { Call = "Authorization/LoginGuest", Times = 1, DelaySeconds = 1 });
        OpenLobby();
        See(string.Format(TextSet.LoadingGamePatter, 30));
        Keyboard.ReportKey(Key.Tool, released: false, shift: true);
        Step();
        Keyboard.ReportText("ChangeEnvironment");
        Keyboard.ReportKey(Key.Enter, released: false);
        Until(() => IsPlaying);
        // Splitting at the call's name gives one piece more than there are calls: two logins make
        // three pieces.
        Assert.Equal(2, $"{Calls}".Split("Authorization/LoginGuest").Length - 1);
    }

    /// One message is enough: the reason, with the button that tries again.
    [Theory]
    [InlineData(503, null, null, TextSet.InternetConnectionProblem)]
    [InlineData(500, null, null, TextSet.SomethingWentWrong)]
    [InlineData(401, null, null, TextSet.SomethingWentWrong)]
    [InlineData(403, null, "<h1>A page</h1>", TextSet.SomethingWentWrong)]
    [InlineData(null, null, "garbage", TextSet.SomethingWentWrong)]
    [InlineData(null, 555, null, TextSet.MaintenanceInProgress)]
    public void A_login_that_fails_says_why_and_is_tried_again(int? status, int? error, string? body, string message)
    {
        // The trouble strikes once, so the login after Retry goes through.
        Server.Controls.Cause(new Trouble { Call = "Authorization/LoginGuest", Times = 1, HttpStatus = status, ErrorCode = error, Body = body });
        OpenLobby();
        See(message);
        Answer("Retry");
        Until(() => IsPlaying);
    }

    [Fact]
    public void An_old_version_can_only_be_updated()
    {
        // The refusal stays in force, unlike a trouble with Times set to 1, so the message is
        // still expected after the button is pressed.
        Server.Controls.AuthorizationResult = AuthorizationResult.ClientNotSupported;
        OpenLobby();
        See(TextSet.NewerVersion);
        Answer(TextSet.Update);
        See(TextSet.NewerVersion);
    }

    [Fact]
    public void In_another_region_the_player_begins_anew_and_finds_the_old_progress_at_home()
    {
        OpenLobby();
        Until(() => IsAllSent);
        // At home the player is somebody new, whose login is the one that leads back.
        StopServer();
        LoseServerFile();
        RestartServer();
        Open();
        Until(() => IsAllSent);
        var home = (User.Id, User.AuthorizationToken);
        Move(Region.NorthVirginia);
        Until(() => IsPlaying);
        Assert.Equal(0, Seasons.TotalLevelsCompleted);
        Assert.NotEqual(home.AuthorizationToken, User.AuthorizationToken);
        // Nothing was won in the meantime, so there is nothing to ask.
        Move(Region.Frankfurt);
        Until(() => IsPlaying);
        Assert.Equal((home, 13), ((User.Id, User.AuthorizationToken), Seasons.TotalLevelsCompleted));

        // Switches the server's region, starts anew and accepts the change. It ends in the start
        // scene, so that the caller's wait for play cannot be met by the game scene of the old
        // region.
        void Move(Region region)
        {
            Server.Controls.Region = region;
            Open();
            See(TextSet.RegionChanged);
            Answer("OK");
            Until(() => User.ServerRegionIndex == (int)region && Scenes.Active.Name == SceneNames.Bootstrap);
        }
    }
}
