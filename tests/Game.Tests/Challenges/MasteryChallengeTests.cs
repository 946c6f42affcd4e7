/*
 * Follows the weekly mastery points from the mapper that counts them to the screens, messages and
 * tutorials that show them. Prizes answers the tournament requests from the fields _prize and
 * _leaderboard at the moment it is asked, so a test has to set them before it opens the screen or
 * presses a button. Progress is written through update bridges, which the tests close before they
 * act on it. OpenScreen creates the challenge controller and lets frames pass, after which the
 * tests press, read and count. Dispose brings back the clock for those that travelled.
 */
using KestovarWords.Challenges;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Net;
using KestovarWords.Seasons;
using KestovarWords.Tutorials;

namespace KestovarWords.Tests;

/// The week of mastery points, without a server unless a test plays it.
public class MasteryChallengeTests : FeatureTest
{
    readonly IMCDataMapper _mastery;
    readonly ISeasonsController _seasons;
    readonly IPlayerInventory _inventory;
    /// <summary>
    /// Null stands for a reply that got lost; a test that wants a prize paid fills it in.
    /// </summary>
    ClaimMasteryChallengeTournamentChallengeRewardResponseModel? _prize;
    GetMasteryChallengeLeaderboardResponseModel? _leaderboard;
    /// <summary>
    /// Counts requests, not payments, so a lost reply can be told from one that was never asked
    /// for.
    /// </summary>
    int _prizesAsked;

    /// The game's server, as far as the tournament goes.
    sealed class Prizes(MasteryChallengeTests test) : IRequestClaimTournamentRewardCommand, IRequestMasteryChallengeLeaderboardCommand
    {
        Task<ClaimMasteryChallengeTournamentChallengeRewardResponseModel?> IRequestClaimTournamentRewardCommand.ExecuteAsync()
        {
            test._prizesAsked++;
            return Task.FromResult(test._prize);
        }

        Task<GetMasteryChallengeLeaderboardResponseModel?> IRequestMasteryChallengeLeaderboardCommand.ExecuteAsync() =>
            Task.FromResult(test._leaderboard);
    }

    public MasteryChallengeTests()
    {
        (_mastery, _seasons, _inventory) = (Services.Resolve<IMCDataMapper>(), Services.Resolve<ISeasonsController>(), Services.Resolve<IPlayerInventory>());
        // The bridge stays open until the constructor ends, so the top bar below is resolved while
        // it is still held.
        using var bridge = Services.Resolve<ISeasonsProgressRepository>().GetUpdateBridge();
        (bridge.Data.SeasonNumber, bridge.Data.TotalLevelsCompleted) = (3, 13);
        Services.Resolve<ITopBarController>();
    }

    protected override void BindStandIns(Container scene)
    {
        // One object answers both commands. It holds the test rather than its values, so what a
        // test assigns later is what the commands return.
        var prizes = new Prizes(this);
        scene.Rebind<IRequestClaimTournamentRewardCommand>().ToInstance(prizes);
        scene.Rebind<IRequestMasteryChallengeLeaderboardCommand>().ToInstance(prizes);
        scene.Rebind<IConnectionListener>().ToInstance(new ConnectionStandIn());
        LeaveOut<IGameDataController>(scene);
    }

    /// <summary>
    /// Sunday at 00:00 still belongs to the week that ends that night, and Monday at 00:00 begins
    /// the next one, here across the turn of the year.
    /// </summary>
    [Theory]
    [InlineData("2026-12-22 10:00", "2026-12-27 23:59")] // Tuesday
    [InlineData("2026-12-27 00:00", "2026-12-27 23:59")] // Sunday
    [InlineData("2026-12-28 00:00", "2027-01-03 23:59")] // Monday
    public void A_week_ends_on_sunday_a_minute_before_midnight(string now, string end) =>
        Assert.Equal(DateTime.Parse(end), MCDataMapper.GetWeekEnd(DateTime.Parse(now)));

