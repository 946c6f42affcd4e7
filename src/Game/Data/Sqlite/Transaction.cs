using Microsoft.Data.Sqlite;

namespace KestovarWords.Data.Sqlite;

/// Writes that count together or not at all: what isn't committed by the end of the scope is undone.
public sealed class Transaction : IDisposable
{
    bool _complete;

    public Transaction() => Database.StartTransaction();

    public void Commit() => Complete(Database.CommitTransaction);

    public void Abort() => Complete(Database.AbortTransaction);

    public void Dispose() => Abort();

    void Complete(Action end)
    {
        if (_complete) return;
        _complete = true;
        end();
    }
}

public static partial class Database
{
    public static void StartTransaction() => RunCommand(new SqliteCommand($"SAVEPOINT \"{SAVEPOINT_NAME}\";"));

    public static void CommitTransaction() => RunCommand(new SqliteCommand($"RELEASE SAVEPOINT \"{SAVEPOINT_NAME}\";"));

    public static void AbortTransaction()
    {
        RunCommand(new SqliteCommand($"ROLLBACK TO SAVEPOINT \"{SAVEPOINT_NAME}\";"));
        CommitTransaction();
    }
}
