using KestovarWords.Engine;
using KestovarWords.Ui;

namespace KestovarWords.Level;

/// Speed and points side by side, and the place from which the points fly. After the day's crossword its stars stand beside them.
public sealed class SummaryFacts : Component
{
    public SceneObject Speed { get; set; } = null!;
    public SceneObject Points { get; set; } = null!;
    public SceneObject PointsFlight { get; set; } = null!;

    public void MakeRoomForStars(bool stars)
    {
        var (width, y) = stars ? (SummaryParts.NarrowFact, 1114) : (SummaryParts.WideFact, 1126);
        Place(Speed, width, stars ? 720 : 440, y);
        Place(Points, width, stars ? 1168 : 1000, y);
        PointsFlight.At(Points.LayoutRect!.AnchoredPosition.X - width / 2 + SummaryParts.FactIcon, y);
    }

    static void Place(SceneObject fact, float width, float x, float y)
    {
        fact.LayoutRect!.SetWidth(width);
        fact.At(x, y);
    }
}
