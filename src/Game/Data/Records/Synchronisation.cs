/*
 * Exchanges game data in the same GameSyncDTO shape both ways; a reply without a Result reads
 * None, not Success.
 */
#nullable disable // Whatever a file or a reply leaves out is missing here too.

namespace KestovarWords.Data;

public enum SyncGameDataResult
{
    None = 0,
    Success = 1,
    PlayerNotFound = 2,
    SyncDataIsEmplty = 3,
}

public sealed class SyncGameDataRequestModel
{
    public GameSyncDTO GameData { get; set; }
}

public sealed class SyncGameDataResponseModel
{
    public SyncGameDataResult Result { get; set; }
    public GameSyncDTO GameData { get; set; }
}
