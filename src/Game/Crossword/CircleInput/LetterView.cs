using KestovarWords.Engine;

namespace KestovarWords.Crossword.CircleInput;

/// A cell that lights up when its letter is found.
public sealed class LetterView : BaseLetterView, ILetterView
{
    Animator _animator = null!;
    int _letterFailedAnimatorLayerIndex;

    public Text Letter { get; set; } = null!;

    protected override void OnCreate()
    {
        base.OnCreate();
        _animator = Get<Animator>()!;
        _letterFailedAnimatorLayerIndex = _animator.GetLayerIndex("Failed");
    }

    public void SetLetter(char letter) => Letter.Content = letter.ToString();

    public Task UpdateState(IBaseLetterState state)
    {
        IsInSelectedWord = state is { Visible: true, Highlighted: true };
        _animator.SetBool("Visible", state.Visible);
        _animator.SetBool("Highlighted", state.Highlighted);
        _animator.SetBool("Solved", state.Solved);
        if (state.Pulse) _animator.SetTrigger("Pulse");
        Letter.Object.SetActive(state.Solved);
        return WaitWhilePlaying(_animator);
    }

    public Task PulseFailedAsync()
    {
        _animator.SetTrigger("Failed");
        return WaitForHalf(_animator, _letterFailedAnimatorLayerIndex);
    }
}
