/*
 * Lists the steps by which MigrationManager brings a database up to date, each under a date key.
 * DatabaseLoader.Prepare hands the list over before Database.Load, which runs the steps not yet
 * recorded in the table migrations. A step is a fixed statement or a script from the game's
 * resources, and leaves connection and transaction to its caller.
 */
using KestovarWords.Engine;
using Microsoft.Data.Sqlite;

namespace KestovarWords.Data.Sqlite;

/// How the game's database came to be what it is. A migration that has shipped never changes.
public static class MigrationsDictionary
{
    /// <summary>
    /// The place in this order counts as well as the key: with a user_version of 9, the entries up
    /// to 20200520 are only recorded, and 20200604, the tenth, is the first to run. An entry put in
    /// between would shift those after it. Keys go into SQL unquoted and are compared as text
    /// later, so they need plain digits without a leading zero.
    /// </summary>
    public static SortedDictionary<string, IMigration> GetMigrationsDictionary() => new(StringComparer.Ordinal)
    {
        ["20200409"] = new AddPlayerItemTable(),
        ["20200513"] = new MigrateMarbixContentPackOne(),
        ["20200514"] = new MigrateMarbixContentPackTwo(),
        ["20200515"] = new MigrateMarbixContentPackThree(),
        ["20200516"] = new MigrateMarbixContentPackFour(),
        ["20200517"] = new MigrateMarbixContentPackFive(),
        ["20200518"] = new MigrateMarbixContentPackSix(),
        ["20200519"] = new MigrateMarbixContentPackSeven(),
        ["20200520"] = new MigrateMarbixContentPackEight(),
        ["20200604"] = new AddDirtyFlagToPlayerItems(),
        ["20200610"] = new MigrateMissingDailyChallengeContent(),
        ["20200703"] = new RemoveDoubleSingleQuotes(),
    };
}

public abstract class StatementMigration(string statement) : IMigration
{
    public void Migrate(SqliteCommand command, string lang)
    {
        command.CommandText = statement;
        // An exception leaves the transaction uncommitted and the step unrecorded. SQLite's error
        // 1, as for a table that already exists, makes Database.Load set the file aside and open a
        // new one.
        command.ExecuteNonQuery();
    }
}

public sealed class AddPlayerItemTable()
    : StatementMigration("CREATE TABLE player_item (reference TEXT NOT NULL, json TEXT NOT NULL, PRIMARY KEY (reference));");

/// <summary>
/// Needs the table from AddPlayerItemTable; the default fills the rows already there.
/// </summary>
public sealed class AddDirtyFlagToPlayerItems() : StatementMigration("ALTER TABLE player_item ADD dirty BOOLEAN NOT NULL DEFAULT 0;");

/// The content packs write each apostrophe of a text as two.
public sealed class RemoveDoubleSingleQuotes()
    : StatementMigration("UPDATE questions SET clue = REPLACE(clue, '''''', ''''), category = REPLACE(category, '''''', '''');");

public abstract class ContentPackMigration(string pack) : IMigration
{
    public void Migrate(SqliteCommand command, string lang)
    {
        // This exception isn't a SqliteException, so Database.Load passes it on and leaves the
        // player's database in place.
        var file = Resources.Find($"ContentPacks/{pack}", ".sql") ?? throw new FileNotFoundException($"The game's files are incomplete: ContentPacks/{pack} is missing.");
        command.CommandText = File.ReadAllText(file);
        command.ExecuteNonQuery();
    }
}

public sealed class MigrateMarbixContentPackOne() : ContentPackMigration("MarbixContentPackOne");
public sealed class MigrateMarbixContentPackTwo() : ContentPackMigration("MarbixContentPackTwo");
public sealed class MigrateMarbixContentPackThree() : ContentPackMigration("MarbixContentPackThree");
public sealed class MigrateMarbixContentPackFour() : ContentPackMigration("MarbixContentPackFour");
public sealed class MigrateMarbixContentPackFive() : ContentPackMigration("MarbixContentPackFive");
public sealed class MigrateMarbixContentPackSix() : ContentPackMigration("MarbixContentPackSix");
public sealed class MigrateMarbixContentPackSeven() : ContentPackMigration("MarbixContentPackSeven");
public sealed class MigrateMarbixContentPackEight() : ContentPackMigration("MarbixContentPackEight");
public sealed class MigrateMissingDailyChallengeContent() : ContentPackMigration("MissingDailyChallengeContent");
