using System.Numerics;
using KestovarWords.Data;
using KestovarWords.Engine;

namespace KestovarWords.Framework;

/// The effects of the game's scene that fly over everything else.
public interface IGameEffectsContainer
{
    /// Ends with the first coin's arrival, with the seconds in which the others follow.
    /// From where in the world the coins were won; without a place, from the middle.
    Task<float> PlayMoneyRewardAnimationAsync(Vector3? from = null);

    /// The same for mastery points.
    Task<float> PlayMetaRatingRewardAnimationAsync(Vector3? from = null);
}

public sealed class GameEffectsContainer : Component, IGameEffectsContainer
{
    public FlyingRewardEffect MoneyRewardEffect { get; set; } = null!;

    public FlyingRewardEffect MetaRatingRewardEffect { get; set; } = null!;

    public Task<float> PlayMoneyRewardAnimationAsync(Vector3? from) => PlayAsync(MoneyRewardEffect, from);

    public Task<float> PlayMetaRatingRewardAnimationAsync(Vector3? from) => PlayAsync(MetaRatingRewardEffect, from);

    Task<float> PlayAsync(FlyingRewardEffect effect, Vector3? from)
    {
        // What still flies would jump to the new way.
        if (!effect.Object.Active) effect.Transform.Position = from ?? Transform.Position;
        return effect.PlayAsync();
    }
}

/// The celebration of what was bought in the shop.
public interface IUIEffectsContainer
{
    void AnimateRewards(List<BalanceRewardDTO> rewards, Action onComplete);

    void Cancel();
}
