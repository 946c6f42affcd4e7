/*
 * Sells products without charging: the caller's question decides whether a purchase goes on, and
 * Behaviour then decides whether the store answers or fails. PayAsync writes the receipt to the
 * preferences before it returns it, and Confirm takes it out again, so an interrupted purchase is
 * still in Unconfirmed later. The preferences hold the only copy of that list; nothing is cached
 * here.
 */
using System.Globalization;
using KestovarWords.Economy;
using KestovarWords.Engine;
using Newtonsoft.Json;

namespace KestovarWords.Phone;

/// A store that takes no money. It keeps each receipt until the game has confirmed it, as a phone's store does.
public sealed class Store(Func<StoreProduct, string, Task<bool>> askToPay) : IStore
{
    const string UnconfirmedKey = "phone.receipts";

    static readonly HashSet<string> EuroCountries =
    [
        "AT", "BE", "BG", "CY", "DE", "EE", "ES", "FI", "FR", "GR", "HR", "IE", "IT", "LT", "LU", "LV", "MT", "NL", "PT", "SI", "SK",
    ];

    /// The money of the country that this machine is set to. Countries that aren't here pay in dollars.
    readonly (string Code, string Sign) _money = CountryOf(new MachineInformation().LocaleIdentifier) switch
    {
        "GB" => ("GBP", "£"),
        var country when EuroCountries.Contains(country) => ("EUR", "€"),
        _ => ("USD", "$"),
    };

    public Behaviour Behaviour { get; } = new() { Delay = TimeSpan.FromSeconds(0.5) };

    /// <summary>
    /// Read and parsed anew at each access. A missing key gives an empty list through "[]", a
    /// stored JSON null through the ?? at the end.
    /// </summary>
    public IReadOnlyList<StoreReceipt> Unconfirmed =>
        JsonConvert.DeserializeObject<List<StoreReceipt>>(Preferences.GetString(UnconfirmedKey, "[]")) ?? [];

    /// <summary>
    /// Null means that the store didn't answer, not that there is nothing to sell. Two products
    /// with one key would make ToDictionary throw.
    /// </summary>
    public async Task<IReadOnlyDictionary<string, StoreListing>?> FetchListingsAsync(IReadOnlyList<StoreProduct> products) =>
        await IsWillingAsync() ? products.ToDictionary(static product => product.Key, List) : null;

    public async Task<(PaymentResult Result, StoreReceipt? Receipt)> PayAsync(StoreProduct product)
    {
        // The question comes first, so a player who declines gets Cancelled even when the store
        // would have failed.
        if (!await askToPay(product, List(product).PriceText)) return (PaymentResult.Cancelled, null);
        if (!await IsWillingAsync()) return (PaymentResult.Failed, null);
        var receipt = new StoreReceipt(Guid.NewGuid().ToString(), product.Key);
        Remember([.. Unconfirmed, receipt]);
        return (PaymentResult.Bought, receipt);
    }

    public void Confirm(StoreReceipt receipt) => Remember([.. Unconfirmed.Where(known => known != receipt)]);

    StoreListing List(StoreProduct product)
    {
        // No exchange rate is applied: 499 cents become 4.99, shown as $4.99, £4.99 or €4.99 by
        // country.
        var price = product.UsdPriceInCents / 100m;
        return new StoreListing(price, _money.Sign + price.ToString("0.00", CultureInfo.InvariantCulture), _money.Code);
    }

    async Task<bool> IsWillingAsync()
    {
        try
        {
            return await Behaviour.IsWillingAsync();
        }
        catch (IOException error)
        {
            // Only an IOException counts as a store that fails; other exceptions go on to the
            // caller.
            Log.Exception(error);
            return false;
        }
    }

    static void Remember(IReadOnlyList<StoreReceipt> receipts)
    {
        Preferences.SetString(UnconfirmedKey, JsonConvert.SerializeObject(receipts));
        Preferences.Flush();
    }

    /// "de_AT" is Austria.
    static string CountryOf(string locale) => locale.Split('_') is [_, var country, ..] ? country : "";
}
