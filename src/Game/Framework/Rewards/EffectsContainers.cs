using System.Numerics;
using KestovarWords.Data;
using KestovarWords.Engine;

namespace KestovarWords.Framework;

/// The effects of the game's scene that fly over everything else.
public interface IGameEffectsContainer
{
    /// Ends with the first coin's arrival, with the seconds in which the others follow.
    Task<float> PlayMoneyRewardAnimationAsync();

    /// From where in the world the points were won; without a place, from the middle.
    Task<float> PlayMetaRatingRewardAnimationAsync(Vector3? from = null);
}

public sealed class GameEffectsContainer : Component, IGameEffectsContainer
{
    public FlyingRewardEffect MoneyRewardEffect { get; set; } = null!;

    public FlyingRewardEffect MetaRatingRewardEffect { get; set; } = null!;

    public Task<float> PlayMoneyRewardAnimationAsync() => MoneyRewardEffect.PlayAsync();

    public Task<float> PlayMetaRatingRewardAnimationAsync(Vector3? from)
    {
        MetaRatingRewardEffect.Transform.Position = from ?? Transform.Position;
        return MetaRatingRewardEffect.PlayAsync();
    }
}

/// The celebration of what was bought in the shop.
public interface IUIEffectsContainer
{
    void AnimateRewards(List<BalanceRewardDTO> rewards, Action onComplete);

    void Cancel();
}
