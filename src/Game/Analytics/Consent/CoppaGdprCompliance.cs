namespace KestovarWords.Analytics;

/// From which age on players may decide for themselves what is known about them.
public static class CoppaGdprCompliance
{
    const int UsualAge = 16;

    static readonly Dictionary<string, int> MinorAges = new()
    {
        ["BE"] = 13, ["BG"] = 14, ["HR"] = 16, ["CY"] = 14,
        ["DK"] = 13, ["DE"] = 16, ["FI"] = 13, ["FR"] = 15,
        ["GR"] = 15, ["GB"] = 13, ["HU"] = 16, ["IE"] = 16,
        ["IT"] = 14, ["LV"] = 13, ["LT"] = 14, ["LU"] = 16,
        ["MT"] = 13, ["NL"] = 16, ["AT"] = 14, ["PL"] = 16,
        ["PT"] = 13, ["RO"] = 16, ["SI"] = 15, ["SK"] = 16,
        ["ES"] = 14, ["CZ"] = 15, ["SE"] = 13, ["EE"] = 13,
        ["IS"] = 13, ["LI"] = 16, ["NO"] = 13, ["CH"] = 16,
    };

    public static bool IsMinor(int age, string? country) => age < MinorAges.GetValueOrDefault(country ?? "??", UsualAge);

    /// Whether the European rules of consent hold there.
    public static bool IsGdprCountry(string? country) => country is not null && MinorAges.ContainsKey(country);
}
