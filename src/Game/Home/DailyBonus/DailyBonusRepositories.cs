/*
 * Holds the two sides of the daily gifts: the rules, kept in ladder order, and the player's counts
 * for the current day. The rules are sorted at the start, on new data and on a reset, so readers
 * can take a gift's position as its step. The progress starts over from zero for a new period,
 * through the overrides it gives to PeriodRepository.
 */
using KestovarWords.Data;

namespace KestovarWords.Home;

public interface IDailyBonusBalanceRepository : IRepository<DailyBonusDTO>
{
    /// The ladder, from its first step to its last.
    IReadOnlyList<BalanceDailyBonusDTO> Rewards { get; }

    int UnlockLevel { get; }
    int MinRewardsRequiredToPromptUser { get; }
    int MaxSessionsToPromptUserPerDay { get; }
    int MaxTimesToPromptPerSession { get; }
}

/// Which gifts there are each day, and how often the player is told of them.
public sealed class DailyBonusBalanceRepository : SharedRepository<DailyBonusDTO>, IDailyBonusBalanceRepository
{
    public IReadOnlyList<BalanceDailyBonusDTO> Rewards => Data.Bonuses;
    public int UnlockLevel => Data.UnlockLevel;
    public int MinRewardsRequiredToPromptUser => Data.MinRewardsRequiredToPromptUser;
    public int MaxSessionsToPromptUserPerDay => Data.MaxSessionsToPromptUserPerDay;
    public int MaxTimesToPromptPerSession => Data.MaxTimesToPromptPerSession;

    /// <summary>
    /// Sorts what the base constructor has left in Data; later changes are sorted by the two
    /// overrides below.
    /// </summary>
    public DailyBonusBalanceRepository(RecordSharing sharing) : base(sharing, DataType.Static, "DailyBonus") => Sort(Data);

    protected override void HandleNewData(ref DailyBonusDTO data) => Sort(data);

    protected override void OnReset() => Sort(Data);

    /// <summary>
    /// Changes the object in place. Missing bonuses become an empty ladder, and steps with the same
    /// Order keep their sequence, as OrderBy is stable.
    /// </summary>
    static void Sort(DailyBonusDTO data) => data.Bonuses = [.. (data.Bonuses ?? []).OrderBy(bonus => bonus.Order)];
}

public interface IDailyBonusProgressRepository : IRepository<DailyBonusProgressDTO>
{
    int RewardsClaimed { get; }

    /// How often the ladder has shown itself today.
    int TimesPrompted { get; }

    DateTime ResetTime { get; }
}

/// The gifts taken today.
public sealed class DailyBonusProgressRepository(RecordSharing sharing, IFramePulse framePulse)
    : PeriodRepository<DailyBonusProgressDTO>(sharing, framePulse, "DailyBonus"), IDailyBonusProgressRepository
{
    public int RewardsClaimed => Data.BonusesClaimed;
    public int TimesPrompted => Data.TimesPrompted;
    public DateTime ResetTime => Data.ResetTime;

    protected override DateTime GetEnd(DailyBonusProgressDTO day) => day.ResetTime;

    protected override void SetEnd(DailyBonusProgressDTO day, DateTime end) => day.ResetTime = end;

    /// <summary>
    /// Both counters go back together with the new end, so neither carries over into the next day.
    /// </summary>
    protected override void BeginAnew(DailyBonusProgressDTO day) => (day.ResetTime, day.TimesPrompted, day.BonusesClaimed) = (LatestEnd, 0, 0);
}
