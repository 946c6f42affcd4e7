/*
 * Exercises the static Database and its DatabaseLoader on real SQLite files. The constructor opens
 * the preferences and lets the loader prepare a database in a fresh temporary folder, so a test
 * begins where a first start ends. A restart is played by Database.Close followed by another
 * Prepare on the same folder. Database, Preferences and the data path are static, so two tests
 * running at once would work on the same state.
 */
using KestovarWords.Data.Sqlite;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Settings;
using Microsoft.Data.Sqlite;

namespace KestovarWords.Tests;

/// The real database, made from the game's own content in a folder of its own.
public class DatabaseTests : IDisposable
{
    /// <summary>
    /// Field initialisers run before the constructor's body, so the data path already points at the
    /// temporary folder when preferences and database are opened.
    /// </summary>
    readonly DataFolder _folder = new();
    readonly DatabaseLoader _loader = new();

    public DatabaseTests()
    {
        Preferences.Open(null);
        _loader.Prepare();
    }

    public void Dispose() => _folder.Dispose();

    /// <summary>
    /// SingleOrDefault throws on a second match, so a lookup also proves that a repeated save
    /// replaced its row instead of adding one.
    /// </summary>
    static PlayerItem? Find(string reference) => Database.Where<PlayerItem>("reference", reference).SingleOrDefault();

    [Fact]
    public void The_first_start_brings_all_questions_and_an_empty_item_table()
    {
        Assert.Equal(12, Database.CountQuery("SELECT COUNT(*) FROM migrations"));
        // Questions that share an id count once, and a clue with two apostrophes in a row, as an
        // escape stored literally would leave it, doesn't count at all.
        Assert.Equal(806, Database.CountQuery("SELECT COUNT(DISTINCT id) FROM questions WHERE clue NOT LIKE @0", "%''%"));
        Assert.Equal(0, Database.Count<PlayerItem>());
    }

    [Fact]
    public void Items_survive_a_restart_and_keep_the_columns_that_are_to_be_preserved()
    {
        Database.Save(new PlayerItem { Reference = "inbox:1", Json = "old", IsDirty = true });
        // The row is matched by its reference and "dirty" is preserved: the new object has IsDirty
        // false, yet the stored row keeps true while Json turns from "old" to "new".
        Database.Save(new PlayerItem { Reference = "inbox:1", Json = "new" }, "reference", new HashSet<string> { "dirty" });
        Database.Close();
        _loader.Prepare();
        var item = Find("inbox:1")!;
        Assert.Equal(("new", true), (item.Json, item.IsDirty));
        Database.UpdateAll<PlayerItem>("reference", ["inbox:1"], "dirty", false);
        Assert.False(Find("inbox:1")!.IsDirty);
    }

    /// <summary>
    /// At 0 the damage covers SQLite's file header. At 9000 it covers bytes 9000 to 13095 and
    /// leaves the header whole, so looking at the start of the file wouldn't reveal it.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(9000)]
    public void A_damaged_database_is_set_aside_with_its_journal(int firstDamagedByte)
    {
        Database.Close();
        var bytes = File.ReadAllBytes(Database.DBPath);
        new Random(1).NextBytes(bytes.AsSpan(firstDamagedByte, 4096));
        File.WriteAllBytes(Database.DBPath, bytes);
        // SQLite takes a file of this name for an unfinished transaction of the database beside
        // it, so the new database mustn't meet the old journal.
        File.WriteAllBytes(Database.DBPath + "-journal", bytes);
        _loader.Prepare();
        Assert.Equal(806, Database.CountQuery("SELECT COUNT(*) FROM questions"));
        Assert.True(File.Exists(Database.DBPath + ".damaged"));
    }

    /// <summary>
    /// The cases are an emptied history beside tables that still exist, a history table with the
    /// wrong columns and, for null, a folder where the file should be.
    /// </summary>
    [Theory]
    [InlineData("DROP TABLE questions; DELETE FROM migrations;")]
    [InlineData("DROP TABLE migrations; CREATE TABLE migrations (other TEXT);")]
    [InlineData(null)]
    public void A_database_that_can_not_serve_begins_anew(string? damage)
    {
        if (damage is not null) Database.NonQuery(damage);
        Database.Close();
        if (damage is null)
        {
            File.Delete(Database.DBPath);
            Directory.CreateDirectory(Database.DBPath);
        }
        _loader.Prepare();
        Assert.Equal(0, Database.Count<PlayerItem>());
        // Path.Exists accepts files and folders alike, as the null case leaves a folder behind.
        Assert.True(Path.Exists(Database.DBPath + ".damaged"));
    }

