/*
 * Changes a text's opacity and leaves the rest of its colour alone.
 */
using KestovarWords.Engine;

namespace KestovarWords;

public static class TextExtensions
{
    public static void SetAlpha(this Text text, float alpha) => text.Color = text.Color.WithAlpha(alpha);
}
