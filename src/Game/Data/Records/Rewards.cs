#nullable disable // Whatever a file or a reply leaves out is missing here too.

namespace KestovarWords.Data;

public enum RewardTypeDTO : short
{
    Currency = 0,
    PowerUp = 1,
    MetaRating = 2,
}

/// <summary>
/// None is 4, not 0, so a reward whose Item is left out reads as Coins. The letter items stand one
/// higher than in PowerUpTypeDTO (RevealRandomLetter is 1 here, 0 there), so a plain cast between
/// the two picks the wrong one.
/// </summary>
public enum RewardItemDTO : short
{
    Coins = 0,
    RevealRandomLetter = 1,
    RevealRandomLetters = 2,
    RevealSpecificLetter = 3,
    None = 4,
}

public enum PlayerRewardStatusType : short
{
    None = 0,
    Available = 1,
    Collected = 2,
}

/// One reward.
public sealed class BalanceRewardDTO : IdentityModelGuid
{
    public string Key { get; set; }
    public RewardTypeDTO Type { get; set; }
    public RewardItemDTO Item { get; set; }
    public int Quantity { get; set; }
}

/// One server-side reward of the player.
public sealed class PlayerRewardDTO : IdentityModel
{
    public int RewardId { get; set; }
    public PlayerRewardStatusType StatusType { get; set; }
}
