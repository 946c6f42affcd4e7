using System.Numerics;
using KestovarWords.Economy;
using KestovarWords.Framework;
using KestovarWords.Seasons;
using KestovarWords.Ui;

namespace KestovarWords.Home;

/// Lets granted coins fly to their counter.
public interface IShowMoneyRewardAnimationCommand
{
    /// From where in the world they were won; without a place, from the middle.
    Task ExecuteAsync(CancellationToken token, Vector3? from = null);
}

/// Lets won mastery points fly to their counter.
public interface IShowMetaRatingRewardAnimationCommand
{
    Task ExecuteAsync(CancellationToken token);

    /// Counts from the points before the reward, whatever the counter shows. The points fly from a place in the world.
    Task ExecuteDeltaAsync(int origin, int delta, Vector3 from, CancellationToken token);
}

public sealed class ShowMoneyRewardAnimationCommand(IPlayerInventory inventory, IGameEffectsContainer effects, IGetViewCommand getViewCommand)
    : IShowMoneyRewardAnimationCommand
{
    readonly ITopBarView _topBar = getViewCommand.Execute<ITopBarView>();

    public async Task ExecuteAsync(CancellationToken token, Vector3? from)
    {
        var remaining = token.IsCancellationRequested ? 0 : await ShowerAsync(from).WithFastCancellationSafe(token);
        if (token.IsCancellationRequested) _topBar.SetCoins(inventory.Coins);
        else await _topBar.UpdateCoinsAnimatedAsync(token, remaining);
    }

    Task<float> ShowerAsync(Vector3? from)
    {
        SoundManager.PlaySound(Sounds.MatchEndCoinShower);
        SoundManager.PlaySound(Sounds.StreakLine);
        return effects.PlayMoneyRewardAnimationAsync(from);
    }
}

public sealed class ShowMetaRatingRewardAnimationCommand(ISeasonsController seasonsController, IGameEffectsContainer effects, IGetViewCommand getViewCommand)
    : IShowMetaRatingRewardAnimationCommand
{
    readonly ITopBarView _topBar = getViewCommand.Execute<ITopBarView>();

    /// Points that have arrived, while others are still on their way.
    int _arrived;

    int _flights;

    public Task ExecuteAsync(CancellationToken token) => FlyAsync(() => seasonsController.MasteryPoints, null, token);

    public async Task ExecuteDeltaAsync(int origin, int delta, Vector3 from, CancellationToken token)
    {
        if (_flights++ == 0) _topBar.SetMetaRating(_arrived = origin);
        try
        {
            await FlyAsync(() => _arrived += delta, from, token);
        }
        finally
        {
            _flights--;
        }
    }

    async Task FlyAsync(Func<int> target, Vector3? from, CancellationToken token)
    {
        var remaining = await effects.PlayMetaRatingRewardAnimationAsync(from).WithFastCancellationSafe(token);
        if (token.IsCancellationRequested) _topBar.SetMetaRating(target());
        else await _topBar.SetMetaRatingAnimatedAsync(target(), token, remaining);
    }
}
