using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.Ui;

public static class TextLines
{
    /// Begins each sentence in a line of its own, if that takes no more lines.
    public static void BreakBetweenSentences(this Text text, float widest)
    {
        var rect = text.LayoutRect!;
        rect.SizeDelta = rect.SizeDelta with { X = widest };
        var (content, height) = (text.Content, text.PreferredHeight);
        text.Content = content.Replace(". ", ".\n").Replace("! ", "!\n");
        if (text.PreferredHeight > height) text.Content = content;
    }

    /// Makes the lines alike: no word stays alone in the last one.
    public static void BalanceLines(this Text text, float widest)
    {
        const float Step = 20;
        var rect = text.LayoutRect!;
        rect.SizeDelta = rect.SizeDelta with { X = widest };
        var height = text.PreferredHeight;
        while (rect.SizeDelta.X > Step && text.PreferredHeight <= height) rect.SizeDelta -= new Vector2(Step, 0);
        rect.SizeDelta += new Vector2(Step, 0);
    }
}