    [Fact]
    public void Points_of_levels_count_for_the_week_and_the_lobby_counts_what_waits()
    {
        Services.Resolve<IMasteryChallengeController>();
        Services.Resolve<ILobbyController>().GetResultAsync(default).AvoidUnobserved();
        _seasons.ApplyMasteryPoints(360);
        Step(2);
        // At 360 points two milestones are reached, the second of them at 350, and neither is
        // claimed, so the mapper and the lobby's bubble both say 2.
        Assert.Equal((360, 2), (_mastery.MetaPoints, _mastery.GetAvailableRewardsCount()));
        var button = HighlightableObjectCache.GetObject(HighlightableObject.MasteryChallengeButton)!;
        Assert.Equal(("Mastery", "2"), (button.Name, button.Get<NotificationBubbleButton>()!.Bubble.Text.Content));

        // Points that are lost don't count, those won afterwards do.
        _seasons.ApplyMasteryPoints(-100);
        Step(2);
        _seasons.ApplyMasteryPoints(40);
        Step(2);
        // The loss doesn't have to be made up first: 360 + 40 = 400, not 300.
        Assert.Equal(400, _mastery.MetaPoints);
        Assert.Equal(350, _mastery.GetReachedSince(90)!.MasteryPoints);

        // Eight days are longer than a week, so this one is over wherever in it the test began,
        // and the 500 points are kept out of its total.
        SystemTime.Travel(TimeSpan.FromDays(8));
        _seasons.ApplyMasteryPoints(500);
        Step(2);
        Assert.Equal(400, _mastery.MetaPoints);
    }

    [Fact]
    public void After_a_week_without_points_the_next_one_begins_by_itself()
    {
        Assert.True(_mastery.RunningWeekEnd > SystemTime.Now);
        // Adding zero leaves the week without points. Such a week is replaced without a result
        // being collected, so its end lies ahead again after eight days and the 12 points fall
        // into a week that isn't over.
        _mastery.AddMasteryPoints(0);
        SystemTime.Travel(TimeSpan.FromDays(8));
        Assert.True(_mastery.RunningWeekEnd > SystemTime.Now);
        _mastery.AddMasteryPoints(12);
        Assert.Equal((12, false), (_mastery.MetaPoints, _mastery.IsOver));
    }

    [Fact]
    public void News_of_a_milestone_waits_for_a_free_break_and_comes_once()
    {
        Services.Resolve<IMasteryChallengeController>();
        // The break is asked for beforehand, and so the news passes over the first level and comes
        // after the second.
        Services.Resolve<LevelBreak>().TryAsk();
        _mastery.AddMasteryPoints(220);
        // Where plays six levels in order, one call each, and keeps the numbers after which the
        // popup stood open. [2] therefore says both that the news waited for a level and that the
        // levels 3 to 6 brought no repeat.
        Assert.Equal([2], Enumerable.Range(1, 6).Where(_ => IsToldAfterLevel()));

        bool IsToldAfterLevel()
        {
            // The bridge is closed at the end of this one statement, so the level is counted
            // before the message about it goes out.
            using (var progress = Services.Resolve<ISeasonsProgressRepository>().GetUpdateBridge()) progress.Data.TotalLevelsCompleted++;
            Services.Resolve<IMessageBus>().Post(new TriviaGameCompletedMessage());
            Services.Resolve<IScheduledTasksManager>().Execute().AvoidUnobserved();
            Step(20);
            var isTold = SceneObject.FindFirst<MasteryNotificationPopupView>() != null;
            // A popup left open would be found again after each later level and counted as told
            // anew.
            if (isTold) Press("Close");
            Step(20);
            return isTold;
        }
    }

    [Fact]
    public void A_milestone_is_paid_once_however_often_it_is_pressed()
    {
        _mastery.AddMasteryPoints(220);
        var screen = OpenScreen();
        var cell = screen.PersonalTab.Cells[0];
        var coins = _inventory.Coins;
        Press(cell.ClaimButton);
        Press(cell.ClaimButton);
        // 150 steps of 1/15 second give the coins ten seconds to arrive. A second payment would
        // show as 50 instead of 25.
        Step(150, 1 / 15f);
        Assert.Equal(coins + 25, _inventory.Coins);
        Assert.True(cell.Claimed.Active);
        Assert.False(cell.Active.Active);
        Assert.Equal(0, _mastery.GetAvailableRewardsCount());
    }

