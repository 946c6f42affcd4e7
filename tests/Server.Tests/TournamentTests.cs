/*
 * Checks the weekly tournament: its board, how a week ends and is paid, and where points go that
 * were won offline or under a wrong clock. GoTo sets the server's clock, StartWeekAsync begins on
 * the Monday with a player of 20 levels, WinAsync reports points and AskAsync fetches the record.
 * A week with points stays after its end until the game sends it back with
 * ClaimedTournamentReward; then the next one takes its place. Weeks end on Sunday at 23:59 UTC.
 */
using System.Text.Json.Nodes;

namespace KestovarWords.Server.Tests;

/// The week against the neighbours.
public sealed class TournamentTests : ServerTest
{
    const string Slot = "PlayerMasteryChallenge";

    /// <summary>
    /// A real Monday, in UTC like the clock that GoTo subtracts from it. The first week thus ends
    /// on 9 June and the second on 16 June.
    /// </summary>
    static readonly DateTime Monday = new(2030, 6, 3, 10, 0, 0, DateTimeKind.Utc);

    [Fact]
    public async Task Neighbours_play_on_and_the_player_climbs_past_them()
    {
        var game = await StartWeekAsync();
        var first = await BoardAsync(game);
        Assert.Equal(30, first.Length);

        GoTo(Monday.AddDays(2));
        var later = (await BoardAsync(game)).Select(row => (int)row["Score"]!).ToArray();
        // The player has won nothing in between, so a higher sum comes from the neighbours alone.
        Assert.True(later.Sum() > first.Sum(row => (int)row["Score"]!));
        Assert.Equal(later.OrderDescending(), later);
        // People rarely share a score.
        Assert.InRange(later.Distinct().Count(), 25, 30);

        await WinAsync(game, 100_000);
        Assert.Equal(1, PlaceIn(await BoardAsync(game)));
    }

    /// <summary>
    /// Points of the week, the place they lead to, points of the league and the prize for the first
    /// place. The same win brings 450 with no league points and 550 with 10,000. The last row is
    /// 30th of 30 and doesn't get to the prize, so its 0 isn't compared.
    /// </summary>
    [Theory]
    [InlineData(100_000, 1, 0, 450)]
    [InlineData(100_000, 1, 10_000, 550)]
    [InlineData(1, 30, 0, 0)]
    public async Task A_week_that_has_ended_stays_until_the_game_tells_that_its_result_was_seen(int points, int place, int pointsOfLeague, int prizeOfLeague)
    {
        var game = await StartWeekAsync(pointsOfLeague);
        await WinAsync(game, points);
        GoTo(Monday.AddDays(7));

        // The game asks for nothing; that the slot comes anyway shows that the server reports the
        // end of a week by itself.
        var ended = (await game.SyncAsync())[Slot]!;
        Assert.Equal(place, (int)ended["Progress"]!["FinalPlace"]!);
        var board = await BoardAsync(game);
        GoTo(Monday.AddDays(9));
        // Two days later each row is still the same, although neighbours gain points while a week
        // runs.
        Assert.Equal(board.Select(row => row.ToJsonString()), (await BoardAsync(game)).Select(row => row.ToJsonString()));
        if (place == 1)
        {
            // An answer that is lost is given again.
            var prize = await game.CallAsync("MasteryChallenge/ClaimTournamentReward");
            Assert.Equal(prizeOfLeague, (int)prize["Result"]!["Rewards"]![0]!["Quantity"]!);
            Assert.Equal(prize.ToJsonString(), (await game.CallAsync("MasteryChallenge/ClaimTournamentReward")).ToJsonString());
        }

        // Meanwhile a milestone was taken, and more was won.
        var (milestone, played) = (Guid.NewGuid(), (JsonObject)ended.DeepClone());
        played["Progress"]!["ClaimedPersonalRewardIds"] = new JsonArray(milestone);
        // The points belong to the week that is running by now: day 13 is Sunday 16 June, and 1439
        // minutes after midnight is 23:59.
        played["LaterWeeks"] = new JsonArray(new JsonObject { ["EndTime"] = Monday.AddDays(13).Date.AddMinutes(1439), ["MetaPoints"] = 40 });
        // A copy is sent, because a node that is part of one request can't be put into another,
        // and played is changed and sent again below.
        await game.SyncAsync(new() { [Slot] = played.DeepClone() });
        var waiting = await AskAsync(game);
        // The milestone is kept, but the week doesn't give way yet: its result hasn't been marked
        // as seen.
        Assert.Equal((place, points, milestone), ((int)waiting["Progress"]!["FinalPlace"]!, (int)waiting["Progress"]!["MetaPoints"]!, (Guid)waiting["Progress"]!["ClaimedPersonalRewardIds"]![0]!));

        played["Progress"]!["ClaimedTournamentReward"] = true;
        // The game tells it again when the first answer is lost.
        await game.SyncAsync(new() { [Slot] = played.DeepClone() });
        // The record of the old week arrives a second time when the new week already runs. It must
        // neither mark the new one as claimed nor add the 40 points again.
        var next = (await game.SyncAsync(new() { [Slot] = played.DeepClone() }))[Slot]!;
        Assert.Equal((0, 40, false), ((int)next["Progress"]!["FinalPlace"]!, (int)next["Progress"]!["MetaPoints"]!, (bool)next["Progress"]!["ClaimedTournamentReward"]!));
        Assert.Empty(next["Progress"]!["ClaimedPersonalRewardIds"]!.AsArray());
        Assert.Equal(new DateTime(2030, 6, 16, 23, 59, 0, DateTimeKind.Utc), (DateTime)next["CurrentChallengeEndTime"]!);
        Assert.Equal(3, (int)(await game.CallAsync("MasteryChallenge/ClaimTournamentReward"))["Result"]!["Result"]!);
    }

