using System.Text.Json;

namespace KestovarWords.Server;

/// A player's week in the tournament: where, against whom, and how far. Once it has ended, the board stays as it was.
sealed record Week(DateTime Ends, int League, int Group, int Points, Guid[] ClaimedMilestones, BoardRow[]? FinalBoard = null, LaterWeek[]? Later = null)
{
    public DateTime Begins => Ends.Date.AddDays(-6);

    /// 0 while the week goes on.
    public int FinalPlace => FinalBoard is null ? 0 : Board.PlaceIn(FinalBoard);

    /// Weeks end on Sundays, a minute before midnight.
    public static DateTime EndAfter(DateTime time)
    {
        var end = DateTime.SpecifyKind(time.Date, DateTimeKind.Utc).AddDays((7 - (int)time.DayOfWeek) % 7 + 1).AddMinutes(-1);
        return time < end ? end : end.AddDays(7);
    }
}

/// The week's tournament. The game says how many points the player has won; league, places, the week's end and its prizes are decided here.
sealed class Tournament(ServerFile file, Players players, Balance balance, TimeProvider clock) : IOwnRecord
{
    /// The first three places win something.
    public const int Prizes = 3;

    public string Slot => "PlayerMasteryChallenge";

    DateTime Now => clock.GetUtcNow().UtcDateTime;

    MasteryRules Rules => JsonSerializer.Deserialize(balance["MasteryChallenge"], Wire.Default.MasteryRules)!;

    public bool Take(Player player, JsonElement sent)
    {
        if (JsonSerializer.Deserialize(sent, Wire.Default.MasteryRecord) is not { Progress: { } played } record) return true;
        var known = Find(player);
        // With a clock that was ahead, the week that still runs may have been decided: what is won now counts for the next one.
        var runs = Week.EndAfter(known is { FinalBoard: not null } && Now < known.Ends ? known.Ends : Now);
        // Played without the server, a week can be over before it is heard of here.
        var ends = EndOf(record.CurrentChallengeEndTime, runs);
        LaterWeek[] won = [new(ends, played.MetaPoints), .. (record.LaterWeeks ?? []).Select(later => later with { EndTime = EndOf(later.EndTime, runs) })];
        var week = known ?? Begin(player, ends);
        // The game doesn't wait for the result of a week without points.
        if (week.Points == 0 && week.Ends < ends) week = Begin(player, ends);
        var counting = won.Where(part => part.EndTime == week.Ends).ToArray();
        if (week.FinalBoard is null && counting.Length > 0) week = week with { Points = Math.Max(counting.Sum(part => part.MetaPoints), 0) };
        if (week.Ends == ends) week = week with { ClaimedMilestones = played.ClaimedPersonalRewardIds ?? [] };
        week = Keep(player, week with { Later = [.. won.Where(part => part.EndTime > week.Ends && part.MetaPoints > 0)] });
        if (week.Ends == ends && week.FinalBoard is not null && played.ClaimedTournamentReward) week = GoOn(player, week);
        return week.Ends == ends && week.FinalPlace == played.FinalPlace;
    }

    public JsonElement? For(Player player)
    {
        if (Current(player) is not { } week) return null;
        var standing = new MasteryStanding(
            player.Id, players.NameOf(player.Id), week.Points, ClaimedTournamentReward: false, week.ClaimedMilestones, week.League, week.FinalPlace, week.Group);
        return JsonSerializer.SerializeToElement(
            new MasteryRecord(standing, week.Ends, Board.PlaceIn(RowsOf(player, week)), week.Later ?? []), Wire.Default.MasteryRecord);
    }

    public GroupReply Group(Player player) => new(Current(player) is { } week ? [.. RowsOf(player, week).Select(players.Name)] : []);

    /// Says the same again until the game has told that it has the prize: the first answer may have been lost.
    public PrizeReply ClaimPrize(Player player)
    {
        const int NoPrizeForThisPlace = 3;
        if (Current(player) is not { FinalPlace: > 0 and <= Prizes } week) return new PrizeReply([], NoPrizeForThisPlace);
        var rules = Rules;
        var league = rules.Groups.First(group => group.MasteryPointsLimit == week.League).Id;
        return new PrizeReply(rules.TournamentChallenges.First(prize => prize.GroupId == league && prize.Place == week.FinalPlace).Rewards);
    }

