using KestovarWords.Data;

namespace KestovarWords.ContentSmith;

/// The rules of play: what a right word earns and what help costs.
/// A clean level pays for one or two revealed letters, so that nobody is stuck for long and nobody needs the shop.
static class PlayDefaults
{
    const int FakeLetters = 3;

    public static readonly GameSettingDTO GameSettings = new()
    {
        PuzzlePulseCooldownSeconds = 20,
        LetterPositioningAttempts = 10,
        NotificationPermissionRequestLevel = Unlocks.NotificationPermission,
        SeasonLoopPoint = 1,
        FaqUrl = "https://kestovar-words.example/help",
        DoubleRewardUnlockLevel = Unlocks.RewardedAds,
        DoubleRewardProfitFactor = 2,
        AutoReconnectTimeInSeconds = 60,
    };

    /// All three appear together, still locked, when the first one is explained.
    public static readonly PowerUpDTO PowerUps = new()
    {
        PowerUps =
        [
            PowerUp(PowerUpTypeDTO.RevealRandomLetter, Unlocks.RevealLetter, cost: 50),
            PowerUp(PowerUpTypeDTO.RevealRandomLetters, Unlocks.RevealLetters, cost: 120),
            PowerUp(PowerUpTypeDTO.RevealSpecificLetter, Unlocks.RevealChosenLetter, cost: 80),
        ],
    };

    static BalancePowerUpDTO PowerUp(PowerUpTypeDTO type, int unlockLevel, int cost) => new()
    {
        Id = StableId.Of("power-up", type),
        Type = type,
        UnlockLevel = unlockLevel,
        RevealLevel = Unlocks.RevealLetter,
        ImpulseCoinCost = cost,
        ExtraParameter = "",
    };

    /// The multiplier is the number on the ribbon; from six words on it stays.
    public static readonly WordStreakDTO WordStreak = new()
    {
        WordStreaks = [.. Enumerable.Range(1, 6).Select(streak => new BalanceWordStreakDTO
        {
            RequiredStreak = streak,
            StreakType = streak - 1,
            RegularRewardMultiplier = streak,
            FinalRewardMultiplier = 1 + 0.04m * (streak - 1),
        })],
    };

    public static readonly MasteryPointsBalanceDTO MasteryPoints = new()
    {
        JourneyModePoints = 2,
        MarbixModePoints = 20,
        DailyChallengeModePoints = 10,
        FastPassTimeFactor = 12,
        NormalPassTimeFactor = 25,
        FastPassFactor = 3,
        NormalPassFactor = 2,
        SlowPassFactor = 1,
    };

    public static readonly MarbixDTO Marbix = new() { ReductionPercent = 0.25m, MinimumPrizePercent = 0.25m, MaxCoinRewardAmount = 1000 };

    public static readonly FinalKestovarDTO FinalKestovar = new()
    {
        RewardConfigs =
        [
            new() { Attemts = 1, TimeLimit = 120, RewardPercentage = 100 },
            new() { Attemts = 2, TimeLimit = 150, RewardPercentage = 50 },
            new() { Attemts = 3, TimeLimit = 180, RewardPercentage = 0 },
        ],
    };

    public static readonly FinalKestovarAltDTO FinalKestovarAlt = new()
    {
        Configs =
        [
            new() { Bet = 50, MasteryPercentage = 110 },
            new() { Bet = 100, MasteryPercentage = 125 },
            new() { Bet = 250, MasteryPercentage = 150 },
            new() { Bet = 500, MasteryPercentage = 175 },
            new() { Bet = 1000, MasteryPercentage = 200 },
        ],
        NumFakeLetters = FakeLetters,
    };

    public static readonly FtueBalanceDTO Ftue = new()
    {
        RemoveAdsFtueLevel = Unlocks.Ads,
        RevealRandomLetterPowerUpLevel = Unlocks.RevealLetter,
        SwitchTappingLetterLevel = 3,
        IncorrectTriesBeforeSwitchTappingFtue = 3,
    };

    public static readonly CluePowerupPromptDTO CluePowerupPrompt = new()
    {
        IncorrectTriesBeforeInitialTrigger = 3,
        IncorrectTriesAfterInitialTrigger = 2,
        WiggleIdleSeconds = 20,
    };

    /// Decoys are drawn as often as their letters appear in English, so that they don't give themselves away.
    public static readonly MonogramFrequenciesDTO MonogramFrequencies = new()
    {
        MonogramFrequencies = new[]
        {
            8.2f, 1.5f, 2.8f, 4.3f, 12.7f, 2.2f, 2, 6.1f, 7, 0.15f, 0.8f, 4, 2.4f,
            6.7f, 7.5f, 1.9f, 0.1f, 6, 6.3f, 9.1f, 2.8f, 1, 2.4f, 0.15f, 2, 0.1f,
        }.Select((weight, index) => ((char)('A' + index), weight)).ToDictionary(),
    };

    /// Six words earn up to 18 points: three stars forgive three wrong tries.
    public static DailyChallengeDTO DailyChallenge(IEnumerable<Day> days) => new()
    {
        Days = [.. days.Select(day => new BalanceDailyChallengeDTO
        {
            Id = StableId.Of("day", day.Number),
            Day = day.Number,
            RewardedAdsEnabled = true,
            Crossword = CrosswordRecords.Crossword(day.Words),
        })],
        MonogramFrequencies = MonogramFrequencies.MonogramFrequencies,
        NumCuratedLevels = 0,
        MinLevel = Unlocks.DailyChallenge,
        NumFakeLetters = FakeLetters,
        StarThreshold1 = 5,
        StarThreshold2 = 10,
        StarThreshold3 = 15,
    };
}
