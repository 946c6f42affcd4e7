namespace KestovarWords.Data.Sqlite;

public interface IDatabaseLoader
{
    void Prepare();
    void DeleteGameDatabase(bool createBackup);

    /// Leaves the database closed: the next Prepare opens what was restored.
    bool RestoreGameDatabase();
}

/// Makes the game's database ready at the start.
public sealed class DatabaseLoader : IDatabaseLoader
{
    public void Prepare()
    {
        MigrationManager.AddMigrations(MigrationsDictionary.GetMigrationsDictionary());
        Database.Load();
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
