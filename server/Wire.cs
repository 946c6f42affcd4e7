using System.Text.Json;
using System.Text.Json.Serialization;

namespace KestovarWords.Server;

// What the game and the server say to each other. Members travel under these names, enumerations as numbers.

/// Around every answer.
sealed record Envelope(Failure? Error, object? Result)
{
    public long CommandId => 0;
    public int BalanceVersion => Balance.Version;
}

/// Why a call failed, in the protocol's own numbers.
sealed record Failure(int Code, string Message);

sealed record EmptyRequest;

/// Records by the slots in which both sides keep them. A request asks with an empty slot for the server's record.
sealed record GameData(Dictionary<string, JsonElement?>? Data)
{
    /// The game's name for all that the server holds of the player: once it has a request, or when it replies.
    public string? State { get; init; }

    /// With a login: the last state that came from the device. The game may not know that it arrived.
    public string? SentState { get; init; }

    /// With a request: the states on which the game can build. Older games name none.
    public string[]? BuildsOn { get; init; }
}

public enum PingStatus { Available = 1, Maintenance = 2, ForceUpdate = 3 }

sealed record PingRequest(string? ClientVersion);
sealed record PingReply(PingStatus Status);
sealed record Country(string Name, string Code);

public enum Region { Unknown, NorthVirginia, Frankfurt }

public enum AuthorizationResult
{
    Authorizated = 1,
    AutoRegistrated = 2,
    UserBlocked = 3,
    ClientNotSupported = 6,
    Maintenance = 8,
    RegionChanged = 9,
    ExternalAccountAlreadyExists = 10,
    SessionActiveFromOtherDevice = 12,
}

enum ExternalAccountType { None, Apple, Google, Facebook }

enum ResolveType { None, TakeOld, TakeCurrent }

enum SessionResolveType { None, KillOldSession }

sealed record RegionAuthorization(Region ServerRegion, int PlayerId, string? AuthorizationToken);

/// What every login says about the game that calls.
abstract record LoginRequest
{
    /// -1 until a login has given one.
    public int PlayerId { get; init; }

    public string? ClientVersion { get; init; }
    public bool FirstLaunch { get; init; }
    public RegionAuthorization[]? RegionAuthorizations { get; init; }
    public Region LastServerRegion { get; init; }
}

sealed record LoginGuestRequest : LoginRequest
{
    public string? AuthorizationToken { get; init; }
    public string? DeviceId { get; init; }
    public SessionResolveType SessionResolveType { get; init; }
}

sealed record LoginExternalRequest : LoginRequest
{
    public string? ExternalAccountName { get; init; }
    public string? ExternalAccountId { get; init; }
    public ExternalAccountType ExternalAccountType { get; init; }
    public ResolveType ResolveType { get; init; }
}

sealed record LoginReply(AuthorizationResult AuthorizationResult, Region ServerRegion, [property: JsonIgnore] Country Country, GameData GameData)
{
    public bool IsMaintenanceMode { get; init; }

    /// An ordinary player.
    public int Type => 1;

    public int BalanceVersion => Balance.Version;
    public string CountryCode => Country.Code;
    public string CountryName => Country.Name;
    public int UserId => PlayerData?.Id ?? 0;
    public DateTime LastLoginTime { get; init; }
    public string? AuthorizationToken { get; init; }
    public PlayerData? PlayerData { get; init; }

    /// Only when an external account is connected for the first time.
    public JsonElement? FirstLoginReward { get; init; }
}

sealed record PlayerData(int Id, string Name, bool FirstExternalLoginRewardClaimed, ExternalAccount[] ExternalAccounts);
sealed record ExternalAccount(string AccountId, ExternalAccountType Type, string? AccountName);

sealed record LogoutExternalRequest(string? ExternalAccountId, ExternalAccountType ExternalAccountType);
sealed record LogoutExternalReply(PlayerData PlayerData, int Result = Outcome.Success);

sealed record SyncRequest(GameData? GameData);
sealed record SyncReply(GameData GameData, int Result = Outcome.Success);

