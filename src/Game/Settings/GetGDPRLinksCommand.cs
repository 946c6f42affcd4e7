/*
 * Picks the privacy and terms pages by the player's country. ExecuteAsync looks the country up if
 * none is stored yet and stores what it finds, so later calls skip the search. The two properties
 * choose from the same settings and can be read without it.
 */
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Net;

namespace KestovarWords.Settings;

public sealed record PolicyLinksResponseModel(string PrivacyPolicyUrl, string TermsOfServiceUrl);

/// Finds the pages that say what the player agrees to. Some countries have their own.
public interface IGetGDPRLinksCommand
{
    /// The player's country is known.
    bool IsLinksValid { get; }

    string PrivacyPolicyUrl { get; }
    string TermsOfServiceUrl { get; }
    Task<PolicyLinksResponseModel> ExecuteAsync(INetworkCommandExecutionStrategyBuilder builder);
}

public sealed class GetGDPRLinksCommand(IGeoDataLoader geoDataLoader, IUserDataRepository userDataRepository) : IGetGDPRLinksCommand
{
    sealed record Pages(string Privacy, string Terms);

    sealed record Links(Pages General, Dictionary<string, Pages> Countries);

    /// <summary>
    /// Read when a link is first asked for, then kept for all instances.
    /// </summary>
    static readonly Lazy<Links> Settings = new(() => GameJson.Read<Links>(Resources.LoadText("Settings/Links")!)!);

    public bool IsLinksValid => !string.IsNullOrEmpty(userDataRepository.CountryName);

    public string PrivacyPolicyUrl => PagesOfCountry.Privacy;

    public string TermsOfServiceUrl => PagesOfCountry.Terms;

    /// <summary>
    /// A country that is unknown or has no entry of its own gets the general pages.
    /// </summary>
    Pages PagesOfCountry => Settings.Value.Countries.GetValueOrDefault(userDataRepository.CountryName ?? "", Settings.Value.General);

    public async Task<PolicyLinksResponseModel> ExecuteAsync(INetworkCommandExecutionStrategyBuilder builder)
    {
        if (!IsLinksValid) await FindCountryAsync(builder);
        return new PolicyLinksResponseModel(PrivacyPolicyUrl, TermsOfServiceUrl);
    }

    async Task FindCountryAsync(INetworkCommandExecutionStrategyBuilder builder)
    {
        // A failed search is only logged. The country stays unset, so the caller still gets the
        // general links and the next call searches again.
        try
        {
            if (await geoDataLoader.GetGeoDataAsync(ignoreCache: false, builder) is { } country) userDataRepository.CountryName = country.Name;
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }
}
