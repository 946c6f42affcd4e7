namespace KestovarWords.Framework;

/// Reference data whose entries can be switched off, or changed for players in a test group.
public sealed class ReferenceDepot<T>(IEnumerable<ReferenceDepot<T>.WritableDocument> documents) where T : IDictionary<string, object?>
{
    public class Document(T entity)
    {
        public T Entity { get; } = entity;
    }

    /// An alternative names a test and a group ("args"), the attribute to change and its value.
    public sealed class WritableDocument(T entity, IEnumerable<IDictionary<string, object?>>? altValues = null) : Document(entity)
    {
        public IDictionary<string, object?>[] AltValues { get; internal set; } = [.. altValues ?? []];
    }

    readonly WritableDocument[] _documents = [.. documents];

    public Document[] Documents => _documents;

    public T[] All() => [.. _documents.Select(document => document.Entity)];

    /// A depot without the inactive entries, or null when there are none.
    public ReferenceDepot<T>? RemoveInactive()
    {
        var kept = new List<WritableDocument>();
        foreach (var document in _documents)
        {
            document.AltValues = [];
            if (document.Entity.TryGetValue("active", out var active) && active is false) continue;
            document.Entity.Remove("active");
            kept.Add(document);
        }
        return kept.Count == _documents.Length ? null : new ReferenceDepot<T>(kept);
    }

    public void ApplyABTests(IReadOnlyDictionary<string, string> tests)
    {
        foreach (var document in _documents)
            foreach (var alternative in document.AltValues)
                if ($"{alternative["args"]}".Split(',') is [var test, var wanted] && tests.TryGetValue(test, out var group) && group == wanted.Trim())
                    document.Entity[$"{alternative["attribute"]}"] = alternative["value"];
    }
}
