using KestovarWords.ContentSmith;
using KestovarWords.Data;
using KestovarWords.Seasons;

// Writes the game's content from the clues. Run it from the top of the repository after changing clues, levels or prices:
//   dotnet run -c Release --project tools/ContentSmith
// With "print" it shows all levels and daily challenges as text and writes nothing.

const ulong seed = 1;

var assets = Path.GetFullPath("assets");
var clues = ClueBook.Read(Path.Combine(assets, "content", "questions.tsv"));
var levels = new SeasonSmith(clues, seed).Forge();
var days = new DaySmith(clues, seed).Forge(levels.SelectMany(level => level.Words).Select(word => word.Clue));

if (args is ["print"])
{
    foreach (var level in levels)
        Console.WriteLine(Printout.Of($"Season {level.Plan.Season}, level {level.Plan.Number} ({level.Plan.Kind})", level.Words));
    foreach (var day in days)
        Console.WriteLine(Printout.Of($"Day {day.Number} ({day.Shape})", day.Words));
    return;
}

var seasons = CrosswordRecords.Seasons(levels);
var dailyChallenge = PlayDefaults.DailyChallenge(days);
string[] faults = [.. ContentCheck.Faults(seasons), .. ContentCheck.Faults(dailyChallenge)];
if (faults.Length > 0)
    throw new InvalidOperationException("Nothing was written, because players couldn't solve it:\n" + string.Join('\n', faults));

(string Folder, string Name, object Record)[] records =
[
    ("Balance", "AdsStrategy", ShopDefaults.Ads),
    ("Balance", "CluePowerupPrompt", PlayDefaults.CluePowerupPrompt),
    ("Balance", "DailyBonus", RewardDefaults.DailyBonus),
    ("Balance", "DailyChallenge", dailyChallenge),
    ("Balance", "DailyChallengeRewards", RewardDefaults.DailyChallengeRewards),
    ("Balance", "ExternalLogin", RewardDefaults.ExternalLogin),
    ("Balance", "FinalKestovar", PlayDefaults.FinalKestovar),
    ("Balance", "FinalKestovarAlt", PlayDefaults.FinalKestovarAlt),
    ("Balance", "Ftue", PlayDefaults.Ftue),
    ("Balance", "GameSettings", PlayDefaults.GameSettings),
    ("Balance", "IAP", ShopDefaults.Iap),
    ("Balance", "LimitedTimeOffer", ShopDefaults.LimitedTimeOffer),
    ("Balance", "MarbixBalance", PlayDefaults.Marbix),
    ("Balance", "MasteryChallenge", RewardDefaults.MasteryChallenge),
    ("Balance", "MasteryPointsBalance", PlayDefaults.MasteryPoints),
    ("Balance", "MonogramFrequencies", PlayDefaults.MonogramFrequencies),
    ("Balance", "Notifications", ReminderDefaults.Notifications),
    ("Balance", "PowerUps", PlayDefaults.PowerUps),
    ("Balance", "RateUs", ReminderDefaults.RateUs),
    ("Balance", "RewardedAd", ShopDefaults.RewardedAd),
    ("Balance", "Seasons", seasons),
    ("Balance", "StoreUrl", new StoreUrlDTO()),
    ("Balance", "WordStreak", PlayDefaults.WordStreak),
    ("Progress", "FinalKestovarAltWagerProgress", NewPlayer.Wager),
    ("Progress", "MetaProgress", NewPlayer.SeasonProgress),
    ("Progress", "PlayerInventory", NewPlayer.Inventory),
];

var resources = Path.Combine(assets, "resources");
foreach (var (folder, name, record) in records)
    Save(Path.Combine("DefaultData", folder, name + ".json"), JsonPage.Of($"{folder}/{name}", record));
foreach (var (name, sql) in ContentPacks.Write(clues))
    Save(Path.Combine("ContentPacks", name + ".sql"), sql);
File.WriteAllBytes(Path.Combine(resources, "database-en.sqlite"), StartingDatabase.Write());
Console.WriteLine($"Wrote {levels.Count} levels, {days.Count} daily challenges and {records.Length} records to {resources}");

void Save(string name, string text)
{
    var path = Path.Combine(resources, name);
    Directory.CreateDirectory(Path.GetDirectoryName(path)!);
    File.WriteAllText(path, text);
}
