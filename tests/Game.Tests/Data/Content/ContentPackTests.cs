/*
 * Runs the SQL content packs against a throwaway copy of the English starting database and checks
 * how many distinct clues they leave there.
 */
using Microsoft.Data.Sqlite;

namespace KestovarWords.Tests;

public class ContentPackTests
{
    [Fact]
    public void The_starting_database_takes_every_content_pack()
    {
        var path = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());
        File.Copy(Path.Combine(DefaultFiles.Resources, "database-en.sqlite"), path);
        try
        {
            // Without pooling, disposing the connection really closes the file, so that it can be
            // deleted in the finally block.
            using var connection = new SqliteConnection($"Data Source={path};Pooling=False");
            connection.Open();
            // Lets SQLite take double-quoted text in the packs' data statements as strings.
            SQLitePCL.raw.sqlite3_db_config(connection.Handle!, SQLitePCL.raw.SQLITE_DBCONFIG_DQS_DML, 1, out _);
            Assert.Equal((0L, 0L), (Ask("PRAGMA user_version"), Ask("SELECT count(*) FROM questions")));
            // The files come in no promised order, so no pack may rely on another having run
            // before it.
            foreach (var pack in Directory.EnumerateFiles(Path.Combine(DefaultFiles.Resources, "ContentPacks"), "*.sql"))
                Ask(File.ReadAllText(pack));
            Assert.Equal(806L, Ask("SELECT count(DISTINCT clue) FROM questions"));

            object? Ask(string sql)
            {
                using var command = connection.CreateCommand();
                command.CommandText = sql;
                return command.ExecuteScalar();
            }
        }
        finally
        {
            File.Delete(path);
        }
    }
}
