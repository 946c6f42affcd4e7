using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Home;

/// Won coins and points that fly to their counters.
public sealed class GameEffectsTemplate : Template
{
    protected override SceneObject Build()
    {
        var effects = Group("Effects").Fill();
        var container = effects.Add<GameEffectsContainer>();
        container.MoneyReward = new FlyingRewardTemplate(SpriteLibrary.Icon("coin"));
        // The letters below these have just been lit: few, small and fast.
        container.MetaRatingReward = new FlyingRewardTemplate(SpriteLibrary.Icon("mastery"), size: 0.6f, speed: 2, points =>
            (points.Rate, points.Duration, points.Spread) = (9, 0.4f, new Vector2(60)));
        return effects
            .With<AimsAtTopBar>(it => it.Aim = topBar => (container.CoinCounter, container.MasteryCounter) = (topBar.CoinIcon, topBar.MasteryIcon))
            .With<RewardsInstaller>();
    }
}
