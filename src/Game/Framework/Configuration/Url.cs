/*
 * Holds the server's address and API version and builds the request addresses from them. SetInfo
 * replaces both values together, and the nested classes name the endpoints as UrlAction records. A
 * record stores only its controller and action and reads the shared values when an address is
 * built, so the static fields may be created before SetInfo, but addresses must be built after it.
 */
namespace KestovarWords.Framework;

/// Where the game server is, as a build or a deployment says it.
public sealed class ServerDataResponse
{
    public string ServerUrl { get; set; } = "";
    public int ServerVersion { get; set; }
    public string? UpdateUrl { get; set; }

    /// <summary>
    /// The server version isn't compared here: a non-empty update address alone asks for the
    /// update.
    /// </summary>
    public bool NeedUpdate => !string.IsNullOrEmpty(UpdateUrl);
}

/// The server's address and its endpoints: a class for each controller, a field for each action.
public static class Url
{
    public sealed record UrlAction(string Controller, string Action)
    {
        /// <summary>
        /// With version 3, Ping ends in /Service/Ping?api-version=3.
        /// </summary>
        public string CreateUrl() => $"{CreateUrlUnversion()}?api-version={Version}";

        /// <summary>
        /// Adds its own slash after the server's address, so that address is expected without one
        /// at its end.
        /// </summary>
        public string CreateUrlUnversion() => $"{WebServerUrl}/{Controller}/{Action}";
    }

    /// <summary>
    /// While this is empty, Page can't form a server address and returns its argument unchanged.
    /// Once it is set, relative pages are resolved against it and absolute ones keep their own
    /// host.
    /// </summary>
    public static string WebServerUrl { get; private set; } = "";

    public static int Version { get; private set; }

    /// Whether a page lies on the game's own server.
    public static bool IsOnServer(string address) => !address.Contains("://");

    /// Pages of the game may lie on its server, whose address changes: the settings name them without it.
    public static string Page(string address) =>
        Uri.TryCreate(WebServerUrl, UriKind.Absolute, out var server) && Uri.TryCreate(server, address, out var page) ? page.AbsoluteUri : address;

    /// <summary>
    /// Addresses built earlier are plain strings and keep the old server, so build them anew for
    /// each request.
    /// </summary>
    public static void SetInfo(ServerDataResponse info) => (WebServerUrl, Version) = (info.ServerUrl, info.ServerVersion);

    public static class Service
    {
        public static readonly UrlAction Ping = new("Service", "Ping");
    }

    public static class Authorization
    {
        public static readonly UrlAction LoginGuest = new("Authorization", "LoginGuest");
        public static readonly UrlAction LoginExternal = new("Authorization", "LoginExternal");
        public static readonly UrlAction LogoutExternal = new("Authorization", "LogoutExternal");
        public static readonly UrlAction LogoutGuest = new("Authorization", "LogoutGuest");
    }

    public static class Balance
    {
        public static readonly UrlAction GetCompressedRefData = new("Balance", "GetCompressedRefData");
    }

    public static class Country
    {
        public static readonly UrlAction GetCountry = new("Country", "GetCountry");
    }

    public static class SyncData
    {
        public static readonly UrlAction SyncGameData = new("SyncData", "SyncGameData");
    }

    public static class PlayerData
    {
        public static readonly UrlAction GetPlayerData = new("PlayerData", "GetPlayerData");
    }

    public static class Leaderboard
    {
        /// <summary>
        /// The strings make up the path, not the field's name: this one requests GetLeaderboards.
        /// </summary>
        public static readonly UrlAction Leaderboards = new("Leaderboard", "GetLeaderboards");
    }

    public static class Gdpr
    {
        public static readonly UrlAction EraseUser = new("Gdpr", "EraseUser");
    }

    public static class Support
    {
        public static readonly UrlAction SendRequest = new("Support", "SendRequest");
    }

    public static class MasteryChallenge
    {
        /// <summary>
        /// Differs from the action of the Leaderboard class in both controller and action name, so
        /// the two aren't interchangeable.
        /// </summary>
        public static readonly UrlAction GetLeaderboard = new("MasteryChallenge", "GetLeaderboard");
        public static readonly UrlAction ClaimPersonalReward = new("MasteryChallenge", "ClaimPersonalReward");
        public static readonly UrlAction ClaimTournamentReward = new("MasteryChallenge", "ClaimTournamentReward");
        public static readonly UrlAction AddMetaPoints = new("MasteryChallenge", "AddMetaPoints");
    }

    public static class Cheat
    {
        public static readonly UrlAction UpdatePlayerSeasonProgress = new("Cheat", "UpdatePlayerSeasonProgress");
    }
}
