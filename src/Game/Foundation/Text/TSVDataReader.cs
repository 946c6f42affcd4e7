namespace KestovarWords;

public interface IRow
{
    int NumColumns { get; }
    string Get(int index);
}

/// Tables as texts: a line for each row, tabs between the columns.
public static class TSVDataReader
{
    sealed record Row(string[] Columns) : IRow
    {
        public int NumColumns => Columns.Length;

        public string Get(int index) => Columns[index];
    }

    public static List<IRow> ReadRows(string text, bool skipHeader) =>
        [.. text.SplitRemovingEmpty('\n').Skip(skipHeader ? 1 : 0).Select(line => new Row(line.TrimEnd().Split('\t')))];
}
