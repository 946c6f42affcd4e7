using KestovarWords.Data;
using KestovarWords.Seasons;

namespace KestovarWords.Challenges;

/// The week of the mastery challenge, as all its parts see and change it.
public interface IMCDataMapper
{
    event Action? ProgressChange;

    /// The player has won points this week.
    bool IsMasteryActive { get; }

    bool IsMasteryUnlocked { get; }

    /// There is a standing.
    bool IsPlayerDataSet { get; }

    /// The server has decided the week.
    bool IsMasteryFinished { get; }

    string? PlayerName { get; }

    /// The week's points.
    int MetaPoints { get; }

    /// The default while no week runs.
    DateTime EndTime { get; }

    bool IsOver { get; }
    int UnlockLevel { get; }
    IReadOnlyList<BalanceMasteryChallengePersonalChallengeDTO> PersonalChallenges { get; }
    IReadOnlyList<BalanceMasteryChallengeTournamentChallengeDTO> TournamentChallenges { get; }

    /// 0 until the week is decided.
    int TournamentFinalPlace { get; }

    int CurrentLeaderboardPlace { get; }
    bool IsTournamentRewardClaimed { get; }
    bool IsPersonalRewardClaimed(Guid id);
    IReadOnlyList<BalanceRewardDTO> GetPersonalReward(Guid id);
    void MarkPersonalRewardClaimed(Guid id);
    void MarkTournamentRewardClaimed();

    /// Until the server has found the player a league, it is the lowest one.
    Guid GetPlayerLeagueId();

    int GetAvailableRewardsCount();

    /// The highest milestone that the points have passed since they were so many, unless it is claimed.
    BalanceMasteryChallengePersonalChallengeDTO? GetReachedSince(int points);

    void AddMasteryPoints(int delta);
}

public sealed class MCDataMapper : IMCDataMapper, IDisposable
{
    const int PlacesWithPrize = 3;

    readonly ISeasonsController _seasons;
    readonly IMCBallanceRepository _balance;
    readonly IMCProgressRepository _progress;

    public event Action? ProgressChange;

    public MCDataMapper(ISeasonsController seasons, IMCBallanceRepository balance, IMCProgressRepository progress)
    {
        (_seasons, _balance, _progress) = (seasons, balance, progress);
        _progress.Changed += OnChanged;
    }

    public bool IsMasteryActive => IsMasteryUnlocked && MetaPoints > 0;
    public bool IsMasteryUnlocked => _seasons.TotalPlayerLevel >= UnlockLevel;
    public bool IsPlayerDataSet => _progress.Standing is not null;
    public bool IsMasteryFinished => TournamentFinalPlace > 0;
    public string? PlayerName => _progress.Standing?.PlayerName;
    public int MetaPoints => _progress.Standing?.MetaPoints ?? 0;
    public DateTime EndTime => _progress.CurrentChallengeEndTime;
    public bool IsOver => EndTime != default && EndTime < SystemTime.Now;
    public int UnlockLevel => _balance.UnlockLevel;
    public IReadOnlyList<BalanceMasteryChallengePersonalChallengeDTO> PersonalChallenges => _balance.PersonalChallenges;
    public IReadOnlyList<BalanceMasteryChallengeTournamentChallengeDTO> TournamentChallenges => _balance.TournamentChallenges;
    public int TournamentFinalPlace => _progress.Standing?.FinalPlace ?? 0;
    public int CurrentLeaderboardPlace => _progress.CurrentPlace;
    public bool IsTournamentRewardClaimed => _progress.Standing is { ClaimedTournamentReward: true };

    public bool IsPersonalRewardClaimed(Guid id) => _progress.Standing?.ClaimedPersonalRewardIds?.Contains(id) == true;

    public IReadOnlyList<BalanceRewardDTO> GetPersonalReward(Guid id) => PersonalChallenges.First(milestone => milestone.Id == id).Rewards;

    public void MarkPersonalRewardClaimed(Guid id)
    {
        if (!IsPersonalRewardClaimed(id)) Edit(standing => (standing.ClaimedPersonalRewardIds ??= []).Add(id));
    }

    public void MarkTournamentRewardClaimed() => Edit(static standing => standing.ClaimedTournamentReward = true);

    public Guid GetPlayerLeagueId()
    {
        var key = _progress.Standing?.MasteryPointsGroup ?? 0;
        return (_balance.Groups.FirstOrDefault(league => league.MasteryPointsLimit == key) ?? _balance.Groups.MinBy(league => league.MasteryPointsLimit))?.Id ?? default;
    }

    public int GetAvailableRewardsCount() => !IsMasteryActive ? 0
        : (TournamentFinalPlace is >= 1 and <= PlacesWithPrize && !IsTournamentRewardClaimed ? 1 : 0)
        + PersonalChallenges.Count(milestone => milestone.MasteryPoints <= MetaPoints && !IsPersonalRewardClaimed(milestone.Id));

    public BalanceMasteryChallengePersonalChallengeDTO? GetReachedSince(int points) => !IsMasteryActive ? null
        : PersonalChallenges.LastOrDefault(milestone =>
            milestone.MasteryPoints > points && milestone.MasteryPoints <= MetaPoints && !IsPersonalRewardClaimed(milestone.Id));

    public void AddMasteryPoints(int delta) => Edit(standing => standing.MetaPoints += delta);

    public void Dispose() => _progress.Changed -= OnChanged;

    void OnChanged() => ProgressChange?.Invoke();

    void Edit(Action<PlayerMasteryChallengeDTO> change)
    {
        using var bridge = _progress.GetUpdateBridge();
        var week = bridge.Data;
        if (week.CurrentChallengeEndTime == default) week.CurrentChallengeEndTime = GetWeekEnd(SystemTime.Now);
        change(week.Progress ??= new PlayerMasteryChallengeDTO());
    }

    /// The coming Sunday, a minute before midnight. The server says the same, by its own clock.
    public static DateTime GetWeekEnd(DateTime now) => now.Date.AddDays((7 - (int)now.DayOfWeek) % 7 + 1).AddMinutes(-1);
}
