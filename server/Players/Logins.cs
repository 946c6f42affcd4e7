/*
 * Answers the two logins and the call that disconnects an account. Both logins ask Refusal first,
 * then look for a player by token, account or session, and create one if none is found. Enter ends
 * every login that succeeds: it begins the session, sets the cookie and fills the reply. An answer
 * from Reply alone carries no token and begins no session.
 */
namespace KestovarWords.Server;

/// Opens the right player for whoever knocks. Nobody is sent away for good: whom the server doesn't know becomes somebody new.
sealed class Logins(Players players, Sessions sessions, Synchronisation synchronisation, Balance balance, Controls controls, Country country)
{
    public LoginReply AsGuest(Caller caller, LoginGuestRequest request)
    {
        if (Refusal(request) is { } refusal) return Reply(refusal);
        var player = players.Open(controls.Region, request.PlayerId, request.AuthorizationToken) ?? OfThisRegion(request);
        if (player is null) return Enter(caller, players.Create(controls.Region), AuthorizationResult.AutoRegistrated, request.DeviceId, request);
        // Asks before anything changes: the game can come again with KillOldSession. Only games
        // heard from in the last 30 seconds count, and those on the same device don't.
        if (request.SessionResolveType != SessionResolveType.KillOldSession && sessions.IsPlayedElsewhere(player, request.DeviceId))
            return Reply(AuthorizationResult.SessionActiveFromOtherDevice);
        // Also reaches games that were silent too long to count above; should they call again,
        // they hear SessionKilled.
        sessions.EndElsewhere(player, request.DeviceId);
        return Enter(caller, player, AuthorizationResult.Authorizated, request.DeviceId, request);
    }

    /// Connects an account to the player who calls, or opens the player to whom it belongs.
    public LoginReply AsExternal(Caller caller, LoginExternalRequest request)
    {
        if (Refusal(request) is { } refusal) return Reply(refusal);
        // It would play on beside the one that has taken over.
        if (caller.Session is { HasEnded: true }) throw new CallException(CallException.SessionKilled, "Another game has taken over.");
        if (request is not { ExternalAccountId: { Length: > 0 } id, ExternalAccountType: not ExternalAccountType.None and var type })
            throw new CallException(CallException.BadRequest, "A login needs the account's id and type.");
        var owner = players.FindByAccount(controls.Region, type, id);
        var player = caller.Player ?? OfThisRegion(request);
        // Say the caller plays as 7 and the account leads to 3. TakeOld enters 3, None connects
        // nobody and shows the progress of 3, and any other choice falls through and moves the
        // account to 7. A caller without a player enters 3 whatever the choice.
        if (owner is not null && owner.Id != player?.Id)
        {
            if (player is null || request.ResolveType == ResolveType.TakeOld)
            {
                players.Connect(owner, type, id, request.ExternalAccountName);
                return Enter(caller, owner, AuthorizationResult.Authorizated, caller.Session?.Device, request);
            }
            if (request.ResolveType == ResolveType.None)
                return Reply(AuthorizationResult.ExternalAccountAlreadyExists) with { GameData = synchronisation.ProgressOf(owner) };
        }
        // Must be settled before the next line, after which player is never null.
        var result = player is null ? AuthorizationResult.AutoRegistrated : AuthorizationResult.Authorizated;
        player ??= players.Create(controls.Region);
        players.Connect(player, type, id, request.ExternalAccountName);
        var reward = players.TakeFirstLoginReward(player) ? balance.RewardFor(type) : null;
        return Enter(caller, player, result, caller.Session?.Device, request) with { FirstLoginReward = reward };
    }

    public LogoutExternalReply Disconnect(Caller caller, LogoutExternalRequest request)
    {
        players.Disconnect(caller.Player!, request.ExternalAccountType, request.ExternalAccountId ?? "");
        return new LogoutExternalReply(Describe(caller.Player!));
    }

    /// <summary>
    /// The first match wins, and null lets the login go on. A game whose last region is Unknown
    /// passes the region check.
    /// </summary>
    AuthorizationResult? Refusal(LoginRequest request) =>
        controls.AuthorizationResult is { } chosen ? chosen
        : controls.Status == PingStatus.Maintenance ? AuthorizationResult.Maintenance
        : controls.Status == PingStatus.ForceUpdate ? AuthorizationResult.ClientNotSupported
        // The game has stored the new region by its next login, and comes with the right player or with none.
        : request.LastServerRegion is not Region.Unknown and var last && last != controls.Region ? AuthorizationResult.RegionChanged
        : null;

    /// The player whom the game remembers from an earlier stay here.
    Player? OfThisRegion(LoginRequest request) =>
        (request.RegionAuthorizations ?? []).Where(entry => entry.ServerRegion == controls.Region)
            .Select(entry => players.Open(controls.Region, entry.PlayerId, entry.AuthorizationToken)).FirstOrDefault(player => player is not null);

    LoginReply Enter(Caller caller, Player player, AuthorizationResult result, string? device, LoginRequest request)
    {
        // The old session goes along, and Begin keeps it until the game is heard from with the new
        // cookie.
        var session = sessions.Begin(player, device, caller.Session);
        caller.Enter(session);
        // The record in hand was read before this, so the reply still tells the time of the login
        // before; for somebody new, that of their creation.
        players.Greet(player);
        return Reply(result) with
        {
            AuthorizationToken = player.Token,
            LastLoginTime = player.LastLogin,
            PlayerData = Describe(player),
            GameData = synchronisation.AtLogin(player, session, request.FirstLaunch),
        };
    }

    LoginReply Reply(AuthorizationResult result) =>
        new(result, controls.Region, country, new GameData([])) { IsMaintenanceMode = controls.Status == PingStatus.Maintenance };

    /// <summary>
    /// Name and accounts are read from the file here, so they already show what Connect or
    /// Disconnect has done.
    /// </summary>
    PlayerData Describe(Player player) => new(player.Id, players.NameOf(player.Id), player.RewardGiven, players.AccountsOf(player.Id));
}
