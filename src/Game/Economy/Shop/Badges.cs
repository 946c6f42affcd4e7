using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Economy;

/// What a badge says.
public sealed record BadgeData(BadgeTypeDTO BadgeType, string BadgeText);

/// The badges that the catalogue can name. The others show nothing.
public static class BadgeCollection
{
    static readonly BadgeData[] Badges =
    [
        new(BadgeTypeDTO.HotDeal, "HOT DEAL"),
        new(BadgeTypeDTO.Badge1, "POPULAR"),
        new(BadgeTypeDTO.Badge2, "BEST VALUE"),
        new(BadgeTypeDTO.Badge3, "NEW"),
        new(BadgeTypeDTO.Badge4, "SALE"),
    ];

    public static BadgeData? GetBadgeData(BadgeTypeDTO badgeType) => Array.Find(Badges, badge => badge.BadgeType == badgeType);
}

/// Praises a product from its upper edge. It is as wide as its words.
public sealed class ProductBadge : Component
{
    const float Margin = 28;

    public Text Text { get; set; } = null!;

    public void Show(BadgeTypeDTO badgeType)
    {
        var badge = BadgeCollection.GetBadgeData(badgeType);
        Object.SetActive(badge is not null);
        if (badge is null) return;
        Text.Content = badge.BadgeText;
        LayoutRect!.SetWidth(Text.PreferredWidth + 2 * Margin);
    }

    public static SceneObject Build(float height, float letters)
    {
        var badge = Part("badge", 240, height, text: "", called: "Badge").Hidden();
        var text = badge.GetInChildren<Text>(includeInactive: true)!;
        (text.FontSize, text.MaxSize, text.Wrap) = (letters, letters, false);
        return badge.With<ProductBadge>(it => it.Text = text);
    }
}
