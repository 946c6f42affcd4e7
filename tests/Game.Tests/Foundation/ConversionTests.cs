/*
 * Pins down how loose values turn into other types and how tab-separated text turns into rows.
 */
using KestovarWords.Collections;

namespace KestovarWords.Tests;

public class ConversionTests
{
    enum Fruit { Apple = 1, Pear = 2 }

    /// <summary>
    /// Shares the name Pear with Fruit under another number, so the tests can tell that enums are
    /// matched by name: Pear is 7 here and still becomes 2. Oak has no match and falls back to the
    /// default.
    /// </summary>
    enum Tree { Pear = 7, Oak = 8 }

    [Fact]
    public void Loose_values_become_what_is_asked_for_or_the_default()
    {
        Assert.Equal(42, "42".To<long>());
        Assert.Equal(5, "abc".To(5L));
        Assert.Equal("42", 42.To<string>());
        Assert.Equal(1.5f, "1.5".To<float?>());
        Assert.Equal(7, Tree.Pear.To<int>());
        Assert.Equal(Fruit.Pear, Tree.Pear.To<Fruit>());
        Assert.Equal(Fruit.Apple, Tree.Oak.To(Fruit.Apple));
        Assert.Equal(Fruit.Pear, 2L.To<Fruit>());
        Assert.Equal(3, ((object?)null).To(3));
        // A number without a name is still accepted and kept as it is.
        Assert.True(9.TryParseToEnum<Fruit>(out var unnamed) && (int)unnamed == 9);
    }

    [Fact]
    public void Tables_keep_their_empty_columns()
    {
        // Mixes both kinds of line end; the last one adds no empty row.
        var rows = TSVDataReader.ReadRows("name\tcount\tnote\r\nlamp\t\tred\r\noil\t2\tblue\n", skipHeader: true);
        Assert.Equal(["lamp||red", "oil|2|blue"], rows.Map(row => string.Join('|', Enumerable.Range(0, row.NumColumns).Select(row.Get))));
    }
}
