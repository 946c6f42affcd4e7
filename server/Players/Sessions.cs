using System.Collections.Concurrent;

namespace KestovarWords.Server;

/// A game that plays for somebody. Its cookie stands for the player in every call but the logins.
sealed record Session(string Cookie, int PlayerId, string? Device, bool HasEnded);

/// The games that play. They outlive the server, so that one that starts again is no more than a lost connection.
sealed class Sessions(ServerFile file, TimeProvider clock)
{
    /// A game that was heard from so lately is still being played.
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(30);

    readonly ConcurrentDictionary<string, DateTimeOffset> _heard = new();

    public Session? Find(string cookie) => Where("cookie = ?1", cookie).FirstOrDefault();

    public void Hear(Session session) => _heard[session.Cookie] = clock.GetUtcNow();

    public bool IsPlayedElsewhere(Player player, string? device) =>
        OnOtherDevices(player, device).Any(session => clock.GetUtcNow() - _heard.GetValueOrDefault(session.Cookie) < Patience);

    /// A device plays one game at a time.
    public Session Begin(Player player, string? device)
    {
        file.Run("DELETE FROM session WHERE device = ?1", device);
        var session = new Session(Secret.Create(), player.Id, device, HasEnded: false);
        file.Run("INSERT INTO session (cookie, player, device) VALUES (?1, ?2, ?3)", session.Cookie, session.PlayerId, session.Device);
        Hear(session);
        return session;
    }

    /// Those games hear of it with their next call.
    public void EndElsewhere(Player player, string? device)
    {
        foreach (var session in OnOtherDevices(player, device)) End(session);
    }

    public void End(Session session) => file.Run("UPDATE session SET ended = 1 WHERE cookie = ?1", session.Cookie);

    List<Session> OnOtherDevices(Player player, string? device) => Where("player = ?1 AND device IS NOT ?2 AND NOT ended", player.Id, device);

    List<Session> Where(string condition, params ReadOnlySpan<object?> values) =>
        file.Read(row => new Session(row.GetString(0), row.GetInt32(1), row.IsDBNull(2) ? null : row.GetString(2), row.GetBoolean(3)),
            $"SELECT cookie, player, device, ended FROM session WHERE {condition}", values);
}
