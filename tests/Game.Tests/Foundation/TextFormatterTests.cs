/*
 * Pins down the texts that players read for amounts, places, durations and sizes, with cases
 * chosen at the borders where the wording changes.
 */
namespace KestovarWords.Tests;

public class TextFormatterTests
{
    /// <summary>
    /// The unit is chosen before the digits are cut. So 999999 stays in thousands, as 999.99K when
    /// cut and as 1000K, not 1M, with ceiling; 1.234567 million gives 1.23M or 1.24M.
    /// </summary>
    [Theory]
    [InlineData(999, false, "999")]
    [InlineData(1000, false, "1K")]
    [InlineData(1500, false, "1.5K")]
    [InlineData(1234567, false, "1.23M")]
    [InlineData(1234567, true, "1.24M")]
    [InlineData(999999, false, "999.99K")]
    [InlineData(999999, true, "1000K")]
    [InlineData(-2500, false, "-2.5K")]
    public void Cash_is_cut_and_not_rounded(long cash, bool ceiling, string expected) => Assert.Equal(expected, TextFormatter.Cash(cash, 2, ceiling));

    /// <summary>
    /// 11, 13 and 111 end in "th" although their last digits are 1 and 3, while 22 follows its last
    /// digit.
    /// </summary>
    [Theory]
    [InlineData(1, "1st")]
    [InlineData(2, "2nd")]
    [InlineData(3, "3rd")]
    [InlineData(11, "11th")]
    [InlineData(13, "13th")]
    [InlineData(22, "22nd")]
    [InlineData(111, "111th")]
    public void Places_have_their_endings(int place, string expected) => Assert.Equal(expected, SpareTextFormatter.LeaderboardPlace(place));

    /// <summary>
    /// A day and a half reads as 2 days. From one hour on the text is hours and minutes, below that
    /// minutes and seconds, so 01:30 here means ninety minutes.
    /// </summary>
    [Theory]
    [InlineData("1.12:00:00", "2 days")]
    [InlineData("1.00:00:00", "1 day")]
    [InlineData("01:30:00", "01:30")]
    [InlineData("01:00:00", "01:00")]
    [InlineData("00:59:59", "59:59")]
    public void Durations_show_their_leading_parts(string duration, string expected) =>
        Assert.Equal(expected, TextFormatter.ShortDuration(TimeSpan.Parse(duration)));

    [Fact]
    public void Other_numbers_read_as_they_should()
    {
        Assert.Equal("1,234,567", TextFormatter.Commas(1234567));
        Assert.Equal("50%", SpareTextFormatter.Percent(0.5f));
        // A kilobyte counts 1024 bytes, so 1536 / 1024 = 1.5.
        Assert.Equal("1.5 KB", SpareTextFormatter.BytesToString(1536L));
        Assert.Equal("0 B", SpareTextFormatter.BytesToString(0L));
        Assert.Equal("+0", SpareTextFormatter.Signed(0));
        // Each capital begins a new word, so an acronym falls apart into single letters; Camelize
        // leaves capitals that are already there.
        Assert.Equal("x_m_l_reader", "XMLReader".Underscore());
        Assert.Equal("XMLCode", "XML_code".Camelize());
    }
}
