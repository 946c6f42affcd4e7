using KestovarWords.Data;

namespace KestovarWords.ContentSmith;

/// The rules of play: what a right word earns and what help costs.
/// Two good levels pay for one revealed letter, so that help is a choice: nobody is stuck for long, and nobody stops counting coins.
static class PlayDefaults
{
    const int FakeLetters = 3;

    /// An offer to double the coins after every level would be a nuisance, and fill the purse. The break after it is quiet, and the one after that is free for others.
    const int DoubledEvery = 4;

    /// What a season's levels pay, counted from its last one: short seasons begin in the middle.
    static readonly int[] _coins = [80, 20, 18, 16, 15, 14, 13, 12, 11];

    public static SeasonsBalanceDTO Seasons(IEnumerable<BalanceSeasonDTO> seasons)
    {
        var record = new SeasonsBalanceDTO { Seasons = [.. seasons], TotalSeasons = LevelPlan.Seasons, SeasonLoopPoint = LevelPlan.LoopPoint };
        foreach (var season in record.Seasons)
        {
            var first = 1 + Enumerable.Range(1, season.Number - 1).Sum(LevelPlan.LevelsOf);
            foreach (var (index, level) in season.Levels.Index())
            {
                var isTurn = (first + index - Unlocks.DoubledCoins) % DoubledEvery == 0;
                (level.CoinsReward, level.RewardedAdsEnabled) = (_coins[season.Levels.Count - 1 - index], isTurn && level.Type != LevelType.Final);
            }
        }
        return record;
    }

    public static readonly GameSettingDTO GameSettings = new()
    {
        PuzzlePulseCooldownSeconds = 20,
        LetterPositioningAttempts = 10,
        NotificationPermissionRequestLevel = Unlocks.NotificationPermission,
        SeasonLoopPoint = LevelPlan.LoopPoint,
        FaqUrl = "help",
        DoubleRewardUnlockLevel = Unlocks.DoubledCoins,
        DoubleRewardProfitFactor = 2,
        AutoReconnectTimeInSeconds = 1800,
    };

    /// All three appear together, still locked, when the first one is explained.
    public static readonly PowerUpDTO PowerUps = new()
    {
        PowerUps =
        [
            PowerUp(PowerUpTypeDTO.RevealRandomLetter, Unlocks.RevealLetter, cost: 150),
            PowerUp(PowerUpTypeDTO.RevealRandomLetters, Unlocks.RevealLetters, cost: 360),
            PowerUp(PowerUpTypeDTO.RevealSpecificLetter, Unlocks.RevealChosenLetter, cost: 240),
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
        JourneyModePoints = 8,
        MarbixModePoints = 40,
        DailyChallengeModePoints = 5,
        FastPassTimeFactor = 12,
        NormalPassTimeFactor = 25,
        FastPassFactor = 3,
        NormalPassFactor = 2,
        SlowPassFactor = 1,
    };

    public static readonly MarbixDTO Marbix = new() { ReductionPercent = 0.25m, MinimumPrizePercent = 0.25m, MaxCoinRewardAmount = 200 };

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
            new() { Bet = 25, MasteryPercentage = 110 },
            new() { Bet = 50, MasteryPercentage = 125 },
            new() { Bet = 100, MasteryPercentage = 150 },
            new() { Bet = 200, MasteryPercentage = 175 },
            new() { Bet = 300, MasteryPercentage = 200 },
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

    /// Six words earn up to 18 points: the third star forgives one wrong try, on the long weekend four.
    public static DailyChallengeDTO DailyChallenge(IEnumerable<BalanceDailyChallengeDTO> days) => new()
    {
        Days = [.. days],
        MonogramFrequencies = MonogramFrequencies.MonogramFrequencies,
        NumCuratedLevels = 0,
        MinLevel = Unlocks.DailyChallenge,
        NumFakeLetters = FakeLetters,
        StarThreshold1 = 6,
        StarThreshold2 = 12,
        StarThreshold3 = 17,
    };
}
