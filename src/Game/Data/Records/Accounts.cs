/*
 * Describes the player's account as exchanged with the server: the profile, the linked external
 * accounts and the offer to link more. ExternalAccountType is the common key between a linked
 * account and the reward for its kind. These types only carry data and check nothing.
 */
#nullable disable // Whatever a file or a reply leaves out is missing here too.

namespace KestovarWords.Data;

public enum PlatformTypeDTO : short
{
    None = 0,
    Android = 1,
    iOS = 2,
}

public enum ExternalAccountType : short
{
    None = 0,
    Apple = 1,
    Google = 2,
    Facebook = 3,
}

/// The player as the server knows them.
public class PlayerDataDTO : IdentityModel
{
    public bool IsBlocked { get; set; }
    public string Name { get; set; }
    public int Points { get; set; }
    public int BalanceConfigurationId { get; set; }
    public bool FirstExternalLoginRewardClaimed { get; set; }
    public int LevelId { get; set; }
    /// <summary>
    /// Null rather than empty when left out, unlike Logins below, so check it before looping.
    /// </summary>
    public List<PlayerRewardDTO> Rewards { get; set; }
    public List<PlayerExternalAccountDTO> ExternalAccounts { get; set; }
}

/// One linked external account.
public sealed class PlayerExternalAccountDTO
{
    public string AccountId { get; set; }
    public ExternalAccountType Type { get; set; }
    public string AccountName { get; set; }
}

/// The offer to connect an account.
public sealed class ExternalLoginDTO : IGameDataId
{
    /// <summary>
    /// Must not depend on other fields, because GameSyncDTO.Find reads it from a newly made, empty
    /// instance to learn the slot.
    /// </summary>
    public GameDataId GameDataId => GameDataId.ExternalLogin;

    public List<BalanceExternalLoginDTO> Logins { get; set; } = [];
    public int LevelShowPeriod { get; set; }
    public int UnlockLevelNumber { get; set; }
}

/// What connecting an account of one kind brings.
public sealed class BalanceExternalLoginDTO : IdentityModelGuid
{
    public ExternalAccountType AccountType { get; set; }
    public BalanceRewardDTO Reward { get; set; }
}
