/*
 * Offers string helpers for shuffling, rich-text tags, naming styles and splitting. Camelize
 * relies on Capitalize, and casing goes by the invariant culture, so names come out alike on every
 * device.
 */
using System.Globalization;
using System.Text;

namespace KestovarWords;

public static class StringExtensions
{
    static readonly TextInfo TitleCase = CultureInfo.InvariantCulture.TextInfo;

    public static string Shuffle(this string str, Random? random = null)
    {
        random ??= new Random(Environment.TickCount);
        var characters = str.ToCharArray();
        for (var i = characters.Length - 1; i > 0; i--)
        {
            var j = random.Next(i + 1);
            (characters[i], characters[j]) = (characters[j], characters[i]);
        }
        return new string(characters);
    }

    public static string Color(this string val, string color) => $"<color={color}>{val}</color>";

    public static string Bold(this string val) => $"<b>{val}</b>";

    /// PowerUpUsed becomes power_up_used.
    public static string Underscore(this string str, bool toLowerCase = true)
    {
        var text = new StringBuilder(str);
        // Runs backwards because an insertion shifts only what follows it: PowerUpUsed gets its
        // underscores at 7, then at 5. Index 0 is skipped, so no underscore is put in front.
        for (var i = str.Length - 1; i > 0; i--)
            if (char.IsUpper(str[i]))
                text.Insert(i, '_');
        return toLowerCase ? text.ToString().ToLowerInvariant() : text.ToString().ToUpperInvariant();
    }

    /// first_journey becomes FirstJourney.
    public static string Camelize(this string str) =>
        str.Any(char.IsUpper) && !str.Contains(' ') && !str.Contains('_')
            ? str
            : str.Replace('_', ' ').Capitalize().Replace(" ", "");

    /// <summary>
    /// Lowers the rest of each word unless it is all capitals. Camelize therefore returns
    /// FirstJourney early, or it would become Firstjourney.
    /// </summary>
    public static string Capitalize(this string str) => TitleCase.ToTitleCase(str);

    public static string[] SplitRemovingEmpty(this string str, char separator) => str.Split(separator, StringSplitOptions.RemoveEmptyEntries);
}
