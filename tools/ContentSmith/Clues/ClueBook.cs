/*
 * Loads the tab-separated clue file into Clue records and stops at the first line that breaks the
 * format, so a caller gets the whole book or an exception.
 */
namespace KestovarWords.ContentSmith;

/// All questions of the game, as they stand in assets/content/questions.tsv.
public static class ClueBook
{
    const string Header = "category\tclue\tanswer\tlead_in\tdifficulty";

    public static IReadOnlyList<Clue> Read(string path)
    {
        var lines = File.ReadAllLines(path);
        if (lines.Length == 0 || lines[0] != Header)
            throw new InvalidDataException($"{path} must start with the columns: {Header.Replace('\t', ' ')}");
        return [.. lines.Skip(1).Select((line, index) => Parse(line, index + 2))];
    }

    static Clue Parse(string line, int number)
    {
        var fields = line.Split('\t');
        if (fields.Length != 5 || fields.Any(string.IsNullOrWhiteSpace) || !int.TryParse(fields[4], out var difficulty))
            throw new InvalidDataException($"Line {number} of the clues needs five filled columns: {line}");
        return new Clue(fields[0], fields[1], fields[2], fields[3], difficulty);
    }
}
