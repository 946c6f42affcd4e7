using System.Text.Json;

namespace KestovarWords.Server;

/// A record that the server alone decides: it goes to the game unasked whenever it has changed.
interface IOwnRecord
{
    string Slot { get; }

    /// Takes from the game's copy what the player has done, and nothing else. False when the game is behind: the last answer may have been lost.
    bool Take(Player player, JsonElement sent);

    /// Null as long as there is nothing to say.
    JsonElement? For(Player player);
}

/// Takes the records that a game sends and gives those that it asks for.
sealed class Synchronisation(Players players, Balance balance, params IOwnRecord[] own)
{
    /// Written by the game as it is played.
    static readonly string[] PlayersSlots =
    [
        "PlayerInventory", "DailyBonusProgress", Players.SeasonProgress, "PlayerDailyChallengeProgress", "DailyChallengeRewardProgress", "PlayerCompletedTutorial",
        "RewardedAdProgress", "RateUsFlowProgress", "FinalKestovarAltProgress", "FinalKestovarWagerProgress", "PlayerSettings",
    ];

    /// All rules, and how far the player is. The rest only for a game that has nothing yet: others may have played on without the server.
    public GameData AtLogin(Player player, Session session, bool firstLaunch)
    {
        var records = new Dictionary<string, JsonElement?>();
        foreach (var slot in Balance.Slots) Answer(player, slot, records);
        foreach (var slot in firstLaunch ? PlayersSlots : [Players.SeasonProgress]) Answer(player, slot, records);
        if (firstLaunch) TellOwn(player, session, [], records);
        return new GameData(records) { State = players.StateOf(player), SentState = players.StateSentFrom(session.Device, player) };
    }

    /// What another player's game would see of this one before taking it over.
    public GameData ProgressOf(Player player)
    {
        var records = new Dictionary<string, JsonElement?>();
        foreach (var slot in (ReadOnlySpan<string>)[Players.SeasonProgress, "PlayerInventory"]) Answer(player, slot, records);
        return new GameData(records);
    }

    public GameData Exchange(Player player, Session session, GameData? sent)
    {
        // Another device has played meanwhile, or this file is an older copy: whoever logs in anew compares first.
        if (sent?.BuildsOn is { } known && players.StateOf(player) is { } state && !known.Contains(state))
            throw new CallException(CallException.Unauthorized, "The player's records have changed since.");
        var (asked, hasNews) = (new List<string>(), false);
        foreach (var (slot, record) in sent?.Data ?? [])
        {
            if (record is not { ValueKind: JsonValueKind.Object }) asked.Add(slot);
            else if (PlayersSlots.Contains(slot))
            {
                players.Keep(player, slot, record.Value);
                hasNews = true;
            }
        }
        // Older games name none.
        if (hasNews) players.KeepState(player, session.Device, sent!.State ?? Secret.Create());
        // After the player's progress, on which they build.
        foreach (var mine in own)
            if (sent?.Data?.GetValueOrDefault(mine.Slot) is { ValueKind: JsonValueKind.Object } record && !mine.Take(player, record))
                session.Presence.Told.Remove(mine.Slot);
        var records = new Dictionary<string, JsonElement?>();
        foreach (var slot in asked) Answer(player, slot, records);
        TellOwn(player, session, asked, records);
        return new GameData(records) { State = players.StateOf(player) };
    }

    void Answer(Player player, string slot, Dictionary<string, JsonElement?> records)
    {
        if (Balance.Slots.Contains(slot)) records[slot] = balance.For(slot, players.ProgressOf(player).SeasonNumber);
        else if (PlayersSlots.Contains(slot) && players.Record(player, slot) is { } record) records[slot] = record;
    }

    void TellOwn(Player player, Session session, List<string> asked, Dictionary<string, JsonElement?> records)
    {
        foreach (var mine in own)
        {
            var isAsked = asked.Contains(mine.Slot);
            if (mine.For(player) is not { } record) continue;
            var text = record.GetRawText();
            if (isAsked || session.Presence.Told.GetValueOrDefault(mine.Slot) != text) records[mine.Slot] = record;
            session.Presence.Told[mine.Slot] = text;
        }
    }
}
