#nullable disable // Whatever a file or a reply leaves out is missing here too.

namespace KestovarWords.Data;

public enum LimitedTimeOfferStatusTypeDTO : short
{
    None = 0,
    Activated = 1,
    Collected = 2,
    Expired = 3,
}

public enum IadProductTypeDTO : short
{
    Consumable = 0,
    NonConsumable = 1,
    Subscription = 2,
}

public enum BadgeTypeDTO : short
{
    None = 0,
    HotDeal = 1,
    Badge1 = 2,
    Badge2 = 3,
    Badge3 = 4,
    Badge4 = 5,
    Badge5 = 6,
    Badge6 = 7,
    Badge7 = 8,
}

public enum IapSourceTypeDTO : short
{
    None = 0,
    Shop = 1,
    LimitedTimeOffer = 2,
}

public enum LimitedTimeOfferTypeDTO : short
{
    None = 0,
    Starter = 1,
}

/// How far the player has come with an offer.
public sealed class PlayerLimitedTimeOfferDTO : IdentityModel
{
    public Guid LimitedTimeOfferId { get; set; }

    /// An activated offer runs from it for the offer's Duration seconds.
    public DateTime StatusModifyTime { get; set; }

    public LimitedTimeOfferStatusTypeDTO Status { get; set; }
}

/// The player's offers.
public sealed class PlayerLimitedTimeOfferSyncDTO : IGameDataId
{
    public GameDataId GameDataId => GameDataId.PlayerLimitedTimeOffer;

    public List<PlayerLimitedTimeOfferDTO> Offers { get; set; }
}

/// The shop's catalogue.
public sealed class IapDTO : IGameDataId
{
    public GameDataId GameDataId => GameDataId.IapShop;

    public List<BalanceIapDTO> Iaps { get; set; }
}

/// One product of the shop.
public sealed class BalanceIapDTO : IdentityModelGuid
{
    public string Key { get; set; }
    public string StoreId { get; set; }
    public IadProductTypeDTO Type { get; set; }
    public int UsdPriceInCents { get; set; }
    public List<BalanceRewardDTO> Rewards { get; set; }
    public bool Enabled { get; set; }
    public int ShopOrder { get; set; }
    public BadgeTypeDTO Badge { get; set; }
    public bool RemoveAds { get; set; }
    public string Name { get; set; }
    public string BundleImage { get; set; }
    public string Translate { get; set; }
    public IapSourceTypeDTO Source { get; set; }
}

/// The offers that come and go.
public sealed class LimitedTimeOfferDTO : IGameDataId
{
    public GameDataId GameDataId => GameDataId.LimitedTimeOffer;

    public List<BalanceLimitedTimeOfferDTO> Offers { get; set; }
}

/// One limited-time offer.
public sealed class BalanceLimitedTimeOfferDTO : IdentityModelGuid
{
    public BalanceIapDTO Iap { get; set; }
    public int UnlockLevel { get; set; }

    /// Seconds an activated offer stays open, counted from the player's StatusModifyTime.
    public int Duration { get; set; }

    public string Name { get; set; }
    public LimitedTimeOfferTypeDTO Type { get; set; }
}
