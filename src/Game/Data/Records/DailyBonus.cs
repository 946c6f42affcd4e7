/*
 * Pairs the player's progress through the daily gifts with the configured ladder, in two records
 * with separate slots so that each can be exchanged without the other. Both only hold data.
 */
#nullable disable // Whatever a file or a reply leaves out is missing here too.

namespace KestovarWords.Data;

/// The daily gifts taken today.
public sealed class DailyBonusProgressDTO : IGameDataId
{
    public GameDataId GameDataId => GameDataId.DailyBonusProgress;

    public int BonusesClaimed { get; set; }
    public int TimesPrompted { get; set; }
    /// <summary>
    /// Left out, it is DateTime.MinValue, which lies before any real clock time.
    /// </summary>
    public DateTime ResetTime { get; set; }
}

/// The ladder of daily gifts.
public sealed class DailyBonusDTO : IGameDataId
{
    public GameDataId GameDataId => GameDataId.DailyBonusBalance;

    public List<BalanceDailyBonusDTO> Bonuses { get; set; } = [];
    public int UnlockLevel { get; set; }
    public int MinRewardsRequiredToPromptUser { get; set; }
    public int MaxSessionsToPromptUserPerDay { get; set; }
    public int MaxTimesToPromptPerSession { get; set; }
}

/// One step of the daily bonus ladder.
public sealed class BalanceDailyBonusDTO : IdentityModelGuid
{
    /// <summary>
    /// Nothing here sorts Bonuses by this number, so list position alone doesn't prove the step.
    /// </summary>
    public int Order { get; set; }
    public bool RequiresAdWatch { get; set; }
    public BalanceRewardDTO Reward { get; set; }
}
