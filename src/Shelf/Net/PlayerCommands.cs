/*
 * Each command pairs an endpoint with the type of its reply and leaves the rest to PostCommand or
 * GetCommand.
 */
using KestovarWords.Data;
using KestovarWords.Framework;

namespace KestovarWords.Net;

public sealed class UpdatePlayerProgressCommand(PlayerSeasonProgressDTO requestModel)
    : PostCommand<PlayerSeasonProgressDTO, EmptyResponse>(Url.Cheat.UpdatePlayerSeasonProgress, requestModel);

/// <summary>
/// Declared as plain object, so the caller has to cast the reply.
/// </summary>
public sealed class GetCompressedRefDataNetworkCommand() : GetCommand<object>(Url.Balance.GetCompressedRefData);

public sealed class PlayerDataCommand() : GetCommand<FullPlayerDataDTO>(Url.PlayerData.GetPlayerData);

/// The result of a call that has nothing to tell.
public sealed class EmptyResponse;