    [Fact]
    public void The_prize_of_the_tournament_waits_until_its_reply_arrives_and_is_paid_once()
    {
        _mastery.AddMasteryPoints(50);
        // The final place makes the screen open with the message about the result, which names the
        // place in words.
        using (var bridge = Services.Resolve<IMCProgressRepository>().GetUpdateBridge()) bridge.Data.Progress.FinalPlace = 2;
        var coins = _inventory.Coins;
        OpenScreen();
        Assert.Contains("second place", Message.DescriptionText.Content);
        // The reply is lost.
        Press(Message.ActionButton);
        Step(20, 1 / 15f);
        // Without a reply the request was made, but nothing is paid and nothing marked as claimed,
        // which lets the next visit ask again.
        Assert.Equal((1, coins, false), (_prizesAsked, _inventory.Coins, _mastery.IsTournamentRewardClaimed));

        _prize = new() { Result = ClaimMasteryChallengeTournamentChallengeRewardResult.Success, Rewards = [new BalanceRewardDTO { Quantity = 600 }] };
        OpenScreen();
        Press(Message.ActionButton);
        Step(150, 1 / 15f);
        Assert.Equal((coins + 600, true), (_inventory.Coins, _mastery.IsTournamentRewardClaimed));

        OpenScreen();
        Assert.Null(SceneObject.FindFirst<MasteryNotificationPopupView>());
        // Of the two requests one was lost and one was paid; the third visit makes none.
        Assert.Equal(2, _prizesAsked);
    }

    [Theory]
    [InlineData(ClaimMasteryChallengePersonalChallengeRewardResult.Success, 0)]
    [InlineData(ClaimMasteryChallengePersonalChallengeRewardResult.PersonalChallengeRewardAlreadyClaimed, 0)]
    [InlineData(ClaimMasteryChallengePersonalChallengeRewardResult.PersonalChallengeNotFound, 1)]
    public async Task Who_asks_the_server_twice_for_a_milestone_is_told_of_no_trouble(ClaimMasteryChallengePersonalChallengeRewardResult result, int messages)
    {
        var server = new ServerStandIn(_ => new ClaimMasteryChallengePersonalChallengeRewardResponseModel { Result = result });
        Assert.Equal(result, (await new RequestClaimPersonalRewardCommand(server).ExecuteAsync(Guid.NewGuid()))!.Result);
        Assert.Equal(messages, server.Messages.Count);
    }

    [Fact]
    public void Whoever_comes_back_to_the_tournament_finds_its_rows_again()
    {
        var screen = SceneObject.FindFirst<MasteryChallengeView>(includeInactive: true)!;
        // The second round meets the view as Hide left it. Rows that were moved aside and not
        // brought back would stand at an X other than 0.
        for (var visit = 0; visit < 2; visit++)
        {
            screen.SetTournamentData(new() { Leaderboard = [new LeaderboardRow { UserName = "Elin", Rank = 1 }] }, completed: false);
            screen.Show(null);
            screen.SelectTab(1);
            Step(20);
            Assert.Equal(0, SceneObject.FindFirst<RankedRow>()!.Transform.LocalPosition.X);
            screen.Hide(null);
            Step(10);
        }
    }

    static MasteryNotificationPopupView Message => SceneObject.FindFirst<MasteryNotificationPopupView>()!;

