using KestovarWords;
using KestovarWords.ContentSmith;
using KestovarWords.Data;

// Writes the game's content from the clues. Run it from the top of the repository after changing clues, prices or rules:
//   dotnet run -c Release --project tools/ContentSmith
// Players may be in the middle of any crossword: only those are laid out anew of which a clue has left the book.
// With "anew" all are, and whoever is in the middle of one begins it again: that is for changes of the search itself.
// With "print" it shows all levels and daily challenges as text and writes nothing.

const ulong seed = 1;

// What the game brings along; the server sends the rest of the year when a player gets there. More would slow down every start.
const int ownSeasons = 12, ownDays = 17 * 7;

var assets = Path.GetFullPath("assets");
var balance = Path.Combine("resources", "DefaultData", "Balance");
var clues = ClueBook.Read(Path.Combine(assets, "content", "questions.tsv"));
var standing = new StandingCrosswords(args.Contains("anew") ? [] : clues);
var knownLevels = standing.Levels(Load<SeasonsBalanceDTO>("Seasons").SelectMany(record => record.Seasons));
var knownDays = standing.Days(Load<DailyChallengeDTO>("DailyChallenge").SelectMany(record => record.Days));

var levels = new SeasonSmith(clues, knownLevels, AnswersOf(knownDays.Values.SelectMany(day => day.Words)), seed).Forge();
var challenges = new DaySmith(clues, knownDays, seed).Forge(AnswersOf(levels.SelectMany(level => level.Words)));
if (args.Contains("print"))
{
    foreach (var level in levels)
        Console.WriteLine(Printout.Of($"Season {level.Plan.Season}, level {level.Plan.Number} ({level.Plan.Kind})", level.Words));
    foreach (var day in challenges)
        Console.WriteLine(Printout.Of($"Day {day.Number} ({day.Shape})", day.Words));
    return;
}

var (seasons, days) = (CrosswordRecords.Seasons(levels), CrosswordRecords.Days(challenges));
var year = PlayDefaults.Seasons(seasons);
string[] faults = [.. ContentCheck.Faults(year, PlayDefaults.DailyChallenge(days))];
if (faults.Length > 0)
    throw new InvalidOperationException("Nothing was written, because players couldn't solve it:\n" + string.Join('\n', faults));

(string Folder, string Name, object Record)[] records =
[
    ("Balance", "AdsStrategy", ShopDefaults.Ads),
    ("Balance", "CluePowerupPrompt", PlayDefaults.CluePowerupPrompt),
    ("Balance", "DailyBonus", RewardDefaults.DailyBonus),
    ("Balance", "DailyChallenge", PlayDefaults.DailyChallenge(days.Take(ownDays))),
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
    ("Balance", "Seasons", PlayDefaults.Seasons(seasons.Take(ownSeasons))),
    ("Balance", "StoreUrl", new StoreUrlDTO()),
    ("Balance", "WordStreak", PlayDefaults.WordStreak),
    ("Progress", "FinalKestovarAltWagerProgress", NewPlayer.Wager),
    ("Progress", "MetaProgress", NewPlayer.SeasonProgress),
    ("Progress", "PlayerInventory", NewPlayer.Inventory),
];

foreach (var (folder, name, record) in records)
    Save(Path.Combine("resources", "DefaultData", folder, name + ".json"), JsonPage.Of($"{folder}/{name}", record));
Save(Path.Combine("server", "Seasons.json"), JsonPage.Of("server/Seasons", PlayDefaults.Seasons(seasons.Skip(ownSeasons))));
Save(Path.Combine("server", "DailyChallenge.json"), JsonPage.Of("server/DailyChallenge", PlayDefaults.DailyChallenge(days.Skip(ownDays))));
File.WriteAllBytes(Path.Combine(assets, "resources", "database-en.sqlite"), StartingDatabase.Write());
Console.WriteLine(CoinForecast.Of(year.Seasons));
Console.WriteLine($"Wrote {seasons.Count} seasons, {days.Count} daily challenges and {records.Length} records to {assets}");

/// The game's own part of the year, and the server's.
IEnumerable<T> Load<T>(string name) =>
    new[] { balance, "server" }.Select(folder => GameJson.Read<T>(File.ReadAllText(Path.Combine(assets, folder, name + ".json")))!);

IEnumerable<string> AnswersOf(IEnumerable<PlacedClue> words) => words.Select(word => word.Clue.Answer);

void Save(string name, string text)
{
    var path = Path.Combine(assets, name);
    Directory.CreateDirectory(Path.GetDirectoryName(path)!);
    File.WriteAllText(path, text);
}
