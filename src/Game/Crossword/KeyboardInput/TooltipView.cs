/*
 * Places and fills the one tooltip that the letter keys share, moving it before it becomes
 * visible.
 */
using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.Crossword.KeyboardInput;

public interface ITooltipView
{
    void Show(Vector3 position, char letter);
    void Hide();
}

/// Repeats the pressed key's letter above the finger that covers it.
public sealed class TooltipView : Component, ITooltipView
{
    public Text Letter { get; set; } = null!;

    public void Show(Vector3 position, char letter)
    {
        Transform.Position = position;
        Letter.Content = letter.ToString();
        Object.SetActive(true);
    }

    public void Hide() => Object.SetActive(false);

    /// <summary>
    /// KeyboardInputView passes the first key's width; the bubble inside keeps its margins around
    /// that.
    /// </summary>
    public void SetWidth(float width) => LayoutRect!.SetWidth(width);
}
