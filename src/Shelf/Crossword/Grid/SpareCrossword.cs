using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.Crossword;

/// What a crossword can do beside the game's own levels.
public static class SpareCrossword
{
    const float PulseSeconds = 0.3f;

    static readonly AnimationCurve Beat = AnimationCurve.EaseInOut((0, 1), (PulseSeconds / 2, 1.08f), (PulseSeconds, 1));

    /// Raises the selected word, and lets no other be touched until it is lowered again.
    public static void SetActiveWordHighlighted<TLetter, TWord>(this BaseGrid<TLetter, TWord> grid, IGridView board, bool highlighted)
        where TLetter : BaseLetterController
        where TWord : BaseWord<TLetter>
    {
        // The letters know at once of a new selection, their views only after the next update of the board.
        var selected = grid.Cells.Where(static letter => letter.Highlighted).Select(static letter => letter.Place).ToHashSet();
        foreach (var cell in board.Transform.Object.GetAllInChildren<BaseLetterView>()) cell.SetInteractive(!highlighted || selected.Contains(cell.Transform.Position));
        foreach (var letter in grid.Cells) letter.SetHighlighted(highlighted && letter is { Highlighted: true, Solved: false });
    }

    public static void SetInteractive(this BaseLetterView cell, bool interactive) => cell.Get<BoxCollider>()!.Enabled = interactive;

    /// Lets a cell swell once.
    public static async Task PlayPulse(this BaseLetterView cell)
    {
        var pulse = Tweens.Value(0, PulseSeconds, PulseSeconds, time => cell.Transform.LocalScale = new Vector3(Beat.Evaluate(time)), cell).SetEase(Ease.Linear);
        await Frames.Until(() => !pulse.IsAlive);
    }

    /// The letters that lead astray and are still on the answer's lantern.
    public static IReadOnlyList<char> GetFakeLetters(this IBaseWordSoupsProgressRepository soups, string answer)
    {
        var letters = soups.WordSoups[answer].ToList();
        foreach (var letter in answer) letters.Remove(letter);
        return letters;
    }

    extension(KeyboardInput.GridController grid)
    {
        /// The cell into which the next letter goes.
        public BaseLetterController? SelectedLetter => grid.Cells.FirstOrDefault(static cell => cell.Selected);
    }
}
