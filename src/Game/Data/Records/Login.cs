/*
 * Holds what goes out with a login or a logout and what comes back. A login request is the shared
 * base plus either a token and device or an external account, and LoginResponseModel answers both.
 * Its AuthorizationResult decides the outcome: IsLoggedIn and IsRefused are worked out from it,
 * and when both are false something else has to be settled first.
 */
#nullable disable // Whatever a file or a reply leaves out is missing here too.

namespace KestovarWords.Data;

/// <summary>
/// IsRefused names its exceptions one by one, so a value added here counts as refused until it is
/// listed there.
/// </summary>
public enum AuthorizationResultType
{
    Unknown = 0,
    Authorizated = 1,
    AutoRegistrated = 2,
    UserBlocked = 3,
    UserNotFound = 4,
    DeviceNotFound = 5,
    ClientNotSupported = 6,
    AuthorizationTokenInvalid = 7,
    Maintenance = 8,
    RegionChanged = 9,
    ExternalAccountAlreadyExists = 10,
    PlayerNotFound = 11,
    SessionActiveFromOtherDevice = 12,
}

public enum UserType : byte
{
    None = 0,
    Player = 1,
    Maintenance = 2,
    Blocked = 3,
}

public enum ServerRegionType
{
    Unknown = 0,
    NorthVirginia = 1,
    Frankfurt = 2,
}

public enum ExternalAccountResolveType : short
{
    None = 0,
    TakeOld = 1,
    TakeCurrent = 2,
}

/// <summary>
/// A request that doesn't set it carries None.
/// </summary>
public enum LoginSessionResolveType : short
{
    None = 0,
    KillOldSession = 1,
}

public enum LogoutExternalResult
{
    None = 0,
    Success = 1,
    PlayerNotFound = 2,
}

/// What every login sends.
public class LoginRequestModel
{
    /// -1 until a login has stored one.
    public int PlayerId { get; set; }

    public PlatformTypeDTO PlatformType { get; set; }
    public string ClientVersion { get; set; }

    /// -1 when none is held.
    public int BalanceVersion { get; set; }

    public bool FirstLaunch { get; set; }
    /// <summary>
    /// Each entry pairs a region with the player id and token that belong to it.
    /// </summary>
    public List<RegionAuthorizationDTO> RegionAuthorizations { get; set; }
    public ServerRegionType LastServerRegion { get; set; }
    public string ConfigABName { get; set; }
}

public sealed class LoginGuestRequestModel : LoginRequestModel
{
    public string AuthorizationToken { get; set; }
    public string DeviceId { get; set; }
    public LoginSessionResolveType SessionResolveType { get; set; }
}

public sealed class LoginExternalRequestModel : LoginRequestModel
{
    public string ExternalAccountName { get; set; }
    public string ExternalAccountId { get; set; }
    public ExternalAccountType ExternalAccountType { get; set; }
    public ExternalAccountResolveType ResolveType { get; set; }
}

/// What every login brings back.
public sealed class LoginResponseModel
{
    public AuthorizationResultType AuthorizationResult { get; set; }
    /// <summary>
    /// Neither IsLoggedIn nor IsRefused looks at this flag; they go by AuthorizationResult alone.
    /// </summary>
    public bool IsMaintenanceMode { get; set; }
    public bool IsRestoreLocalDataRequired { get; set; }
    public DateTime LastLoginTime { get; set; }
    /// <summary>
    /// Separate from AuthorizationResult: Blocked here doesn't by itself make IsLoggedIn false.
    /// </summary>
    public UserType Type { get; set; }
    public int BalanceVersion { get; set; }
    public string ClientVersion { get; set; }
    public string CountryCode { get; set; }
    public string CountryName { get; set; }
    public int UserId { get; set; }
    public string AuthorizationToken { get; set; }
    public PlayerDataDTO PlayerData { get; set; }
    public ServerRegionType ServerRegion { get; set; }
    public KestovarWordsBalanceDataDTO BalanceModel { get; set; }
    public GameSyncDTO GameData { get; set; }

    /// For the first account that the player connects.
    public BalanceRewardDTO FirstLoginReward { get; set; }

    /// <summary>
    /// A reply without a result stays at Unknown (0) and counts as not logged in. This isn't the
    /// plain opposite of IsRefused: Maintenance (8) gives false here and true there, while
    /// RegionChanged (9) gives false in both.
    /// </summary>
    public bool IsLoggedIn => AuthorizationResult is AuthorizationResultType.Authorizated or AuthorizationResultType.AutoRegistrated;

    /// Nothing is to be done first: the player can only try again.
    public bool IsRefused => !IsLoggedIn && AuthorizationResult is not (AuthorizationResultType.ClientNotSupported or AuthorizationResultType.RegionChanged
        or AuthorizationResultType.ExternalAccountAlreadyExists or AuthorizationResultType.SessionActiveFromOtherDevice);
}

public sealed class LogoutGuestRequestModel;

public sealed class LogoutGuestResponseModel;

public sealed class LogoutExternalRequestModel
{
    public string ExternalAccountId { get; set; }
    public ExternalAccountType ExternalAccountType { get; set; }
}

public sealed class LogoutExternalResponseModel
{
    public PlayerDataDTO PlayerData { get; set; }
    public LogoutExternalResult Result { get; set; }
}

/// A login in one of the server's regions.
public sealed class RegionAuthorizationDTO
{
    public ServerRegionType ServerRegion { get; set; }
    public int PlayerId { get; set; }
    public string AuthorizationToken { get; set; }
}
