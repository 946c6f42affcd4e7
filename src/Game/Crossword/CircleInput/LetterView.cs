namespace KestovarWords.Crossword.CircleInput;

/// A cell that lights up when its letter is found.
public sealed class LetterView : BaseLetterView, ILetterView
{
    public void SetLetter(char letter) => Letter.Content = letter.ToString();

    public Task UpdateState(IBaseLetterState state)
    {
        Letter.Object.SetActive(state.Solved);
        return Show(state);
    }
}