    [Fact]
    public void Items_outlive_the_preferences_and_a_folder_in_the_journals_place()
    {
        Database.Save(new PlayerItem { Reference = "inbox:1", Json = "gift" });
        Database.Close();
        Preferences.Open(null);
        // File.Delete does nothing if there is no journal, but a file left there would make
        // CreateDirectory throw.
        File.Delete(Database.DBPath + "-journal");
        Directory.CreateDirectory(Database.DBPath + "-journal");
        _loader.Prepare();
        Assert.NotNull(Find("inbox:1"));
    }

    [Fact]
    public void Writes_that_belong_together_count_together_or_not_at_all()
    {
        // The transaction ends without being committed, which takes the save of "lost" back.
        using (new Transaction()) Database.Save(new PlayerItem { Reference = "lost", Json = "" });
        Database.SaveAll<PlayerItem>([new() { Reference = "a", Json = "" }, new() { Reference = "b", Json = "" }]);
        Assert.Equal(["a", "b"], Database.All<PlayerItem>().Select(item => item.Reference));
    }

    [Fact]
    public void A_table_can_be_read_row_by_row_once_all_is_written()
    {
        // Two digits for each number make the order of the text the same as the order of writing.
        var written = Enumerable.Range(0, 100).Select(static i => $"{i:00}").ToArray();
        foreach (var reference in written) Database.Save(new PlayerItem { Reference = reference, Json = "" });
        // Saves pass through a queue, which has to be empty before the table is read row by row.
        Database.FlushQueue();
        Assert.Equal(0, Database.QueueLength);
        var read = new List<string>();
        using (var rows = Database.ReadTable<PlayerItem>())
            while (rows.Read()) read.Add(Database.ReadRow<PlayerItem>(rows).Reference);
        Assert.Equal(written, read);
    }

    [Fact]
    public void Who_starts_all_over_keeps_the_guests_put_aside_and_the_settings_that_were_named()
    {
        // Each key holds its own name as its value, so the assertions below can tell which value
        // came back.
        foreach (var key in (ReadOnlySpan<string>)["auth_token", "lang_key", "forgotten", CommonConsoleCommands.GUEST_CRED_PREFIX + 1]) Preferences.SetString(key, key);
        Preferences.SetInt("mute_music", 1);
        Database.Save(new PlayerItem { Reference = "lost", Json = "" });
        // The call hands back the token it deletes. "mute_sound" is to be kept but was not set,
        // and naming it mustn't create it.
        Assert.Equal("auth_token", ConsoleCommandsContainer.DeleteAllTypesOfData(keptNumbers: ["mute_music", "mute_sound"], keptTexts: ["lang_key"]));
        Assert.Equal((1, "lang_key", "", false), (Preferences.GetInt("mute_music"), Preferences.GetString("lang_key"), Preferences.GetString("forgotten"), Preferences.HasKey("mute_sound")));
        Assert.Single(CommonConsoleCommands.GetStoredGuestCredentials());
        // The token went with the first call, so this one has none to return.
        Assert.Null(ConsoleCommandsContainer.DeleteAllTypesOfData());
        Assert.Equal(0, Database.Count<PlayerItem>());
    }

    [Fact]
    public void A_mistake_in_one_statement_stops_neither_later_ones_nor_whoever_waits()
    {
        Database.NonQuery("no such thing");
        Assert.Throws<SqliteException>(() => Database.Query<PlayerItem>("SELECT * FROM nowhere"));
        // An open reader makes another read throw, and the count below works again because the
        // reader has been disposed.
        using (Database.ReadTable<PlayerItem>()) Assert.Throws<DatabaseReadException>(() => Database.Count<PlayerItem>());
        Assert.Equal(0, Database.Count<PlayerItem>());
    }

    [Fact]
    public void A_backup_brings_back_what_was_there_when_it_was_made()
    {
        Assert.False(_loader.RestoreGameDatabase());
        Database.Save(new PlayerItem { Reference = "kept", Json = "" });
        _loader.DeleteGameDatabase(createBackup: true);
        _loader.Prepare();
        Assert.Null(Find("kept"));
        Assert.True(_loader.RestoreGameDatabase());
        // Restoring puts the backup in place; the loader has to prepare it before rows can be
        // looked up.
        _loader.Prepare();
        Assert.NotNull(Find("kept"));
    }
}
