using System.Numerics;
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
    readonly List<FlyingRewardEffect> _moneyRewards = [], _metaRatingRewards = [];

    public Template MoneyReward { get; set; } = null!;
    public Template MetaRatingReward { get; set; } = null!;
    public Transform? CoinCounter { get; set; }
    public Transform? MasteryCounter { get; set; }

    public Task<float> PlayMoneyRewardAnimationAsync(Vector3? from) => PlayAsync(_moneyRewards, MoneyReward, CoinCounter, from);

    public Task<float> PlayMetaRatingRewardAnimationAsync(Vector3? from) => PlayAsync(_metaRatingRewards, MetaRatingReward, MasteryCounter, from);

    /// What still flies from an earlier place keeps its way.
    Task<float> PlayAsync(List<FlyingRewardEffect> effects, Template template, Transform? counter, Vector3? from)
    {
        var effect = effects.Find(static effect => !effect.Object.ActiveSelf);
        if (effect is null) effects.Add(effect = template.Instantiate<FlyingRewardEffect>(Transform));
        effect.TargetTransform = counter;
        effect.Transform.Position = from ?? Transform.Position;
        return effect.PlayAsync();
    }
}
