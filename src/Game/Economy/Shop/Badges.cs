using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Economy;

/// What a badge says, on which part of the look, and in which of its colours.
public sealed record BadgeData(BadgeTypeDTO BadgeType, string BadgeImage, string BadgeText, string BadgeTextColor);

/// The badges that the catalogue can name. The others show nothing.
public static class BadgeCollection
{
    static readonly BadgeData[] Badges =
    [
        new(BadgeTypeDTO.HotDeal, ProductBadge.Plain, "HOT DEAL", "White"),
        new(BadgeTypeDTO.Badge1, ProductBadge.Plain, "POPULAR", "White"),
        new(BadgeTypeDTO.Badge2, ProductBadge.Plain, "BEST VALUE", "White"),
        new(BadgeTypeDTO.Badge3, ProductBadge.Pennant, "NEW", "White"),
        new(BadgeTypeDTO.Badge4, ProductBadge.Tag, "SALE", "White"),
    ];

    public static BadgeData? GetBadgeData(BadgeTypeDTO badgeType) => Array.Find(Badges, badge => badge.BadgeType == badgeType);
}

/// Praises a product from its upper edge. It is as wide as its words.
public sealed class ProductBadge : Component
{
    public const string Plain = "badge", Pennant = "badge-pennant", Tag = "badge-tag";

    const float Margin = 28;

    /// Where pennant and tag have no room for words, as parts of the height: its notch, its point, and what hangs below both.
    const float Notch = 0.3f, Point = 0.42f, Below = 0.05f;

    /// One of them shows.
    public IReadOnlyList<SceneObject> Faces { get; set; } = [];

    public void Show(BadgeTypeDTO badgeType)
    {
        var badge = BadgeCollection.GetBadgeData(badgeType);
        Object.SetActive(badge is not null);
        if (badge is null) return;
        foreach (var face in Faces)
        {
            face.SetActive(face.Name == badge.BadgeImage);
            if (!face.ActiveSelf) continue;
            var text = face.GetInChildren<Text>()!;
            (text.Content, text.Color) = (badge.BadgeText, Looks.Token(badge.BadgeTextColor));
            var margins = -text.LayoutRect!.SizeDelta.X;
            LayoutRect!.SetWidth(text.PreferredWidth + margins);
        }
    }

    public static SceneObject Build(float height, float letters)
    {
        SceneObject[] faces = [Face(Plain), Face(Pennant, right: Notch * height), Face(Tag, left: Point * height)];
        return Group("Badge", faces).Sized(240, height).Hidden().With<ProductBadge>(it => it.Faces = faces);

        SceneObject Face(string part, float left = 0, float right = 0)
        {
            var face = Part(part, 240, height, text: "");
            var text = face.GetInChildren<Text>(includeInactive: true)!;
            (text.FontSize, text.MaxSize, text.Wrap) = (letters, letters, false);
            text.Object.Fill(left: Margin + left, right: Margin + right, bottom: part == Plain ? 0 : Below * height);
            // Notch and point keep their shape on a low badge.
            if (part != Plain)
                foreach (var layer in face.Transform.Children)
                    if (layer.Object.Get<Image>() is { } image) image.PixelsPerUnit = Looks.Part(part).Size.Y / height;
            return face.Fill().Hidden();
        }
    }
}
