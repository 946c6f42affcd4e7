namespace KestovarWords.Ui;

/// For trying themes and making new ones while the game runs.
public static class SpareLevelThemeMaster
{
    public static void SetRandomTheme(this LevelThemeMaster master) => master.SetTheme(Random.Shared.Next(master.Themes.Count));

    /// Keeps the colours that are shown now in a theme, which becomes the active one; without a theme, in the one that is active already.
    public static LevelThemeDefinition SaveToDefinition(this LevelThemeMaster master, LevelThemeDefinition? definition = null)
    {
        definition ??= master.ActiveTheme;
        foreach (var key in Enum.GetValues<LevelThemeColor>()) definition.SetColor(key, ThemePalette.Get(key));
        master.LoadFromDefinition(definition);
        return definition;
    }
}
