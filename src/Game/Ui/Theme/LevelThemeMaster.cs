/*
 * Keeps the active season theme and a working copy of its colours, which UpdateTheme hands to the
 * shaders and to ThemePalette. Loading replaces the whole copy at once, while the blends rewrite
 * it step by step. OnCreate loads the first theme, so Themes must hold at least one by then.
 */
using KestovarWords.Engine;

namespace KestovarWords.Ui;

public interface ILevelThemeMaster
{
    Color GetThemeColor(LevelThemeColor color);
    void LoadFromDefinition(LevelThemeDefinition? definition);

    /// Blends what the screens show between two themes, found by name.
    void AnimateFromToDefinition(string fromName, string toName, float delay, float time);

    void SetThemeBySeasonNumber(int season);

    /// Lets all that is shown glide into a season's colours. Who asks for one gets the new one at once.
    void BlendToSeason(int season, float seconds);
}

/// Dresses the game in the colours of the season.
public sealed class LevelThemeMaster : Component, ILevelThemeMaster
{
    const int SeasonThemes = 5;

    /// What a blend moves; everything else changes when the new theme is loaded.
    static readonly LevelThemeColor[] Blended =
    [
        LevelThemeColor.BackgroundGradient0, LevelThemeColor.BackgroundGradient1, LevelThemeColor.BackgroundGradient2,
        LevelThemeColor.BackgroundGradient3, LevelThemeColor.BackgroundGradient4, LevelThemeColor.BackgroundAccent,
        LevelThemeColor.BannerGradient0, LevelThemeColor.BannerGradient1, LevelThemeColor.TopBar,
        LevelThemeColor.TopBarElements, LevelThemeColor.PowerUpButton,
    ];

    readonly Color[] _working = new Color[Enum.GetValues<LevelThemeColor>().Length];
    Tween? _blend;

    /// The season themes are the first ones.
    public IReadOnlyList<LevelThemeDefinition> Themes { get; set; } = [];

    public int FirstSeason { get; set; } = 1;

    public LevelThemeDefinition ActiveTheme { get; private set; } = null!;

    protected override void OnCreate() => SetThemeBySeasonNumber(FirstSeason);

    public Color GetThemeColor(LevelThemeColor color) => ActiveTheme.GetColor(color);

    public void LoadFromDefinition(LevelThemeDefinition? definition)
    {
        // A season blend still running would overwrite the loaded colours at its next step.
        _blend?.Cancel();
        // Null keeps the current theme and loads its colours again.
        ActiveTheme = definition ?? ActiveTheme;
        for (var i = 0; i < _working.Length; i++) _working[i] = ActiveTheme.GetColor((LevelThemeColor)i);
        UpdateTheme();
    }

    public void AnimateFromToDefinition(string fromName, string toName, float delay, float time)
    {
        if (GetThemeByName(fromName) is { } from && GetThemeByName(toName) is { } to) AnimateFromToDefinition(from, to, delay, time);
    }

    public void AnimateFromToDefinition(LevelThemeDefinition from, LevelThemeDefinition to, float delay, float time)
    {
        // Shows the starting colours at once, so they are there throughout the delay; ActiveTheme
        // stays as it was.
        LerpTheme(from, to, 0);
        Tweens.Value(0, 1, time, at => LerpTheme(from, to, at), this).SetDelay(delay);
    }

    /// <summary>
    /// Seasons count from 1 and repeat after five: season 5 gives index 4, season 6 gives 0 again.
    /// </summary>
    public void SetThemeBySeasonNumber(int season) => SetTheme((season - 1) % SeasonThemes);

    public void BlendToSeason(int season, float seconds)
    {
        // A copy, because the steps below overwrite _working. Starting from what is shown now, a
        // blend that interrupts another goes on without a jump.
        Color[] before = [.. _working];
        ActiveTheme = GetTheme((season - 1) % SeasonThemes);
        _blend?.Cancel();
        _blend = Tweens.Value(0, 1, seconds, at =>
        {
            // Every colour moves here, not just those in Blended.
            for (var i = 0; i < _working.Length; i++) _working[i] = Color.Lerp(before[i], ActiveTheme.GetColor((LevelThemeColor)i), at);
            UpdateTheme();
        }, this);
    }

    public void SetTheme(int index) => LoadFromDefinition(GetTheme(index));

    /// <summary>
    /// An index out of range, such as the -1 of season 0, falls back to the first theme.
    /// </summary>
    public LevelThemeDefinition GetTheme(int index) => index >= 0 && index < Themes.Count ? Themes[index] : Themes[0];

    /// <summary>
    /// Expects the name without its prefix; the first match wins, and null means there is none.
    /// </summary>
    public LevelThemeDefinition? GetThemeByName(string name) => Themes.FirstOrDefault(theme => theme.Name == "LevelTheme_" + name);

    public void LerpTheme(LevelThemeDefinition from, LevelThemeDefinition to, float at)
    {
        foreach (var key in Blended) _working[(int)key] = Color.Lerp(from.GetColor(key), to.GetColor(key), at);
        UpdateTheme();
    }

    void UpdateTheme()
    {
        // Shaders get just the Blended keys, as globals such as _ThemeColor_TopBar; the palette
        // gets the whole array.
        foreach (var key in Blended) ShaderGlobals.SetColor("_ThemeColor_" + key, _working[(int)key]);
        ThemePalette.Publish(_working);
    }
}
