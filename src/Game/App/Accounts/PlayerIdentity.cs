using KestovarWords.Data;
using KestovarWords.Framework;
using KestovarWords.Home;

namespace KestovarWords.App;

/// Who the player is: what every login tells the server, and what it keeps of the reply.
public sealed class PlayerIdentity(
    IUserDataRepository user,
    ISocialConnectUserRepository accounts,
    IRegionDataRepository regions,
    IYieldSyncService yieldSyncService,
    IApplicationSupport applicationSupport)
{
    const string NobodyYet = "-1";

    public T Introduce<T>(T request, string? abTestName) where T : LoginRequestModel
    {
        request.PlayerId = int.Parse(user.Id);
        request.PlatformType = PlatformInfo.Of(applicationSupport.Platform);
        request.ClientVersion = applicationSupport.Version;
        request.BalanceVersion = user.BalanceVersion;
        request.FirstLaunch = user.IsFirstLaunch;
        request.RegionAuthorizations = regions.GetRegions();
        request.LastServerRegion = (ServerRegionType)user.ServerRegionIndex;
        request.ConfigABName = abTestName;
        return request;
    }

    /// Also a refusal says in which region the player is now.
    public void KeepRegion(LoginResponseModel reply) => user.ServerRegionIndex = (int)reply.ServerRegion;

    public void Keep(LoginResponseModel reply, bool takesOtherPlayer = false)
    {
        var id = $"{reply.PlayerData.Id}";
        // What the player before has left to send must not reach this one.
        var isKnown = !takesOtherPlayer && user.Id == id;
        if (!isKnown && user.Id != NobodyYet) yieldSyncService.DropQueuedActions();
        if (reply.AuthorizationToken is { } token) user.AuthorizationToken = token;
        regions.AddRegion(
            new RegionAuthorizationDTO { ServerRegion = reply.ServerRegion, PlayerId = reply.PlayerData.Id, AuthorizationToken = user.AuthorizationToken },
            overwrite: takesOtherPlayer);
        using (var bridge = user.GetUpdateBridge())
        {
            var data = bridge.Data;
            (data.Id, data.Name, data.CountryName, data.CountryCode, data.IsPlayerRegistered) =
                (id, reply.PlayerData.Name, reply.CountryName, reply.CountryCode, true);
            if (takesOtherPlayer) (data.IsProgressMerge, data.LevelsAtServer) = (true, null);
        }
        using var connected = accounts.GetUpdateBridge();
        // For a player of this device, only what has reached the purse counts.
        if (!isKnown) connected.Data.RewardClaimed = reply.PlayerData.FirstExternalLoginRewardClaimed;
        connected.Data.ConnectedExternalAccounts = reply.PlayerData.ExternalAccounts;
    }

    /// How far the player is on the server's side.
    public static ProgressViewModel CloudProgressIn(GameSyncDTO? data)
    {
        new PostSyncContext(data).TryGetDataFromResponse<PlayerSeasonProgressDTO>(GameDataId.PlayerSeasonProgress, out var progress);
        return ProgressViewModel.Of(progress ?? new PlayerSeasonProgressDTO());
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
