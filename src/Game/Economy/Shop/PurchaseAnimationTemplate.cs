/*
 * Builds the hidden layer that celebrates a purchase: a night, a title, a sum of money with a
 * burst of coins, and a row for the other rewards. The template only lays these out and defines
 * their clips; ShopPurchaseAnimation receives them and decides what plays when.
 * PurchaseAnimationInstaller binds that component as the IUIEffectsContainer, next to the command
 * that shows the animation. The same objects serve each celebration, so the clips that come must
 * undo what the leaving clip did.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Home;
using KestovarWords.Level;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Economy;

/// Night falls over the shop, and what was bought shines in it.
public sealed class PurchaseAnimationTemplate : Template
{
    const float DarkSeconds = 0.3f, LeaveSeconds = 0.5f, Outside = 1100, BannerRoom = 300;

    protected override SceneObject Build()
    {
        // Darker than behind a popup: nothing is left to read there. It also falls around a banner.
        var night = Group("Night", Picture("popup-dimmer").Fill(), Picture("popup-dimmer").Fill()).Fill(bottom: -BannerRoom).With<HitArea>();
        var title = SummaryParts.Title(112).At(720, 560);
        title.Get<Text>()!.Content = TextSet.Purchased;
        var money = SummaryParts.Money(SummaryParts.GreatSum, leavesAfter: 0).At(720, 1010);
        // With a rate of 0, the 26 coins come from the burst alone. It lies at the same point as
        // the sum, so that they spring from behind the number.
        var burst = Group("Burst").At(720, 1010).With<ParticleSystem>(coins =>
        {
            (coins.Sprite, coins.Burst, coins.Rate, coins.Duration) = (SpriteLibrary.Get("coin-flying"), 26, 0, 0.1f);
            (coins.StartSpeed, coins.StartLifetime, coins.StartSize, coins.Spin) = ((450, 1300), (1.1f, 1.9f), (0.55f, 1.1f), (-160, 160));
            (coins.Gravity, coins.SizeOverLife) = (new Vector2(0, -700), AnimationCurve.Linear((0, 0.3f), (0.15f, 1), (0.8f, 1), (1, 0)));
        });
        // The row itself has no layout. ShopPurchaseAnimation gives each reward its offset from
        // the middle: with a spacing of 265, three of them go to -265, 0 and 265.
        var rewards = Group("Rewards").Sized(100, 212).At(720, 1500)
            .With<MultiTemplateInstantiator>(it => it.TemplateToInstantiate = new TemplateOf(Reward));
        var content = Group("Content", burst, title, rewards, money).Sized(1440, 2560).Pin(Middle);

        var animation = money.Get<SummaryMoneyRewardAnimation>()!;
        (animation.TweenTextOnShow, animation.TextTweenDelay) = (true, 0);
        return Group("Purchase", night, content).Fill().With<ClipPlayer>().With<ShopPurchaseAnimation>(it =>
            {
                (it.MoneyBurst, it.Money, it.Rewards) = (burst.Get<ParticleSystem>()!, animation, rewards.Get<MultiTemplateInstantiator>()!);
                it.Animation = it.Get<ClipPlayer>()!;
                (it.AllRewardsClip, it.MoneyOnlyClip, it.LeaveClip) = (Come("AllRewards", 560), Come("MoneyOnly", 660), Leave());
                // ShopPurchaseAnimation plays clips by name, so each must be added here under a
                // name of its own.
                it.Animation.Add(it.AllRewardsClip).Add(it.MoneyOnlyClip).Add(it.LeaveClip);
            })
            .With<AimsAtTopBar>(it => it.Aim = topBar => animation.TargetTransform = topBar.CoinIcon)
            .With<PurchaseAnimationInstaller>()
            .Hidden();

        // Both clips share one title, so each first sets its height: 560 above rewards, 660 when
        // only the money shows. The rewards' fade from 1 to 1 looks idle, but brings the row back
        // after Leave has faded it to 0.
        AnimationClip Come(string name, float titleHeight) => new AnimationClip(name, DarkSeconds)
            .At(0, () => title.At(720, titleHeight))
            .Move(SummaryParts.FadeOf(night), 0, 1)
            .Move(SummaryParts.FadeOf(title), 0, 1)
            .Move(SummaryParts.FadeOf(rewards), 1, 1)
            .Move(size => title.Transform.LocalScale = new Vector3(size), 0.7f, 1, Ease.OutBack);

        // The money isn't faded here, because its own PlayHide takes it away while this clip runs.
        AnimationClip Leave() => new AnimationClip("Leave", LeaveSeconds)
            .Move(SummaryParts.FadeOf(night), 1, 0)
            .Move(SummaryParts.FadeOf(title), 1, 0)
            .Move(SummaryParts.FadeOf(rewards), 1, 0);
    }

    /// A lit window with the reward in it. It waits beside the canvas.
    static SceneObject Reward()
    {
        var icon = Icon("reveal-one", 140, "Icon").Pin(Middle);
        var number = Part("badge", 96, 74, text: "", called: "Number").At(106, 216);
        var quantity = number.GetInChildren<Text>(includeInactive: true)!;
        (quantity.FontSize, quantity.MaxSize) = (46, 46);
        var window = Part("reward-window", called: "Reward").Holding(icon, number).Pin(Middle, right: Outside);
        var pop = SummaryParts.PopIn(window);
        var player = window.Add<ClipPlayer>(it => it.Add(pop));
        // Unseen until its own animation plays the pop. The rewards start one after another, so a
        // later one mustn't show early.
        SummaryParts.FadeOf(window)(0);
        return window
            .With<PowerUpReward>(reward =>
            {
                (reward.Icon, reward.QuantityText, reward.References) = (icon.Get<Image>()!, quantity, RewardLook.Pictures);
                // The part must have a child of this name, or building the reward throws. This is
                // the image that takes the rewards' background colour.
                reward.Background = window.Transform.Find("cell-lit")!.Object.Get<Image>();
            })
            .With<PowerUpRewardAnimation>(it => it.PlayOwnAnimation = () =>
            {
                SoundManager.PlaySound(Sounds.PuzzleAppear);
                player.Play();
            });
    }
}

public sealed class PurchaseAnimationInstaller : InstallerComponent
{
    public override void InstallBindings(Container container)
    {
        // Looks on its own object, so ShopPurchaseAnimation has to sit beside this installer.
        container.Bind<IUIEffectsContainer>().ToInstance(Get<ShopPurchaseAnimation>()!);
        container.Bind<IShowPurchaseAnimationCommand, ShowPurchaseAnimationCommand>();
    }
}
