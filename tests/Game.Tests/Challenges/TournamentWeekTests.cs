/*
 * Plays a tournament week through the real game against a running server: points are won and
 * synchronised, both clocks move on by seven days, and the game is opened again to see what it
 * tells. Synchronising before the travel matters, as the server can decide the week only with the
 * points it knows. Two of the tests let a second client log in as the same player, change the
 * stored week and log out before the game is opened again.
 */
using KestovarWords.Challenges;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Seasons;

namespace KestovarWords.Tests;

/// A week of the tournament, with the server that decides it.
public class TournamentWeekTests : OnlineTest
{
    static IMCDataMapper Week => Game.Resolve<IMCDataMapper>();

    /// <summary>
    /// 100 000 points win coins and 40 win none, as the comparison of coins near the end shows; the
    /// rest runs alike for both.
    /// </summary>
    [Theory]
    [InlineData(100_000)]
    [InlineData(40)]
    public void The_next_start_tells_the_result_and_new_points_count_for_the_new_week(int points)
    {
        OpenLobby();
        Until(() => Scenes.Active.Name == SceneNames.Game && Week.IsPlayerDataSet);
        Win(points);
        Synchronise();
        Travel(TimeSpan.FromDays(7));
        Open();
        // The day's gifts come first.
        Answer("Close");
        See(TextSet.MCGoToResultDescription);

        // Who looks at it later finds everything as it was, though a milestone was taken and more was won meanwhile.
        var milestones = Week.PersonalChallenges.Where(milestone => milestone.MasteryPoints <= points).Select(milestone => milestone.Id).ToArray();
        foreach (var milestone in milestones) Week.MarkPersonalRewardClaimed(milestone);
        // These points leave the finished week's total as it was and turn up only when the new
        // week has begun.
        Win(30);
        Synchronise();
        Open();
        See(TextSet.MCGoToResultDescription);
        Assert.All(milestones, milestone => Assert.True(Week.IsPersonalRewardClaimed(milestone)));
        Assert.Equal(points, Week.MetaPoints);

        var coins = Game.Resolve<IPlayerInventory>().Coins;
        Answer("Go");
        Until(() => !Texts().Contains(TextSet.MCGoToResultDescription));
        Answer("Go");
        Until(() => Week.IsTournamentRewardClaimed);
        Game.Resolve<IGameFlowStateController>().ToNextState(GameState.Lobby);
        Until(() => !Week.IsMasteryFinished);
        // The new week starts with the 30 points won in between, and the 12 that follow make 42.
        Assert.Equal((30, points > 1000), (Week.MetaPoints, Game.Resolve<IPlayerInventory>().Coins > coins));
        Win(12);
        Until(() => Week.MetaPoints == 42);
    }

    [Fact]
    public void A_result_that_was_seen_on_another_device_is_no_news()
    {
        OpenLobby();
        Until(() => Scenes.Active.Name == SceneNames.Game && Week.IsPlayerDataSet);
        Win(40);
        Synchronise();
        Travel(TimeSpan.FromDays(7));
        Open();
        Answer("Close");
        See(TextSet.MCGoToResultDescription);

        var other = new Server.Tests.Game(() => Server.Address) { PlayerId = int.Parse(User.Id), Token = User.AuthorizationToken };
        Wait(other.LoginAsync(endsOtherGame: true));
        // The entry is sent as null to get the server's copy, which is then changed in one place
        // and sent back whole.
        var week = Wait(other.SyncAsync(new() { ["PlayerMasteryChallenge"] = null }))["PlayerMasteryChallenge"]!;
        week["Progress"]!["ClaimedTournamentReward"] = true;
        Wait(other.SyncAsync(new() { ["PlayerMasteryChallenge"] = week.DeepClone() }));
        Wait(other.CallAsync("Authorization/LogoutGuest"));
        Open();
        Until(() => Scenes.Active.Name == SceneNames.Game && !Week.IsMasteryFinished);
        // The message could still be on its way when the level opens, so its absence means
        // something only after some frames.
        Step(30);
        Assert.DoesNotContain(TextSet.MCGoToResultDescription, Texts());
    }

    [Fact]
    public void Points_of_another_device_count_for_the_week_once()
    {
        OpenLobby();
        Until(() => Scenes.Active.Name == SceneNames.Game && Week.IsPlayerDataSet);
        Win(50);
        Synchronise();
        var other = new Server.Tests.Game(() => Server.Address) { PlayerId = int.Parse(User.Id), Token = User.AuthorizationToken };
        Wait(other.LoginAsync(endsOtherGame: true));
        var week = Wait(other.SyncAsync(new() { ["PlayerMasteryChallenge"] = null }))["PlayerMasteryChallenge"]!;
        week["Progress"]!["MetaPoints"] = 550;
        Wait(other.SyncAsync(new() { ["PlayerMasteryChallenge"] = week.DeepClone() }));
        // The same 550 points reach the server twice, in the week's total and as levels played,
        // and this device had won 50 before. A total of 550 at the end means that nothing was
        // added on top.
        Wait(other.PlayAsync(levels: 16, points: 550, season: 3));
        Wait(other.CallAsync("Authorization/LogoutGuest"));

        Open();
        Until(() => Seasons.TotalLevelsCompleted == 16);
        Step(10);
        Synchronise();
        Assert.Equal(550, Week.MetaPoints);
    }

    static void Win(int points) => Game.Resolve<ISeasonsController>().ApplyMasteryPoints(points);

    void Synchronise()
    {
        // Frames have to run while the sync is under way, so it is polled through Until instead of
        // being blocked on.
        var sync = Game.Resolve<IGameDataController>().TrySyncWithServerAsync();
        Until(() => sync.IsCompleted);
    }

    void Travel(TimeSpan time)
    {
        // Both clocks move by the same span; otherwise the server and the game would disagree on
        // whether the week is over.
        Server.Controls.TimeTravel += time;
        SystemTime.Travel(time);
    }

    public override void Dispose()
    {
        SystemTime.Return();
        base.Dispose();
    }
}
