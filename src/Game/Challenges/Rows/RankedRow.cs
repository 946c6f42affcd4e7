/*
 * Builds and fills one row of a ranking. Build creates the parts once and ties them to the
 * RankedRow component; Show then sets everything that depends on the player, so the same row can
 * be shown again for another one. Callers choose where the points stand, and the name gets the
 * width that is left.
 */
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Challenges;

/// A player's place among others, with portrait and mastery points.
public sealed class RankedRow : Component
{
    public const float Width = 1124, Height = 118, Gap = 16;

    static readonly Color OtherColor = Color.FromHex("#0A027E"), MeColor = Color.FromHex("#0B41D0");

    /// Of a player who has chosen none.
    public const string OwnPortrait = "avatar-owl";

    /// <summary>
    /// The order and length of this list decide which portrait a name gets, so a change gives other
    /// faces to players who have chosen none.
    /// </summary>
    static readonly string[] Portraits = ["baker", "bookseller", "captain", "cat", "fox", "owl"];

    /// <summary>
    /// Indexed by place, with 0 for a row without a medal. It needs one entry more than there are
    /// medals.
    /// </summary>
    static readonly string[] PlaceColors = ["Cream", "PlaceFirst", "PlaceSecond", "PlaceThird"];

    public Text Position { get; set; } = null!;
    public Text PlayerName { get; set; } = null!;
    public Text Points { get; set; } = null!;
    public Image Portrait { get; set; } = null!;
    public Image Face { get; set; } = null!;
    public Image Edge { get; set; } = null!;
    public SceneObject Frame { get; set; } = null!;

    /// For the first three places.
    public IReadOnlyList<SceneObject> Medals { get; set; } = [];

    public void Show(int rank, string? name, string? portrait, int score, bool isMe, bool hasMedal = true)
    {
        const float OnMedal = 34, Alone = 54;
        // Rank 2 gives place 2, but rank 4, a rank below 1 or a list without medals gives 0, which
        // turns off all medals and picks the plain colour.
        var place = hasMedal && rank >= 1 && rank <= Medals.Count ? rank : 0;
        // Medals are set both on and off, so none remains from the player shown before.
        for (var i = 0; i < Medals.Count; i++) Medals[i].SetActive(i + 1 == place);
        Position.Content = TextFormatter.Cash(rank, 0) + ".";
        Position.FontSize = Position.MaxSize = place > 0 ? OnMedal : Alone;
        Position.Color = Looks.Token(PlaceColors[place]);
        (PlayerName.Content, Points.Content) = (name ?? "", TextFormatter.Cash(score, 1));
        // A chosen portrait wins, even in the player's own row. Without one the player gets the
        // owl, and others get a face picked by their name, with a missing name counting as empty.
        Portrait.Sprite = SpriteLibrary.Get(!string.IsNullOrEmpty(portrait) ? "avatar-" + portrait : isMe ? OwnPortrait : PortraitOf(name ?? ""));
        Frame.SetActive(isMe);
        Face.Color = isMe ? MeColor : OtherColor;
        // Mixed from the face colour, which must therefore be set first.
        Edge.Color = Color.Lerp(Face.Color, Color.Black, 0.45f);
    }

    /// By the name, always the same.
    static string PortraitOf(string name) => "avatar-" + Portraits[(int)((uint)StableHash.Of(name) % Portraits.Length)];

    /// The points stand where the row has room for them.
    public static SceneObject Build(float pointsAt, float fontSize = 48)
    {
        // BeforePoints leaves room for the mastery icon, which reaches from 94 to 14 before the
        // points. With the points at 800, the name gets 800 - 108 - 284 = 408.
        const float NameAt = 284, BeforePoints = 108, TwoLines = 104;
        // The edge lies 8 lower than the face, so that it shows as a rim beneath it.
        var (edge, face, frame) = (Picture("row-tinted").Fill(top: 8, bottom: -8), Picture("row-tinted").Fill(), Picture("row-frame").Fill());
        var medals = ((string[])["first", "second", "third"]).Select(place => Standing("medal-" + place, 78, 61, 0.44f)).ToArray();
        var position = Label("", 54, "Cream", name: "Position").Sized(150, 80).At(78, 59);
        // Cream shows around the round picture.
        var disc = Picture("row-avatar", "Cream", name: "Disc").Sized(108, 108).At(204, 59);
        var portrait = Picture(OwnPortrait).Sized(100, 100).At(204, 59);
        var name = Left("PlayerName", fontSize, 700, NameAt, pointsAt - BeforePoints - NameAt);
        // Comes after Left, which forbids wrapping, and makes the box taller so that two lines
        // fit.
        FitName(name.Sized(name.LayoutRect!.SizeDelta.X, TwoLines), wraps: true);
        // The points are 210 wide, so they stay within the row up to a pointsAt of 914.
        var points = Left("Points", 50, 800, pointsAt, 210);
        return Group("Row", [edge, face, Picture("row-tinted-light").Fill(), frame, .. medals, position, disc, portrait, name, Icon("mastery", 80).At(pointsAt - 54, 59), points])
            .Sized(Width, Height).With<RankedRow>(row =>
            {
                (row.Position, row.PlayerName, row.Points) = (position.Get<Text>()!, name.Get<Text>()!, points.Get<Text>()!);
                (row.Portrait, row.Face, row.Edge, row.Frame, row.Medals) = (portrait.Get<Image>()!, face.Get<Image>()!, edge.Get<Image>()!, frame, medals);
            });
    }

    /// <summary>
    /// The x is the left end, while At wants the middle: 210 wide at 800 is centred on 905.
    /// </summary>
    static SceneObject Left(string name, float size, int weight, float x, float width)
    {
        var label = Label("", size, "Cream", weight, name, TextAlignment.Left).Sized(width, 90).At(x + width / 2, 59);
        (label.Get<Text>()!.Wrap, label.Get<Text>()!.AutoSize) = (false, true);
        return label;
    }

    /// Players write their names themselves: up to twenty letters, whichever they like.
    public static void FitName(SceneObject label, bool wraps = false)
    {
        // Markup is off so that signs in a name appear as typed and can't format the text. Long
        // names shrink, down to size 16.
        var name = label.Get<Text>()!;
        (name.Markup, name.AutoSize, name.MinSize, name.Wrap, name.LineSpacing) = (false, true, 16, wraps, 0.85f);
    }
}
