using KestovarWords.Crossword.KeyboardInput;
using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// The looks of keys and bubble in one theme.
public sealed record KeyboardThemeData(Sprite KeyboardButtonSprite, Sprite KeyboardTooltipSprite);

/// Dresses the keyboard for a season. The game's own keys take their colours from the season and need no other looks.
public static class KeyboardThemes
{
    /// Seasons beyond the last theme begin again with the first.
    public static KeyboardThemeData GetKeyboardThemeDataBySeasonNumber(this IReadOnlyList<KeyboardThemeData> themes, int season) => themes[season % themes.Count];

    public static void SetKeyboardTheme(this KeyboardInputView keyboard, KeyboardThemeData theme)
    {
        keyboard.Tooltip.SetThemeSprite(theme.KeyboardTooltipSprite);
        foreach (var key in keyboard.LetterButtons) key.SetThemeSprite(theme.KeyboardButtonSprite);
    }

    public static void SetThemeSprite(this KeyboardButton key, Sprite sprite) => SetSprite(key.Cap, "key-face", sprite);

    public static void SetThemeSprite(this TooltipView tooltip, Sprite sprite) => SetSprite(tooltip.Transform.Find("Bubble")!, "key-bubble", sprite);

    static void SetSprite(Transform part, string layer, Sprite sprite) => part.Find(layer)!.Object.Get<Image>()!.Sprite = sprite;
}
