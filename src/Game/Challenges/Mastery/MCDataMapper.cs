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

    /// The player has yet to be told how the week ended.
    bool IsResultWaiting { get; }

    /// -1 without a standing.
    int PlayerId { get; }

    string? PlayerName { get; }

    /// The week's points.
    int MetaPoints { get; }

    /// The default while no week runs.
    DateTime EndTime { get; }

    bool IsOver { get; }

    /// When the week ends for which points count that are won now.
    DateTime RunningWeekEnd { get; }

    /// How many players share a leaderboard.
    int GroupCapacity { get; }

    int UnlockLevel { get; }
    IReadOnlyList<BalanceMasteryChallengePersonalChallengeDTO> PersonalChallenges { get; }
    IReadOnlyList<BalanceMasteryChallengeTournamentChallengeDTO> TournamentChallenges { get; }

    /// 0 until the week is decided.
    int TournamentFinalPlace { get; }

    int CurrentLeaderboardPlace { get; }

    /// The player has seen the result and has the prize, if there was one.
    bool IsTournamentRewardClaimed { get; }

    bool IsPersonalRewardClaimed(Guid id);
    IReadOnlyList<BalanceRewardDTO> GetPersonalReward(Guid id);
    void MarkPersonalRewardClaimed(Guid id);

    /// The next week can begin.
    void MarkTournamentRewardClaimed();

    /// Until the server has found the player a league, it is the lowest one.
    Guid GetPlayerLeagueId();

    int GetAvailableRewardsCount();

    /// The highest milestone that the points have passed since they were so many, unless it is claimed.
    BalanceMasteryChallengePersonalChallengeDTO? GetReachedSince(int points);

    /// A week that has ended stays as it was until its result was seen: what is won meanwhile counts for the week in which it is won.
    void AddMasteryPoints(int delta);
}

public sealed class MCDataMapper : IMCDataMapper, IDisposable
{
    const int PlacesWithPrize = 3;

    readonly ISeasonsController _seasons;
    readonly IMCBallanceRepository _balance;
    readonly IMCProgressRepository _progress;
    readonly IUserDataRepository _user;

    public event Action? ProgressChange;

    public MCDataMapper(ISeasonsController seasons, IMCBallanceRepository balance, IMCProgressRepository progress, IUserDataRepository user)
    {
        (_seasons, _balance, _progress, _user) = (seasons, balance, progress, user);
        _progress.Changed += OnChanged;
    }

    public bool IsMasteryActive => IsMasteryUnlocked && MetaPoints > 0;
    public bool IsMasteryUnlocked => _seasons.TotalPlayerLevel >= UnlockLevel;
    public bool IsPlayerDataSet => _progress.Standing is not null;
    public bool IsMasteryFinished => TournamentFinalPlace > 0;
    public bool IsResultWaiting => IsMasteryActive && IsMasteryFinished && !IsTournamentRewardClaimed;

    public int PlayerId => _progress.Standing?.PlayerId ?? -1;

    /// As the last login said: the standing hears of a new name later.
    public string? PlayerName => IsPlayerDataSet ? _user.Name : null;

    public int MetaPoints => _progress.Standing?.MetaPoints ?? 0;
    public DateTime EndTime => _progress.CurrentChallengeEndTime;
    public bool IsOver => EndTime != default && EndTime <= SystemTime.Now;

    public DateTime RunningWeekEnd
    {
        get
        {
            if (EndTime != default && !IsMasteryFinished && !IsOver) return EndTime;
            // The server may have ended the week before this machine's clock does.
            return GetWeekEnd(SystemTime.Now > EndTime ? SystemTime.Now : EndTime);
        }
    }

    public int GroupCapacity => _balance.GroupCapacity;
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
        if (!IsPersonalRewardClaimed(id)) Edit(week => (week.Progress.ClaimedPersonalRewardIds ??= []).Add(id));
    }

    public void MarkTournamentRewardClaimed() => Edit(static week => week.Progress.ClaimedTournamentReward = true);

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

    public void AddMasteryPoints(int delta) => Edit(week =>
    {
        var standing = week.Progress;
        if (IsMasteryFinished || IsOver)
        {
            var end = RunningWeekEnd;
            if (standing.MetaPoints > 0)
            {
                AddTo(week.LaterWeeks ??= [], end, delta);
                return;
            }
            // Nobody waits for the result of a week without points.
            (week.CurrentChallengeEndTime, standing.FinalPlace, standing.ClaimedTournamentReward) = (end, 0, false);
        }
        standing.MetaPoints += delta;
    });

    public void Dispose() => _progress.Changed -= OnChanged;

    void OnChanged() => ProgressChange?.Invoke();

    void Edit(Action<PlayerMasteryChallengeProgressDTO> change)
    {
        using var bridge = _progress.GetUpdateBridge();
        var week = bridge.Data;
        if (week.CurrentChallengeEndTime == default) week.CurrentChallengeEndTime = GetWeekEnd(SystemTime.Now);
        week.Progress ??= new PlayerMasteryChallengeDTO();
        change(week);
    }

    static void AddTo(List<LaterWeekDTO> weeks, DateTime end, int points)
    {
        if (weeks.Find(known => known.EndTime == end) is { } week) week.MetaPoints += points;
        else weeks.Add(new LaterWeekDTO { EndTime = end, MetaPoints = points });
    }

    /// The coming Sunday, a minute before midnight. The server says the same, by its own clock.
    public static DateTime GetWeekEnd(DateTime now)
    {
        var end = now.Date.AddDays((7 - (int)now.DayOfWeek) % 7 + 1).AddMinutes(-1);
        return now < end ? end : end.AddDays(7);
    }
}
