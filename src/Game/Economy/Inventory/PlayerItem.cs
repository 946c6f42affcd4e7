using KestovarWords.Data.Sqlite;

namespace KestovarWords.Economy;

/// Something that stays on this device, under a name made of a category and a key.
[SQLiteTableName("player_item")]
public sealed class PlayerItem
{
    public const char CategoryDelimiter = ':';

    [SQLiteColumnName("reference")]
    public string Reference = "";

    [SQLiteColumnName("json")]
    public string Json = "";

    /// Written since the marks were last cleared.
    [SQLiteColumnName("dirty")]
    public bool IsDirty { get; set; }

    public PlayerItem() { }

    public PlayerItem(string reference, string json, bool dirty) => (Reference, Json, IsDirty) = (reference, json, dirty);

    public string Category => Reference.Split(CategoryDelimiter, 2)[0];

    /// The whole reference where there is no category.
    public string ItemReference => Reference.Split(CategoryDelimiter, 2)[^1];
}

public static class PlayerItemConverter
{
    public static string InterpolateReference(string category, string key) => $"{category}{PlayerItem.CategoryDelimiter}{key}";
}
