namespace KestovarWords.Server;

/// Tells from where a game calls. It plays beside the server, so this machine's settings say it.
static class Countries
{
    /// For a machine that doesn't say: everybody lives in the valley.
    static readonly Country Valley = new("Kestovar", "");

    public static Country OfThisMachine() => Of(
        Environment.GetEnvironmentVariable("LC_ALL") is { Length: > 0 } all ? all : Environment.GetEnvironmentVariable("LANG") ?? "");

    /// The country in a locale such as "en_IE.UTF-8".
    public static Country Of(string locale)
    {
        var code = locale.Split('.', '@')[0].Split('_', '-') is [_, .., var last] ? last : "";
        using var table = new StreamReader(typeof(Countries).Assembly.GetManifestResourceStream("countries.tsv")!);
        while (table.ReadLine() is { } line)
            if (line.Split('\t') is [var entry, var name] && entry.Equals(code, StringComparison.OrdinalIgnoreCase))
                return new Country(name, entry);
        return Valley;
    }
}
