using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Phone;

/// A poster that fills the window until its time is up, or until the player has seen enough.
public sealed class PosterSheet : PhoneSheet<bool>
{
    /// How much nearer the picture comes while it is shown.
    const float Approach = 0.05f;

    static readonly Vector2 Canvas = Screen.CanvasSize;

    readonly List<Texture> _evening = [];
    float _seconds, _remaining, _cover;
    int _shown = -1;

    public Image Picture { get; set; } = null!;

    /// Their heights are shares of the picture's: they keep their places on it.
    public LayoutRect Texts { get; set; } = null!;

    public Text Clock { get; set; } = null!;
    public TarvoButton CloseButton { get; set; } = null!;

    public static async Task<bool> ShowAsync(float seconds)
    {
        var poster = Advertisements.NextPoster();
        var picture = SpriteLibrary.Get("poster/" + poster.Name);
        await SpriteLibrary.Prepare(picture);
        var isWatched = await PhoneScreen.ShowAsync<PosterSheet, bool>(
            new PosterTemplate(poster), sheet => sheet._seconds = sheet._remaining = seconds, fillsWindow: true);
        // It fades out first.
        Tweens.Wait(1, picture.Release);
        return isWatched;
    }

    public override void Leave() => Close(false);

    protected override void OnCreate() => CloseButton.SetAction(Leave);

    protected override void OnEnable()
    {
        Screen.ResolutionChanged += Fit;
        Fit();
    }

    protected override void OnDisable() => Screen.ResolutionChanged -= Fit;

    protected override void OnDestroy()
    {
        foreach (var side in _evening) side.Dispose();
    }

    protected override void OnUpdate()
    {
        if (_remaining <= 0) return;
        _remaining -= Time.UnscaledDelta;
        Grow();
        var seconds = (int)MathF.Ceiling(MathF.Max(0, _remaining));
        if (seconds != _shown) Clock.Content = $"0:{_shown = seconds:00}";
        if (_remaining <= 0) Close(true);
    }

    /// The picture covers the window's height, whatever that is. In wide windows the poster's own evening goes on beside it.
    void Fit()
    {
        // A banner makes the game smaller, but not what lies above both.
        var (visible, size) = (Screen.VisibleSize, Screen.FullScale / Screen.Scale);
        _cover = MathF.Max(size, visible.Y / Canvas.Y);
        Texts.LocalScale = new Vector3(size);
        Texts.SizeDelta = Canvas with { Y = Canvas.Y * _cover / size };
        Grow();
        if (_evening.Count > 0 || visible.X <= Canvas.X * _cover) return;
        foreach (var isLeft in (bool[])[true, false])
        {
            var side = PosterEvening.Paint(Picture.Sprite!, isLeft);
            _evening.Add(side);
            Picture.Object.Holding(PosterEvening.Beside(side, isLeft));
        }
    }

    void Grow() => Picture.Transform.LocalScale = new Vector3(_cover * (1 + Approach * (1 - MathF.Max(0, _remaining) / _seconds)));
}

/// Picture, headline and a button that means well.
sealed class PosterTemplate(Poster poster) : Template
{
    protected override SceneObject Build()
    {
        var picture = Picture("poster/" + poster.Name).Sized(Screen.CanvasSize.X, Screen.CanvasSize.Y).Pin(Middle);

        var headline = Headline();
        var sentence = Label(poster.Sentence.Replace(". ", ".\n"), 52, poster.Color, 700, "Sentence").Sized(1000, 150);
        sentence.Get<Text>()!.Balanced = true;
        var button = Part("button-lamp", 640, 160, poster.Button, "Action").AsButton();
        var letters = button.Get<TarvoButton>()!.Text!;
        (letters.FontSize, letters.MaxSize) = (80, 80);
        // It only means well: a small jump is all that happens.
        button.Get<TarvoButton>()!.SetAction(() => Tweens.Value(0, MathF.PI, 0.5, at => headline.Transform.LocalScale = new Vector3(1 + 0.08f * MathF.Sin(at)), headline));

        var time = Label("", 52, "Cream", name: "Time", alignment: TextAlignment.Left).Sized(130, 80).At(170, 48);
        var clock = Part("counter", 232, 96, called: "Clock").Holding(Icon("clock", 64).At(50, 48), time);
        var close = Part("popup-close", called: "Close").AsButton();
        var texts = Group("Texts", On(headline, 720, 316), On(sentence, 720, 2028), On(button, 720, 2270), On(clock, 164, 96), On(close, 1336, 96)).Pin(Middle);
        return Group("Poster", picture, texts).Fill().With<PosterSheet>(sheet =>
            (sheet.Picture, sheet.Texts, sheet.Clock, sheet.CloseButton) = (picture.Get<Image>()!, texts.LayoutRect!, time.Get<Text>()!, close.Get<TarvoButton>()!));
    }

    /// Stays beside the same things of the picture, however high that is.
    static SceneObject On(SceneObject part, float x, float y)
    {
        var rect = part.LayoutRect!;
        rect.AnchorMin = rect.AnchorMax = new Vector2(0, 1 - y / Screen.CanvasSize.Y);
        rect.AnchoredPosition = new Vector2(x, 0);
        return part;
    }

    SceneObject Headline()
    {
        var title = Label(poster.Headline, 112, poster.Color, name: "Headline").Sized(1060, 320);
        var text = title.Get<Text>()!;
        (text.Balanced, text.Rim) = (true, new TextRim(Looks.Token("Ink"), 22.4f, 5.6f));
        return title;
    }
}