    [Fact]
    public async Task Whoever_has_won_nothing_gets_the_new_week_at_once()
    {
        var game = await StartWeekAsync();
        GoTo(Monday.AddDays(7));
        var week = (await game.SyncAsync())[Slot]!;
        // Without points there is no result to show, so FinalPlace is 0 and the end is already
        // that of the second week.
        Assert.Equal((0, new DateTime(2030, 6, 16, 23, 59, 0, DateTimeKind.Utc)), ((int)week["Progress"]!["FinalPlace"]!, (DateTime)week["CurrentChallengeEndTime"]!));
    }

    [Fact]
    public async Task Points_won_without_the_server_count_for_the_week_in_which_they_were_won()
    {
        // The player is made on 11 June, after the first week has ended. The end sent with the
        // points decides to which week they belong, so the record shows that week with a final
        // place.
        GoTo(Monday.AddDays(8));
        var game = NewGame();
        await game.LoginAsync();
        await game.PlayAsync(levels: 5);

        var record = (await WinAsync(game, 100_000, ends: new(2030, 6, 9, 23, 59, 0)))[Slot]!;

        Assert.Equal((1, 100_000), ((int)record["Progress"]!["FinalPlace"]!, (int)record["Progress"]!["MetaPoints"]!));
    }

    [Fact]
    public async Task Weeks_played_without_the_server_are_told_one_after_the_other()
    {
        var game = await StartWeekAsync();
        // Day 15 is 18 June, in the third week: two weeks are over and one is running.
        GoTo(Monday.AddDays(15));
        JsonObject played = new()
        {
            ["Progress"] = new JsonObject { ["MetaPoints"] = 10 },
            ["CurrentChallengeEndTime"] = EndOfWeek(1),
            ["LaterWeeks"] = new JsonArray(Later(week: 2, points: 20), Later(week: 3, points: 30)),
        };
        // Week n has n * 10 points. The server shows the oldest week first; sending it back as
        // claimed brings the next, until the running one comes without a final place.
        foreach (var (week, isOver) in new[] { (1, true), (2, true), (3, false) })
        {
            var record = (await game.SyncAsync(new() { [Slot] = played }))[Slot]!;
            Assert.Equal((week * 10, EndOfWeek(week), isOver), ((int)record["Progress"]!["MetaPoints"]!, (DateTime)record["CurrentChallengeEndTime"]!, (int)record["Progress"]!["FinalPlace"]! > 0));
            played = (JsonObject)record.DeepClone();
            played["Progress"]!["ClaimedTournamentReward"] = true;
        }

        // Midnight n weeks after the Monday, less one minute: for 1 that is 9 June, 23:59.
        static DateTime EndOfWeek(int number) => Monday.Date.AddDays(7 * number).AddMinutes(-1);

        static JsonObject Later(int week, int points) => new() { ["EndTime"] = EndOfWeek(week), ["MetaPoints"] = points };
    }

    /// <summary>
    /// With 0 points the first week has already given way to one of the next year, and the 20
    /// points go into that. With 40 the first week still waits for its result, and the 20 go into
    /// LaterWeeks.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(40)]
    public async Task What_was_won_with_a_clock_that_was_ahead_counts_for_the_week_that_runs(int before)
    {
        var game = await StartWeekAsync();
        await WinAsync(game, before);
        GoTo(Monday.AddDays(365));
        var week = await AskAsync(game);
        // A week with points waits until its result was seen.
        if (before == 0) week["Progress"]!["MetaPoints"] = 20;
        else week["LaterWeeks"] = new JsonArray(new JsonObject { ["EndTime"] = Monday.AddDays(370), ["MetaPoints"] = 20 });
        await game.SyncAsync(new() { [Slot] = week.DeepClone() });

        // Back to the first Monday, while the server holds points for a week a year ahead.
        GoTo(Monday);
        if (before > 0)
        {
            week["Progress"]!["ClaimedTournamentReward"] = true;
            await game.SyncAsync(new() { [Slot] = week.DeepClone() });
        }
        week = await AskAsync(game);
        // The 20 points are now in the week that ends on 9 June 2030. They aren't 60 in the second
        // case, because the 40 belonged to the week that was claimed.
        Assert.Equal(
            (20, 0, new DateTime(2030, 6, 9, 23, 59, 0, DateTimeKind.Utc)),
            ((int)week["Progress"]!["MetaPoints"]!, (int)week["Progress"]!["FinalPlace"]!, (DateTime)week["CurrentChallengeEndTime"]!));
    }

