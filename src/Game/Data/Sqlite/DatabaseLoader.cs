using KestovarWords.Logging;

namespace KestovarWords.Data.Sqlite;

public interface IDatabaseLoader
{
    void Prepare();
    void DeleteGameDatabase(bool createBackup);

    /// Leaves the database closed: the next Prepare opens what was restored.
    bool RestoreGameDatabase();
}

/// Makes the game's database ready at the start. A file that this game hasn't opened before is replaced by a new one.
public sealed class DatabaseLoader : IDatabaseLoader
{
    const int Loaded = 1;

    readonly IntPlayerPref _loadedContentDictionary = new("loaded_content_dictionary", 0);

    public void Prepare()
    {
        var watch = Benchmark.Start("database");
        if (File.Exists(Database.DBPath) && _loadedContentDictionary.Value != Loaded) Database.Delete(withBackup: false);
        MigrationManager.AddMigrations(MigrationsDictionary.GetMigrationsDictionary());
        Database.Load();
        _loadedContentDictionary.Value = Loaded;
        watch.StopAndLog();
    }

    public void DeleteGameDatabase(bool createBackup)
    {
        Database.Close();
        if (createBackup) Database.MakeBackup();
        Database.Delete(withBackup: false);
    }

    public bool RestoreGameDatabase()
    {
        if (!Database.IsBackupExist) return false;
        Database.Close();
        return Database.RestoreFromBackup();
    }
}
