namespace KestovarWords.Engine;

/// Tells everybody whose rectangle has a new size, and lets groups arrange their children, once a frame before drawing.
public static class Layout
{
    const int MostRounds = 10;

    static readonly Queue<LayoutRect> Moved = new();
    static List<(LayoutGroup Group, int Depth)> _groups = [];
    static List<(LayoutGroup Group, int Depth)> _arranging = [];

    internal static void Queue(LayoutRect rect)
    {
        rect.Queued = true;
        Moved.Enqueue(rect);
    }

    /// The group arranges its children in the next layout. Asking again costs nothing.
    internal static void Request(LayoutGroup group)
    {
        foreach (var (waiting, _) in _groups)
            if (ReferenceEquals(waiting, group))
                return;
        var depth = 0;
        for (var at = group.Transform.Parent; at is not null; at = at.Parent) depth++;
        _groups.Add((group, depth));
    }

    /// Tells the group above an object that the object's size, or its part in the layout, may have changed.
    /// Groups around that one hear it too: they can't see how much room it would like by now.
    internal static void ChildChanged(Transform child)
    {
        while (child.Parent is { Object.Active: true } parent && parent.Object.Get<LayoutGroup>() is { ActiveAndEnabled: true } group)
        {
            Request(group);
            child = parent;
        }
    }

    /// Also callable in the middle of a frame, when the caller needs the places now.
    public static void Run()
    {
        for (var round = 0; round < MostRounds && (Moved.Count > 0 || _groups.Count > 0); round++)
        {
            TellSizes();
            ArrangeGroups();
        }
    }

    internal static void Reset()
    {
        Moved.Clear();
        _groups.Clear();
    }

    static void TellSizes()
    {
        // Whoever is told may run a layout in turn, which takes the others from here.
        for (var count = Moved.Count; count > 0 && Moved.TryDequeue(out var rect); count--)
        {
            rect.Queued = false;
            if (rect.IsDestroyed || rect.Size == rect.KnownSize) continue;
            rect.KnownSize = rect.Size;
            ChildChanged(rect);
            var components = rect.Object.Components;
            for (var i = 0; i < components.Count; i++)
                if (components[i].Callbacks.SizeChanged && components[i].Created)
                    components[i].CallSizeChanged();
        }
    }

    static void ArrangeGroups()
    {
        if (_groups.Count == 0) return;
        _groups.Sort(static (a, b) => a.Depth.CompareTo(b.Depth));
        (_arranging, _groups) = (_groups, _arranging);
        foreach (var (group, _) in _arranging)
            if (group.ActiveAndEnabled)
                group.Arrange();
        _arranging.Clear();
    }
}
