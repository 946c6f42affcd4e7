/*
 * Colours meshes by gradients. GradientImage builds its own strip, with a pair of vertices at each
 * colour key, and leaves the blending between them to vertex colours. GradientText changes a
 * finished text mesh: it first groups the glyph quads into lines by height, then colours each
 * vertex by its place between the foot and top of its line.
 */
using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// An image in the colours of a gradient: two corners of the mesh stand at each colour key.
public sealed class GradientImage : ImageExtender
{
    ColorGradient _gradient = new();
    bool _orientationTop, _horizontal;

    /// The gradient begins at the top, or on the right.
    public bool OrientationTop { get => _orientationTop; set => Set(ref _orientationTop, value); }

    public bool Horizontal { get => _horizontal; set => Set(ref _horizontal, value); }

    public ColorGradient Gradient { get => _gradient; set => Set(ref _gradient, value); }

    public void LerpGradient(ColorGradient start, ColorGradient end, float fraction)
    {
        // Mixes into the gradient already held, which does not pass through the property's setter,
        // so the mesh is marked by hand.
        _gradient.Lerp(start, end, fraction);
        SetVerticesDirty();
    }

    protected override void BuildMesh(MeshBuilder mesh)
    {
        var (place, uv) = (this.GetDrawingDimensions(PreserveAspect), ActiveSprite?.OuterUv ?? Vector4.Zero);
        var alphas = _gradient.AlphaKeys;
        for (var i = 0; i < _gradient.Colors.Length; i++)
        {
            var key = _gradient.Colors[i];
            var time = _orientationTop ? 1 - key.Time : key.Time;
            // Alpha keys are paired with colour keys by index, not by time, and the last one
            // serves for the rest: with three colours and two alphas, the third colour takes the
            // second alpha.
            var color = key.Color.WithAlpha(alphas[Math.Min(i, alphas.Length - 1)].Alpha) * Color;
            for (var side = 0; side < 2; side++)
            {
                var at = _horizontal ? new Vector2(time, side) : new Vector2(side, time);
                mesh.AddVertex(new Vector3(place.LerpMinMax(at), 0), color, uv.LerpMinMax(at));
            }
        }
        // Pairs of vertices bound the bands, so there is one band fewer than there are keys. The
        // strip reaches from the first key's time to the last one's.
        mesh.AddTriangleStrip(_gradient.Colors.Length - 1);
    }
}

/// Shades each line of the text on the same object from one colour at its foot to another at its top.
public sealed class GradientText : Component, IMeshEffect
{
    const int CornersOfGlyph = 4;

    readonly List<(float Top, float Bottom)> _lines = [];

    public Color32 TopColor { get; set; } = Color.White;

    public Color32 BottomColor { get; set; } = Color.Black;

    public void ModifyMesh(MeshBuilder mesh)
    {
        if (!ActiveAndEnabled || mesh.VertexCount == 0) return;
        FindLines(mesh.Vertices);
        var line = 0;
        // Moves forward through the lines and never back, so glyphs must come in order from the
        // top line down. In a line from 10 to 30, a vertex at 20 gets the even mix.
        foreach (ref var vertex in mesh.Vertices)
        {
            while (_lines[line].Bottom > vertex.Position.Y && line < _lines.Count - 1) line++;
            var (top, bottom) = _lines[line];
            vertex.Color = Color.Lerp(BottomColor, TopColor, Math.Clamp((vertex.Position.Y - bottom) / (top - bottom), 0, 1));
        }
    }

    void FindLines(ReadOnlySpan<Vertex> vertices)
    {
        _lines.Clear();
        for (var glyph = 0; glyph + CornersOfGlyph <= vertices.Length; glyph += CornersOfGlyph)
        {
            var (top, bottom) = (float.MinValue, float.MaxValue);
            foreach (ref readonly var corner in vertices.Slice(glyph, CornersOfGlyph))
                (top, bottom) = (MathF.Max(top, corner.Position.Y), MathF.Min(bottom, corner.Position.Y));
            // A glyph wholly below the current line opens a new one; any other widens the current
            // line.
            if (_lines.Count == 0 || top < _lines[^1].Bottom) _lines.Add((top, bottom));
            else _lines[^1] = (MathF.Max(_lines[^1].Top, top), MathF.Min(_lines[^1].Bottom, bottom));
        }
        // Merges lines that overlap after widening or have no height: (30, 20) followed by (25,
        // 10) becomes (30, 10). Going backwards keeps RemoveAt from shifting entries still to be
        // visited.
        for (var i = _lines.Count - 1; i > 0; i--)
        {
            var (line, before) = (_lines[i], _lines[i - 1]);
            if (line.Top > line.Bottom && line.Top < before.Bottom) continue;
            _lines[i - 1] = (MathF.Max(line.Top, before.Top), line.Bottom);
            _lines.RemoveAt(i);
        }
    }
}
