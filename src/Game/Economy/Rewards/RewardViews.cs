using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Economy;

/// How a reward is written and drawn wherever one is shown.
public static class RewardLook
{
    const float IconSize = 140;

    static readonly (RewardItemDTO Item, string Icon)[] Graphics =
    [
        (RewardItemDTO.Coins, "coins"),
        (RewardItemDTO.RevealRandomLetter, "reveal-one"),
        (RewardItemDTO.RevealRandomLetters, "reveal-several"),
        (RewardItemDTO.RevealSpecificLetter, "reveal-chosen"),
        (RewardItemDTO.None, "mastery"),
    ];

    /// The graphic of each kind of reward, by the name of its item.
    public static TemplateDictionary Icons { get; } = new()
    {
        TemplateElements = [.. Graphics.Select(static it => new TemplateElement(it.Item.ToString(), new TemplateOf(() => Icon(it.Icon, IconSize))))],
    };

    /// The same graphics as pictures.
    public static IReadOnlyList<PowerUpViewReferences> Pictures { get; } =
        [.. Graphics.Select(static it => new PowerUpViewReferences(it.Item.ToString(), SpriteLibrary.Icon(it.Icon)))];

    public static string Quantity(BalanceRewardDTO reward, string format) => string.Format(format, TextFormatter.Cash(reward.Quantity));
}

/// A reward as its own graphic with a quantity.
public sealed class RewardView : Component
{
    public TemplateInstantiator RewardContainer { get; set; } = null!;

    public Text QuantityText { get; set; } = null!;

    public void SetState(BalanceRewardDTO reward, string format)
    {
        RewardContainer.DestroyObject();
        RewardContainer.InstantiateByDictionary<SceneObject>(reward.Item.ToString());
        QuantityText.Content = RewardLook.Quantity(reward, format);
    }
}

/// The picture for rewards with this name.
public sealed record PowerUpViewReferences(string PowerUpTag, Sprite PowerUpSprite);

/// A tile with a reward's picture.
public sealed class PowerUpReward : Component
{
    public Text QuantityText { get; set; } = null!;

    public Image Icon { get; set; } = null!;

    /// Only some tiles have one of their own.
    public Image? Background { get; set; }

    public IReadOnlyList<PowerUpViewReferences> References { get; set; } = [];

    public Color BackgroundColor
    {
        set => Background?.Color = value;
    }

    public void SetState(BalanceRewardDTO reward, string format)
    {
        QuantityText.Content = RewardLook.Quantity(reward, format);
        Icon.Sprite = References.FirstOrDefault(reference => reference.PowerUpTag == reward.Item.ToString())?.PowerUpSprite;
    }
}

/// Slides a reward's tile into its place.
public sealed class PowerUpRewardAnimation : Component
{
    const float SlideSeconds = 0.25f;

    /// What the tile does by itself while it slides.
    public Action? PlayOwnAnimation { get; set; }

    public void PlayAnimation(float endX, float delay)
    {
        var rect = LayoutRect!;
        Tweens.Start(rect, SlideSeconds, () =>
            {
                var from = rect.AnchoredPosition.X;
                return done => rect.AnchoredPosition = rect.AnchoredPosition with { X = from + (endX - from) * (float)done };
            })
            .SetDelay(delay).OnStart(() => PlayOwnAnimation?.Invoke());
    }
}

/// One of the month's tiers as the player finds it.
public readonly record struct TieredRewardState(bool Claimed, bool Claimable, BalanceMonthlyStartCountDTO Reward);
