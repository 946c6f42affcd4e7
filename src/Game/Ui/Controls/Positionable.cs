using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// Moves a part of the interface between places that were laid out for it.
public sealed class Positionable : Component
{
    public IReadOnlyList<UIPosition> Positions { get; set; } = [];

    /// What is moved.
    public LayoutRect Target { get; set; } = null!;

    public bool IsValidPosition(string name) => Positions.Any(position => position.Name == name);

    /// Without a place of that name it stays where it is.
    public void SetPosition(string name)
    {
        if (Positions.FirstOrDefault(position => position.Name == name) is { } found) Target.SetPosition(found);
    }

    /// A number beyond the ends gives the first or the last place.
    public void SetPosition(int index)
    {
        if (Positions.Count > 0) Target.SetPosition(Positions[Math.Clamp(index, 0, Positions.Count - 1)]);
    }
}
