using System.Text;

namespace KestovarWords.ContentSmith;

/// The quiz questions that the game's database receives with its migrations.
/// They depend on the clues alone, never on the search for levels: a migration that has shipped must not change.
public static class ContentPacks
{
    static readonly (string Name, int Rows)[] _packs =
    [
        ("MarbixContentPackOne", 101),
        ("MarbixContentPackTwo", 101),
        ("MarbixContentPackThree", 101),
        ("MarbixContentPackFour", 101),
        ("MarbixContentPackFive", 101),
        ("MarbixContentPackSix", 101),
        ("MarbixContentPackSeven", 101),
        ("MarbixContentPackEight", 85),
        ("MissingDailyChallengeContent", 14),
    ];

    public static IEnumerable<(string Name, string Sql)> Write(IReadOnlyList<Clue> clues)
    {
        var total = _packs.Sum(pack => pack.Rows);
        var written = 0;
        foreach (var (name, rows) in _packs)
        {
            var sql = new StringBuilder();
            for (var last = written + rows; written < last; written++)
                // An even walk through the book takes something from every category.
                sql.Append(Row(written + 1, clues[written * clues.Count / total]));
            yield return (name, sql.ToString());
        }
    }

    static string Row(int id, Clue clue) =>
        $"REPLACE INTO questions(id, category, clue, answer, lead_in) VALUES ({id}, {Quote(clue.Category)}, {Quote(clue.Text)}, {Quote(clue.Answer)}, {Quote(clue.LeadIn)});\n";

    /// Apostrophes are doubled although the text stands in double quotes; the last migration makes them single again.
    static string Quote(string text) => $"\"{text.Replace("\"", "\"\"").Replace("'", "''")}\"";
}
