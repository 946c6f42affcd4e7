using KestovarWords.Engine;
using KestovarWords.Ui;

namespace KestovarWords.Challenges;

/// The first three places have a gift and a colour of their own.
public static class PlaceLook
{
    static readonly (string Gift, string Color, string Text)[] Places =
        [("gift-first", "PlaceFirst", TextSet.MCFirstPlace), ("gift-second", "PlaceSecond", TextSet.MCSecondPlace), ("gift-third", "PlaceThird", TextSet.MCThirdPlace)];

    public static int Count => Places.Length;

    public static bool HasPrize(int place) => place >= 1 && place <= Places.Length;

    public static Sprite Gift(int place) => SpriteLibrary.Icon(Places[place - 1].Gift);

    public static Sprite GiftBody(int place) => SpriteLibrary.Icon(Places[place - 1].Gift + "-body");

    public static Sprite GiftTop(int place) => SpriteLibrary.Icon(Places[place - 1].Gift + "-lid");

    /// In words and in colour where there is a prize.
    public static string Describe(int place) =>
        HasPrize(place) ? $"<color={Looks.Token(Places[place - 1].Color).ToHex()}>{Places[place - 1].Text}</color>" : $"{place}";
}
