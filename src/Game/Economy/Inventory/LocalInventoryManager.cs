using KestovarWords.Data.Sqlite;

namespace KestovarWords.Economy;

public interface ILocalInventoryManager
{
    /// Replaces the item with the same reference.
    void Write(PlayerItem item);

    /// All of them or none.
    void Write(IEnumerable<PlayerItem> items);

    void SaveSinglePlayerItem(string reference, object value);

    /// The category is a plain beginning: "inbox" finds "inbox2:1" too.
    List<PlayerItem> GetPlayerItemsByCategory(string category);

    T? GetObjectByReference<T>(string reference);
    PlayerItem? GetPlayerItemByReference(string reference);
    void DeleteAllPlayerItems();
    List<PlayerItem> ReadAllDirty();
    void ClearDirtyFlags();
    void Delete(string reference);
    bool Exist(string reference);

    /// Runs the action as soon as the database is open.
    void AddMigration(Action action);
}

/// Keeps what is never shared with the server, in the local database.
public sealed class LocalInventoryManager : ILocalInventoryManager
{
    public void Write(PlayerItem item) => Database.Save(item);

    public void Write(IEnumerable<PlayerItem> items) => Database.SaveAll(items);

    public void SaveSinglePlayerItem(string reference, object value) => Write(new PlayerItem(reference, GameJson.Write(value), dirty: true));

    public List<PlayerItem> GetPlayerItemsByCategory(string category) => Database.Where<PlayerItem>("reference", category + "%", "LIKE");

    public T? GetObjectByReference<T>(string reference) =>
        GetPlayerItemByReference(reference) is { } item ? GameJson.Read<T>(item.Json) : default;

    public PlayerItem? GetPlayerItemByReference(string reference) => Database.Where<PlayerItem>("reference", reference).FirstOrDefault();

    public void DeleteAllPlayerItems() => Database.DeleteAll<PlayerItem>();

    public List<PlayerItem> ReadAllDirty() => Database.Where<PlayerItem>("dirty", true);

    public void ClearDirtyFlags() => Database.UpdateAll<PlayerItem>("dirty", false);

    public void Delete(string reference) => Database.Delete<PlayerItem>("reference", reference);

    public bool Exist(string reference) => Database.Exists<PlayerItem>("reference", reference);

    public void AddMigration(Action action) => Database.AddMigration(action);
}
