using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// Lifts single objects above what dims the screen, for tutorials to point at, and puts them back as they lay.
public static class ObjectHighlighter
{
    /// Goes on with an existing highlight; what it has lifted already stays as it is.
    /// Without receivers the pointer doesn't find parts of the interface that had no canvas of their own.
    public static HighlightInfo HighlightObjects(
        IEnumerable<Transform> targets, int order, int layer, bool addReceivers = false, HighlightInfo? existing = null)
    {
        var lifted = existing?.Lifted.ToList() ?? [];
        foreach (var target in targets)
            if (!lifted.Exists(known => ReferenceEquals(known.Target, target)))
                lifted.Add(Lift(target, order, layer, addReceivers));
        return new HighlightInfo(lifted);
    }

    public static void Cleanup(HighlightInfo info) => Cleanup(info, []);

    /// Puts back all but the given objects, and says what is still lifted.
    public static HighlightInfo Cleanup(HighlightInfo info, IReadOnlyCollection<Transform> exceptions)
    {
        var kept = new List<LiftedObject>();
        foreach (var lifted in info.Lifted)
            if (exceptions.Contains(lifted.Target)) kept.Add(lifted);
            else PutBack(lifted);
        info.Lifted.Clear();
        return new HighlightInfo(kept);
    }

    /// The object may have been hidden until now; it stays visible.
    static LiftedObject Lift(Transform target, int order, int layer, bool addReceiver)
    {
        var own = target.Get<ISorted>();
        var sorting = own ?? (target is LayoutRect
            ? target.Object.Add<Canvas>(canvas => canvas.ReceivesInput = addReceiver)
            : target.Object.Add<SortingGroup>());
        var lifted = new LiftedObject(
            target, sorting, IsAdded: own is null, sorting.SortingOrder, sorting.SortingLayer, sorting is Canvas { OverrideSorting: true });
        target.Object.SetActive(true);
        Sort(sorting, order, layer, overrides: true);
        return lifted;
    }

    static void PutBack(LiftedObject lifted)
    {
        // At once: the same object may be lifted again in this frame.
        if (lifted.IsAdded) EngineObject.DestroyImmediate((Component)lifted.Sorting);
        else Sort(lifted.Sorting, lifted.Order, lifted.Layer, lifted.OverrodeSorting);
    }

    static void Sort(ISorted sorting, int order, int layer, bool overrides)
    {
        (sorting.SortingOrder, sorting.SortingLayer) = (order, layer);
        if (sorting is Canvas canvas) canvas.OverrideSorting = overrides;
    }
}

/// What is lifted at the moment.
public sealed class HighlightInfo
{
    internal List<LiftedObject> Lifted { get; }

    public int Count => Lifted.Count;

    internal HighlightInfo(List<LiftedObject> lifted) => Lifted = lifted;
}

/// How an object was sorted before it was lifted.
readonly record struct LiftedObject(Transform Target, ISorted Sorting, bool IsAdded, int Order, int Layer, bool OverrodeSorting);