    /// The news of a milestone may have led there before the lobby could.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_first_points_lead_a_new_player_to_the_challenge_and_through_both_tabs(bool comesFromLobby)
    {
        var tutorials = Services.Resolve<IFtueExecutor>();
        // Without points this event tells nothing. It must not use the tutorial up either, since
        // the same event has to start it once there are 5 points.
        tutorials.Execute(new WordEnterEvent(), default).AvoidUnobserved();
        OpenScreen();
        Assert.Null(Read());
        _mastery.AddMasteryPoints(5);
        // Not awaited, because the tutorial's next step comes only after Read has tapped the one
        // before away.
        tutorials.Execute(new WordEnterEvent(), default).AvoidUnobserved();
        Assert.Equal(FtueTextSet.MasteryChallengeGameFtueStep1LangKey, Read());
        Assert.Equal(FtueTextSet.MasteryChallengeGameFtueStep2LangKey, Read());
        if (comesFromLobby)
        {
            tutorials.Execute(new LobbyOpenEvent(), default).AvoidUnobserved();
            Assert.Equal(FtueTextSet.MasteryChallengeLobbyFtueStep1LangKey, Read());
        }
        var screen = OpenScreen();
        Assert.Equal(FtueTextSet.MasteryChallengeFtueStep1LangKey, Read());
        Assert.Equal(FtueTextSet.MasteryChallengeFtueStep2LangKey, Read());
        screen.SelectTab(1);
        Assert.Equal(FtueTextSet.MasteryChallengeFtueStep3LangKey, Read());
        screen.SelectTab(0);
        screen.SelectTab(1);
        // Changing tabs again and going to the lobby must bring nothing more. Where the player
        // came without the lobby, this also shows that its step isn't told after the screen has
        // been seen.
        tutorials.Execute(new LobbyOpenEvent(), default).AvoidUnobserved();
        Assert.Null(Read());

        // And taps it away.
        string? Read()
        {
            // The first wait lets a popup appear and the second lets it go, so that the next call
            // doesn't read the same text again.
            Step(20);
            var text = SceneObject.FindFirst<FtuePopupView>()?.Description.Content;
            if (text is not null) Click(0, 0);
            Step(20);
            return text;
        }
    }

    [Fact]
    public void Who_first_saw_the_tournament_with_its_result_is_told_of_it_on_the_next_visit()
    {
        using (var bridge = Services.Resolve<IFtueProgressRepository>().GetUpdateBridge())
            bridge.Data.CompletedTutorials = ["MasteryChallengeGameFtue", "MasteryChallengeLobbyFtue", "MasteryChallenge1Ftue"];
        _leaderboard = new() { Result = GetMasteryChallengeLeaderboardResult.Success, Leaderboard = [new LeaderboardRow { UserName = "Elin", Rank = 1 }] };
        _mastery.AddMasteryPoints(5);
        // The place puts the message about the result first. The tutorial keeps silent on that
        // visit and must not be ticked off by it, or the next visit would have nothing to tell.
        using (var bridge = Services.Resolve<IMCProgressRepository>().GetUpdateBridge()) bridge.Data.Progress.FinalPlace = 7;
        OpenScreen();
        Press(Message.ActionButton);
        Step(20);
        Assert.Null(SceneObject.FindFirst<FtuePopupView>());
        OpenScreen();
        Assert.Equal(FtueTextSet.MasteryChallengeFtueStep3LangKey, SceneObject.FindFirst<FtuePopupView>()?.Description.Content);
    }

    [Theory]
    [InlineData(0, 50)]
    [InlineData(4, 12)]
    public void A_running_week_counts_the_players_own_points_before_the_server_does(int finalPlace, int score)
    {
        _mastery.AddMasteryPoints(50);
        using (var bridge = Services.Resolve<IMCProgressRepository>().GetUpdateBridge()) bridge.Data.Progress.FinalPlace = finalPlace;
        var own = new LeaderboardRow { Score = 12 };
        // With place 0 the player's 50 points replace the 12 of the server; with place 4 the week
        // is decided and the row keeps its 12.
        _mastery.ApplyLocalPointsToLeaderboard(own);
        Assert.Equal(score, own.Score);
    }

    MasteryChallengeView OpenScreen()
    {
        Services.Resolve<ICreateControllerCommand>().Execute<IMasteryChallengeViewController>().GetResultAsync(default).AvoidUnobserved();
        Step(20, 1 / 15f);
        return SceneObject.FindFirst<MasteryChallengeView>()!;
    }

    public override void Dispose()
    {
        // The clock is static, so the travelled days would otherwise reach the tests that run
        // later.
        SystemTime.Return();
        base.Dispose();
    }
}
