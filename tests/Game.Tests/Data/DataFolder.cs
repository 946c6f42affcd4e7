using KestovarWords.Data.Sqlite;
using KestovarWords.Engine;

namespace KestovarWords.Tests;

/// A folder for all that one test stores.
sealed class DataFolder : IDisposable
{
    readonly string _pathBefore = Application.PersistentDataPath;

    public string Path { get; } = Application.PersistentDataPath = Directory.CreateTempSubdirectory().FullName;

    public void Dispose()
    {
        // A game that was started here may still hold its files, and what it wrote too late would wait for the next test's database.
        Database.Delete();
        RecordWriter.Forget();
        Application.PersistentDataPath = _pathBefore;
        Directory.Delete(Path, recursive: true);
    }
}
