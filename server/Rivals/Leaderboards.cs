namespace KestovarWords.Server;

/// Collects scores and puts them in their order. A board may be kept for weeks, so players get their names only when it is shown.
sealed class Board
{
    readonly List<BoardRow> _rows = [];

    public void Add(Neighbour neighbour, int score) => _rows.Add(new BoardRow(neighbour.Name, neighbour.Portrait, score, 0, false));

    public void Add(int player, int score, bool isMe) => _rows.Add(new BoardRow("", "", score, 0, isMe) { Player = player });

    /// Who is level with the player stands behind.
    public BoardRow[] Rows() =>
        [.. _rows.OrderByDescending(row => row.Score).ThenByDescending(row => row.IsItMe).Select((row, index) => row with { Rank = index + 1 })];

    public static int PlaceIn(BoardRow[] rows) => rows.First(row => row.IsItMe).Rank;
}

/// Who has won the most mastery points since the server's first day, in the world and in the player's country.
sealed class Leaderboards(Players players, Country country, DateTime birthday, TimeProvider clock)
{
    const int ShownRows = 50;

    /// The neighbours have played for a while when the first player comes.
    const int HeadStartDays = 45;

    /// A board may be shown so long before the game asks again.
    static readonly TimeSpan Freshness = TimeSpan.FromMinutes(5);

    public LeaderboardReply For(Player player) => new(Board(player, _ => true), Board(player, IsCompatriot));

    /// Every country has its neighbours.
    bool IsCompatriot(Neighbour neighbour) => Chance.Of(neighbour.Name + country.Code, 0) < 0.35;

    BoardPart Board(Player player, Func<Neighbour, bool> isShown)
    {
        var (now, board) = (clock.GetUtcNow().UtcDateTime, new Board());
        foreach (var neighbour in Neighbours.All.Where(isShown))
            board.Add(neighbour, neighbour.PointsBetween(birthday.AddDays(-HeadStartDays), now));
        foreach (var (id, points) in players.MasteryPointsIn(player.Region)) board.Add(id, points, isMe: id == player.Id);
        var rows = board.Rows();
        return new BoardPart([.. rows.Take(ShownRows).Select(players.Name)], players.Name(rows.First(row => row.IsItMe)), now + Freshness);
    }
}
