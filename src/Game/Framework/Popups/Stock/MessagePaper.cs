using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Ui;

namespace KestovarWords.Framework;

/// The house on which a message is written. It grows with the text; a title that is too long for the gable moves
/// onto the paper and leaves its place to an icon.
public sealed class MessagePaper : Component
{
    const float WidestGableTitle = 700, WidestTitle = 1060, WidestTitleBesideClose = 870, TitleSize = 68;
    const float FirstLine = 120, BelowTitle = 53, AboveAnswers = 136, AnswersHeight = 248, BottomMargin = 120;
    const float BelowPicture = 34, BelowPictureTitle = 17, LargeAnswerHeight = 322, PictureTitleSize = 76, PictureTextSize = 50, WidestPictureText = 980;
    const float BelowPictureText = 72, PictureIconSize = 144, PictureIconRise = 114;

    public Text GableTitle { get; set; } = null!;
    public Image GableIcon { get; set; } = null!;
    public Image Picture { get; set; } = null!;
    public Text PaperTitle { get; set; } = null!;
    public Text Description { get; set; } = null!;

    /// A title on the paper gets smaller rather than run under it.
    public SceneObject? CloseButton { get; set; }

    public bool HasAnswers { get; set; } = true;

    public void Write(InfoModalData data)
    {
        if (data.Picture is { } picture) Write(data.Title, data.Description, data.Icon, picture);
        else Write(data.Title, data.Description, data.Icon);
    }

    /// A message with a picture keeps its title on the paper, and has one large answer or none.
    public void Write(string title, string description, string icon, string picture)
    {
        (PaperTitle.Content, Description.Content) = (title, description);
        (GableIcon.Sprite, Picture.Sprite) = (SpriteLibrary.Icon(icon), SpriteLibrary.Get(picture));
        GableIcon.Object.Sized(PictureIconSize, PictureIconSize).Pin(Build.Top, down: -PictureIconRise);
        GableTitle.Object.SetActive(false);
        Picture.Object.SetActive(true);
        (PaperTitle.FontSize, Description.FontSize) = (PictureTitleSize, PictureTextSize);
        var y = Picture.LayoutRect!.SizeDelta.Y - Picture.LayoutRect.AnchoredPosition.Y + BelowPicture;
        y += Place(PaperTitle, y) + BelowPictureTitle;
        Description.BreakBetweenSentences(WidestPictureText);
        Description.BalanceLines(WidestPictureText);
        y += Place(Description, y);
        LayoutRect!.SizeDelta = LayoutRect.SizeDelta with { Y = y + (HasAnswers ? LargeAnswerHeight : BelowPictureText) };
    }

    public void Write(string title, string description, string icon = "info")
    {
        GableTitle.Content = PaperTitle.Content = title;
        Description.Content = description;
        GableIcon.Sprite = SpriteLibrary.Icon(icon);
        var fitsGable = GableTitle.PreferredWidth <= WidestGableTitle;
        GableTitle.Object.SetActive(fitsGable);
        GableIcon.Object.SetActive(!fitsGable);
        PaperTitle.Object.SetActive(!fitsGable);
        PaperTitle.FontSize = TitleSize;
        var widest = CloseButton is { ActiveSelf: true } ? WidestTitleBesideClose : WidestTitle;
        PaperTitle.FontSize *= MathF.Min(1, widest / PaperTitle.PreferredWidth);

        var y = FirstLine;
        if (!fitsGable) y += Place(PaperTitle, y) + BelowTitle;
        y += Place(Description, y);
        LayoutRect!.SizeDelta = LayoutRect.SizeDelta with { Y = y + (HasAnswers ? AboveAnswers + AnswersHeight : BottomMargin) };
    }

    /// Puts a text below the upper edge and gives the height that it needs.
    static float Place(Text text, float top)
    {
        var height = text.PreferredHeight;
        text.LayoutRect!.SizeDelta = text.LayoutRect.SizeDelta with { Y = height };
        text.LayoutRect.AnchoredPosition = new Vector2(0, -top);
        return height;
    }
}
