using System.Text;

namespace KestovarWords;

/// Taking texts apart and comparing them.
public static class SpareStringExtensions
{
    public static bool IsEmpty(this string str) => str.Length == 0;

    /// Takes names too, such as "red". Clear for a text that is no colour.
    public static Engine.Color ToColor(this string hex)
    {
        if (Engine.Color.TryFromHex(hex, out var color)) return color;
        var named = System.Drawing.Color.FromName(hex.Replace("grey", "gray", StringComparison.OrdinalIgnoreCase));
        return new Engine.Color32(named.R, named.G, named.B, named.A);
    }

    public static string DecapitalizeFirst(this string str) => str.Length == 0 ? str : char.ToLowerInvariant(str[0]) + str[1..];

    public static List<int> AllIndexesOf(this string str, char value)
    {
        var indexes = new List<int>();
        for (var i = str.IndexOf(value); i >= 0; i = str.IndexOf(value, i + 1)) indexes.Add(i);
        return indexes;
    }

    public static int IndexOfFirstNumber(this string s) => s.AsSpan().IndexOfAnyInRange('0', '9');

    public static Dictionary<char, int> CountCharacters(this string s) => s.CountBy(static character => character).ToDictionary();

    public static int ToHexValue(this char h) => char.IsAsciiHexDigit(h) ? Convert.ToInt32(h.ToString(), 16) : -1;

    public static string EncodeToBase64(this string? toEncode) =>
        string.IsNullOrEmpty(toEncode) ? "" : Convert.ToBase64String(Encoding.UTF8.GetBytes(toEncode));

    public static string DecodeFromBase64(this string? encodedString) =>
        string.IsNullOrEmpty(encodedString) ? "" : Encoding.UTF8.GetString(Convert.FromBase64String(encodedString));

    /// The default for a text that names no member.
    public static T ParseEnum<T>(this string? value) where T : struct, Enum => Enum.TryParse<T>(value, ignoreCase: true, out var parsed) ? parsed : default;

    public static bool IsAnagram(this string wordOne, string wordTwo) => wordOne.ToLowerInvariant().Order().SequenceEqual(wordTwo.ToLowerInvariant().Order());
}
