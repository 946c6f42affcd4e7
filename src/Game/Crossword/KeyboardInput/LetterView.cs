/*
 * Passes a cell's state on to its animator and its text; LetterController calls EndFailed whenever
 * the letter changes.
 */
namespace KestovarWords.Crossword.KeyboardInput;

/// A cell that shows what the player types.
public sealed class LetterView : BaseLetterView, ILetterView
{
    char _shown = LetterController.Empty;

    public Task UpdateState(ILetterState state)
    {
        Animator.SetBool("Selected", state.Selected);
        Write(state.Letter);
        return Show(state);
    }

    public void EndFailed() => Animator.SetTrigger("Written");

    void Write(char letter)
    {
        // UpdateState also comes for changes of selection alone, which leave the text as it is.
        if (letter == _shown) return;
        _shown = letter;
        Letter.Content = letter == LetterController.Empty ? "" : letter.ToString();
    }
}
