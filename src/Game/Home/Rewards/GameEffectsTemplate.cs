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
        var coins = new FlyingRewardTemplate(SpriteLibrary.Icon("coin")).Make();
        // The next word waits for these, and the letters below them have just been lit: few, small and fast.
        var points = new FlyingRewardTemplate(SpriteLibrary.Icon("mastery"), size: 0.6f, speed: 2, points =>
            (points.Rate, points.Duration, points.Spread) = (9, 0.4f, new Vector2(60))).Make();
        return Group("Effects", coins, points).Fill()
            .With<GameEffectsContainer>(effects =>
                (effects.MoneyRewardEffect, effects.MetaRatingRewardEffect) = (coins.Get<FlyingRewardEffect>()!, points.Get<FlyingRewardEffect>()!))
            .With<AimsAtTopBar>(it => it.Aim = topBar =>
                (coins.Get<FlyingRewardEffect>()!.TargetTransform, points.Get<FlyingRewardEffect>()!.TargetTransform) = (topBar.CoinIcon, topBar.MasteryIcon))
            .With<RewardsInstaller>();
    }
}
