using KestovarWords.Engine;

namespace KestovarWords.Home;

/// Tells effects where the counters are to which they fly.
public sealed class AimsAtTopBar : Component
{
    public Action<ITopBarView> Aim { get; set; } = null!;

    void Construct(ITopBarView topBar) => Aim(topBar);
}
