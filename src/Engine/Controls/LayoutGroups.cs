using System.Numerics;

namespace KestovarWords.Engine;

/// What one object asks of the group above it.
public sealed class LayoutItem : Component
{
    /// The group leaves the object where it is.
    public bool IgnoreLayout { get; set => Change(ref field, value); }

    /// Sizes that the object would like; otherwise its content decides.
    public float? PreferredWidth { get; set => Change(ref field, value); }

    public float? PreferredHeight { get; set => Change(ref field, value); }

    protected override void OnEnable() => Layout.ChildChanged(Transform);

    protected override void OnDisable() => Layout.ChildChanged(Transform);

    void Change<T>(ref T field, T value)
    {
        field = value;
        if (Object is not null) Layout.ChildChanged(Transform);
    }
}

/// Places its active children; those with an ignore flag stay where they are.
public abstract class LayoutGroup : Component, IPreferredSize
{
    readonly List<LayoutRect> _children = [];

    /// Free space at the edges: left, bottom, right, top.
    public Vector4 Padding { get; set => Change(ref field, value); }

    /// Where the children lie in a larger group: from 0, 0 for the lower left corner to 1, 1.
    public Vector2 Alignment { get; set => Change(ref field, value); } = new(0.5f);

    /// Takes the size of its content instead of its own.
    public bool FitsWidth { get; set => Change(ref field, value); }

    public bool FitsHeight { get; set => Change(ref field, value); }

    public abstract Vector2 PreferredSize { get; }

    /// Asked from the outermost group inwards.
    internal void Arrange()
    {
        if (FitsWidth) SetSize(LayoutRect!, 0, PreferredSize.X);
        if (FitsHeight) SetSize(LayoutRect!, 1, PreferredSize.Y);
        Arrange(CollectChildren());
    }

    protected abstract void Arrange(List<LayoutRect> children);

    protected List<LayoutRect> CollectChildren()
    {
        _children.Clear();
        for (var i = 0; i < Transform.ChildCount; i++)
            if (Transform[i] is LayoutRect { Object: { Active: true } child } rect && child.Get<LayoutItem>() is not { ActiveAndEnabled: true, IgnoreLayout: true })
                _children.Add(rect);
        return _children;
    }

    protected override void OnEnable() => Layout.Request(this);
    protected override void OnSizeChanged() => Layout.Request(this);
    protected override void OnTransformChildrenChanged() => Layout.Request(this);

    protected void Change<T>(ref T field, T value)
    {
        field = value;
        if (ActiveAndEnabled) Layout.Request(this);
    }

    protected Vector2 Room => LayoutRect!.Size - Edges;

    protected Vector2 Edges => new(Padding.X + Padding.Z, Padding.Y + Padding.W);

    /// Puts a child at a distance from the group's upper left corner.
    protected void Place(LayoutRect child, Vector2 corner)
    {
        child.AnchorMin = child.AnchorMax = new Vector2(0, 1);
        var size = child.Size * new Vector2(child.LocalScale.X, child.LocalScale.Y);
        child.AnchoredPosition = new Vector2(corner.X + size.X * child.Pivot.X, -corner.Y - size.Y * (1 - child.Pivot.Y));
    }

    protected static void SetSize(LayoutRect rect, int axis, float size)
    {
        var delta = rect.SizeDelta;
        var change = size - rect.Size[axis];
        if (MathF.Abs(change) < 0.001f) return;
        delta[axis] += change;
        rect.SizeDelta = delta;
    }

    internal static Vector2 PreferredSizeOf(LayoutRect rect)
    {
        var item = rect.Object.Get<LayoutItem>();
        var size = item is { PreferredWidth: not null, PreferredHeight: not null } ? default : SizeOfContent(rect);
        return new Vector2(item?.PreferredWidth ?? size.X, item?.PreferredHeight ?? size.Y);
    }

    static Vector2 SizeOfContent(LayoutRect rect)
    {
        var components = rect.Object.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is IPreferredSize content && components[i].ActiveAndEnabled)
                return content.PreferredSize;
        return rect.Size;
    }
}

/// Places children one after the other.
public abstract class LinearGroup(int axis) : LayoutGroup
{
    readonly int _cross = 1 - axis;