/// With the ids of the accounts that nobody needs any more.
sealed record EraseReply(bool Success, List<string> Accounts);

/// A row of any board. The portrait is a picture of the game's look, if it is a neighbour's row.
sealed record BoardRow(string UserName, string Portrait, int Score, int Rank, bool IsItMe)
{
    /// Who has yet to be named. Never on its way to a game.
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public int? Player { get; init; }
}

sealed record BoardPart(BoardRow[] LeaderboardRows, BoardRow Player, DateTime CacheExpireAt);
sealed record LeaderboardReply(BoardPart Global, BoardPart Local);
sealed record GroupReply(BoardRow[] Leaderboard, int Result = Outcome.Success);
sealed record PrizeReply(JsonElement[] Rewards, int Result = Outcome.Success);

sealed record MasteryRecord(MasteryStanding? Progress, DateTime CurrentChallengeEndTime, int CurrentPlace, LaterWeek[]? LaterWeeks);

/// What was won since the week has ended, until the player has seen its result.
sealed record LaterWeek(DateTime EndTime, int MetaPoints);

sealed record MasteryStanding(
    int PlayerId, string? PlayerName, int MetaPoints, bool ClaimedTournamentReward, Guid[]? ClaimedPersonalRewardIds, int MasteryPointsGroup, int FinalPlace, int GroupNumber);

/// What the server needs of the rules of the week.
sealed record MasteryRules(int GroupCapacity, int UnlockLevel, League[] Groups, Prize[] TournamentChallenges);
sealed record League(Guid Id, int MasteryPointsLimit);
sealed record Prize(int Place, JsonElement[] Rewards, Guid GroupId);

enum OfferStatus { Activated = 1, Collected, Expired }

sealed record OffersRecord(List<PlayerOffer> Offers);
sealed record PlayerOffer(int Id, Guid LimitedTimeOfferId, DateTime StatusModifyTime, OfferStatus Status);
sealed record OfferRule(Guid Id, int UnlockLevel, int Duration, int Type)
{
    /// Such an offer comes once.
    public bool IsForStarters => Type == 1;
}

sealed record SupportRequest(string? Name, string? Email, string? Message, JsonElement? CustomFields);
sealed record SupportReply(bool Success);

/// What the replies' own results have in common.
static class Outcome
{
    public const int Success = 1;
}

[JsonSourceGenerationOptions(PropertyNameCaseInsensitive = true)]
[JsonSerializable(typeof(Envelope))]
[JsonSerializable(typeof(EmptyRequest))]
[JsonSerializable(typeof(PingRequest))]
[JsonSerializable(typeof(PingReply))]
[JsonSerializable(typeof(Country))]
[JsonSerializable(typeof(LoginGuestRequest))]
[JsonSerializable(typeof(LoginExternalRequest))]
[JsonSerializable(typeof(LoginReply))]
[JsonSerializable(typeof(LogoutExternalRequest))]
[JsonSerializable(typeof(LogoutExternalReply))]
[JsonSerializable(typeof(SyncRequest))]
[JsonSerializable(typeof(SyncReply))]
[JsonSerializable(typeof(EraseReply))]
[JsonSerializable(typeof(LeaderboardReply))]
[JsonSerializable(typeof(GroupReply))]
[JsonSerializable(typeof(PrizeReply))]
[JsonSerializable(typeof(MasteryRecord))]
[JsonSerializable(typeof(MasteryRules))]
[JsonSerializable(typeof(Week))]
[JsonSerializable(typeof(Progress))]
[JsonSerializable(typeof(OffersRecord))]
[JsonSerializable(typeof(OfferRule[]))]
[JsonSerializable(typeof(SupportRequest))]
[JsonSerializable(typeof(SupportReply))]
[JsonSerializable(typeof(Trouble))]
[JsonSerializable(typeof(StateChange))]
[JsonSerializable(typeof(RecordChange))]
[JsonSerializable(typeof(PlayerChoice))]
sealed partial class Wire : JsonSerializerContext;
