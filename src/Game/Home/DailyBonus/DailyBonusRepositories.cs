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

    public DailyBonusBalanceRepository(RecordSharing sharing) : base(sharing, DataType.Static, "DailyBonus") => Sort(Data);

    protected override void HandleNewData(ref DailyBonusDTO data) => Sort(data);

    protected override void OnReset() => Sort(Data);

    static void Sort(DailyBonusDTO data) => data.Bonuses = [.. (data.Bonuses ?? []).OrderBy(bonus => bonus.Order)];
}

public interface IDailyBonusProgressRepository : IRepository<DailyBonusProgressDTO>
{
    int RewardsClaimed { get; }

    /// How often the ladder has shown itself today.
    int TimesPrompted { get; }

    DateTime ResetTime { get; }
}

/// The gifts taken today. It counts anew from each midnight.
public sealed class DailyBonusProgressRepository : SharedRepository<DailyBonusProgressDTO>, IDailyBonusProgressRepository
{
    readonly IFramePulse _framePulse;

    public int RewardsClaimed => Data.BonusesClaimed;
    public int TimesPrompted => Data.TimesPrompted;
    public DateTime ResetTime => Data.ResetTime;

    public DailyBonusProgressRepository(RecordSharing sharing, IFramePulse framePulse) : base(sharing, DataType.Dynamic, "DailyBonus")
    {
        BeginDay(Data);
        _framePulse = framePulse;
        _framePulse.TickEvent += OnTick;
    }

    public override void Dispose()
    {
        _framePulse.TickEvent -= OnTick;
        base.Dispose();
    }

    protected override void HandleNewData(ref DailyBonusProgressDTO data) => BeginDay(data);

    protected override void OnReset() => BeginDay(Data);

    void OnTick(float seconds)
    {
        if (ResetTime <= SystemTime.Now || ResetTime > SystemTime.NextMidnight) Apply(Data);
    }

    static void BeginDay(DailyBonusProgressDTO data)
    {
        // A clock that was days ahead, and has been set right, must not lock the gifts until then.
        if (data.ResetTime > SystemTime.NextMidnight) data.ResetTime = SystemTime.NextMidnight;
        if (data.ResetTime > SystemTime.Now) return;
        (data.ResetTime, data.TimesPrompted, data.BonusesClaimed) = (SystemTime.NextMidnight, 0, 0);
    }
}
