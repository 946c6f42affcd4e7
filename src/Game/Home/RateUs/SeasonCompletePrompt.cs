using KestovarWords.Framework;
using KestovarWords.Seasons;

namespace KestovarWords.Home;

/// Asks for a review when a player comes home to a new season. How often is up to the rules for such questions.
public sealed class SeasonCompletePrompt : BaseController
{
    public SeasonCompletePrompt(IMessageBus messageBus, IScheduledTasksManager scheduledTasks, ISeasonsController seasons, IShowRateUsCommand showRateUsCommand)
    {
        Listen<LobbyShownMessage>(messageBus, OnLobbyShown);

        void OnLobbyShown(LobbyShownMessage message)
        {
            if (seasons is { SeasonLevel: 0, SeasonNumber: > 1 } && seasons.GetSeasonProgress() is not null)
                scheduledTasks.Schedule(() => showRateUsCommand.ExecuteAsync(RateUsTrigger.SeasonComplete, DisposeToken));
        }
    }
}
