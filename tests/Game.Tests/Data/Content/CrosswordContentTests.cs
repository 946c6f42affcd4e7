/*
 * Checks the year's crosswords as one body of content: that they can be solved, keep their ids and
 * read decently. The static constructor appends the server's seasons and days to those that ship
 * with the game, and the tests read the joined lists directly or through Crosswords. Those lists
 * are static and shared, so a test must not change them. Small crosswords written as text show
 * separately what the checking tools report.
 */
using KestovarWords.ContentSmith;
using KestovarWords.Data;

namespace KestovarWords.Tests;

/// A year of levels and days: the beginning comes with the game, the rest from the server.
public class CrosswordContentTests
{
    static readonly SeasonsBalanceDTO _seasons = DefaultFiles.Read<SeasonsBalanceDTO>("Balance/Seasons");
    static readonly DailyChallengeDTO _dailyChallenge = DefaultFiles.Read<DailyChallengeDTO>("Balance/DailyChallenge");

    /// <summary>
    /// Built anew on each access, levels before days; the comparison with the kept crosswords
    /// relies on that order.
    /// </summary>
    static BalanceCrosswordDTO[] Crosswords => Of(_seasons.Seasons, _dailyChallenge.Days);

    /// <summary>
    /// Whole weeks are checked before the server's days are added, because the rule is about the
    /// shipped days alone. An assertion that fails here fails every test of the class, as the type
    /// can't be initialised.
    /// </summary>
    static CrosswordContentTests()
    {
        // Played without the server, the days go round in a smaller circle.
        Assert.Equal(0, _dailyChallenge.Days.Count % 7);
        _seasons.Seasons.AddRange(DefaultFiles.ReadServers<SeasonsBalanceDTO>("Seasons").Seasons);
        _dailyChallenge.Days.AddRange(DefaultFiles.ReadServers<DailyChallengeDTO>("DailyChallenge").Days);
    }

    [Fact]
    public void Every_level_and_every_daily_challenge_can_be_solved()
    {
        // After joining, the numbers must run from 1 without gap, repeat or disorder, so the
        // server's seasons have to continue where the shipped ones end.
        Assert.Equal(Enumerable.Range(1, _seasons.TotalSeasons), _seasons.Seasons.Select(season => season.Number));
        Assert.Equal(364, _dailyChallenge.Days.Count);
        Assert.Empty(ContentCheck.Faults(_seasons, _dailyChallenge));
    }

    /// <summary>
    /// The digit is the column in which a row's word starts. In the second case the S of SUN, E of
    /// YEAST and X of XRAY meet in column 1. In the third, EGG begins in column 1 and leaves a gap
    /// between S and X in column 0, so nothing is reported.
    /// </summary>
    [Theory]
    [InlineData("0SUN 0EGG 0XRAY", "SEX")]
    [InlineData("1SUN 0YEAST 1XRAY", "SEX")]
    [InlineData("0SUN 1EGG 0XRAY")]
    public void Nothing_is_read_downwards_that_you_would_not_say_to_a_child(string rows, params string[] slips) =>
        Assert.Equal(slips, Manners.Slips([.. rows.Split(' ').Select(row => (row[0] - '0', row[1..]))]));

    static BalanceCrosswordDTO[] Of(IEnumerable<BalanceSeasonDTO> seasons, IEnumerable<BalanceDailyChallengeDTO> days) =>
        [.. seasons.SelectMany(season => season.Levels).Select(level => level.Crossword), .. days.Select(day => day.Crossword)];

    /// Players may be in the middle of any other.
    [Fact]
    public void The_tool_gives_up_only_a_crossword_that_has_lost_a_clue()
    {
        var clues = ClueBook.Read(DefaultFiles.Clues);
        Assert.Equal(Crosswords.Select(crossword => crossword.Id), Kept(clues));
        var lost = _dailyChallenge.Days[9].Crossword;
        // Withholding the clues for one answer of the tenth day must cost that day alone; all
        // other ids have to survive.
        Assert.Equal([lost.Id], Crosswords.Select(crossword => crossword.Id).Except(Kept(clues.Where(clue => clue.Answer != lost.Words[0].Answer))));

        static IEnumerable<Guid> Kept(IEnumerable<Clue> clues)
        {
            var standing = new StandingCrosswords(clues);
            var (levels, days) = (standing.Levels(_seasons.Seasons).Values, standing.Days(_dailyChallenge.Days).Values);
            return Of(CrosswordRecords.Seasons(levels), CrosswordRecords.Days(days)).Select(crossword => crossword.Id);
        }
    }

    [Fact]
    public void No_crossword_word_or_question_shares_its_id()
    {
        var words = Crosswords.SelectMany(crossword => crossword.Words).ToArray();
        // The ids of crosswords, words and questions go into one pool, so a word may not share its
        // id with a question either.
        Guid[] ids = [.. Crosswords.Select(crossword => crossword.Id), .. words.Select(word => word.Id), .. words.Select(word => word.Question.Id)];
        Assert.DoesNotContain(Guid.Empty, ids);
        Assert.Equal(ids.Length, ids.Distinct().Count());
    }

    /// <summary>
    /// In the second case ROAD puts its R on the S of SUN: the letters clash, and downwards the S
    /// that stays gives SOAD. In the last, SOAP stands in rows 1 to 4, and counting from row 0
    /// makes that 5 rows.
    /// </summary>
    [Theory]
    [InlineData("SUN>0,0 SOAPv0,0 NOSEv0,2 PIE>3,0")]
    [InlineData("SUN>0,0 ROADv0,0", "ROAD crosses a word in another letter", "SOAD can be read but is no word")]
    [InlineData("SUN>0,0 SOAPv0,0 OAK>1,0 SEAv0,0", "SEA crosses a word in another letter", "UA can be read but is no word", "NK can be read but is no word")]
    [InlineData("SUN>0,0 PIE>2,4", "its words don't hang together")]
    [InlineData("SO>0,0 SOAPv0,0", "SO can't be entered with both input styles")]
    [InlineData("SUN>0,0 SUNv0,0", "SUN is asked twice")]
    [InlineData("SUN>1,0 SOAPv1,0", "3 by 5 squares don't fit between top bar and clue")]
    public void The_check_finds_what_would_stop_a_player(string words, params string[] faults)
    {
        var crossword = new BalanceCrosswordDTO { Words = [.. words.Split(' ').Select(Word)] };
        Assert.Equal(faults, ContentCheck.CrosswordFaults(crossword));
    }

    /// SUN>1,2 lies in row 1 from column 2 on; with a v in place of the > it stands.
    static BalanceWordDTO Word(string text, int index)
    {
        // Answers are written in capitals, so a small v can only be the sign.
        var sign = text.IndexOfAny(['>', 'v']);
        var place = text[(sign + 1)..].Split(',').Select(int.Parse).ToArray();
        return new BalanceWordDTO
        {
            StartRow = place[0],
            StartColumn = place[1],
            Placement = text[sign] == '>' ? BalancePlacementTypeDTO.Horizontal : BalancePlacementTypeDTO.Vertical,
            Question = new() { Answer = text[..sign], Clue = "?", LeadIn = "WHAT IS", Category = new() { Name = $"{index}" } },
        };
    }
}
