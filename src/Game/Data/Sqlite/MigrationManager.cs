using Microsoft.Data.Sqlite;

namespace KestovarWords.Data.Sqlite;

/// One step that brings older databases up to date. It runs in a transaction of its own.
public interface IMigration
{
    void Migrate(SqliteCommand command, string lang);
}

/// Runs each migration once, in the order of their dates, and keeps a record of them in the database.
public static class MigrationManager
{
    static SortedDictionary<string, IMigration> _migrations = [];

    public static void AddMigrations(SortedDictionary<string, IMigration> migrations) => _migrations = migrations;

    public static void Migrate(SqliteConnection connection, SqliteCommand command, string lang)
    {
        command.CommandText = "PRAGMA user_version";
        var userVersion = (long)command.ExecuteScalar()!;
        command.CommandText = "CREATE TABLE IF NOT EXISTS migrations (timestamp TEXT PRIMARY KEY NOT NULL);";
        command.ExecuteNonQuery();
        var done = ReadDone(command);
        var position = 0;
        foreach (var (key, migration) in _migrations)
        {
            position++;
            if (done.Contains(key)) continue;
            using var transaction = connection.BeginTransaction();
            command.Transaction = transaction;
            // A starting database may come with the work of the first migrations done.
            if (userVersion < position) migration.Migrate(command, lang);
            command.CommandText = $"INSERT OR IGNORE INTO migrations (timestamp) VALUES ({key});";
            command.ExecuteNonQuery();
            transaction.Commit();
        }
    }

    static HashSet<string> ReadDone(SqliteCommand command)
    {
        command.CommandText = "SELECT * FROM migrations;";
        using var reader = command.ExecuteReader();
        var done = new HashSet<string>();
        while (reader.Read()) done.Add(reader.GetString(0));
        return done;
    }
}
