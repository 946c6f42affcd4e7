using KestovarWords.Data;

namespace KestovarWords.Economy;

/// What the phone's store has to know of a product.
public sealed record StoreProduct(string Key, string Name, string Contents, string Picture, int UsdPriceInCents)
{
    public StoreProduct(BalanceIapDTO iap) : this(iap.Key, iap.Translate, Describe(iap.Rewards ?? []), iap.BundleImage, iap.UsdPriceInCents) { }

    /// "$5,000 and 11 reveals"
    static string Describe(List<BalanceRewardDTO> rewards)
    {
        var (coins, reveals) = (Sum(RewardTypeDTO.Currency), Sum(RewardTypeDTO.PowerUp));
        string[] parts = [.. coins > 0 ? [$"${TextFormatter.Commas(coins)}"] : (string[])[], .. reveals > 0 ? [reveals == 1 ? "1 reveal" : $"{reveals} reveals"] : (string[])[]];
        return string.Join(" and ", parts);

        long Sum(RewardTypeDTO type) => rewards.Where(reward => reward.Type == type).Sum(static reward => (long)reward.Quantity);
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
