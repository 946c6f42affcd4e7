/*
 * Numbers the colours of a theme. The names are the keys by which a theme's table is read and the
 * numbers index the colour arrays, so the numbers must run from 0 without gaps, and a renamed
 * member misses its entry.
 */
using KestovarWords.Level;
namespace KestovarWords.Ui;

/// The colours of a season.
public enum LevelThemeColor
{
    BackgroundGradient0 = 0,
    BackgroundGradient1 = 1,
    BackgroundGradient2 = 2,
    BackgroundGradient3 = 3,
    BackgroundGradient4 = 4,
    BackgroundAccent = 5,
    BackgroundParticles = 6,
    BackgroundSmoke = 7,
    BannerGradient0 = 8,
    BannerGradient1 = 9,
    SelectedLetter = 10,
    UnselectedLetter = 11,
    DisabledLetter = 12,
    IncorrectLetter = 13,
    InputUnselectedLetter = 14,
    SwipeLine = 15,
    LetterRocket0 = 16,
    LetterRocket1 = 17,
    TopBar = 18,
    TopBarElements = 19,
    WordPreview = 20,
    WordPreviewIncorrect = 21,
    WordPreviewText = 22,
    PowerUpButton = 23,
    PuzzleBackground = 24,
    PuzzleBackgroundGlow = 25,
    PuzzleCategory = 26,
    PuzzleCategoryGlow = 27,
    PuzzleHighlight = 28,
}
