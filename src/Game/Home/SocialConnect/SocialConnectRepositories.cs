using KestovarWords.Data;

namespace KestovarWords.Home;

public interface ISocialConnectRepository
{
    int ConnectOfferBeginLevel { get; }
    int ConnectOfferLevelInterval { get; }
    BalanceRewardDTO? GetExternalLoginReward(ExternalAccountType type);
}

/// When players are offered to connect an account, and what it brings them.
public sealed class SocialConnectRepository(IDataStorage dataStorage, IRepositoriesManager repositoriesManager, IYieldSyncService yieldSyncService)
    : SharedRepository<ExternalLoginDTO>(dataStorage, repositoriesManager, yieldSyncService, DataType.Static, "ExternalLogin"), ISocialConnectRepository
{
    public int ConnectOfferBeginLevel => Data.UnlockLevelNumber;
    public int ConnectOfferLevelInterval => Data.LevelShowPeriod;

    public BalanceRewardDTO? GetExternalLoginReward(ExternalAccountType type) => Data.Logins.Find(login => login.AccountType == type)?.Reward;
}

/// What this device knows of the player's accounts. It never leaves it.
public sealed class SocialUserData
{
    /// The first connection was already paid for.
    public bool RewardClaimed { get; set; }

    public bool DontShowFBConnectOffer { get; set; }

    /// As the server last reported them.
    public List<PlayerExternalAccountDTO>? ConnectedExternalAccounts { get; set; }
}

public interface ISocialConnectUserRepository : IRepository<SocialUserData>
{
    /// Levels of this run after which the offer could have come.
    int LevelsCompleted { get; set; }

    bool RewardClaimed { get; }
    bool DontShowFBConnectOffer { get; }
    IReadOnlyList<PlayerExternalAccountDTO> ConnectedExternalAccounts { get; }
}

public sealed class SocialConnectUserRepository : Repository<SocialUserData>, ISocialConnectUserRepository
{
    /// Where an older form of the game kept the player's wish.
    const string OldOfferKey = "dont_show_fb_connect_offer";

    public int LevelsCompleted { get; set; }
    public bool RewardClaimed => Data.RewardClaimed;
    public bool DontShowFBConnectOffer => Data.DontShowFBConnectOffer;
    public IReadOnlyList<PlayerExternalAccountDTO> ConnectedExternalAccounts => Data.ConnectedExternalAccounts ?? [];

    public SocialConnectUserRepository(IDataStorage dataStorage) : base(dataStorage, DataType.Dynamic, "ExternalLogin")
    {
        if (!KPlayerPrefs.HasKey(OldOfferKey)) return;
        using (var bridge = GetUpdateBridge()) bridge.Data.DontShowFBConnectOffer = KPlayerPrefs.GetBool(OldOfferKey);
        KPlayerPrefs.DeleteKey(OldOfferKey);
    }

    protected override void HandleNewData(ref SocialUserData data) => data ??= new SocialUserData();
}
