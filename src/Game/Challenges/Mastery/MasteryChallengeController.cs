/*
 * Feeds season mastery points into the mastery week and leads the player to its screen when a
 * milestone is reached or a week's result waits. The level number is stored at a level's start and
 * decides whether its points and its end count. Popups run as scheduled tasks: TellOfRewardAsync
 * after a level, AnnounceResultAsync in the lobby, both through AskAsync, which changes the game
 * state if the player agrees. OnProgressChange also logs what differs from the values kept after
 * the previous change.
 */
using KestovarWords.Analytics;
using KestovarWords.Data;
using KestovarWords.Framework;
using KestovarWords.Seasons;

namespace KestovarWords.Challenges;

public interface IMasteryChallengeController : IController;

/// Counts the mastery points of levels for the week too, and tells the player when they have brought a reward.
public sealed class MasteryChallengeController : BaseController, IMasteryChallengeController
{
    readonly IMCDataMapper _mastery;
    readonly ISeasonsController _seasons;
    readonly IScheduledTasksManager _scheduledTasks;
    readonly IGameFlowStateController _gameFlow;
    readonly IPopupsManager _popupsManager;
    readonly IAnalyticsDispatcher _analytics;
    readonly LevelBreak _levelBreak;
    readonly IYieldSyncService _syncService;

    /// The end of the week whose result was announced.
    DateTime _announcedWeek;

    bool _isLobbyOpen;

    /// At the start of the last level.
    int _levelNumber;

    int _oldMasteryPoints, _oldLeaderboardPlace;
    DateTime _oldMasteryEndTime;

    public MasteryChallengeController(
        IMCDataMapper mastery,
        ISeasonsController seasons,
        IMessageBus messageBus,
        IScheduledTasksManager scheduledTasks,
        IGameFlowStateController gameFlow,
        IPopupsManager popupsManager,
        IAnalyticsDispatcher analytics,
        LevelBreak levelBreak,
        IYieldSyncService syncService)
    {
        (_mastery, _seasons, _scheduledTasks, _gameFlow, _popupsManager, _analytics) = (mastery, seasons, scheduledTasks, gameFlow, popupsManager, analytics);
        (_levelBreak, _syncService) = (levelBreak, syncService);
        // Seeds the old values with the known week, so the first ProgressChange doesn't log a
        // start or a new place that is no news.
        if (mastery.IsMasteryUnlocked) (_oldMasteryEndTime, _oldLeaderboardPlace) = (mastery.EndTime, mastery.CurrentLeaderboardPlace);
        _levelNumber = seasons.TotalPlayerLevel;
        Listen<TriviaGameStartedMessage>(messageBus, _ => _levelNumber = _seasons.TotalPlayerLevel);
        Listen<TriviaGameCompletedMessage>(messageBus, OnLevelEnded);
        Listen<LobbyShownMessage>(messageBus, OnLobbyShown);
        Listen<LobbyHiddenMessage>(messageBus, _ => _isLobbyOpen = false);
        Listen(() => _seasons.MasteryPointsApplied += OnPointsApplied, () => _seasons.MasteryPointsApplied -= OnPointsApplied);
        Listen(() => _mastery.ProgressChange += OnProgressChange, () => _mastery.ProgressChange -= OnProgressChange);
    }

    void OnPointsApplied(int delta)
    {
        // With an unlock level of 20, a level begun at 19 brings no points, even if it ends with
        // the player at 20.
        if (_levelNumber >= _mastery.UnlockLevel && delta > 0) _mastery.AddMasteryPoints(delta);
    }

    void OnLevelEnded(TriviaGameCompletedMessage message)
    {
        if (_levelNumber >= _mastery.UnlockLevel) _scheduledTasks.Schedule(TellOfRewardAsync);
    }

    void OnLobbyShown(LobbyShownMessage message)
    {
        _isLobbyOpen = true;
        if (!IsResultNews) return;
        // The player may have seen it on another device.
        _syncService.Ask(GameDataId.PlayerMasteryChallenge);
        // AnnounceResultAsync tests IsResultNews again when it runs, since this sync may show that
        // nothing waits any more.
        _scheduledTasks.Schedule(() => _syncService.SyncAsync(DisposeToken));
        _scheduledTasks.Schedule(AnnounceResultAsync);
    }

    bool IsResultNews => _mastery.IsResultWaiting && _announcedWeek != _mastery.EndTime;

    async Task<bool> AnnounceResultAsync()
    {
        if (!IsResultNews) return false;
        // Set before the await, so a second scheduled run for the same week stops at the check
        // above.
        _announcedWeek = _mastery.EndTime;
        return await AskAsync(ViewTemplate.ChallengeComplete);
    }

    /// <summary>
    /// The conditions run in order: TryTell is reached only with a milestone in hand, and its key
    /// joins milestone and week end, so the same milestone in another week has another key.
    /// </summary>
    async Task<bool> TellOfRewardAsync() =>
        !_mastery.IsMasteryFinished
        && _mastery.GetReachedSince(0) is { } milestone
        && _levelBreak.TryTell($"{milestone.Id} {_mastery.EndTime:yyyy-MM-dd}")
        && await AskAsync(ViewTemplate.PersonalReward);

    async Task<bool> AskAsync(ViewTemplate message)
    {
        var goes = await _popupsManager
            .OpenWithResult<IMasteryNotificationPopupController, bool, NotificationViewData>(new NotificationViewData(message, 0)).AsUnasked().WaitForResult();
        if (!goes || IsControllerDead) return goes;
        // News of the server may have come over another popup.
        await _popupsManager.CloseAllAsync();
        _gameFlow.ToNextState(GameState.MasteryChallenge);
        return true;
    }

    void OnProgressChange()
    {
        // The server's answer often comes after the lobby has opened.
        if (_isLobbyOpen && IsResultNews) _scheduledTasks.ScheduleSoon(AnnounceResultAsync);
        // While the challenge is locked, the old values below stay as they are.
        if (!_mastery.IsMasteryUnlocked) return;
        if (_oldMasteryEndTime != _mastery.EndTime && !_mastery.IsMasteryFinished) _analytics.LogMasteryChallengeStart();
        // Zero old points means there is no earlier total to compare with, as at the first change
        // after the start.
        if (_oldMasteryPoints > 0 && _mastery.GetReachedSince(_oldMasteryPoints) is { } milestone) _analytics.LogMasteryChallengePersonalRewardAchieved(milestone);
        if (_oldLeaderboardPlace != _mastery.CurrentLeaderboardPlace) _analytics.LogMasteryChallengeGlobalPositionChanged(_mastery.CurrentLeaderboardPlace);
        (_oldMasteryPoints, _oldLeaderboardPlace, _oldMasteryEndTime) = (_mastery.MetaPoints, _mastery.CurrentLeaderboardPlace, _mastery.EndTime);
    }
}
