using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace KestovarWords.Server;

/// Somebody who plays in one of the regions. The token opens this player, from any device, for good.
sealed record Player(int Id, Region Region, string Token, DateTime LastLogin, bool RewardGiven);

/// How far somebody is on the road.
sealed record Progress(int SeasonNumber, int TotalLevelsCompleted, int MasteryPoints)
{
    public int Level => TotalLevelsCompleted + 1;
}

/// The players, their accounts at other companies, and the records that their games have sent.
sealed class Players(ServerFile file, TimeProvider clock)
{
    const string Nameless = "Guest";

    /// As many letters as the game lets anybody write. A longer name would cover everybody's boards.
    const int LongestName = 20;

    public const string SeasonProgress = "PlayerSeasonProgress";

    const string Columns = "id, region, token, last_login, reward_given";

    public Player? Find(int id) => FindBy("id = ?1", id);

    /// The player with this id, for whoever knows the token.
    public Player? Open(Region region, int id, string? token) =>
        FindBy("id = ?1 AND region = ?2", id, (int)region) is { } player && IsSame(player.Token, token) ? player : null;

    /// Also for somebody who had signed out.
    public Player? FindByAccount(Region region, ExternalAccountType type, string id) =>
        FindBy("id = (SELECT player FROM account WHERE region = ?1 AND type = ?2 AND id = ?3)", (int)region, (int)type, id);

    public Player Create(Region region) =>
        file.Read(Read, $"INSERT INTO player (region, token, last_login) VALUES (?1, ?2, ?3) RETURNING {Columns}", (int)region, Secret.Create(), Now)[0];

    public void Greet(Player player) => file.Run("UPDATE player SET last_login = ?2 WHERE id = ?1", player.Id, Now);

    /// True for the first time only.
    public bool TakeFirstLoginReward(Player player)
    {
        if (player.RewardGiven) return false;
        file.Run("UPDATE player SET reward_given = 1 WHERE id = ?1", player.Id);
        return true;
    }

    /// With everything that belongs to the player. Gives the ids of the accounts that led here, also of those that had signed out.
    public List<string> Erase(Player player)
    {
        var accounts = file.Read(static row => row.GetString(0), "DELETE FROM account WHERE player = ?1 RETURNING id", player.Id);
        file.Run("DELETE FROM player WHERE id = ?1", player.Id);
        return accounts;
    }

    /// An account opens one player of a region: connected to another one, it leaves the first. Whoever had signed out of this player finds it taken.
    public void Connect(Player player, ExternalAccountType type, string id, string? name)
    {
        file.Run("""
            INSERT INTO account (region, type, id, name, player) VALUES (?1, ?2, ?3, ?4, ?5)
            ON CONFLICT DO UPDATE SET name = coalesce(excluded.name, name), player = excluded.player
            """, (int)player.Region, (int)type, id, name, player.Id);
        file.Run("DELETE FROM signed_out WHERE region = ?1 AND type = ?2 AND id = ?3", (int)player.Region, (int)type, id);
        file.Run("DELETE FROM account WHERE player = ?1 AND type = ?2 AND (region, type, id) IN (SELECT * FROM signed_out)", player.Id, (int)type);
    }

    /// To everybody the account is gone. Only who signs in with it again learns that it still leads to this player.
    public void Disconnect(Player player, ExternalAccountType type, string id) =>
        file.Run("INSERT OR IGNORE INTO signed_out SELECT region, type, id FROM account WHERE player = ?1 AND type = ?2 AND id = ?3", player.Id, (int)type, id);

    public ExternalAccount[] AccountsOf(int player) =>
        [.. file.Read(static row => new ExternalAccount(row.GetString(0), (ExternalAccountType)row.GetInt32(1), row.IsDBNull(2) ? null : Shorten(row.GetString(2))),
            "SELECT id, type, name FROM account WHERE player = ?1 AND (region, type, id) NOT IN (SELECT * FROM signed_out) ORDER BY rowid", player)];

