/*
 * Adds endpoints to Url and its nested types through extension blocks, so that callers read them
 * as if they were Url's own members. An action is made from two texts, the group and the name
 * within it. Those in the extension blocks are properties and make a new UrlAction at each read,
 * while those in Level are fields that are made once.
 */
using KestovarWords.Framework;

namespace KestovarWords.Net;

/// Endpoints that no command calls.
public static class SpareUrl
{
    /// <summary>
    /// The block names a type without a parameter, so its members belong to the type and need no
    /// instance. Batch reads WebServerUrl at each use and follows it when it changes.
    /// </summary>
    extension(Url)
    {
        /// Takes several calls in one.
        public static string Batch => $"{Url.WebServerUrl}/$batch";
    }

    extension(Url.Service)
    {
        public static Url.UrlAction GetLastPacketId => new("Service", "GetLastPacketId");
    }

    extension(Url.Authorization)
    {
        public static Url.UrlAction LoginFacebook => new("Authorization", "LoginFacebook");
        public static Url.UrlAction ImportPlayerDataLegacy => new("Authorization", "ImportPlayerDataLegacy");
        // The property's name and the text differ here. The text goes into the action, so renaming
        // the property is harmless, while changing the text asks for another endpoint.
        public static Url.UrlAction RegisterPlayer => new("Authorization", "RegisterUser");
        public static Url.UrlAction RemoveCurrentPlayer => new("Authorization", "RemoveCurrentPlayer");
        public static Url.UrlAction DeleteUserData => new("Authorization", "DeleteUserData");
        public static Url.UrlAction GetUserCredentials => new("Authorization", "GetUserCredentials");
        public static Url.UrlAction SetUserCredentials => new("Authorization", "SetUserCredentials");
        public static Url.UrlAction DisconnectFacebook => new("Authorization", "DisconnectFacebook");
    }

    extension(Url.PlayerData)
    {
        public static Url.UrlAction RestartGame => new("PlayerData", "RestartGame");
        public static Url.UrlAction ChangePlayerName => new("PlayerData", "ChangePlayerName");
        public static Url.UrlAction ChangePlayerSettings => new("PlayerData", "ChangePlayerSettings");
    }

    extension(Url.Leaderboard)
    {
        // Global and Local also differ from their texts, which begin with Get.
        public static Url.UrlAction Global => new("Leaderboard", "GetGlobal");
        public static Url.UrlAction Local => new("Leaderboard", "GetLocal");
    }

    extension(Url.MasteryChallenge)
    {
        public static Url.UrlAction GetBalanceData => new("MasteryChallenge", "GetBalanceData");
    }

    /// <summary>
    /// An ordinary nested class, reached as SpareUrl.Level and not through Url. That lets it hold
    /// fields, which an extension block can't declare.
    /// </summary>
    public static class Level
    {
        public static readonly Url.UrlAction CompleteJourneyLevel = new("Level", "CompleteJourneyLevel");
        public static readonly Url.UrlAction CompleteFinalKestovar = new("Level", "CompleteFinalKestovar");
        public static readonly Url.UrlAction CompleteDailyChallenge = new("Level", "CompleteDailyChallenge");
        public static readonly Url.UrlAction CompleteMarbix = new("Level", "CompleteMarbix");
        public static readonly Url.UrlAction GetDailyBonus = new("Level", "GetDailyBonus");
        public static readonly Url.UrlAction ClaimMonthReward = new("Level", "ClaimMonthReward");

        // The server knows it by this name.
        public static readonly Url.UrlAction ClaimRewardedAdsOfferReward = new("Level", "ClaimRewardedOfClaimRewardedAdsOfferRewardferReward");
    }
}
