/*
 * Carries the import of a player's legacy data: the request brings the old data, user id, platform
 * and client version, and the response pairs a result code with a token and the player's new data.
 */
#nullable disable // Whatever a file or a reply leaves out is missing here too.

namespace KestovarWords.Data;

public enum ImportPlayerDataLegacyResultType
{
    Unknown = 0,
    Complete = 1,
    AlreadyImported = 2,
}

public sealed class ImportPlayerDataLegacyRequestModel
{
    public PlayerDataLegacy PlayerDataLegacy { get; set; }
    public string UserIdLegacy { get; set; }
    public PlatformTypeDTO PlatformType { get; set; }
    public string ClientVersion { get; set; }
}

public sealed class ImportPlayerDataLegacyResponseModel
{
    /// <summary>
    /// Reads as Unknown when the reply leaves it out, since that is the enum's zero.
    /// </summary>
    public ImportPlayerDataLegacyResultType Result { get; set; }
    public string AuthorizationToken { get; set; }
    public FullPlayerDataDTO PlayerData { get; set; }
    public int BalanceVersion { get; set; }
    public int UserId { get; set; }
    public string CountryCode { get; set; }
    public string CountryName { get; set; }
    public ServerRegionType ServerRegion { get; set; }
}
