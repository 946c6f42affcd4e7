using KestovarWords.Data;

namespace KestovarWords.Economy;

/// What the phone's store has to know of a product.
public sealed record StoreProduct(string Key, string Name, string Contents, string Picture, int UsdPriceInCents)
{
    public StoreProduct(BalanceIapDTO iap) : this(iap.Key, iap.Translate, Describe(iap), iap.BundleImage, iap.UsdPriceInCents) { }

    /// "5,000 coins, 11 power-ups and no ads"
    static string Describe(BalanceIapDTO iap)
    {
        string[] contents = [.. Count(RewardTypeDTO.Currency, "coin"), .. Count(RewardTypeDTO.PowerUp, "power-up"), .. iap.RemoveAds ? (string[])["no ads"] : []];
        return contents is [.. { Length: > 0 } others, var last] ? $"{string.Join(", ", others)} and {last}" : string.Concat(contents);

        string[] Count(RewardTypeDTO type, string name) => (iap.Rewards ?? []).Where(reward => reward.Type == type).Sum(static reward => (long)reward.Quantity) switch
        {
            0 => [],
            1 => [$"1 {name}"],
            var count => [$"{TextFormatter.Commas(count)} {name}s"],
        };
    }
}

/// A product's price in the money of the player's country.
public sealed record StoreListing(decimal Price, string PriceText, string CurrencyCode);

/// Proves that a product was paid for, once.
public sealed record StoreReceipt(string Id, string ProductKey);

public enum PaymentResult
{
    Bought,
    Cancelled,
    Failed,
}

/// The phone's store: it shows prices and takes payments.
public interface IStore
{
    /// None while the store can't be reached.
    Task<IReadOnlyDictionary<string, StoreListing>?> FetchListingsAsync(IReadOnlyList<StoreProduct> products);

    /// Asks the player to pay. Only who has bought gets a receipt.
    Task<(PaymentResult Result, StoreReceipt? Receipt)> PayAsync(StoreProduct product);

    /// Paid for, and not yet confirmed: a game that was killed on the way hands these over later.
    IReadOnlyList<StoreReceipt> Unconfirmed { get; }

    /// The game has handed the product over, and will never forget that it has.
    void Confirm(StoreReceipt receipt);
}
