using System.Collections.Concurrent;
using System.Data.Common;
using KestovarWords.Engine;
using Microsoft.Data.Sqlite;

namespace KestovarWords.Data.Sqlite;

/// The game's local database: one file, one connection, and one thread that runs all statements in the order in which they came.
/// Writing returns at once; reading waits for its rows, and with them for everything that was written before.
public static partial class Database
{
    sealed record Statement(SqliteCommand Command, TaskCompletionSource<DbDataReader>? Rows);

    public const int SQLITE_MAX_VARIABLE_NUMBER = 999;
    public const string SAVEPOINT_NAME = "SAVEPOINT_NAME";
    public const string DEFAULT_LANG_KEY = "en";

    const string Journal = "-journal";

    /// What SQLite says of a file that will never serve: a table is missing, or the file is forbidden, damaged, out of reach or something else altogether.
    static readonly int[] Useless = [1, 3, 8, DamagedFile, 14, 26];

    const int DamagedFile = 11;

    /// Seconds for which another program may hold the file while the player waits for the game.
    const int PatienceAtStart = 2;

    /// Nobody says when a reader that was handed out is closed.
    static readonly TimeSpan LookAgain = TimeSpan.FromMilliseconds(1);

    static readonly BlockingCollection<Statement?> Queue = [];
    static readonly List<Action?> Migrations = [];
    static readonly AutoResetEvent ReaderClosed = new(false);
    static SqliteConnection? _connection;
    static Thread? _worker;
    static DbDataReader? _reader;
    static string? _readerQuery;
    static string? _testPath;

    public static string DBPath => _testPath ?? InDataFolder("database.sqlite");

    public static string DBBackupPath => InDataFolder("database_backup.sqlite");

    public static bool IsBackupExist => File.Exists(DBBackupPath);

    /// Statements that haven't begun yet.
    public static int QueueLength => Queue.Count;

    public static bool IsOpen => _connection is not null;

    /// Opens the database once, copied from the one that comes with the game when there is none, and brings it up to date.
    public static void Load(string? languageKey = null, bool testMode = false)
    {
        if (IsOpen) return;
        var language = languageKey ?? DEFAULT_LANG_KEY;
        if (testMode) DeleteDatabase(_testPath = InDataFolder("database_test.sqlite"));
        SqliteConnection connection;
        try
        {
            connection = Open(language);
        }
        catch (SqliteException error) when (Useless.Contains(error.SqliteErrorCode))
        {
            SetAside(error.Message);
            connection = Open(language);
        }
        _worker = new Thread(() => RunQueue(connection)) { Name = "Database", IsBackground = true };
        _worker.Start();
        _connection = connection;
        foreach (var migration in Migrations.ToArray()) migration?.Invoke();
    }

    /// Runs the action as soon as the database is open.
    public static void AddMigration(Action? migration)
    {
        if (IsOpen) migration?.Invoke();
        else Migrations.Add(migration);
    }

    /// Ends after everything that was written has reached the file. What is written later waits for the next opening.
    public static void Close()
    {
        if (!IsOpen) return;
        _reader?.Dispose();
        Queue.Add(null);
        _worker!.Join();
        _connection!.Dispose();
        _connection = null;
        Migrations.Clear();
    }

    public static bool Delete(bool withBackup = true)
    {
        Close();
        while (Queue.TryTake(out _)) { }
        if (withBackup) DeleteDatabase(DBBackupPath);
        var existed = File.Exists(DBPath);
        DeleteDatabase(DBPath);
        return existed;
    }

    public static bool MakeBackup() => CopyFile(DBPath, DBBackupPath);

    /// For a closed database.
    public static bool RestoreFromBackup() => CopyFile(DBBackupPath, DBPath);

    public static void RunCommand(SqliteCommand command) => Queue.Add(new Statement(command, null));

