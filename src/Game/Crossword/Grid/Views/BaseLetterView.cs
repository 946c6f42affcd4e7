using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Crossword;

/// A window of the crossword: it can be touched, and lifted above a dimmed screen.
public abstract class BaseLetterView : BaseView, IBaseLetterView, IClickSpecificLetterPowerUp, IPointerClick
{
    SortingGroup _sortingGroup = null!;
    BoxCollider _collider = null!;

    public event Action? ClickEvent;

    /// Shown while the cell can be chosen to be revealed.
    public SceneObject? Offer { get; set; }

    /// On offer for the power-up with which the player chooses a letter.
    public bool IsHighlighted { get; private set; }

    /// Part of the selected word: the frame goes round all these.
    public bool IsInSelectedWord { get; protected set; }

    protected override void OnCreate()
    {
        _sortingGroup = Get<SortingGroup>()!;
        _collider = Get<BoxCollider>()!;
    }

    public void OnPointerClick(PointerEvent pointer) => ClickEvent?.Invoke();

    public virtual void SetInteractive(bool interactive) => _collider.Enabled = interactive;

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

    /// Until every layer of the animator has played its state.
    protected static async Task WaitWhilePlaying(Animator animator)
    {
        while (animator.ActiveAndEnabled && IsPlaying(animator)) await Frames.Next();
    }

    /// Until one layer has played half of its state.
    protected static async Task WaitForHalf(Animator animator, int layer)
    {
        while (animator.ActiveAndEnabled && animator.GetNormalizedTime(layer) <= 0.5f) await Frames.Next();
    }

    static bool IsPlaying(Animator animator)
    {
        for (var i = 0; i < animator.Layers.Count; i++)
            if (animator.GetNormalizedTime(i) <= 1)
                return true;
        return false;
    }
}
