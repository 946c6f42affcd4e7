using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// The colours that the screens show now: they follow a blend from one season to the next.
public static class ThemePalette
{
    static readonly Color[] Colors = [.. Enumerable.Repeat(Color.White, Enum.GetValues<LevelThemeColor>().Length)];

    public static event Action? Changed;

    public static Color Get(LevelThemeColor key) => Colors[(int)key];

    public static void Publish(ReadOnlySpan<Color> colors)
    {
        colors.CopyTo(Colors);
        Changed?.Invoke();
    }
}
