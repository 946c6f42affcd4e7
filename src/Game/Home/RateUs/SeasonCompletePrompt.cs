using KestovarWords.Framework;
using KestovarWords.Seasons;

namespace KestovarWords.Home;

/// Asks for a review when a player comes home from a finished season. How often is up to the rules for such questions.
public sealed class SeasonCompletePrompt : BaseController
{
    readonly ISeasonsController _seasons;
    readonly IShowRateUsCommand _showRateUsCommand;

    /// Where the player began today, and later where he was last asked.
    int? _season;

    public SeasonCompletePrompt(IMessageBus messageBus, IScheduledTasksManager scheduledTasks, ISeasonsController seasons, IShowRateUsCommand showRateUsCommand)
    {
        (_seasons, _showRateUsCommand) = (seasons, showRateUsCommand);
        Listen<TriviaGameStartedMessage>(messageBus, _ => _season ??= seasons.SeasonNumber);
        Listen<LobbyShownMessage>(messageBus, _ => scheduledTasks.Schedule(AskAsync));
    }

    Task AskAsync()
    {
        if (_season is null || _seasons.SeasonNumber <= _season) return Task.CompletedTask;
        _season = _seasons.SeasonNumber;
        return _showRateUsCommand.ExecuteAsync(RateUsTrigger.SeasonComplete, DisposeToken);
    }
}
