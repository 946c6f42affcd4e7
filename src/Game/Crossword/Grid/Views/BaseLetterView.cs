using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Crossword;

/// A window of the crossword: it can be touched, and lifted above a dimmed screen.
public abstract class BaseLetterView : BaseView, IBaseLetterView, IClickSpecificLetterPowerUp, IPointerClick
{
    SortingGroup _sortingGroup = null!;
    int _failedLayer;

    public event Action? ClickEvent;

    public Text Letter { get; set; } = null!;

    /// Shown while the cell can be chosen to be revealed.
    public SceneObject? Offer { get; set; }

    /// On offer for the power-up with which the player chooses a letter.
    public bool IsHighlighted { get; private set; }

    /// Part of the selected word: the frame goes round all these.
    public bool IsInSelectedWord { get; private set; }

    protected Animator Animator { get; private set; } = null!;

    protected override void OnCreate()
    {
        _sortingGroup = Get<SortingGroup>()!;
        Animator = Get<Animator>()!;
        _failedLayer = Animator.GetLayerIndex("Failed");
    }

    public void OnPointerClick(PointerEvent pointer) => ClickEvent?.Invoke();

    public virtual void SetSortingOrder(int order, bool highlighted)
    {
        _sortingGroup.SortingOrder = order;
        IsHighlighted = highlighted;
        Offer?.SetActive(highlighted);
    }

    public bool ClickSpecificLetterPowerUp()
    {
        if (!IsHighlighted) return false;
        ClickEvent?.Invoke();
        return true;
    }

    /// Ends soon after the shaking has begun.
    public async Task PulseFailedAsync()
    {
        Animator.SetTrigger("Wrong");
        Animator.SetTrigger("Shake");
        Animator.SetTrigger("Failed");
        while (Animator.ActiveAndEnabled && Animator.GetNormalizedTime(_failedLayer) <= 0.5f) await Frames.Next();
    }

    /// Ends when every layer of the animator has played its state.
    protected async Task Show(IBaseLetterState state)
    {
        IsInSelectedWord = state is { Visible: true, Highlighted: true };
        Animator.SetBool("Visible", state.Visible);
        Animator.SetBool("Highlighted", state.Highlighted);
        Animator.SetBool("Solved", state.Solved);
        while (Animator.ActiveAndEnabled && IsPlaying()) await Frames.Next();
    }

    bool IsPlaying()
    {
        for (var i = 0; i < Animator.Layers.Count; i++)
            if (Animator.GetNormalizedTime(i) <= 1)
                return true;
        return false;
    }
}
