using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Framework;
using KestovarWords.Seasons;

namespace KestovarWords.Accounts;

/// Who the player is: what every login tells the server, and what it keeps of the reply.
public sealed class PlayerIdentity(
    IUserDataRepository user,
    ISocialConnectUserRepository accounts,
    IRegionDataRepository regions,
    IYieldSyncService yieldSyncService,
    ICommonGround commonGround,
    ISeasonsProgressRepository progress,
    IPlayerInventoryRepository purse,
    IApplicationSupport applicationSupport)
{
    const string NobodyYet = "-1";

    public T Introduce<T>(T request, string? abTestName) where T : LoginRequestModel
    {
        request.PlayerId = int.Parse(user.Id);
        request.PlatformType = PlatformInfo.Of(applicationSupport.Platform);
        request.ClientVersion = applicationSupport.Version;
        request.BalanceVersion = user.BalanceVersion;
        // The server then sends all that it has. A damaged note of who plays begins anew beside records that are still good.
        request.FirstLaunch = user.IsFirstLaunch && commonGround.IsBeginning(progress.Record, purse.Record);
        request.RegionAuthorizations = regions.GetRegions();
        request.LastServerRegion = (ServerRegionType)user.ServerRegionIndex;
        request.ConfigABName = abTestName;
        return request;
    }

    /// In another region the player begins anew. The last login in this one opens the way back.
    public void LeaveRegion()
    {
        using var bridge = user.GetUpdateBridge();
        var data = bridge.Data;
        if (data.AuthorizationToken is { } token)
        {
            var (region, player) = ((ServerRegionType)data.ServerRegionIndex, int.Parse(data.Id));
            regions.AddRegion(new RegionAuthorizationDTO { ServerRegion = region, PlayerId = player, AuthorizationToken = token }, overwrite: true);
        }
        (data.Id, data.AuthorizationToken, data.ServerRegionIndex) = (NobodyYet, null, (int)ServerRegionType.Unknown);
    }

    public void Keep(LoginResponseModel reply, bool takesOtherPlayer = false)
    {
        // By the token: another server gives out the same numbers.
        var isKnown = !takesOtherPlayer && user.AuthorizationToken is not null && (reply.AuthorizationToken ?? user.AuthorizationToken) == user.AuthorizationToken;
        // What the player before has left to send must not reach this one.
        if (!isKnown && user.Id != NobodyYet) yieldSyncService.DropQueue();
        if (reply.AuthorizationToken is { } token) user.AuthorizationToken = token;
        commonGround.Meet(user.AuthorizationToken, user.DeviceToken, reply.GameData);
        if (takesOtherPlayer) commonGround.GiveUp(progress.Record, purse.Record);
        regions.AddRegion(
            new RegionAuthorizationDTO { ServerRegion = reply.ServerRegion, PlayerId = reply.PlayerData.Id, AuthorizationToken = user.AuthorizationToken },
            overwrite: takesOtherPlayer);
        using (var bridge = user.GetUpdateBridge())
        {
            var data = bridge.Data;
            (data.Id, data.Name, data.CountryName, data.CountryCode, data.IsPlayerRegistered, data.ServerRegionIndex) =
                ($"{reply.PlayerData.Id}", reply.PlayerData.Name, reply.CountryName, reply.CountryCode, true, (int)reply.ServerRegion);
            if (takesOtherPlayer) data.IsProgressMerge = true;
            if (!isKnown) data.LevelsAtServer = null;
        }
        using var connected = accounts.GetUpdateBridge();
        // Only what has reached the purse counts, and that may go on with a server that has lost the player. Another player brings another purse.
        if (takesOtherPlayer) connected.Data.RewardClaimed = false;
        if (!isKnown) connected.Data.RewardClaimed |= reply.PlayerData.FirstExternalLoginRewardClaimed;
        connected.Data.ConnectedExternalAccounts = reply.PlayerData.ExternalAccounts;
    }
}

public static class PlatformInfo
{
    public static PlatformTypeDTO Of(RuntimePlatform platform) => platform switch
    {
        RuntimePlatform.OsxEditor or RuntimePlatform.WindowsEditor => PlatformTypeDTO.None,
        RuntimePlatform.IphonePlayer => PlatformTypeDTO.iOS,
        RuntimePlatform.Android => PlatformTypeDTO.Android,
        _ => throw new InvalidOperationException($"Unsupported platform: {platform}"),
    };
}
