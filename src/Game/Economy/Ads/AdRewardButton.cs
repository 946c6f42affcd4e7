/*
 * Turns two flags from its owner into one visible block, and passes clicks on through an event.
 */
using KestovarWords.Engine;

namespace KestovarWords.Economy;

/// Offers coins for watching an ad: open, out of ads, or not reached yet.
public sealed class AdRewardButton : Component
{
    public event Action? GetCashClickEvent;

    public Button Button { get; set; } = null!;
    public SceneObject ActiveBlock { get; set; } = null!;
    public SceneObject DisabledBlock { get; set; } = null!;
    public SceneObject? LockedBlock { get; set; }
    public Text? LockedText { get; set; }

    /// <summary>
    /// The event is read at each click, so listeners may subscribe after creation.
    /// </summary>
    protected override void OnCreate() => Button.Clicked += () => GetCashClickEvent?.Invoke();

    public void UpdateState(bool locked, bool rewardEnabled)
    {
        ActiveBlock.SetActive(!locked && rewardEnabled);
        // Without a LockedBlock this one stands in for it: locked shows it even when rewardEnabled
        // is true.
        DisabledBlock.SetActive(locked ? LockedBlock == null : !rewardEnabled);
        LockedBlock?.SetActive(locked);
    }

    public void SetLockedText(string text)
    {
        if (LockedText != null) LockedText.Content = text;
    }
}
