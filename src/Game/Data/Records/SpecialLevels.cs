#nullable disable // Whatever a file or a reply leaves out is missing here too.

namespace KestovarWords.Data;

/// The jackpot and what wrong answers take from it.
public sealed class MarbixDTO : IGameDataId
{
    public GameDataId GameDataId => GameDataId.Marbix;

    /// Share of the maximum jackpot lost with every wrong attempt, as a fraction (0.1 is ten per cent).
    public decimal ReductionPercent { get; set; }

    /// Least share of the maximum jackpot that must remain, as a fraction.
    public decimal MinimumPrizePercent { get; set; }

    public decimal MaxCoinRewardAmount { get; set; }
}

/// The timed last level of a season.
public sealed class FinalKestovarDTO : IGameDataId
{
    public GameDataId GameDataId => GameDataId.FinalKestovar;

    public List<BalanceFinalKestovarDTO> RewardConfigs { get; set; }
}

/// One attempt at the timed last level.
public sealed class BalanceFinalKestovarDTO : IdentityModelGuid
{
    public int Attemts { get; set; }

    /// Seconds allowed for the attempt.
    public int TimeLimit { get; set; }

    /// Bonus reward of the attempt, in per cent.
    public int RewardPercentage { get; set; }
}

/// The last level of a season, played with a wager.
public sealed class FinalKestovarAltDTO : IGameDataId
{
    public GameDataId GameDataId => GameDataId.FinalKestovarAlt;

    public List<BalanceFinalKestovarAltDTO> Configs { get; set; }
    public int NumFakeLetters { get; set; }
}

/// One wager option.
public sealed class BalanceFinalKestovarAltDTO : IdentityModelGuid
{
    /// Share of the player's mastery points at stake with this option, in per cent.
    public int MasteryPercentage { get; set; }

    public int Bet { get; set; }
}

/// How often each letter comes up among the fake ones.
public sealed class MonogramFrequenciesDTO : IGameDataId
{
    public GameDataId GameDataId => GameDataId.FakeLetters;

    public Dictionary<char, float> MonogramFrequencies { get; set; }
}

/// The wager on the season's last level.
public sealed class PlayerFinalKestovarWagerDTO : IGameDataId
{
    public GameDataId GameDataId => GameDataId.FinalKestovarWagerProgress;

    public Guid CurrentCrosswordGuid;

    /// -1 means that no wager stands.
    public int CurrentWager;

    public bool IsWagerActive;

    /// The mastery share of the chosen wager option, in per cent.
    public int MasteryPointsPercentage;
}
