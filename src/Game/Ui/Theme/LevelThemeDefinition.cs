/*
 * Turns a table keyed by colour names into an array indexed by LevelThemeColor.
 */
using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// A named table of a season's colours.
public sealed class LevelThemeDefinition(string name, IReadOnlyDictionary<string, Color> colors)
{
    /// <summary>
    /// GetNames sorts by value, so each name lands at its own number; a name missing from the table
    /// becomes white.
    /// </summary>
    readonly Color[] _colors = [.. Enum.GetNames<LevelThemeColor>().Select(key => colors.GetValueOrDefault(key, Color.White))];

    public string Name { get; } = "LevelTheme_" + name;

    public Color GetColor(LevelThemeColor key) => _colors[(int)key];

    public void SetColor(LevelThemeColor key, Color color) => _colors[(int)key] = color;
}
