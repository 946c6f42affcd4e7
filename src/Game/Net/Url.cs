/*
 * Names each endpoint as a pair of controller and action, grouped in nested classes by controller,
 * so that callers needn't spell out the strings.
 */
namespace KestovarWords.Net;

/// The server's endpoints.
public static class Url
{
    public sealed record UrlAction(string Controller, string Action);

    public static class SyncData
    {
        public static readonly UrlAction SyncGameData = new("SyncData", "SyncGameData");
    }

    public static class Country
    {
        public static readonly UrlAction GetCountry = new("Country", "GetCountry");
    }

    public static class Gdpr
    {
        public static readonly UrlAction EraseUser = new("Gdpr", "EraseUser");
    }
}
