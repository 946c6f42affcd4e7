using KestovarWords.Analytics;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Framework;
using KestovarWords.Seasons;

namespace KestovarWords.Accounts;

/// Lets the player decide which progress lives on: the one here or the server's.
public sealed class WhichProgress(
    ISeasonsProgressRepository progress,
    IPlayerInventoryRepository purse,
    ICommonGround commonGround,
    IPopupsManager popupsManager,
    IAnalyticsDispatcher analyticsDispatcher)
{
    /// Whoever has asked for an account may also leave everything as it is.
    public async Task<ExternalAccountResolveType> AskAsync(GameSyncDTO? cloud, bool canClose)
    {
        // Whoever has only just begun here has nothing to choose.
        if (commonGround.IsBeginning(progress.Record, purse.Record)) return ExternalAccountResolveType.TakeOld;
        var conflict = new ConflictResolveViewModel(
            ProgressViewModel.Of(cloud?.Find<PlayerSeasonProgressDTO>() ?? new PlayerSeasonProgressDTO(), cloud?.Find<PlayerInventoryDTO>()),
            ProgressViewModel.Of(progress.Record, purse.Record),
            canClose);
        var popup = popupsManager.OpenWithResult<IProgressConflictPopupController, ExternalAccountResolveType, ConflictResolveViewModel>(conflict);
        var choice = await (canClose ? popup : popup.AsUnasked()).WaitForResult();
        analyticsDispatcher.LogConflictPopupEvent(choice);
        return choice;
    }
}
