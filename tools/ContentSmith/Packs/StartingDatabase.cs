using Microsoft.Data.Sqlite;

namespace KestovarWords.ContentSmith;

/// The database that a new player's game starts from: an empty table of questions, so that every migration runs.
public static class StartingDatabase
{
    const int LibraryVersionPosition = 96;

    public static byte[] Write()
    {
        var path = Path.GetTempFileName();
        try
        {
            using (var connection = new SqliteConnection($"Data Source={path};Pooling=False"))
            {
                connection.Open();
                using var command = connection.CreateCommand();
                command.CommandText = """
                    CREATE TABLE questions (
                        id INTEGER PRIMARY KEY NOT NULL,
                        category TEXT NOT NULL,
                        clue TEXT NOT NULL,
                        answer TEXT NOT NULL,
                        lead_in TEXT NOT NULL);
                    """;
                command.ExecuteNonQuery();
            }
            // SQLite notes which release wrote the file; without it the bytes are the same wherever they are made.
            var bytes = File.ReadAllBytes(path);
            bytes.AsSpan(LibraryVersionPosition, 4).Clear();
            return bytes;
        }
        finally
        {
            File.Delete(path);
        }
    }
}
