using System.Text.Json;
using System.Text.Json.Nodes;

namespace KestovarWords.Server;

/// The rules, prices and levels of the game. Both sides begin with the same records; the later levels come from here alone.
sealed class Balance
{
    public const int Version = 1;

    const string Seasons = "Season", Days = "DailyChallenge";

    /// The slots whose records the server hands out, and their files.
    static readonly Dictionary<string, string> Files = new()
    {
        ["Ads"] = "AdsStrategy",
        ["AppStore"] = "StoreUrl",
        [Days] = "DailyChallenge",
        ["MasteryChallenge"] = "MasteryChallenge",
        ["FinalKestovar"] = "FinalKestovar",
        ["RatingPrompt"] = "RateUs",
        ["GameSettings"] = "GameSettings",
        [Seasons] = "Seasons",
        ["IapShop"] = "IAP",
        ["LocalNotification"] = "Notifications",
        ["PowerUp"] = "PowerUps",
        ["Marbix"] = "MarbixBalance",
        ["DailyBonusBalance"] = "DailyBonus",
        ["MonthlyStartCount"] = "DailyChallengeRewards",
        ["ExternalLogin"] = "ExternalLogin",
        ["LimitedTimeOffer"] = "LimitedTimeOffer",
        ["WordStreak"] = "WordStreak",
        ["MasteryPointsBalance"] = "MasteryPointsBalance",
        ["FtueBalance"] = "Ftue",
        ["RewardedAdBalance"] = "RewardedAd",
        ["CluePowerupPrompt"] = "CluePowerupPrompt",
        ["FinalKestovarAlt"] = "FinalKestovarAlt",
        ["FakeLetters"] = "MonogramFrequencies",
    };

    readonly Task<Dictionary<string, JsonElement>> _loaded;

    /// Reads the records while the server already opens its port.
    public Balance(string folder) => _loaded = Task.Run(() => Load(folder));

    Dictionary<string, JsonElement> Records => _loaded.GetAwaiter().GetResult();

    public static IReadOnlyCollection<string> Slots => Files.Keys;

    /// A record as it is now. Tests and the curious may change one.
    public JsonElement this[string slot] { get => Records[slot]; set => Records[slot] = value; }

    /// What a player in this season gets. Of the seasons it is this one and the next, however far the player is.
    public JsonElement For(string slot, int season) => slot == Seasons ? SeasonsFrom(Math.Max(season, 1)) : Records[slot];

    /// For the first account that a player connects.
    public JsonElement? RewardFor(ExternalAccountType type)
    {
        foreach (var login in Records["ExternalLogin"].GetProperty("Logins").EnumerateArray())
            if (login.GetProperty("AccountType").GetInt32() == (int)type)
                return login.GetProperty("Reward");
        return null;
    }

    /// After the last season the road leads back to an earlier one; the player goes on counting.
    JsonElement SeasonsFrom(int number)
    {
        var all = Records[Seasons];
        int last = all.GetProperty("TotalSeasons").GetInt32(), loop = all.GetProperty("SeasonLoopPoint").GetInt32();
        var seasons = new JsonArray();
        foreach (var wanted in (ReadOnlySpan<int>)[number, number + 1])
        {
            var content = wanted <= last ? wanted : loop + (wanted - last - 1) % (last - loop + 1);
            foreach (var season in all.GetProperty("Seasons").EnumerateArray())
            {
                if (season.GetProperty("Number").GetInt32() != content) continue;
                var copy = JsonObject.Create(season)!;
                copy["Number"] = wanted;
                seasons.Add((JsonNode)copy);
                break;
            }
        }
        var record = new JsonObject { ["Seasons"] = seasons, ["TotalSeasons"] = last, ["SeasonLoopPoint"] = loop };
        return JsonElement.Parse(record.ToJsonString());
    }

    static Dictionary<string, JsonElement> Load(string folder)
    {
        var records = Files.ToDictionary(file => file.Key, file => Read(file.Value));
        AddMore(Seasons, "Seasons");
        AddMore(Days, "Days");
        return records;

        void AddMore(string slot, string list)
        {
            var record = JsonObject.Create(records[slot])!;
            foreach (var entry in Read(Path.Combine("more", Files[slot])).GetProperty(list).EnumerateArray())
                record[list]!.AsArray().Add((JsonNode?)JsonObject.Create(entry));
            records[slot] = JsonElement.Parse(record.ToJsonString());
        }

        JsonElement Read(string name) => JsonElement.Parse(File.ReadAllBytes(Path.Combine(folder, name + ".json")));
    }
}
