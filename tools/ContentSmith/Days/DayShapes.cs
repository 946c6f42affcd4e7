namespace KestovarWords.ContentSmith;

/// The things from the valley that a day's words are stacked to, and how hard each weekday is.
public static class DayShapes
{
    public sealed record Weekday(double Difficulty, int HardClues, params (string Name, string Rows)[] Shapes);

    /// Word lengths from top to bottom. All of one shape are even or all are odd, so that the rows stand centred.
    /// Six rows leave one mistake for the third star; the long weekend has seven.
    static readonly Dictionary<DayOfWeek, Weekday> _weekdays = new()
    {
        [DayOfWeek.Monday] = new(1.25, 0,
            ("lantern", "357753"), ("house", "357555"), ("candle", "355557"), ("fir", "357573"), ("bell", "355577"), ("lighthouse", "353557"), ("pear", "335775")),
        [DayOfWeek.Tuesday] = new(1.35, 0,
            ("paper lantern", "466664"), ("chimney", "446666"), ("balloon", "468644"), ("cup", "666446"), ("lamp", "468446"), ("snowman", "446466"), ("hourglass", "664466")),
        [DayOfWeek.Wednesday] = new(1.45, 1,
            ("jar", "577775"), ("mushroom", "577555"), ("goblet", "775557"), ("boot", "555577"), ("tent", "355777"), ("teapot", "357775"), ("tower", "755557")),
        [DayOfWeek.Thursday] = new(1.5, 1,
            ("boat", "446486"), ("barrel", "468864"), ("roof", "446688"), ("lampshade", "466844"), ("chest", "666686"), ("crown", "646668"), ("bucket", "866664")),
        [DayOfWeek.Friday] = new(1.6, 1,
            ("bottle", "555777"), ("armchair", "557777"), ("basket", "577577"), ("umbrella", "577755"), ("vase", "755577"), ("kite", "577753"), ("drum", "775577")),
        [DayOfWeek.Saturday] = new(1.75, 2,
            ("ship", "4468886"), ("wheel", "4688864"), ("pine", "4646848"), ("anchor", "6446686"), ("tulip", "6886446"), ("market stall", "6886666"), ("bridge", "6668646")),
        [DayOfWeek.Sunday] = new(1.85, 2,
            ("manor", "3577777"), ("cake", "3557777"), ("fountain", "3557577"), ("hot-air balloon", "5777555"), ("windmill", "7557577"), ("church bell", "3555779"), ("moon", "5777775")),
    };

    /// Day 1 is a Tuesday in the game's calendar.
    public static Weekday Of(int day) => _weekdays[(DayOfWeek)((day + 1) % 7)];

    /// The shapes take turns from week to week.
    public static (string Name, IReadOnlyList<int> Rows) ShapeOf(int day)
    {
        var shapes = Of(day).Shapes;
        var (name, rows) = shapes[(day - 1) / 7 % shapes.Length];
        return (name, [.. rows.Select(row => row - '0')]);
    }
}
