using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// Makes a button feel like one: it rises under the pointer, sinks onto its edge when pressed and springs back.
public sealed class PressMotion : Component
{
    const float Lift = 4, LiftSeconds = 0.12f;
    const float SinkSeconds = 0.08f, SpringSeconds = 0.16f;

    /// What still shows of the edge when the button is down.
    const float Rim = 2;

    /// From the button to the ring's outer edge.
    const float RingGap = 13;

    const float RingWidth = 6, RingAlpha = 0.9f;
    const int CornerSteps = 12;

    readonly List<Transform> _face = [];
    LineRenderer? _ring;
    Tween? _move;
    float _height, _edge;
    bool _isOver;

    /// The part that has the edge and all that lies on it. The button itself may be larger.
    public SceneObject Body { get; set; } = null!;

    public static bool HasEdge(SceneObject part) => EdgeOf(part) is not null;

    protected override void OnCreate()
    {
        _edge = -EdgeOf(Body)!.OffsetMin.Y;
        Get<Selectable>()!.StateChanged += Show;
    }

    void Show(SelectableState state)
    {
        if (_height == 0) Gather();
        _isOver = state == SelectableState.Highlighted;
        if (_isOver) DrawRing();
        var (height, seconds, ease) =
            state == SelectableState.Pressed ? (Rim - _edge, SinkSeconds, Ease.OutQuad)
            : (_isOver ? Lift : 0, _height < 0 ? SpringSeconds : LiftSeconds, _height < 0 ? Ease.OutBack : Ease.OutQuad);
        _move?.Cancel();
        _move = Tweens.Value(_height, height, seconds, MoveTo, this).SetEase(ease);
    }

    /// All but the edge and the shadow. Others may move the same things meanwhile, so they are only ever moved on.
    void Gather()
    {
        _face.Clear();
        foreach (var child in Body.Transform.Children)
            if (!IsEdge(child) && !child.Object.Name.StartsWith("shadow") && child != _ring?.Transform)
                _face.Add(child);
    }

    void MoveTo(float height)
    {
        var way = new Vector3(0, height - _height, 0);
        foreach (var part in _face)
            if (part != null)
                part.LocalPosition += way;
        _height = height;
        if (_ring is { } ring) ring.Color = ring.Color.WithAlpha(_isOver ? RingAlpha * Math.Clamp(height / Lift, 0, 1) : 0);
    }

    void DrawRing()
    {
        if (_ring == null)
        {
            var ring = SceneObject.WithRect("Ring", Body.Transform);
            ring.LayoutRect!.Stretch(-RingGap, -RingGap - _edge, -RingGap, -RingGap - Lift);
            // Tags and badges lie over it.
            ring.Transform.SiblingIndex = EdgeOf(Body)!.SiblingIndex + 1;
            _ring = ring.Add<LineRenderer>(it => (it.Width, it.Color) = (RingWidth, Looks.Token("Cream").WithAlpha(0)));
        }
        // The button may have another size by now.
        _ring.SetPoints([.. Around(_ring.LayoutRect!.Rect, CornerOf(Body.LayoutRect!.Size) + RingGap)]);
    }

    /// Once around a rounded rectangle, half a ring's width inside. Begins and ends in the middle of a side, where no seam shows.
    static IEnumerable<Vector3> Around(Rect rect, float radius)
    {
        var (reach, middle) = (rect.Size / 2, new Vector3(rect.Center + new Vector2(rect.Width / 2 - RingWidth / 2, 0), 0));
        yield return middle;
        for (var corner = 0; corner < 4; corner++)
            for (var step = 0; step <= CornerSteps; step++)
            {
                var (sin, cos) = MathF.SinCos((corner + (float)step / CornerSteps) * MathF.PI / 2);
                var center = (reach - new Vector2(radius)) * new Vector2(corner is 0 or 3 ? 1 : -1, corner < 2 ? 1 : -1);
                yield return new Vector3(rect.Center + center + new Vector2(cos, sin) * (radius - RingWidth / 2), 0);
            }
        yield return middle;
    }

    /// What a face keeps when it is stretched are its corners; one that is never stretched is a disc.
    float CornerOf(Vector2 size) =>
        Body.Transform.Children.FirstOrDefault(child => child.Object.Name.EndsWith("-face"))?.Object.Get<Image>()?.Sprite is { HasBorder: true } face
            ? Math.Min(face.Border.X, Math.Min(size.X, size.Y) / 2)
            : Math.Min(size.X, size.Y) / 2;

    static LayoutRect? EdgeOf(SceneObject part) => part.Transform.Children.FirstOrDefault(IsEdge) as LayoutRect;

    static bool IsEdge(Transform child) => child.Object.Name.EndsWith("-edge");
}
