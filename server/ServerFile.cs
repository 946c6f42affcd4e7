using System.Diagnostics.CodeAnalysis;
using Microsoft.Data.Sqlite;

namespace KestovarWords.Server;

/// The server's whole memory, in one file. Calls change it one after another, and what a reply says is on the disk before it leaves.
sealed class ServerFile : IDisposable
{
    const string Journal = "-journal";

    const int DamagedFile = 11;

    /// What SQLite says of a file that will never serve: something is missing, it is damaged, or was never one of ours. One that is only locked, or
    /// finds no room for its journal, may serve later.
    static readonly int[] Useless = [1, DamagedFile, 26];

    SqliteConnection _connection;
    readonly Lock _lock = new();
    bool _isChanging;

    /// What can't be read makes room for a new file: the games bring their players' progress back.
    public ServerFile(string path)
    {
        foreach (var place in (ReadOnlySpan<string>)[path, path + Journal])
            if (Directory.Exists(place)) SetAside(place, "It is a folder.");
        try
        {
            Open(path);
        }
        catch (SqliteException error) when (Useless.Contains(error.SqliteErrorCode))
        {
            _connection?.Dispose();
            SetAside(path, error.Message);
            Open(path);
        }
        // The file's own number is free for us. One that lies ahead comes from a wrong clock.
        var today = (int)(DateTime.UtcNow - DateTime.UnixEpoch).TotalDays;
        var day = Read(static row => row.GetInt32(0), "PRAGMA user_version")[0];
        if (day == 0 || day > today) Run($"PRAGMA user_version = {day = today}");
        Birthday = DateTime.UnixEpoch.AddDays(day);

        void SetAside(string place, string reason)
        {
            var aside = place + ".damaged";
            for (var i = 2; Path.Exists(aside); i++) aside = $"{place}.damaged{i}";
            // Moves files as well.
            Directory.Move(place, aside);
            // Left behind, it would ruin the next file.
            if (File.Exists(place + Journal)) File.Move(place + Journal, aside + Journal, overwrite: true);
            Console.Error.WriteLine($"{place} can't be used ({reason}) and is set aside as {Path.GetFileName(aside)}.");
        }
    }

    /// The day on which this file was begun.
    public DateTime Birthday { get; }

    [MemberNotNull(nameof(_connection))]
    void Open(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        // Whoever reads this file can play as its players.
        if (!OperatingSystem.IsWindows())
            using (new FileStream(path, new FileStreamOptions { Mode = FileMode.OpenOrCreate, Access = FileAccess.ReadWrite, Share = FileShare.ReadWrite, UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite })) { }
        _connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
        _connection.Open();
        // A damaged page may lie where only a later call would find it.
        if (Read(static row => row.GetString(0), "PRAGMA quick_check(1)")[0] is not "ok" and var damage) throw new SqliteException(damage, DamagedFile);
        // Erased players leave no trace in the file's free pages.
        Run("PRAGMA secure_delete = ON");
        Run("PRAGMA foreign_keys = ON");
        // All at once: each change alone would wait for the disk.
        Run("""
            BEGIN;
            CREATE TABLE IF NOT EXISTS player (
                id INTEGER PRIMARY KEY AUTOINCREMENT, region INTEGER NOT NULL, token TEXT NOT NULL,
                last_login TEXT NOT NULL, reward_given INTEGER NOT NULL DEFAULT 0);
            CREATE TABLE IF NOT EXISTS account (
                region INTEGER, type INTEGER, id TEXT, name TEXT, player INTEGER NOT NULL REFERENCES player ON DELETE CASCADE,
                PRIMARY KEY (region, type, id));
            CREATE TABLE IF NOT EXISTS signed_out (
                region INTEGER, type INTEGER, id TEXT, PRIMARY KEY (region, type, id), FOREIGN KEY (region, type, id) REFERENCES account ON DELETE CASCADE);
            CREATE TABLE IF NOT EXISTS record (
                player INTEGER REFERENCES player ON DELETE CASCADE, slot TEXT, json TEXT NOT NULL, PRIMARY KEY (player, slot));
            CREATE TABLE IF NOT EXISTS state (
                player INTEGER NOT NULL REFERENCES player ON DELETE CASCADE, device TEXT NOT NULL, name TEXT NOT NULL, PRIMARY KEY (player, device));
            CREATE TABLE IF NOT EXISTS session (
                cookie TEXT PRIMARY KEY, player INTEGER NOT NULL REFERENCES player ON DELETE CASCADE, device TEXT, ended INTEGER NOT NULL DEFAULT 0);
            CREATE TABLE IF NOT EXISTS offer (
                id INTEGER PRIMARY KEY AUTOINCREMENT, player INTEGER NOT NULL REFERENCES player ON DELETE CASCADE, offer TEXT, status INTEGER, since TEXT);
            CREATE TABLE IF NOT EXISTS week (
                player INTEGER PRIMARY KEY REFERENCES player ON DELETE CASCADE, ends TEXT, league INTEGER, number INTEGER, points INTEGER, json TEXT);
            CREATE TABLE IF NOT EXISTS message (
                id INTEGER PRIMARY KEY, player INTEGER NOT NULL REFERENCES player ON DELETE CASCADE, sent TEXT, name TEXT, email TEXT, message TEXT, fields TEXT);
            COMMIT;
            """);
    }

    /// All changes of one call, or none of them.
    public T Change<T>(Func<T> change)
    {
        lock (_lock)
        {
            if (_isChanging) return change();
            using var transaction = _connection.BeginTransaction();
            _isChanging = true;
            try
            {
                var result = change();
                transaction.Commit();
                return result;
            }
            finally
            {
                _isChanging = false;
            }
        }
    }

    /// A change that stands alone.
    public void Change(string sql, params object?[] values) => Change(() =>
    {
        Run(sql, values);
        return true;
    });

    /// Fills ?1, ?2… with the values.
    public void Run(string sql, params ReadOnlySpan<object?> values)
    {
        using var command = Command(sql, values);
        command.ExecuteNonQuery();
    }

    public List<T> Read<T>(Func<SqliteDataReader, T> row, string sql, params ReadOnlySpan<object?> values)
    {
        using var command = Command(sql, values);
        using var reader = command.ExecuteReader();
        var rows = new List<T>();
        while (reader.Read()) rows.Add(row(reader));
        return rows;
    }

    public void Dispose() => _connection.Dispose();

    SqliteCommand Command(string sql, ReadOnlySpan<object?> values)
    {
        var command = _connection.CreateCommand();
        command.CommandText = sql;
        for (var i = 0; i < values.Length; i++) command.Parameters.AddWithValue($"?{i + 1}", values[i] ?? DBNull.Value);
        return command;
    }
}