    /// How others call the player: as the first account does.
    public string NameOf(int player) =>
        AccountsOf(player).Select(static account => account.AccountName).FirstOrDefault(static name => !string.IsNullOrWhiteSpace(name)) ?? Nameless;

    /// Rows that older versions have kept bring the names of their day.
    public BoardRow Name(BoardRow row)
    {
        var name = row.Player is { } player ? NameOf(player) : Shorten(row.UserName);
        return row with { UserName = row.IsItMe && name == Nameless ? "You" : name, Player = null };
    }

    public Progress ProgressOf(Player player) =>
        Record(player, SeasonProgress) is { } record ? JsonSerializer.Deserialize(record, Wire.Default.Progress)! : new Progress(1, 0, 0);

    /// Of everybody in a region, by number.
    public List<(int Player, int Points)> MasteryPointsIn(Region region) => file.Read(static row => (row.GetInt32(0), row.GetInt32(1)),
        "SELECT id, coalesce(json_extract(json, '$.MasteryPoints'), 0) FROM player LEFT JOIN record ON player = id AND slot = ?2 WHERE region = ?1", (int)region, SeasonProgress);

    /// Keeps a message to those who make the game.
    public bool Hear(Player player, SupportRequest message)
    {
        if (string.IsNullOrWhiteSpace(message.Message)) return false;
        file.Run("INSERT INTO message (player, sent, name, email, message, fields) VALUES (?1, ?2, ?3, ?4, ?5, ?6)",
            player.Id, Now, message.Name, message.Email, message.Message, message.CustomFields?.GetRawText());
        return true;
    }

    public JsonElement? Record(Player player, string slot) =>
        file.Read(row => row.GetString(0), "SELECT json FROM record WHERE player = ?1 AND slot = ?2", player.Id, slot) is [var json] ? JsonElement.Parse(json) : null;

    public void Keep(Player player, string slot, JsonElement record) =>
        file.Run("INSERT OR REPLACE INTO record (player, slot, json) VALUES (?1, ?2, ?3)", player.Id, slot, record.GetRawText());

    /// The newest row is the state in which the player's records are.
    public void KeepState(Player player, string? device, string name) =>
        file.Run("INSERT OR REPLACE INTO state (player, device, name) VALUES (?1, ?2, ?3)", player.Id, device ?? "", name);

    public string? StateOf(Player player) => States("player = ?1 ORDER BY rowid DESC LIMIT 1", player.Id);

    public string? StateSentFrom(string? device, Player player) => States("player = ?1 AND device = ?2", player.Id, device ?? "");

    string? States(string condition, params ReadOnlySpan<object?> values) =>
        file.Read(static row => row.GetString(0), $"SELECT name FROM state WHERE {condition}", values).FirstOrDefault();

    static string Shorten(string name) => name.Length > LongestName ? string.Concat(name.EnumerateRunes().Take(LongestName)) : name;

    string Now => Moment.Write(clock.GetUtcNow().UtcDateTime);

    Player? FindBy(string condition, params ReadOnlySpan<object?> values) =>
        file.Read(Read, $"SELECT {Columns} FROM player WHERE {condition}", values).FirstOrDefault();

    static Player Read(SqliteDataReader row) =>
        new(row.GetInt32(0), (Region)row.GetInt32(1), row.GetString(2), Moment.Read(row.GetString(3)), row.GetBoolean(4));

    static bool IsSame(string secret, string? guess) =>
        guess is not null && CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(secret), Encoding.UTF8.GetBytes(guess));
}

/// Times as they are kept: in a form that also sorts.
static class Moment
{
    public static string Write(DateTime time) => time.ToString("O", CultureInfo.InvariantCulture);

    public static DateTime Read(string text) => DateTime.Parse(text, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind);
}

static class Secret
{
    /// What nobody guesses.
    public static string Create() => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(32));
}
