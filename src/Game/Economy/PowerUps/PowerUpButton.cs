using KestovarWords.Engine;
using KestovarWords.Ui;

namespace KestovarWords.Economy;

/// One kind of help: how much of it is left, or else what it costs. It wiggles to offer itself.
public sealed class PowerUpButton : Component
{
    const int MostShown = 9;

    PowerUpState _state;
    int _quantity;

    public TarvoButton Button { get; set; } = null!;
    public Animator Animator { get; set; } = null!;
    public Text UnlockLevelText { get; set; } = null!;

    /// Lies on a tag that is as wide as the price needs.
    public Text CostText { get; set; } = null!;

    public bool InteractableInState => _state == PowerUpState.Unlocked;

    public bool IsPromptLooping => Animator.GetBool("LoopCluePrompt");

    public void SetAction(Action action) => Button.SetAction(action);

    public void SetQuantity(long quantity)
    {
        Button.SetText(quantity <= MostShown ? $"{quantity}" : $"{MostShown}+");
        _quantity = (int)quantity;
        Animator.SetInt("InventoryQuantity", _quantity);
    }

    public void SetState(PowerUpState state, string unlockText)
    {
        _state = state;
        Animator.SetInt("PowerUpState", (int)state);
        Button.SetEnable(InteractableInState, InteractableInState);
        UnlockLevelText.Content = unlockText;
    }

    public void SetCost(string cost)
    {
        CostText.Content = cost;
        var margins = -CostText.LayoutRect!.SizeDelta.X;
        if (CostText.Transform.Parent is LayoutRect tag) tag.SizeDelta = tag.SizeDelta with { X = margins + CostText.PreferredWidth };
    }

    public void SetInteractable(bool interactable)
    {
        var enabled = interactable && InteractableInState;
        Button.SetEnable(enabled, enabled);
    }

    public void AnimatePrompt(bool loop)
    {
        Animator.SetTrigger("Prompt");
        Animator.SetBool("LoopCluePrompt", loop);
    }

    public void StopLoopingPowerUpPrompt() => Animator.SetBool("LoopCluePrompt", false);

    /// An animator forgets what it was told while it is off.
    protected override void OnEnable()
    {
        Animator.SetInt("PowerUpState", (int)_state);
        Animator.SetInt("InventoryQuantity", _quantity);
    }
}
