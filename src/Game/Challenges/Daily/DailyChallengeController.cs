using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Level;
using KestovarWords.Seasons;

namespace KestovarWords.Challenges;

public interface IDailyChallengeController : IController
{
    /// Leads from the lobby to today's crossword. Whoever has solved it stays and sees the stars.
    GameState? Press();

    bool IsTodayGameCompleted { get; }

    /// Whether the player has come far enough for it.
    bool IsDailyChallengeUnlocked { get; }
}

/// Gives the player a crossword each day, and its button in the lobby.
public sealed class DailyChallengeController : BaseController, IDailyChallengeController
{
    const string PresentedKey = "IsDailyChallengeButtonPresented";

    readonly IDailyChallengeBalanceRepository _balance;
    readonly IDailyChallengeSharedProgressRepository _progress;
    readonly IDailyChallengeCrosswordProgressRepository _crosswordProgress;
    readonly ISeasonsController _seasons;
    readonly IDCLevelCompleteCommand _levelComplete;
    readonly IDailyChallengeRewardsController _rewards;
    readonly ICreateDailyChallengeControllerCommand _modeCreator;
    readonly IDataBucket _dataBucket;
    readonly IPopupsManager _popupsManager;
    readonly ILobbyView _lobby;

    public DailyChallengeController(
        IDailyChallengeBalanceRepository balance,
        IDailyChallengeSharedProgressRepository progress,
        IDailyChallengeCrosswordProgressRepository crosswordProgress,
        ISeasonsController seasons,
        IGetViewCommand getViewCommand,
        IDCLevelCompleteCommand levelComplete,
        IDailyChallengeRewardsController rewards,
        ICreateDailyChallengeControllerCommand modeCreator,
        IDataBucket dataBucket,
        IPopupsManager popupsManager)
    {
        (_balance, _progress, _crosswordProgress, _seasons) = (balance, progress, crosswordProgress, seasons);
        (_levelComplete, _rewards, _modeCreator, _dataBucket, _popupsManager) = (levelComplete, rewards, modeCreator, dataBucket, popupsManager);
        _lobby = getViewCommand.Execute<ILobbyView>();
        CheckPreviousRewards();
        SetupView();
        Listen(() => _progress.Changed += SetupView, () => _progress.Changed -= SetupView);
        Listen(() => _balance.Changed += SetupView, () => _balance.Changed -= SetupView);
        Listen(() => _seasons.Changed += SetupView, () => _seasons.Changed -= SetupView);
    }

    public bool IsTodayGameCompleted =>
        _progress.TodayGameCompleted
        || _balance.Levels.TryGetValue(_progress.LastDayLoaded, out var today) && today.Id == _crosswordProgress.CrosswordBalanceGuid && _crosswordProgress.IsSolved;

    public bool IsDailyChallengeUnlocked => _seasons.TotalPlayerLevel >= _balance.MinLevel;

    /// Whoever has played once, or has reached the second day, knows the button, on a new device too.
    bool IsDailyChallengeButtonPresented
    {
        get => _progress.TodayGameCompleted || _progress.LastDayLoaded >= 2 || Preferences.GetInt(PresentedKey) == 1;
        set => Preferences.SetInt(PresentedKey, value ? 1 : 0);
    }

    public GameState? Press()
    {
        MarkDCButtonAsPressed();
        // The player may have been called away between the last word and its summary.
        CheckPreviousRewards();
        if (IsTodayGameCompleted)
        {
            _popupsManager.Open<IDCPopupController>();
            return null;
        }
        _dataBucket.PutGameModeCreator<ICreateGameModeControllerCommand>(_modeCreator);
        return GameState.Game;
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

    void SetupView() =>
        _lobby.SetDailyChallengeData(new PreviewData(!IsDailyChallengeButtonPresented, IsDailyChallengeUnlocked, IsTodayGameCompleted, Press));
}
