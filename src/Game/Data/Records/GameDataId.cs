using Newtonsoft.Json;

namespace KestovarWords.Data;

/// The records that the game and its server exchange, each in a slot of its own. Written by name. What a player changes reaches their other devices
/// only if the server keeps it: by its list of the players' slots, or as a record of its own, such as the tournament's.
public enum GameDataId
{
    None = 0,
    PlayerInventory = 1,
    Ads = 2,
    AppStore = 3,
    DailyChallenge = 4,
    MasteryChallenge = 5,
    FinalKestovar = 6,
    RatingPrompt = 7,
    GameSettings = 8,
    Season = 9,
    IapShop = 10,
    LocalNotification = 11,
    PowerUp = 12,
    Marbix = 13,
    DailyBonusBalance = 14,
    DailyBonusProgress = 15,
    PlayerMasteryChallenge = 16,
    PlayerSeasonProgress = 17,
    PlayerDailyChallengeProgress = 18,
    MonthlyStartCount = 19,
    ExternalLogin = 20,
    LimitedTimeOffer = 21,
    PlayerLimitedTimeOffer = 22,
    DailyChallengeRewardProgress = 23,
    WordStreak = 24,
    MasteryPointsBalance = 25,
    PlayerCompletedTutorial = 26,
    FtueBalance = 27,
    RewardedAdBalance = 28,
    RewardedAdProgress = 29,
    CluePowerupPrompt = 30,
    RateUsFlowProgress = 31,
    FinalKestovarAlt = 32,
    FinalKestovarAltProgress = 33,
    FakeLetters = 34,
    FinalKestovarWagerProgress = 35,
    PlayerSettings = 36,
}

public interface IGameDataId
{
    GameDataId GameDataId { get; }
}

/// Records by slot. In a request a slot without a record asks the server for its own.
public sealed class GameSyncDTO
{
    [JsonConverter(typeof(RecordsBySlotConverter))]
    public Dictionary<GameDataId, object?> Data { get; set; } = [];

    /// Names all that the server holds of the player: in a request what it will hold then, in a reply what it holds now.
    [JsonProperty(NullValueHandling = NullValueHandling.Ignore)]
    public string? State { get; set; }

    /// With a login: the last state that this device has sent. Its answer may have been lost.
    [JsonProperty(NullValueHandling = NullValueHandling.Ignore)]
    public string? SentState { get; set; }

    /// With a request: the states on which it can build. In any other the server takes nothing, until the game has logged in anew and compared.
    [JsonProperty(NullValueHandling = NullValueHandling.Ignore)]
    public string[]? BuildsOn { get; set; }

    /// The record of this kind, if there is one.
    public T? Find<T>() where T : class, IGameDataId, new() => Data.GetValueOrDefault(new T().GameDataId) switch
    {
        null => null,
        T record => record,
        var unknown => GameJson.Read<T>(GameJson.Write(unknown)),
    };
}
