using KestovarWords.Framework;

namespace KestovarWords.Data;

public interface IGameDataController : IController
{
    /// The progress that the server had kept has replaced the one on this device.
    bool HasTakenCloudProgress { get; }

    /// Works in records that came with the login, and fetches those that were lost here.
    Task SetDataAsync(GameSyncDTO data);

    /// Sends and fetches whatever waits for it.
    Task TrySyncWithServerAsync();

    /// Sends all that the player has, whether it has changed or not.
    Task SendAllAsync();

    /// Fetches the levels of the player's season when they aren't here yet.
    Task TrySyncSeasonProgressAsync();
}
