/*
 * Keeps the player's identity on this device, the login token and some local flags in one stored
 * record. Getters read Data directly, while setters go through Edit, which changes one field
 * inside an update bridge. Constructing the repository can itself write, when no record exists
 * yet. ScrubService.DeleteLocalState spares this record's file when the player changes region, but
 * ScrubAsync spares none.
 */
namespace KestovarWords.Data;

/// Who the player is on this device, and a few flags that never leave it.
public sealed class UserInfoData
{
    public bool IsPlayerRegistered { get; set; }
    public bool IsFirstLaunch { get; set; } = true;
    public bool IsProgressMerge { get; set; }
    /// <summary>
    /// A new record holds "-1", not null, so a null check doesn't tell whether an id has been set.
    /// </summary>
    public string Id { get; set; } = "-1";
    public string Name { get; set; } = "Guest";
    public string? CountryName { get; set; }
    public string? CountryCode { get; set; }
    public bool HideInterstitialAndBannerAds { get; set; }
    public bool NotificationsEnabled { get; set; } = true;
    public long LastLeaderboardResultTime { get; set; }
    public string? AuthorizationToken { get; set; }

    /// The device's own identity, made once.
    public string DeviceToken { get; set; } = Guid.NewGuid().ToString();

    public int ServerRegionIndex { get; set; }
    /// <summary>
    /// Starts at -1 so that a new device differs from a configuration whose version is 0.
    /// </summary>
    public int BalanceVersion { get; set; } = -1;

    /// From older versions: how many completed levels the server had last taken from this device.
    public int? LevelsAtServer { get; set; }
}

/// Every single write is stored and announced at once.
public interface IUserDataRepository : IRepository<UserInfoData>
{
    bool IsPlayerRegistered { get; set; }
    bool IsFirstLaunch { get; set; }
    bool IsProgressMerge { get; set; }
    string Id { get; set; }
    string Name { get; set; }
    string? CountryName { get; set; }
    string? CountryCode { get; set; }
    bool HideInterstitialAndBannerAds { get; set; }
    bool NotificationsEnabled { get; set; }
    long LastLeaderboardResultTime { get; set; }
    string? AuthorizationToken { get; set; }
    /// <summary>
    /// Has no setter, because a changed token would make the device look like another one.
    /// </summary>
    string DeviceToken { get; }
    int ServerRegionIndex { get; set; }
    int BalanceVersion { get; set; }
    int? LevelsAtServer { get; }
}

public sealed class UserDataRepository : Repository<UserInfoData>, IUserDataRepository
{
    /// <summary>
    /// ScrubService keeps files whose names start with this text, so a rename changes both where
    /// the record is looked up and what survives a region change.
    /// </summary>
    public const string FileName = "UserData";

    /// <summary>
    /// The record's initializer draws a random DeviceToken, so a new record left unsaved would get
    /// a different one at the next start.
    /// </summary>
    public UserDataRepository(IDataStorage dataStorage) : base(dataStorage, DataType.Dynamic, FileName)
    {
        // A new device keeps its identity from the first start on.
        if (!Inited) Save();
    }

    public bool IsPlayerRegistered { get => Data.IsPlayerRegistered; set => Edit(data => data.IsPlayerRegistered = value); }
    public bool IsFirstLaunch { get => Data.IsFirstLaunch; set => Edit(data => data.IsFirstLaunch = value); }
    public bool IsProgressMerge { get => Data.IsProgressMerge; set => Edit(data => data.IsProgressMerge = value); }
    /// <summary>
    /// Setting Id and then Name makes two separate edits, so a stop between them can leave only the
    /// first one stored.
    /// </summary>
    public string Id { get => Data.Id; set => Edit(data => data.Id = value); }
    public string Name { get => Data.Name; set => Edit(data => data.Name = value); }
    public string? CountryName { get => Data.CountryName; set => Edit(data => data.CountryName = value); }
    public string? CountryCode { get => Data.CountryCode; set => Edit(data => data.CountryCode = value); }
    public bool HideInterstitialAndBannerAds { get => Data.HideInterstitialAndBannerAds; set => Edit(data => data.HideInterstitialAndBannerAds = value); }
    public bool NotificationsEnabled { get => Data.NotificationsEnabled; set => Edit(data => data.NotificationsEnabled = value); }
    public long LastLeaderboardResultTime { get => Data.LastLeaderboardResultTime; set => Edit(data => data.LastLeaderboardResultTime = value); }
    public string? AuthorizationToken { get => Data.AuthorizationToken; set => Edit(data => data.AuthorizationToken = value); }
    public string DeviceToken => Data.DeviceToken;
    public int ServerRegionIndex { get => Data.ServerRegionIndex; set => Edit(data => data.ServerRegionIndex = value); }
    public int BalanceVersion { get => Data.BalanceVersion; set => Edit(data => data.BalanceVersion = value); }
    public int? LevelsAtServer => Data.LevelsAtServer;

    /// <summary>
    /// The using declaration disposes the bridge when the method ends, after the change has run, so
    /// the edit is closed before the setter returns.
    /// </summary>
    void Edit(Action<UserInfoData> change)
    {
        using var bridge = GetUpdateBridge();
        change(bridge.Data);
    }
}
