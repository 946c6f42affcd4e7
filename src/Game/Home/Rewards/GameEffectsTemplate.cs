using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Home;

/// Won coins and points that fly from the middle of the screen to their counters.
public sealed class GameEffectsTemplate : Template
{
    protected override SceneObject Build()
    {
        var coins = new FlyingRewardTemplate(SpriteLibrary.Icon("coin")).Make();
        // The next word waits for these.
        var points = new FlyingRewardTemplate(SpriteLibrary.Icon("mastery"), speed: 2.4f).Make();
        return Group("Effects", coins, points).Fill()
            .With<GameEffectsContainer>(effects =>
                (effects.MoneyRewardEffect, effects.MetaRatingRewardEffect) = (coins.Get<FlyingRewardEffect>()!, points.Get<FlyingRewardEffect>()!))
            .With<AimsAtTopBar>(it => it.Aim = topBar =>
                (coins.Get<FlyingRewardEffect>()!.TargetTransform, points.Get<FlyingRewardEffect>()!.TargetTransform) = (topBar.CoinIcon, topBar.MasteryIcon))
            .With<RewardsInstaller>();
    }
}
