using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// One slanted, soft-edged stroke through a text that no longer holds, such as an old price.
public sealed class StrikeOutText : Graphic
{
    public float Width { get; set; } = 3.5f;

    /// How far the stroke goes on sideways, and how much it is pressed together in height.
    public Vector2 OverHang { get; set; } = new(2, -4);

    /// Of the soft edge on each side.
    public float BlendWidth { get; set; } = 0.75f;

    /// What the stroke crosses, from the lower left to the upper right. Whoever sets it also marks the graphic as changed.
    public Rect Bounds { get; set; }

    protected override void BuildMesh(MeshBuilder mesh)
    {
        var way = Bounds.Size == Vector2.Zero ? Vector2.Zero : Vector2.Normalize(Bounds.Size);
        var across = new Vector2(-way.Y, way.X);
        var (inner, outer) = (across * (Width / 2 - BlendWidth), across * (Width / 2));
        var (start, end) = (Bounds.Min - OverHang, Bounds.Min + Bounds.Size + OverHang);
        var clear = Color.WithAlpha(0);
        foreach (var (place, color) in (ReadOnlySpan<(Vector2, Color)>)
                 [
                     (start - inner, Color), (start + inner, Color), (end - inner, Color), (end + inner, Color),
                     (start + outer, clear), (end + outer, clear), (start - outer, clear), (end - outer, clear),
                 ])
            mesh.AddVertex(new Vector3(place, 0), color, default);
        foreach (var (a, b, c) in (ReadOnlySpan<(int, int, int)>)[(0, 1, 3), (0, 2, 3), (1, 3, 4), (4, 3, 5), (6, 2, 0), (6, 7, 2)])
            mesh.AddTriangle(a, b, c);
    }
}
