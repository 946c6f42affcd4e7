using KestovarWords.Engine;

namespace KestovarWords.Ui;

public static class SortingLayerIds
{
    /// Above every screen: what a tutorial lifts out of the dark.
    public static readonly int Modals = SortingLayers.IdOf("Modals");
}