    public float Spacing { get; set => Change(ref field, value); }

    /// Gives children the size that their content would like, instead of leaving them their own.
    public bool SizesChildren { get; set => Change(ref field, value); }

    /// Makes children as wide as a column, or as high as a row.
    public bool StretchesChildren { get; set => Change(ref field, value); }

    public override Vector2 PreferredSize
    {
        get
        {
            var children = CollectChildren();
            var size = Vector2.Zero;
            foreach (var child in children)
            {
                var wanted = SizesChildren ? PreferredSizeOf(child) : child.Size;
                size[axis] += wanted[axis];
                size[_cross] = MathF.Max(size[_cross], wanted[_cross]);
            }
            size[axis] += Spacing * MathF.Max(children.Count - 1, 0);
            return size + Edges;
        }
    }

    protected override void Arrange(List<LayoutRect> children)
    {
        var room = Room;
        var length = Spacing * MathF.Max(children.Count - 1, 0);
        foreach (var child in children)
        {
            // Across first: the height of a text depends on its width.
            if (StretchesChildren) SetSize(child, _cross, room[_cross]);
            else if (SizesChildren) SetSize(child, _cross, PreferredSizeOf(child)[_cross]);
            if (SizesChildren) SetSize(child, axis, PreferredSizeOf(child)[axis]);
            length += child.Size[axis];
        }
        var align = new Vector2(Alignment.X, 1 - Alignment.Y);
        var corner = new Vector2(Padding.X, Padding.W);
        corner[axis] += (room[axis] - length) * align[axis];
        foreach (var child in children)
        {
            var place = corner;
            place[_cross] += (room[_cross] - child.Size[_cross]) * align[_cross];
            Place(child, place);
            corner[axis] += child.Size[axis] + Spacing;
        }
    }
}

/// A column, top to bottom.
public sealed class VerticalGroup() : LinearGroup(1);

/// A row, left to right.
public sealed class HorizontalGroup() : LinearGroup(0);

/// Rows of cells of one size, filled from the upper left.
public sealed class GridGroup : LayoutGroup
{
    public int Columns { get; set => Change(ref field, value); } = 1;

    public Vector2 CellSize { get; set => Change(ref field, value); } = new(100);

    public Vector2 Spacing { get; set => Change(ref field, value); }

    public override Vector2 PreferredSize => SizeOf(CollectChildren().Count) + Edges;

    protected override void Arrange(List<LayoutRect> children)
    {
        var start = new Vector2(Padding.X, Padding.W) + (Room - SizeOf(children.Count)) * new Vector2(Alignment.X, 1 - Alignment.Y);
        for (var i = 0; i < children.Count; i++)
        {
            SetSize(children[i], 0, CellSize.X);
            SetSize(children[i], 1, CellSize.Y);
            Place(children[i], start + new Vector2(i % Columns, i / Columns) * (CellSize + Spacing));
        }
    }

    Vector2 SizeOf(int count)
    {
        var (columns, rows) = (Math.Min(count, Columns), (count + Columns - 1) / Columns);
        return new Vector2(columns, rows) * (CellSize + Spacing) - (count > 0 ? Spacing : default);
    }
}

/// Rows of children that keep their sizes, each row as long as there is room. From the upper left.
public sealed class FlowGroup : LayoutGroup
{
    public Vector2 Spacing { get; set => Change(ref field, value); }

    public override Vector2 PreferredSize => new(LayoutRect!.Size.X, Flow(CollectChildren(), places: false) + Edges.Y);

    protected override void Arrange(List<LayoutRect> children) => Flow(children, places: true);

    /// Gives the height of all rows.
    float Flow(List<LayoutRect> children, bool places)
    {
        var (place, rowHeight) = (Vector2.Zero, 0f);
        foreach (var child in children)
        {
            var size = child.Size;
            if (place.X > 0 && place.X + size.X > Room.X + 0.5f) (place, rowHeight) = (new Vector2(0, place.Y + rowHeight + Spacing.Y), 0);
            if (places) Place(child, place + new Vector2(Padding.X, Padding.W));
            place.X += size.X + Spacing.X;
            rowHeight = MathF.Max(rowHeight, size.Y);
        }
        return place.Y + rowHeight;
    }
}
