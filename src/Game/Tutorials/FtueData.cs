namespace KestovarWords.Tutorials;

/// One step of a tutorial: what it says and what it points at. A target may have a value that tells its owner which of its parts are meant.
public readonly record struct FtueData(
    string Description, OrderedDictionary<HighlightableObject, object?> HighlightableObjects, string FtueName, bool ShowIdlePointer = true, bool ShowTapToContinue = true)
{
    /// What the hand swipes along, if it does.
    public IReadOnlyList<HighlightableObject>? PointerPath { get; init; }

    public static FtueData Some(string description, string name, params ReadOnlySpan<HighlightableObject> targets)
    {
        var map = new OrderedDictionary<HighlightableObject, object?>();
        foreach (var target in targets) map.Add(target, null);
        return new FtueData(description, map, name);
    }

    public static FtueData SomeContextual(string description, HighlightableObject target, object? context, string name) =>
        new(description, new OrderedDictionary<HighlightableObject, object?> { [target] = context }, name);

    public static FtueData SomeWithPointerPath(
        string description, OrderedDictionary<HighlightableObject, object?> targets, IReadOnlyList<HighlightableObject> pointerPath, string name) =>
        new(description, targets, name) { PointerPath = pointerPath };
}
