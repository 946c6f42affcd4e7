using KestovarWords.ContentSmith;
using KestovarWords.Data;

namespace KestovarWords.Tests;

public class CrosswordContentTests
{
    static readonly SeasonsBalanceDTO _seasons = DefaultFiles.Read<SeasonsBalanceDTO>("Balance/Seasons");
    static readonly DailyChallengeDTO _dailyChallenge = DefaultFiles.Read<DailyChallengeDTO>("Balance/DailyChallenge");

    [Fact]
    public void Every_level_and_every_daily_challenge_can_be_solved()
    {
        Assert.Equal(Enumerable.Range(1, 12), _seasons.Seasons.Select(season => season.Number));
        Assert.All(_seasons.Seasons, season => Assert.Equal(9, season.Levels.Count));
        Assert.InRange(_dailyChallenge.Days.Count, 90, int.MaxValue);
        Assert.Empty(ContentCheck.Faults(_seasons));
        Assert.Empty(ContentCheck.Faults(_dailyChallenge));
    }

    [Fact]
    public void No_crossword_word_or_question_shares_its_id()
    {
        var crosswords = _seasons.Seasons.SelectMany(season => season.Levels).Select(level => level.Crossword)
            .Concat(_dailyChallenge.Days.Select(day => day.Crossword)).ToArray();
        var words = crosswords.SelectMany(crossword => crossword.Words).ToArray();
        Guid[] ids = [.. crosswords.Select(crossword => crossword.Id), .. words.Select(word => word.Id), .. words.Select(word => word.Question.Id)];
        Assert.DoesNotContain(Guid.Empty, ids);
        Assert.Equal(ids.Length, ids.Distinct().Count());
    }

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