    [Fact]
    public async Task The_leaderboard_shows_the_player_beside_the_best()
    {
        var game = await StartWeekAsync();
        await game.PlayAsync(levels: 40, points: 1234);

        var boards = (await game.CallAsync("Leaderboard/GetLeaderboards"))["Result"]!;

        foreach (var board in new[] { boards["Global"]!, boards["Local"]! })
        {
            // The player has a row of its own beside the list, so it is found however far down its
            // 1234 points put it.
            Assert.Equal(("You", 1234, true), ((string)board["Player"]!["UserName"]!, (int)board["Player"]!["Score"]!, (bool)board["Player"]!["IsItMe"]!));
            Assert.True(board["LeaderboardRows"]!.AsArray().Count > 5);
        }
        Assert.True(boards["Local"]!["LeaderboardRows"]!.AsArray().Count < boards["Global"]!["LeaderboardRows"]!.AsArray().Count);
    }

    [Fact]
    public async Task A_name_fits_on_every_board_and_leaves_with_its_player()
    {
        var game = await StartWeekAsync();
        var rival = await StartWeekAsync();
        // The rival gets a name of 20,000 characters and enough points to lead both boards, so its
        // name can be read from the first row.
        await rival.ConnectAsync(new string('W', 20_000));
        await rival.PlayAsync(levels: 20, points: 100_000_000);
        await WinAsync(rival, 100_000);
        await WinAsync(game, 10);

        var shown = new string('W', 20);
        Assert.Equal(shown, (string?)(await game.CallAsync("Leaderboard/GetLeaderboards"))["Result"]!["Global"]!["LeaderboardRows"]![0]!["UserName"]);
        Assert.Equal(shown, (string?)(await BoardAsync(game))[0]!["UserName"]);
        GoTo(Monday.AddDays(7));
        // Looked at again after the week has ended, since an ended board no longer changes and
        // could have kept the name differently.
        Assert.Equal(shown, (string?)(await BoardAsync(game))[0]!["UserName"]);

        await rival.CallAsync("Gdpr/EraseUser");
        // Erasing reaches the ended board too: the row stays, under the name of a guest.
        Assert.Equal("Guest", (string?)(await BoardAsync(game))[0]!["UserName"]);
        // 20 letters are looked for, which also finds any longer piece of the name.
        Assert.DoesNotContain(shown, ServerFileText);
    }

    /// <summary>
    /// Sets a distance from the real clock, so time runs on from there. Calls don't add up, and
    /// going back is possible.
    /// </summary>
    void GoTo(DateTime time) => Controls.TimeTravel = time - DateTime.UtcNow;

    /// <summary>
    /// The points passed here are those of the league, not of the week; a new week starts without
    /// points until WinAsync reports some.
    /// </summary>
    async Task<Game> StartWeekAsync(int masteryPoints = 0)
    {
        GoTo(Monday);
        var game = NewGame();
        await game.LoginAsync();
        await game.PlayAsync(levels: 20, masteryPoints);
        return game;
    }

    /// <summary>
    /// Without an end the date is the default one, and the points count for the week that is
    /// running.
    /// </summary>
    static Task<JsonObject> WinAsync(Game game, int points, DateTime ends = default) => game.SyncAsync(new()
    {
        // The game can't decide its place.
        [Slot] = new JsonObject { ["Progress"] = new JsonObject { ["MetaPoints"] = points, ["FinalPlace"] = 2 }, ["CurrentChallengeEndTime"] = ends, ["CurrentPlace"] = 3 },
    });

    static async Task<JsonNode> AskAsync(Game game) => (await game.SyncAsync(new() { [Slot] = null }))[Slot]!;

    static async Task<JsonNode[]> BoardAsync(Game game) =>
        [.. (await game.CallAsync("MasteryChallenge/GetLeaderboard", new() { ["RewardId"] = 0 }))["Result"]!["Leaderboard"]!.AsArray().Select(row => row!)];

    /// <summary>
    /// Throws unless exactly one row is the player's.
    /// </summary>
    static int PlaceIn(JsonNode[] board) => (int)board.Single(row => (bool)row["IsItMe"]!)["Rank"]!;
}
