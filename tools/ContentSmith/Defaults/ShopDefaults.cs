/*
 * Builds the catalogue of products, the timed offers for some of them and the ad settings, which
 * the program saves as separate pages. Coins and Offer both go through Product, which derives the
 * ids and fills the common fields; With then sets order, badge and ad removal. The three offer
 * products are fields because the catalogue and the timed offers share them. They must stay above
 * both: static fields are filled from top to bottom, so further down they would still be unset
 * when read.
 */
using KestovarWords.Data;

namespace KestovarWords.ContentSmith;

/// What is for sale, and the ads that pay for those who never buy.
static class ShopDefaults
{
    const BadgeTypeDTO Popular = BadgeTypeDTO.Badge1, BestValue = BadgeTypeDTO.Badge2;

    static readonly BalanceIapDTO _lanternOil = Offer("lantern-oil", "Lantern Oil", 199, "purse", Gift.Coins(2000), Gift.Letter(4), Gift.Letters(2));
    static readonly BalanceIapDTO _nightOwl = Offer("night-owl", "Night Owl", 399, "purse", Gift.Coins(3000), Gift.Letter(6), Gift.ChosenLetter(2));
    /// <summary>
    /// With is called here for the badge alone, so the shop order becomes 0.
    /// </summary>
    static readonly BalanceIapDTO _harvestPack = Offer("harvest-pack", "Harvest Pack", 799, "chest", Gift.Coins(9000), Gift.Letter(10), Gift.Letters(6)).With(badge: BestValue);

    public static readonly IapDTO Iap = new()
    {
        Iaps =
        [
            Product("starter-pack", "Starter Pack", 499, "chest", IapSourceTypeDTO.Shop, Gift.Coins(5000), Gift.Letter(5), Gift.Letters(3), Gift.ChosenLetter(3))
                .With(order: 1, BadgeTypeDTO.HotDeal, removeAds: true),
            Product("evening-pack", "Evening Pack", 299, "purse", IapSourceTypeDTO.Shop, Gift.Coins(2500), Gift.Letter(3), Gift.ChosenLetter(2)).With(order: 2),
            Coins(1500, "Handful of Coins", 199, "coin").With(order: 3),
            Coins(4000, "Stack of Coins", 499, "coins").With(order: 4),
            Coins(9000, "Pile of Coins", 999, "coins").With(order: 5, Popular),
            Coins(20000, "Purse of Coins", 1999, "purse").With(order: 6),
            Coins(55000, "Large Purse of Coins", 4999, "purse").With(order: 7),
            Coins(120000, "Chest of Coins", 9999, "chest").With(order: 8, BestValue),
            _lanternOil,
            _nightOwl,
            _harvestPack,
        ],
    };

    public static readonly LimitedTimeOfferDTO LimitedTimeOffer = new()
    {
        Offers =
        [
            TimedOffer(_lanternOil, Unlocks.Offers, TimeSpan.FromDays(2), LimitedTimeOfferTypeDTO.Starter),
            TimedOffer(_nightOwl, Unlocks.SecondOffer, TimeSpan.FromHours(12)),
            TimedOffer(_harvestPack, Unlocks.ThirdOffer, TimeSpan.FromDays(1)),
        ],
    };

    /// <summary>
    /// The quantity is part of the key: 1500 gives "coins-1500" and the store id
    /// "kestovar.coins-1500". Changing an amount therefore makes a different product, not a bigger
    /// one.
    /// </summary>
    static BalanceIapDTO Coins(int quantity, string name, int cents, string picture) =>
        Product($"coins-{quantity}", name, cents, picture, IapSourceTypeDTO.Shop, Gift.Coins(quantity));

    static BalanceIapDTO Offer(string key, string name, int cents, string picture, params BalanceRewardDTO[] rewards) =>
        Product(key, name, cents, picture, IapSourceTypeDTO.LimitedTimeOffer, rewards);

    static BalanceIapDTO Product(string key, string name, int cents, string picture, IapSourceTypeDTO source, params BalanceRewardDTO[] rewards)
    {
        // A reward's id comes from the product's key and its place in the list, so reordering
        // rewards, or putting one in front, changes the ids of those that move.
        for (var index = 0; index < rewards.Length; index++)
            rewards[index].Id = StableId.Of("product", key, index);
        return new BalanceIapDTO
        {
            Id = StableId.Of("product", key),
            Key = key,
            StoreId = "kestovar." + key,
            Type = IadProductTypeDTO.Consumable,
            UsdPriceInCents = cents,
            Rewards = [.. rewards],
            Enabled = true,
            Name = name,
            Translate = name,
            BundleImage = picture,
            Source = source,
        };
    }

    /// <summary>
    /// Sets all three values at every call, and whatever is left out goes back to its default. A
    /// second call would wipe the first: With(order: 5) after a badge removes the badge.
    /// </summary>
    static BalanceIapDTO With(this BalanceIapDTO product, int order = 0, BadgeTypeDTO badge = BadgeTypeDTO.None, bool removeAds = false)
    {
        (product.ShopOrder, product.Badge, product.RemoveAds) = (order, badge, removeAds);
        return product;
    }

    /// <summary>
    /// The id rests on the product's key alone, so a product can't have two timed offers with
    /// different ids. Duration is in seconds: 12 hours become 43200.
    /// </summary>
    static BalanceLimitedTimeOfferDTO TimedOffer(BalanceIapDTO product, int unlockLevel, TimeSpan duration, LimitedTimeOfferTypeDTO type = LimitedTimeOfferTypeDTO.None) => new()
    {
        Id = StableId.Of("offer", product.Key),
        Iap = product,
        UnlockLevel = unlockLevel,
        Duration = (int)duration.TotalSeconds,
        Name = product.Name,
        Type = type,
    };

    /// <summary>
    /// The query pairs both platforms with five ad types, which makes ten units, with keys such as
    /// "android-banner". Lowering the case invariantly keeps the keys the same whatever the
    /// language of the machine.
    /// </summary>
    public static readonly AdsDTO Ads = new()
    {
        BannerAdsMinLevel = Unlocks.Ads,
        InterstitialAdsMinLevel = Unlocks.Ads,
        InterstitialAdCooldownSeconds = 240,
        AdUnits =
        [
            .. from platform in (PlatformTypeDTO[])[PlatformTypeDTO.Android, PlatformTypeDTO.iOS]
               from type in (AdUnitTypeDTO[])[AdUnitTypeDTO.Banner, AdUnitTypeDTO.Interstitial, AdUnitTypeDTO.DailyBonus, AdUnitTypeDTO.DoubleReward, AdUnitTypeDTO.GetCash]
               let key = $"{platform}-{type}".ToLowerInvariant()
               select new BalanceAdUnitDTO { UnitKey = key, Type = type, Platform = platform, Key = key },
        ],
    };

    /// The game pays whole hundreds: each ad one.
    public static readonly RewardedAdBalanceDTO RewardedAd = new()
    {
        LevelRequirement = Unlocks.RewardedAds,
        MaxAdsPerDay = 10,
        MaxViews = 5,
        RewardAmounts = [new() { ValueFrom = 100, ValueTo = 101 }],
    };
}
