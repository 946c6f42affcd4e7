using System.Numerics;

namespace KestovarWords.Engine;

/// A rectangle of the interface, placed by anchors in its parent's rectangle.
public sealed class LayoutRect : Transform
{
    Vector2 _anchorMin = new(0.5f), _anchorMax = new(0.5f), _pivot = new(0.5f), _sizeDelta = new(100), _anchoredPosition;
    float _depth;
    Rect _rect;
    Vector3 _localPosition;
    bool _placed;

    /// The size that the object's components last heard of.
    internal Vector2 KnownSize = new(float.NaN);
    internal bool Queued;

    /// Corner of the parent, in fractions of its size, that the lower left corner holds on to.
    public Vector2 AnchorMin { get => _anchorMin; set => Set(ref _anchorMin, value); }

    public Vector2 AnchorMax { get => _anchorMax; set => Set(ref _anchorMax, value); }

    public Vector2 Pivot { get => _pivot; set => Set(ref _pivot, value); }

    /// Size beyond the distance between the anchors.
    public Vector2 SizeDelta { get => _sizeDelta; set => Set(ref _sizeDelta, value); }

    /// Place of the pivot, counted from its place between the anchors.
    public Vector2 AnchoredPosition { get => _anchoredPosition; set => Set(ref _anchoredPosition, value); }

    /// Lower left corner, counted from the lower left anchor.
    public Vector2 OffsetMin
    {
        get => _anchoredPosition - _sizeDelta * _pivot;
        set
        {
            var change = value - OffsetMin;
            SizeDelta -= change;
            AnchoredPosition += change * (Vector2.One - _pivot);
        }
    }

    public Vector2 OffsetMax
    {
        get => _anchoredPosition + _sizeDelta * (Vector2.One - _pivot);
        set
        {
            var change = value - OffsetMax;
            SizeDelta += change;
            AnchoredPosition += change * _pivot;
        }
    }

    /// The rectangle in the object's own space: the pivot is its origin.
    public Rect Rect
    {
        get
        {
            if (!_placed) Place();
            return _rect;
        }
    }

    public Vector2 Size => Rect.Size;

    public override Vector3 LocalPosition
    {
        get
        {
            if (!_placed) Place();
            return _localPosition;
        }
        set
        {
            var move = value - LocalPosition;
            if (move == Vector3.Zero) return;
            _depth = value.Z;
            _anchoredPosition += new Vector2(move.X, move.Y);
            MarkMoved();
        }
    }

    /// Lower left, upper left, upper right, lower right.
    public void GetWorldCorners(Span<Vector3> corners)
    {
        var (rect, matrix) = (Rect, LocalToWorld);
        corners[0] = Vector3.Transform(new Vector3(rect.XMin, rect.YMin, 0), matrix);
        corners[1] = Vector3.Transform(new Vector3(rect.XMin, rect.YMax, 0), matrix);
        corners[2] = Vector3.Transform(new Vector3(rect.XMax, rect.YMax, 0), matrix);
        corners[3] = Vector3.Transform(new Vector3(rect.XMax, rect.YMin, 0), matrix);
    }

    /// Fills the parent, less a margin on each side.
    public LayoutRect Stretch(float left = 0, float bottom = 0, float right = 0, float top = 0)
    {
        AnchorMin = Vector2.Zero;
        AnchorMax = Vector2.One;
        OffsetMin = new Vector2(left, bottom);
        OffsetMax = new Vector2(-right, -top);
        return this;
    }

    /// Holds on to one point of the parent with the same point of its own.
    public LayoutRect Pin(Vector2 corner, Vector2 offset, Vector2 size)
    {
        AnchorMin = AnchorMax = Pivot = corner;
        SizeDelta = size;
        AnchoredPosition = offset;
        return this;
    }

    private protected override bool IsRead => _placed || base.IsRead;

    protected internal override void MarkMoved()
    {
        if (!Queued) Layout.Queue(this);
        base.MarkMoved();
        _placed = false;
    }

    void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        MarkMoved();
    }

    void Place()
    {
        var parent = Parent is LayoutRect rect ? rect.Rect : default;
        var size = parent.Size * (_anchorMax - _anchorMin) + _sizeDelta;
        _rect = new Rect(-size.X * _pivot.X, -size.Y * _pivot.Y, size.X, size.Y);
        var anchor = parent.Min + parent.Size * (_anchorMin + (_anchorMax - _anchorMin) * _pivot);
        _localPosition = new Vector3(anchor + _anchoredPosition, _depth);
        _placed = true;
    }
}
