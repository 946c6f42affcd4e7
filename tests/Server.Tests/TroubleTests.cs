/*
 * Calls the test server through a game client and checks that ordered troubles strike, run out and
 * leave the game's records right. The first test orders them directly through Controls, the second
 * through the panel's own calls, which answer only once the server has restarted with the panel
 * on. Steps build on the state that earlier ones leave behind, so their order matters.
 */
using System.Diagnostics;
using System.Text.Json.Nodes;

namespace KestovarWords.Server.Tests;

/// What testers can make of the server, so that the game meets it once before its players do.
public sealed class TroubleTests : ServerTest
{
    [Fact]
    public async Task Troubles_come_when_they_are_called_and_go_again()
    {
        var game = NewGame();
        await game.LoginAsync();
        Controls.Cause(new Trouble { Call = Sync, Times = 2, ErrorCode = 555 });
        // The tuple awaits its calls from left to right: Ping isn't the named call and passes, two
        // syncs use up Times, and the third passes again.
        Assert.Equal((0, 555, 555, 0), (await game.ErrorOfAsync("Service/Ping"), await game.ErrorOfAsync(Sync), await game.ErrorOfAsync(Sync), await game.ErrorOfAsync(Sync)));

        Controls.Cause(new Trouble { Times = 1, BytesPerSecond = 100, DelaySeconds = 0.2 });
        var start = Stopwatch.GetTimestamp();
        await game.CallAsync("Service/Ping");
        // The delay accounts for 0.2 seconds; the other half second has to come from the limit of
        // 100 bytes a second, which about 50 bytes use up.
        Assert.True(Stopwatch.GetElapsedTime(start).TotalSeconds > 0.7);

        // What was told to a server whose answer is lost counts all the same.
        Controls.Cause(new Trouble { Times = 1, LosesReply = true });
        await Assert.ThrowsAsync<HttpRequestException>(() => game.PlayAsync(levels: 3));
        Assert.Equal(3, (int)(await game.SyncAsync(new() { ["PlayerSeasonProgress"] = null }))["PlayerSeasonProgress"]!["TotalLevelsCompleted"]!);
    }

    [Fact]
    public async Task The_panel_is_there_for_testers_alone()
    {
        var game = NewGame();
        Assert.Equal(404, await game.ErrorOfAsync("Controls/Calm"));
        await RestartServerAsync(hasPanel: true);
        await game.LoginAsync();

        await game.CallAsync("Controls/Write", new() { ["Player"] = game.PlayerId, ["Slot"] = "PlayerInventory", ["Record"] = new JsonObject { ["Coins"] = 5 } });
        Assert.Equal(5, (int)(await game.SyncAsync(new() { ["PlayerInventory"] = null }))["PlayerInventory"]!["Coins"]!);
        // Whatever the server is told to do to its games, it still hears its tester.
        await game.CallAsync("Controls/Cause", new() { ["ErrorCode"] = 555 });
        // With no Call named the trouble strikes Ping, yet Controls/Calm gets through and ends it
        // before the last Ping.
        Assert.Equal((555, 0, 0), (await game.ErrorOfAsync("Service/Ping"), await game.ErrorOfAsync("Controls/Calm"), await game.ErrorOfAsync("Service/Ping")));
        await game.CallAsync("Controls/Change", new() { ["Status"] = 2 });
        Assert.Equal(2, (int)(await game.CallAsync("Service/Ping"))["Result"]!["Status"]!);
        await game.CallAsync("Controls/Calm");
        await game.CallAsync("Controls/EndSessions", new() { ["Player"] = game.PlayerId });
        Assert.Equal(499, await game.ErrorOfAsync(Sync));
        Assert.Contains("go wrong", await game.ReadAsync("controls.html"));
    }

    const string Sync = "SyncData/SyncGameData";
}