    /// The caller closes the rows; until then no other statement runs.
    public static DbDataReader RunReadCommand(SqliteCommand command)
    {
        if (!IsOpen) throw new DatabaseReadException("The database isn't open.");
        if (_reader is { IsClosed: false })
            throw new DatabaseReadException($"Reader was not closed for query: '{_readerQuery}'. You must close the reader before you can issue any more queries");
        var rows = new TaskCompletionSource<DbDataReader>();
        Queue.Add(new Statement(command, rows));
        _readerQuery = command.CommandText;
        return _reader = rows.Task.GetAwaiter().GetResult();
    }

    /// Waits until all that was written has reached the file.
    public static void FlushQueue()
    {
        if (IsOpen) CountQuery("SELECT 0;");
    }

    public static string GetDatabaseNameForLang(string lang) => $"database-{lang}";

    static void RunQueue(SqliteConnection connection)
    {
        while (Queue.Take() is { } statement)
        {
            using var command = statement.Command;
            try
            {
                command.Connection = connection;
                if (statement.Rows is null)
                {
                    command.ExecuteNonQuery();
                    continue;
                }
                var reader = command.ExecuteReader();
                statement.Rows.SetResult(reader);
                while (!reader.IsClosed) ReaderClosed.WaitOne(LookAgain);
            }
            catch (Exception error)
            {
                // Who reads hears of it; who writes has gone on long ago.
                if (statement.Rows?.TrySetException(error) != true) Log.Exception(error, command.CommandText);
            }
        }
    }

    static SqliteConnection Open(string language)
    {
        if (Directory.Exists(DBPath)) SetAside("It is a folder.");
        if (Directory.Exists(DBPath + Journal)) AtomicFile.SetAside(DBPath + Journal, "There is a folder in the place of the database's journal.");
        if (new FileInfo(DBPath) is not { Exists: true, Length: > 0 }) CopyStartingDatabase(language);
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = DBPath, Pooling = false }.ToString());
        var patience = connection.DefaultTimeout;
        connection.DefaultTimeout = PatienceAtStart;
        try
        {
            connection.Open();
            // The content packs have their texts in double quotes, which not every build of SQLite takes unasked.
            SQLitePCL.raw.sqlite3_db_config(connection.Handle!, SQLitePCL.raw.SQLITE_DBCONFIG_DQS_DML, 1, out _);
            using var command = connection.CreateCommand();
            command.CommandText = "PRAGMA journal_mode = TRUNCATE; PRAGMA temp_store = MEMORY;";
            command.ExecuteNonQuery();
            // A damaged page may lie where only a later read would find it, at every start anew.
            command.CommandText = "PRAGMA quick_check(1);";
            if (command.ExecuteScalar() is string result and not "ok") throw new SqliteException(result, DamagedFile);
            MigrationManager.Migrate(connection, command, language);
            connection.DefaultTimeout = patience;
            return connection;
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    static void CopyStartingDatabase(string language)
    {
        DeleteDatabase(DBPath);
        if (Resources.Find(GetDatabaseNameForLang(language), ".sqlite") is { } start) CopyFile(start, DBPath);
    }

    static void SetAside(string reason)
    {
        var aside = AtomicFile.SetAside(DBPath, $"The database can't be used ({reason})");
        if (File.Exists(DBPath + Journal)) File.Move(DBPath + Journal, aside + Journal, overwrite: true);
    }

    static bool CopyFile(string from, string to)
    {
        if (!File.Exists(from)) return false;
        DeleteFile(to + Journal);
        AtomicFile.Copy(from, to);
        return true;
    }

    /// The journal goes first: left behind, it would ruin the next file of that name.
    static void DeleteDatabase(string path)
    {
        DeleteFile(path + Journal);
        DeleteFile(path);
    }

    static void DeleteFile(string path)
    {
        if (File.Exists(path)) File.Delete(path);
    }

    static string InDataFolder(string name) => Path.Combine(Application.PersistentDataPath, name);
}
