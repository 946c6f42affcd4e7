using System.Text.Json;

namespace KestovarWords.Server;

/// Takes the records that a game sends and gives those that it asks for.
sealed class Synchronisation(Players players, Balance balance)
{
    const string SeasonProgress = "PlayerSeasonProgress";

    /// Written by the game as it is played.
    static readonly HashSet<string> PlayersSlots =
    [
        "PlayerInventory", "DailyBonusProgress", "PlayerMasteryChallenge", SeasonProgress, "PlayerDailyChallengeProgress", "PlayerLimitedTimeOffer",
        "DailyChallengeRewardProgress", "PlayerCompletedTutorial", "RewardedAdProgress", "RateUsFlowProgress", "FinalKestovarAltProgress",
        "FinalKestovarWagerProgress", "PlayerSettings",
    ];

    /// All rules, and how far the player is. The rest only for a game that has nothing yet: others may have played on without the server.
    public GameData AtLogin(Player player, bool firstLaunch) =>
        Answer(player, [.. Balance.Slots, .. firstLaunch ? PlayersSlots : [SeasonProgress]]);

    /// What another player's game would see of this one before taking it over.
    public GameData ProgressOf(Player player) => Answer(player, [SeasonProgress]);

    public GameData Exchange(Player player, GameData? sent)
    {
        var asked = new List<string>();
        foreach (var (slot, record) in sent?.Data ?? [])
        {
            if (record is not { ValueKind: JsonValueKind.Object }) asked.Add(slot);
            else if (PlayersSlots.Contains(slot)) players.Keep(player, slot, record.Value);
        }
        return Answer(player, asked);
    }

    GameData Answer(Player player, IEnumerable<string> slots)
    {
        var season = players.Record(player, SeasonProgress) is { } progress ? progress.GetProperty("SeasonNumber").GetInt32() : 1;
        var records = new Dictionary<string, JsonElement?>();
        foreach (var slot in slots)
        {
            if (Balance.Slots.Contains(slot)) records[slot] = balance.For(slot, season);
            else if (PlayersSlots.Contains(slot) && players.Record(player, slot) is { } record) records[slot] = record;
        }
        return new GameData(records);
    }
}
