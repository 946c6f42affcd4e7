/*
 * Plays two sounds, waits for the animation of the rewards and then has the top bar count its
 * coins.
 */
using KestovarWords.Data;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Ui;

namespace KestovarWords.Economy;

/// Celebrates what was bought. The goods are the player's already.
public interface IShowPurchaseAnimationCommand
{
    Task ExecuteAsync(List<BalanceRewardDTO> rewardables, CancellationToken token);
}

public sealed class ShowPurchaseAnimationCommand(IUIEffectsContainer effects, IGetViewCommand getViewCommand) : IShowPurchaseAnimationCommand
{
    const float CountSeconds = 0.3f;

    /// <summary>
    /// Fetched once, when the command is made, and used for every purchase.
    /// </summary>
    readonly ITopBarView _topBar = getViewCommand.Execute<ITopBarView>();

    public async Task ExecuteAsync(List<BalanceRewardDTO> rewardables, CancellationToken token)
    {
        SoundManager.PlaySound(Sounds.MatchEndCoinShower);
        SoundManager.PlaySound(Sounds.StreakLine);
        await TaskUtils.FromCallback(onComplete => effects.AnimateRewards(rewardables, onComplete), token);
        // A cancelled token ends the wait above early but without an exception, so it has to be
        // checked here before the coins are counted.
        if (!token.IsCancellationRequested) await _topBar.UpdateCoinsAnimatedAsync(token, CountSeconds);
    }
}
