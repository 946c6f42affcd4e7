namespace KestovarWords.Engine;

/// Fades everything below its object, and decides whether it can be touched.
public sealed class AlphaGroup : Layered
{
    public float Alpha { get; set; } = 1;

    /// Whether the pointer stops at what is below; otherwise it goes through.
    public bool BlocksInput { get; set; } = true;

    /// Whether controls below react.
    public bool Interactable { get; set; } = true;

    public bool IgnoresParents { get; set; }

    /// Whether no group above (or on) an object forbids its controls to react.
    public static bool IsInteractable(Transform transform)
    {
        for (var at = transform; at is not null; at = at.Parent)
        {
            if (at.Object.Get<AlphaGroup>() is not { ActiveAndEnabled: true } group) continue;
            if (!group.Interactable) return false;
            if (group.IgnoresParents) return true;
        }
        return true;
    }
}