    /// The week that counts for the player, decided as soon as its time is over. Null before the tournament is open to the player.
    Week? Current(Player player)
    {
        var week = Find(player) ?? (players.ProgressOf(player).Level >= Rules.UnlockLevel ? Begin(player, Week.EndAfter(Now)) : null);
        if (week is null || Now < week.Ends) return week;
        if (week.Points == 0) week = GoOn(player, week);
        return week.FinalBoard is null && Now >= week.Ends ? Keep(player, week with { FinalBoard = RowsOf(player, week) }) : week;
    }

    /// To the next week in which the player has won something, or else to the one that runs.
    Week GoOn(Player player, Week week) => week.Later is [var next, .. var rest]
        ? Keep(player, Begin(player, next.EndTime) with { Points = next.MetaPoints, Later = rest })
        : Begin(player, Week.EndAfter(Now));

    /// A week as the server counts it, whatever the clock of the game says.
    static DateTime EndOf(DateTime told, DateTime runs)
    {
        var ends = told == default ? runs : Week.EndAfter(told.AddMinutes(-1));
        return ends < runs ? ends : runs;
    }

    Week Begin(Player player, DateTime ends)
    {
        var (rules, points) = (Rules, players.ProgressOf(player).MasteryPoints);
        var league = rules.Groups.Select(group => group.MasteryPointsLimit).Where(limit => limit <= points).DefaultIfEmpty().Max();
        var others = file.Read(row => row.GetInt32(0), "SELECT count(*) FROM week WHERE ends = ?1 AND league = ?2 AND player <> ?3", Moment.Write(ends), league, player.Id)[0];
        return Keep(player, new Week(ends, league, others / rules.GroupCapacity + 1, 0, []));
    }

    /// The players of the group, and neighbours in all places that are left.
    BoardRow[] RowsOf(Player player, Week week)
    {
        if (week.FinalBoard is { } final) return final;
        var board = new Board();
        var others = file.Read(row => (Id: row.GetInt32(0), Points: row.GetInt32(1)),
            "SELECT player, points FROM week WHERE ends = ?1 AND league = ?2 AND number = ?3", Moment.Write(week.Ends), week.League, week.Group);
        foreach (var (id, points) in others) board.Add(id, points, isMe: id == player.Id);
        var until = Now < week.Ends ? Now : week.Ends;
        foreach (var neighbour in NeighboursOf(week).Take(Rules.GroupCapacity - others.Count))
            board.Add(neighbour, neighbour.PointsBetween(week.Begins, until));
        return board.Rows();
    }

    /// Higher leagues play faster.
    IEnumerable<Neighbour> NeighboursOf(Week week)
    {
        var (all, leagues) = (Neighbours.All, Rules.Groups);
        var rank = leagues.Count(group => group.MasteryPointsLimit < week.League);
        var count = all.Count * 2 / 3;
        var slowest = leagues.Length > 1 ? (all.Count - count) * rank / (leagues.Length - 1) : 0;
        return all.Skip(slowest).Take(count).OrderBy(neighbour => Chance.Of(neighbour.Name, week.Ends.Ticks + week.Group));
    }

    /// No week ends later than the one that runs, but for a clock that was ahead.
    Week? Find(Player player)
    {
        var week = file.Read(static row => JsonSerializer.Deserialize(row.GetString(0), Wire.Default.Week)!,
            "SELECT json FROM week WHERE player = ?1", player.Id).FirstOrDefault();
        var runs = Week.EndAfter(Now);
        return week?.Ends > runs ? Keep(player, week with { Ends = runs }) : week;
    }

    Week Keep(Player player, Week week)
    {
        file.Run("INSERT OR REPLACE INTO week (player, ends, league, number, points, json) VALUES (?1, ?2, ?3, ?4, ?5, ?6)",
            player.Id, Moment.Write(week.Ends), week.League, week.Group, week.Points, JsonSerializer.Serialize(week, Wire.Default.Week));
        return week;
    }
}
