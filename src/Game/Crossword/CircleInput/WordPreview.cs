/*
 * Spells a word on a coloured pill and fits the pill's width to it. Show fills and reveals it,
 * while Hide and ShowIncorrect both clear the animator's Visible flag.
 */
using KestovarWords.Engine;
using KestovarWords.Ui;

namespace KestovarWords.Crossword.CircleInput;

/// The pill above the lantern that spells what the finger has gathered.
public sealed class WordPreview : Component
{
    const float Height = 104, Margin = 56, MinWidth = 168;

    public Animator Animator { get; set; } = null!;
    public Text Text { get; set; } = null!;
    public IReadOnlyList<Graphic> Backgrounds { get; set; } = [];

    public void Show(string word, ILevelThemeMaster theme)
    {
        Paint(theme.GetThemeColor(LevelThemeColor.WordPreview));
        Animator.SetBool("Visible", true);
        Text.Color = theme.GetThemeColor(LevelThemeColor.WordPreviewText);
        Text.Content = word;
        // The preferred width depends on the content, so the text is set first. A text 40 wide
        // gives 152 and is raised to 168; one 100 wide gives 212.
        LayoutRect!.SizeDelta = new(MathF.Max(MinWidth, Text.PreferredWidth + 2 * Margin), Height);
    }

    public void Hide() => Animator.SetBool("Visible", false);

    /// The word that was shown turns red, shakes and goes.
    public void ShowIncorrect(ILevelThemeMaster theme)
    {
        // This only clears the flag; Text keeps the wrong word for the animation.
        Hide();
        Animator.SetTrigger("Incorrect");
        Paint(theme.GetThemeColor(LevelThemeColor.WordPreviewIncorrect));
    }

    void Paint(Color color)
    {
        foreach (var background in Backgrounds) background.Color = color;
    }
}
