using KestovarWords.Engine;

namespace KestovarWords.Crossword.KeyboardInput;

/// A cell that shows what the player types.
public sealed class LetterView : BaseLetterView, ILetterView
{
    Animator _animator = null!;
    int _failedLayer;
    char _shown = LetterController.Empty;

    public Text Letter { get; set; } = null!;

    protected override void OnCreate()
    {
        base.OnCreate();
        _animator = Get<Animator>()!;
        _failedLayer = _animator.GetLayerIndex("Failed");
    }

    public Task UpdateState(ILetterState state)
    {
        IsInSelectedWord = state is { Visible: true, Highlighted: true };
        _animator.SetBool("Visible", state.Visible);
        _animator.SetBool("Highlighted", state.Highlighted);
        _animator.SetBool("Selected", state.Selected);
        _animator.SetBool("Solved", state.Solved);
        if (state.Pulse) _animator.SetTrigger("Pulse");
        Show(state.Letter);
        return WaitWhilePlaying(_animator);
    }

    public Task PulseFailedAsync()
    {
        _animator.SetTrigger("Failed");
        return WaitForHalf(_animator, _failedLayer);
    }

    void Show(char letter)
    {
        if (letter == _shown) return;
        _shown = letter;
        Letter.Content = letter == LetterController.Empty ? "" : letter.ToString();
    }
}
