using KestovarWords.Framework;
using KestovarWords.Net;

namespace KestovarWords.Economy;

public interface IWatchRewardedAdCommand
{
    /// How the ad has ended. None if there was no ad to show: then the player has been told why.
    Task<AdEnding?> ExecuteAsync(AdPlacementName placement);
}

/// Shows an ad that pays the player, and sees to it that another one is loaded for the next time.
public sealed class WatchRewardedAdCommand(
    IAdStrategy adStrategy,
    IAdService adService,
    IBlocker blocker,
    IMessageBus messageBus,
    IPopupsManager popupsManager,
    IConnectionListener connectionListener) : IWatchRewardedAdCommand
{
    public async Task<AdEnding?> ExecuteAsync(AdPlacementName placement)
    {
        if (!adStrategy.CanAndShouldShow(AdType.Rewarded))
        {
            messageBus.Post(new RewardedAdRequestMessage());
            var notice = connectionListener is { IsConnected: true, IsServerAvailable: true }
                ? new InfoModalData(TextSet.Oops, TextSet.RewardedAdNotLoaded)
                : ModalsPresets.ConnectionErrorModalSetup.Data;
            await popupsManager.Open<IInformationPopupController, InfoModalData>(notice).WaitForCloseCompleteAsync();
            return null;
        }
        using var modal = blocker.ExecuteModal();
        var result = await adService.ShowAsync(placement);
        messageBus.Post(new RewardedAdRequestMessage());
        return result;
    }
}
