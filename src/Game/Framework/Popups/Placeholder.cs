using KestovarWords.Engine;

namespace KestovarWords.Framework;

/// Where popups lie: visible ones in two layers, covered ones in the pool.
public interface IPlaceholder
{
    Transform DefaultLayerPlaceholder { get; }
    Transform OverlayLayerPlaceholder { get; }
    Transform Pool { get; }
}

public sealed class Placeholder : Component, IPlaceholder
{
    public Transform DefaultLayerPlaceholder { get; set; } = null!;
    public Transform OverlayLayerPlaceholder { get; set; } = null!;
    public Transform Pool { get; set; } = null!;
}
