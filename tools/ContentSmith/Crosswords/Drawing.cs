namespace KestovarWords.ContentSmith;

/// Reads the words of a crossword off a drawing of it, one line for each row, a full stop for each empty square.
public static class Drawing
{
    public static IEnumerable<(string Answer, Slot Slot)> Words(string drawing)
    {
        var rows = drawing.Split('\n').Select(row => row.TrimEnd()).ToArray();
        var columns = Enumerable.Range(0, rows.Max(row => row.Length))
            .Select(column => string.Concat(rows.Select(row => column < row.Length ? row[column] : '.')));
        return Runs(rows, true).Concat(Runs(columns, false));
    }

    static IEnumerable<(string, Slot)> Runs(IEnumerable<string> lines, bool across)
    {
        foreach (var (line, text) in lines.Index())
            for (var start = 0; start < text.Length;)
            {
                var end = text.IndexOf('.', start) is var gap and >= 0 ? gap : text.Length;
                if (end - start > 1)
                    yield return (text[start..end], across ? new Slot(true, line, start, end - start) : new Slot(false, start, line, end - start));
                start = end + 1;
            }
    }
}
