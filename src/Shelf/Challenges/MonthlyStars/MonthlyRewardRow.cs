/*
 * Lays out one tier of the month's stars as a row: the stars it asks for, three places for rewards
 * and the signs of a taken or next tier. MonthlyRewardRowTemplate builds the parts, gives the
 * Animator its clips and wires the components. MonthlyRewardRow.SetData then fills them from a
 * TieredRewardData and gives each MonthlyReward a reward or null. Taken and next are shown through
 * the Animator alone, so its trigger and parameter names must match between the row and the
 * template.
 */
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Challenges;

/// What a tier asks for, and what taking it changes in the player's purse.
public readonly record struct TieredRewardData(int PointsRequired, bool Claimed, IReadOnlyDictionary<BalanceRewardDTO, Change<long>> RewardsWithQuantityChanges);

/// The tiers that the player has just taken.
public readonly record struct DCClaimRewardResult(IReadOnlyList<TieredRewardData> ClaimedTiers);

/// A tier of the month's stars, for a list of all of them.
public sealed class MonthlyRewardRow : Component
{
    public StarRequirement Requirement { get; set; } = null!;
    public IReadOnlyList<MonthlyReward> Rewards { get; set; } = [];
    public Text NextRewardsText { get; set; } = null!;

    /// Has the triggers "Claim" and "NextUnclaimed" and the parameter "Claimed".
    public Animator Animator { get; set; } = null!;

    public float Height => LayoutRect!.Size.Y;

    public void SetData(TieredRewardData tier)
    {
        Requirement.Set(tier.PointsRequired);
        var rewards = tier.RewardsWithQuantityChanges.Keys.ToArray();
        // Places beyond the last reward get null and show the dash: with two rewards, the third
        // place does. A fourth reward would not be shown. The order is the one in which the
        // dictionary gives its keys.
        for (var i = 0; i < Rewards.Count; i++) Rewards[i].SetState(i < rewards.Length ? rewards[i] : null);
        Animator.SetBool("Claimed", tier.Claimed);
    }

    /// <summary>
    /// Changes only the look. The trigger pops the check mark, while the parameter fades in the
    /// claimed board and the check mark. SetData sets the parameter alone, so a tier taken earlier
    /// appears without the pop.
    /// </summary>
    public void Claim()
    {
        Animator.SetTrigger("Claim");
        Animator.SetBool("Claimed", true);
    }

    public void SetNextUnclaimed() => Animator.SetTrigger("NextUnclaimed");

    protected override void OnCreate() => NextRewardsText.Content = TextSet.NextRewards;
}

/// A place in the row for one reward.
public sealed class MonthlyReward : Component
{
    public RewardView View { get; set; } = null!;
    public SceneObject NoReward { get; set; } = null!;

    public void SetState(BalanceRewardDTO? reward)
    {
        View.Object.SetActive(reward is not null);
        NoReward.SetActive(reward is null);
        if (reward is not null) View.SetState(reward, "{0}");
    }
}

public sealed class MonthlyRewardRowTemplate : Template
{
    /// <summary>
    /// The three reward places stand at 372, 594 and 816. Each is 200 wide and the step is 222,
    /// which leaves 22 between neighbours; a change to one number has to keep the others in mind.
    /// </summary>
    const float Width = 1124, Height = 220, Middle = Height / 2, FirstReward = 372, NextReward = 222;

    protected override SceneObject Build()
    {
        var (claimed, check, next) = (Part("reward-claimed", Width, Height), Icon("check", 84).At(1056, Middle), Label("", 34, "Bark").Sized(170, 120).At(1014, Middle));
        var stars = Label("", 72, name: "Stars", alignment: TextAlignment.Left).Sized(130, 100).At(212, Middle);
        var requirement = Group("Requirement", Icon("star", 112).At(84, Middle), stars).Fill().With<StarRequirement>(it => it.Text = stars.Get<Text>()!);
        var rewards = Enumerable.Range(0, 3).Select(i => Reward().At(FirstReward + i * NextReward, Middle)).ToArray();
        // The shut board never fades; the claimed board is faded in on top of it. The requirement
        // and the rewards follow both boards.
        var row = Group("Tier", [Part("reward-shut", Width, Height), claimed, requirement, .. rewards, next, check]).Sized(Width, Height);
        // Adding the two delegates makes one that calls both, so a single alpha from 0 to 1 drives
        // the board and the check mark together.
        var isClaimed = Fade(claimed) + Fade(check);
        // The Animator is added before the MonthlyRewardRow, because the row's own set-up looks it
        // up on the same object.
        return row.With<Animator>(animator => animator
                .AddSwitch("Claimed", new AnimationClip("Take", 0.25f).Move(isClaimed, 0, 1), new AnimationClip("Return", 0.1f).Move(isClaimed, 1, 0))
                .AddShot("Claim", new AnimationClip("Pop", 0.4f).Keys(size => check.Transform.LocalScale = new(size), (0, 0), (0.4f, 1, Ease.OutBack)))
                .AddShot("NextUnclaimed", new AnimationClip("Invite", 0.4f).Move(Fade(next), 0, 1)))
            .With<MonthlyRewardRow>(it => (it.Requirement, it.Rewards, it.NextRewardsText, it.Animator) =
                (requirement.Get<StarRequirement>()!, [.. rewards.Select(reward => reward.Get<MonthlyReward>()!)], next.Get<Text>()!, it.Get<Animator>()!));
    }

    /// Hidden until it is moved.
    static Action<float> Fade(SceneObject part)
    {
        var group = part.Add<AlphaGroup>();
        group.Alpha = 0;
        return alpha => group.Alpha = alpha;
    }

    static SceneObject Reward()
    {
        var graphic = Group("Graphic").At(100, 64).With<TemplateInstantiator>(it => it.TemplateDictionary = RewardLook.Icons);
        var quantity = SceneObject.WithRect("Quantity").Sized(200, 60).At(100, 160);
        var text = quantity.Add<TarvoTextMesh>(it =>
        {
            (it.FontSize, it.Weight, it.Alignment, it.VerticalAlignment) = (48, FontWeight.ExtraBold, TextAlignment.Center, VerticalAlignment.Middle);
            Looks.Paint(it, "Ink");
        });
        var view = Group("Reward", graphic, quantity).Fill().With<RewardView>(it => (it.RewardContainer, it.QuantityText) = (graphic.Get<TemplateInstantiator>()!, text));
        // Fills the same place as the view; MonthlyReward.SetState shows one of the two and hides
        // the other.
        var nothing = Label("–", 72, "SoftInk").Fill();
        return Group("Place", view, nothing).Sized(200, 190).With<MonthlyReward>(it => (it.View, it.NoReward) = (view.Get<RewardView>()!, nothing));
    }
}
