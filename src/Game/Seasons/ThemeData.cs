namespace KestovarWords.Seasons;

/// The level themes before and after a completed level.
public readonly record struct ThemeData(int CurrentThemeIndex, int NextThemeIndex);
