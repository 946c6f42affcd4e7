using KestovarWords.Framework;
using KestovarWords.Net;

namespace KestovarWords.Data;

public interface IGeoDataLoader
{
    /// The player's country, or none when the server doesn't say.
    Task<CountryDTO?> GetGeoDataAsync(bool ignoreCache, INetworkCommandExecutionStrategyBuilder builder);
}

/// Asks the server once from where the player calls.
public sealed class GeoDataLoader : IGeoDataLoader
{
    CountryDTO? _countryData;

    public async Task<CountryDTO?> GetGeoDataAsync(bool ignoreCache, INetworkCommandExecutionStrategyBuilder builder)
    {
        if (_countryData is not null && !ignoreCache) return _countryData;
        return _countryData = (await builder.Build().ExecuteAsync(new GetCountryNetworkCommand())).Response;
    }
}

public sealed class GetCountryNetworkCommand : GetCommand<CountryDTO>
{
    public GetCountryNetworkCommand() : base(Url.Country.GetCountry) => NeedsSession = false;
}
