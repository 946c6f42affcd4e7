namespace KestovarWords.Server;

/// A game that plays for somebody. Its cookie stands for the player in every call but the logins.
sealed record Session(string Cookie, int PlayerId, string? Device, bool HasEnded, Presence Presence);

/// What the server remembers of a game while both run.
sealed class Presence
{
    public DateTimeOffset LastHeard { get; set; }

    /// The session from which the game came. It waits until the game is heard from here.
    public Session? Before { get; set; }

    /// What it was last told of the records that the server decides about, by slot.
    public Dictionary<string, string> Told { get; } = [];
}

/// The games that play. They outlive the server, so that one that starts again is no more than a lost connection.
sealed class Sessions(ServerFile file, TimeProvider clock)
{
    /// A game that was heard from so lately is still being played.
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(30);

    readonly Dictionary<string, Presence> _present = [];

    public Session? Find(string cookie) => Where("cookie = ?1", cookie).FirstOrDefault();

    public void Hear(Session session)
    {
        session.Presence.LastHeard = clock.GetUtcNow();
        if (session.Presence.Before is { } before) Close(before);
        session.Presence.Before = null;
    }

    public bool IsPlayedElsewhere(Player player, string? device) => OnOtherDevices(player, device).Any(IsPlayed);

    /// A game that has been heard from in the session before since then never got the answer that led here.
    bool IsPlayed(Session session) => clock.GetUtcNow() - session.Presence.LastHeard < Patience
        && !(session.Presence.Before?.Presence.LastHeard > session.Presence.LastHeard);

    /// Takes the place of those that the player has lost on this device. Others go on: anybody can name a device.
    /// The one from which the game comes stays until it is heard from here: should this answer be lost, it plays on there.
    public Session Begin(Player player, string? device, Session? last)
    {
        foreach (var cookie in file.Read(static row => row.GetString(0),
            "DELETE FROM session WHERE player = ?1 AND device = ?2 AND cookie IS NOT ?3 RETURNING cookie", player.Id, device, last?.Cookie)) _present.Remove(cookie);
        // Until it is heard from again, nobody plays there.
        last?.Presence.LastHeard = default;
        var name = Secret.Create();
        var session = new Session(name, player.Id, device, HasEnded: false, PresenceOf(name));
        file.Run("INSERT INTO session (cookie, player, device) VALUES (?1, ?2, ?3)", session.Cookie, session.PlayerId, session.Device);
        Hear(session);
        session.Presence.Before = last;
        return session;
    }

    /// The game has ended in order: another device may go on at once.
    public void Close(Session session)
    {
        file.Run("DELETE FROM session WHERE cookie = ?1", session.Cookie);
        _present.Remove(session.Cookie);
    }

    /// Those games hear of it with their next call.
    public void EndElsewhere(Player player, string? device)
    {
        foreach (var session in OnOtherDevices(player, device)) End(session);
    }

    public void End(Session session) => file.Run("UPDATE session SET ended = 1 WHERE cookie = ?1", session.Cookie);

    List<Session> OnOtherDevices(Player player, string? device) => Where("player = ?1 AND device IS NOT ?2 AND NOT ended", player.Id, device);

    List<Session> Where(string condition, params ReadOnlySpan<object?> values) =>
        file.Read(row => new Session(row.GetString(0), row.GetInt32(1), row.IsDBNull(2) ? null : row.GetString(2), row.GetBoolean(3), PresenceOf(row.GetString(0))),
            $"SELECT cookie, player, device, ended FROM session WHERE {condition}", values);

    Presence PresenceOf(string cookie) => _present.TryGetValue(cookie, out var known) ? known : _present[cookie] = new Presence();
}
