using System.Collections;
using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// Can write its text letter by letter: each fades in, rises and grows.
public sealed class LeadInTextAnimation : Component, IMeshEffect
{
    /// How many letters are there, the last one perhaps in part. Nothing while the text is left as it is.
    float? _written;

    Text? _textComponent;

    /// Height to which a letter's position curve is scaled.
    public float PositionCurveMultiplier { get; set; } = 20;

    /// What happens to one letter, from 0 to 1.
    public AnimationCurve PositionCurve { get; set; } = AnimationCurve.Linear((0, -1), (1, 0));

    public AnimationCurve AlphaCurve { get; set; } = AnimationCurve.Linear((0, 0), (1, 1));

    public AnimationCurve ScaleCurve { get; set; } = AnimationCurve.Constant(1);

    public float SecondsPerCharacter { get; set; } = 0.05f;

    Text TextComponent => _textComponent ??= Get<Text>() ?? throw new InvalidOperationException($"{this} needs a text on its object.");

    /// Shows the text whole.
    public void SetText(string text)
    {
        StopAllRoutines();
        TextComponent.Content = text;
        Show(null);
    }

    public void Animate()
    {
        StopAllRoutines();
        StartRoutine(Write());
    }

    public void SetAllCharactersAsInvisible() => Show(-1);

    void IMeshEffect.ModifyMesh(MeshBuilder mesh)
    {
        if (_written is not { } written) return;
        foreach (ref readonly var glyph in TextComponent.Layout.Glyphs)
        {
            if (!glyph.Visible) continue;
            // Blanks take no time. Letters still to come keep their place.
            Show(mesh.Vertices.Slice(glyph.FirstVertex, 4), Math.Clamp(written, 0, 1), isReached: written >= 0);
            written--;
        }
    }

    void Show(Span<Vertex> letter, float at, bool isReached)
    {
        var color = new Color32(255, 255, 255, (byte)(Math.Clamp(AlphaCurve.Evaluate(at), 0, 1) * 255));
        var (scale, rise) = (ScaleCurve.Evaluate(at), new Vector3(0, PositionCurveMultiplier * PositionCurve.Evaluate(at), 0));
        foreach (ref var vertex in letter)
        {
            vertex.Color = color;
            if (isReached) vertex.Position = vertex.Position * scale + rise;
        }
    }

    void Show(float? written)
    {
        _written = written;
        TextComponent.SetVerticesDirty();
    }

    IEnumerator Write()
    {
        var count = 0;
        foreach (ref readonly var glyph in TextComponent.Layout.Glyphs)
            if (glyph.Visible)
                count++;
        if (count == 0) yield break;
        for (var begin = Time.Now; ;)
        {
            Show((float)(Time.Now - begin) / SecondsPerCharacter);
            if (_written >= count) yield break;
            yield return null;
        }
    }
}
