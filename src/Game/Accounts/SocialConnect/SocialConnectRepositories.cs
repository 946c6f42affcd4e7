/*
 * Holds the two sources that SocialConnectController decides by. SocialConnectRepository reads the
 * rules of the offer and its rewards from static data, and SocialConnectUserRepository keeps what
 * is known of this player. Readers see the player's data through get-only properties, and changes
 * go through an update bridge, as in the connect popup.
 */
using KestovarWords.Data;

namespace KestovarWords.Accounts;

public interface ISocialConnectRepository : IRepository<ExternalLoginDTO>
{
    int ConnectOfferBeginLevel { get; }
    int ConnectOfferLevelInterval { get; }
    BalanceRewardDTO? GetExternalLoginReward(ExternalAccountType type);
}

/// When the game offers to connect an account, and what that brings.
public sealed class SocialConnectRepository(RecordSharing sharing)
    : SharedRepository<ExternalLoginDTO>(sharing, DataType.Static, "ExternalLogin"), ISocialConnectRepository
{
    public int ConnectOfferBeginLevel => Data.UnlockLevelNumber;
    public int ConnectOfferLevelInterval => Data.LevelShowPeriod;

    /// <summary>
    /// Null both when the type has no entry and when its entry has no reward.
    /// </summary>
    public BalanceRewardDTO? GetExternalLoginReward(ExternalAccountType type) => Data.Logins.Find(login => login.AccountType == type)?.Reward;
}

/// The player's accounts, as the server has told of them last. Stays on this device.
public sealed class SocialUserData
{
    public bool RewardClaimed { get; set; }
    public bool DontShowFBConnectOffer { get; set; }
    public List<PlayerExternalAccountDTO>? ConnectedExternalAccounts { get; set; }
}

public interface ISocialConnectUserRepository : IRepository<SocialUserData>
{
    /// Since the program was started.
    int LevelsCompleted { get; set; }

    bool RewardClaimed { get; }
    bool DontShowFBConnectOffer { get; }
    IReadOnlyList<PlayerExternalAccountDTO>? ConnectedExternalAccounts { get; }
}

public sealed class SocialConnectUserRepository : Repository<SocialUserData>, ISocialConnectUserRepository
{
    const string OldOfferKey = "dont_show_fb_connect_offer";

    /// <summary>
    /// Kept beside Data rather than in it, so it is not stored and begins at 0 with each start of
    /// the program.
    /// </summary>
    public int LevelsCompleted { get; set; }

    public bool RewardClaimed => Data.RewardClaimed;
    public bool DontShowFBConnectOffer => Data.DontShowFBConnectOffer;
    public IReadOnlyList<PlayerExternalAccountDTO>? ConnectedExternalAccounts => Data.ConnectedExternalAccounts;

    public SocialConnectUserRepository(IDataStorage dataStorage) : base(dataStorage, DataType.Dynamic, "ExternalLogin")
    {
        // Moves a choice found under the separate key into Data. Once the key is deleted, later
        // starts return here and leave Data alone.
        if (!KPlayerPrefs.HasKey(OldOfferKey)) return;
        Data.DontShowFBConnectOffer = KPlayerPrefs.GetBool(OldOfferKey);
        // Saved before the key is deleted, so that a stop between the two steps does not lose the
        // choice. The move is then simply repeated.
        Save();
        KPlayerPrefs.DeleteKey(OldOfferKey);
    }
}
