using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Level;
using KestovarWords.Seasons;

namespace KestovarWords.Challenges;

public interface IDailyChallengeController : IController
{
    /// Whether the player, who has just asked for today's crossword, has solved it already.
    bool IsDailyChallengeTodayGameCompleted();

    bool IsTodayGameCompleted { get; }

    /// Whether the player has come far enough for it.
    bool IsDailyChallengeUnlocked { get; }
}

/// Gives the player a crossword each day, and its button in the lobby.
public sealed class DailyChallengeController : BaseController, IDailyChallengeController
{
    const string PresentedKey = "IsDailyChallengeButtonPresented";

    /// From here on the days without an order are counted.
    static readonly DateTime FirstDay = new(2020, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    readonly IDailyChallengeBalanceRepository _balance;
    readonly IDailyChallengeSharedProgressRepository _progress;
    readonly IDailyChallengeCrosswordProgressRepository _crosswordProgress;
    readonly ISeasonsController _seasons;
    readonly IDCLevelCompleteCommand _levelComplete;
    readonly IDailyChallengeRewardsController _rewards;
    readonly ILobbyView _lobby;
    readonly Countdown _midnight;
    bool _isChangingDay;

    public DailyChallengeController(
        IDailyChallengeBalanceRepository balance,
        IDailyChallengeSharedProgressRepository progress,
        IDailyChallengeCrosswordProgressRepository crosswordProgress,
        ISeasonsController seasons,
        IGetViewCommand getViewCommand,
        IDCLevelCompleteCommand levelComplete,
        IDailyChallengeRewardsController rewards,
        IFramePulse framePulse)
    {
        (_balance, _progress, _crosswordProgress, _seasons) = (balance, progress, crosswordProgress, seasons);
        (_levelComplete, _rewards) = (levelComplete, rewards);
        _lobby = getViewCommand.Execute<ILobbyView>();
        CheckPreviousRewards();
        CheckRepositoryData();
        Listen(() => _progress.Changed += CheckRepositoryData, () => _progress.Changed -= CheckRepositoryData);
        Listen(() => _balance.Changed += CheckRepositoryData, () => _balance.Changed -= CheckRepositoryData);
        Listen(() => _seasons.Changed += CheckRepositoryData, () => _seasons.Changed -= CheckRepositoryData);
        _midnight = new Countdown(framePulse, expirationThreshold: 0);
        AddChild(_midnight);
        _midnight.Start(SystemTime.NextMidnight);
        Listen(() => _midnight.Stopped += OnMidnight, () => _midnight.Stopped -= OnMidnight);
    }

    public bool IsTodayGameCompleted =>
        _progress.TodayGameCompleted
        || _balance.Levels.TryGetValue(_progress.LastDayLoaded, out var today) && today.Id == _crosswordProgress.CrosswordBalanceGuid && _crosswordProgress.IsSolved;

    public bool IsDailyChallengeUnlocked => _seasons.TotalPlayerLevel >= _balance.MinLevel;

    /// A clock that was days ahead, and has been set right, must not keep the player waiting until then.
    bool IsTodayForNewCrossword =>
        _progress.LastDateLoaded <= SystemTime.LastMidnight || _progress.LastDateLoaded > SystemTime.NextMidnight.AddDays(1);

    /// Whoever has played once, or has reached the second day, knows the button, on a new device too.
    bool IsDailyChallengeButtonPresented
    {
        get => _progress.TodayGameCompleted || _progress.LastDayLoaded >= 2 || Preferences.GetInt(PresentedKey) == 1;
        set => Preferences.SetInt(PresentedKey, value ? 1 : 0);
    }

    public bool IsDailyChallengeTodayGameCompleted()
    {
        MarkDCButtonAsPressed();
        // The player may have been called away between the last word and its summary.
        CheckPreviousRewards();
        return IsTodayGameCompleted;
    }

    void MarkDCButtonAsPressed()
    {
        if (IsDailyChallengeButtonPresented) return;
        IsDailyChallengeButtonPresented = true;
        SetupView();
    }

    /// Pays for a crossword whose summary was never seen.
    void CheckPreviousRewards()
    {
        if (!_crosswordProgress.IsSolved) return;
        var id = _crosswordProgress.CrosswordBalanceGuid;
        if (id == Guid.Empty || _balance.Levels.Values.FirstOrDefault(crossword => crossword.Id == id) is not { } solved) return;
        _rewards.GrantStars(_levelComplete.Execute(solved).Result.Stars);
        _crosswordProgress.CrosswordBalanceGuid = Guid.Empty;
    }

    void CheckRepositoryData()
    {
        if (_isChangingDay) return;
        if (IsTodayForNewCrossword) UpdateDay();
        SetupView();
    }

    /// A game on a desktop stays open over night.
    void OnMidnight(TimeSpan remaining)
    {
        CheckRepositoryData();
        _midnight.Start(SystemTime.NextMidnight);
    }

    void UpdateDay()
    {
        _isChangingDay = true;
        using (var bridge = _progress.GetUpdateBridge())
        {
            var day = bridge.Data;
            (day.LastDateLoaded, day.TodayGameCompleted) = (SystemTime.Now, false);
            if (day.CurationComplete) day.LastDayLoaded = GetDayOfCycle();
            else
            {
                day.LastDayLoaded++;
                day.CurationComplete = day.LastDayLoaded > _balance.NumCuratedLevels;
                if (!_balance.Levels.ContainsKey(day.LastDayLoaded)) day.LastDayLoaded = GetDayOfCycle();
            }
        }
        _isChangingDay = false;
    }

    /// The date picks one of the days without an order, or one of all when there are only ordered ones.
    int GetDayOfCycle()
    {
        var days = _balance.Levels.Keys.Where(day => day > _balance.NumCuratedLevels).Order().ToList();
        if (days.Count == 0) days = [.. _balance.Levels.Keys.Order()];
        return days.Count > 0 ? days[((int)(SystemTime.Now - FirstDay).TotalDays + 1) % days.Count] : _balance.NumCuratedLevels + 1;
    }

    void SetupView() =>
        _lobby.SetDailyChallengeData(new PreviewData(!IsDailyChallengeButtonPresented, IsDailyChallengeUnlocked, IsTodayGameCompleted, SystemTime.NextMidnight));
}
