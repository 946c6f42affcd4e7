using KestovarWords.Analytics;
using KestovarWords.Framework;

namespace KestovarWords.Home;

public interface IDailyBonusController : IController;

/// Opens the ladder of gifts when the player asks for it, or by itself when there is reason to, and closes it at midnight.
public sealed class DailyBonusController : BaseController, IDailyBonusController
{
    readonly IDailyBonusDataMapper _dataMapper;
    readonly IScheduledTasksManager _scheduledTasks;
    readonly IPopupsManager _popupsManager;
    readonly IAnalyticsDispatcher _analyticsDispatcher;
    readonly ILobbyView _lobby;
    readonly Countdown _midnight;
    IPopupContext<IDailyBonusPopupController>? _popup;

    public DailyBonusController(
        IMessageBus messageBus,
        IDailyBonusDataMapper dataMapper,
        IScheduledTasksManager scheduledTasks,
        IPopupsManager popupsManager,
        IAnalyticsDispatcher analyticsDispatcher,
        IGetViewCommand getViewCommand,
        IFramePulse framePulse)
    {
        (_dataMapper, _scheduledTasks, _popupsManager, _analyticsDispatcher) = (dataMapper, scheduledTasks, popupsManager, analyticsDispatcher);
        _lobby = getViewCommand.Execute<ILobbyView>();
        Listen(() => _lobby.FreeLoginBonusClickEvent += OnButtonClick, () => _lobby.FreeLoginBonusClickEvent -= OnButtonClick);
        ShowButton();
        _midnight = new Countdown(framePulse, expirationThreshold: 0);
        AddChild(_midnight);
        _midnight.Start(dataMapper.EndTime);
        Listen(() => _midnight.Stopped += OnMidnight, () => _midnight.Stopped -= OnMidnight);
        Listen<LobbyShownMessage>(messageBus, OnLobbyShown);
    }

    void ShowButton() => _lobby.SetFreeLoginBonusState(_dataMapper.IsUnlocked);

    void OnLobbyShown(LobbyShownMessage message)
    {
        ShowButton();
        if (_dataMapper.ShouldPromptUser) _scheduledTasks.Schedule(PromptAsync);
    }

    Task PromptAsync()
    {
        _analyticsDispatcher.LogDailyBonusPopupOpen("UserPrompted");
        _dataMapper.SetUserPrompted();
        return OpenPopupAsync();
    }

    void OnButtonClick()
    {
        _analyticsDispatcher.LogDailyBonusPopupOpen("OnButtonClick");
        OpenPopupAsync().AvoidUnobserved();
    }

    async Task OpenPopupAsync()
    {
        _popup = _popupsManager.Open<IDailyBonusPopupController>();
        await _popup.WaitForCloseCompleteAsync();
        _popup = null;
    }

    void OnMidnight(TimeSpan remaining)
    {
        _popup?.ExecuteClose();
        ShowButton();
        _midnight.Start(_dataMapper.EndTime);
    }
}
