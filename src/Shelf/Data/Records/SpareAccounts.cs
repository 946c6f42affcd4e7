/*
 * Holds the values and records around an account: registration, credentials, agreement, bans,
 * rights and push tokens. They carry data only. In the enums 0 means unknown or none, except in
 * LoginSource, where it is Local, so a source that was left out reads as a local login.
 */
#nullable disable // Whatever a file or a reply leaves out is missing here too.

namespace KestovarWords.Data;

public enum AgreementStatusType
{
    Unknown = 0,
    NotNeed = 1,
    Accepted = 2,
    Withdraw = 3,
}

public enum RegistrationResultType
{
    Unknown = 0,
    Registered = 1,
    UserAllreadyExist = 2,
    RegistrationBlocked = 3,
}

public enum BanReasonType
{
    Unknown = 0,
    Cheats = 1,
    Flood = 2,
    Activity = 3,
}

public enum ClientStoreType
{
    Unknown = 0,
    AppStore = 1,
    GooglePlay = 2,
    Amazon = 3,
}

public enum SocialType
{
    None = 0,
    Facebook = 1,
}

/// <summary>
/// Single rights are powers of two and are joined with |: ReadSelf | AddUsers is 1 + 4 = 5. A new
/// right needs the next free power, 32.
/// </summary>
[Flags]
public enum PermissionType : long
{
    None = 0,
    ReadSelf = 1,
    ReadUsers = 2,
    AddUsers = 4,
    DeleteUsers = 8,
    ChangeUsers = 16,
    /// <summary>
    /// The largest long, with each bit set but the sign, so it also covers rights that are added
    /// later.
    /// </summary>
    AllRights = 9223372036854775807,
    /// <summary>
    /// The same value as ReadSelf, so the two can't be told apart once stored.
    /// </summary>
    PlayerRights = 1,
    ManagerRights = 0,
}

public sealed class UserDTO : IdentityModel;

public sealed class UserCredential
{
    public int UserId { get; set; }
    /// <summary>
    /// Text, in spite of sharing its name with System.Guid; nothing here parses it.
    /// </summary>
    public string Guid { get; set; }
    public DateTime CreationTime { get; set; }
    public DateTime LastLoginTime { get; set; }
    public int BalanceVersion { get; set; }
    public UserType Type { get; set; }
    public AgreementStatusType AgreementStatusType { get; set; }
    public DateTime AgreementModifyTime { get; set; }
    public string CountryCode { get; set; }
    public string AuthorizationToken { get; set; }
    public string ClientVersion { get; set; }
}

public sealed class RegistrationResponse
{
    /// <summary>
    /// Look at this before the ids, which read 0 when the reply leaves them out.
    /// </summary>
    public RegistrationResultType RegistrationResult { get; set; }
    public int UserId { get; set; }
    public int DeviceId { get; set; }
}

public sealed class WebUserCredentials
{
    public string Login { get; set; }
    public string Password { get; set; }
}

public sealed class GameCenterModel
{
    public PlatformTypeDTO PlatformType { get; set; }
    public string GameCenterId { get; set; }
}

public sealed class PushToken
{
    public int Id { get; set; }
    public PlatformTypeDTO PlatformType { get; set; }
    public string Token { get; set; }
}

/// <summary>
/// Facebook is 1 here as in SocialType, but 0 is Local here and None there, so a cast between the
/// two changes what 0 means.
/// </summary>
public enum LoginSource
{
    Local = 0,
    Facebook = 1,
}
