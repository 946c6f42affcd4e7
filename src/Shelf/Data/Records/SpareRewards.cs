#nullable disable // Whatever a file or a reply leaves out is missing here too.

namespace KestovarWords.Data;

public enum RewardSourceTypeDTO : short
{
    None = 0,
    Common = 1,
    FirstExternalLogin = 2,
    GetCashReward = 3,
    GetPowerUpReward = 4,
}

/// A named group of rewards.
public sealed class BalanceRewardBundleDTO : IdentityModelGuid
{
    public List<BalanceRewardDTO> Rewards { get; set; }
}

public enum Currency : short
{
    Coins = 0,
    MetaRating = 1,
}

public enum RewardType
{
    Coins = 0,
    Powerup = 1,
}

/// A reward that leaves open which hint it is.
public readonly record struct Reward(RewardType Type, int Count);
