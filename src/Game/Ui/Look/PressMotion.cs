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

    const float RingGap = 9, RingWidth = 6, RingAlpha = 0.9f;
    const int CornerSteps = 8;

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
            ring.LayoutRect!.Stretch();
            // Tags and badges lie over it.
            ring.Transform.SiblingIndex = EdgeOf(Body)!.SiblingIndex + 1;
            _ring = ring.Add<LineRenderer>(line => (line.Width, line.Color) = (RingWidth, Looks.Token("Cream").WithAlpha(0)));
        }
        // Its own place: buttons hang from any of their sides, the ring from its middle.
        var body = _ring.Object.LayoutRect!.Rect;
        var (min, max) = (body.Min - new Vector2(RingGap, RingGap + _edge), body.Max + new Vector2(RingGap, RingGap + Lift));
        // A straight piece remains between any two corners: points on the same spot would bend the line.
        var radius = Math.Min(CornerOf(body.Size) + RingGap, Math.Min(max.X - min.X, max.Y - min.Y) / 2 - 1);
        Span<Vector3> points = stackalloc Vector3[4 * (CornerSteps + 1) + 2];
        for (var i = 1; i < points.Length - 1; i++)
        {
            var (corner, step) = (i / (CornerSteps + 1) % 4, i % (CornerSteps + 1));
            var (x, y) = (corner is 0 or 1 ? max.X - radius : min.X + radius, corner is 0 or 3 ? max.Y - radius : min.Y + radius);
            var (sin, cos) = MathF.SinCos((corner + step / (float)CornerSteps) * MathF.PI / 2);
            points[i] = new Vector3(x + sin * radius, y + cos * radius, 0);
        }
        // Both ends meet in the middle of a piece, where no seam shows.
        points[0] = points[^1] = (points[1] + points[^2]) / 2;
        _ring.SetPoints(points);
    }

    /// What a face keeps when it is stretched are its corners; one that is never stretched is a disc.
    float CornerOf(Vector2 size) =>
        Body.Transform.Children.FirstOrDefault(child => child.Object.Name.EndsWith("-face"))?.Object.Get<Image>()?.Sprite is { HasBorder: true } face
            ? Math.Min(face.Border.X, Math.Min(size.X, size.Y) / 2)
            : Math.Min(size.X, size.Y) / 2;

    static LayoutRect? EdgeOf(SceneObject part) => part.Transform.Children.FirstOrDefault(IsEdge) as LayoutRect;

    static bool IsEdge(Transform child) => child.Object.Name.EndsWith("-edge");
}
