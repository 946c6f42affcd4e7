using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Phone;

/// A poster that fills the window until its time is up, or until the player has seen enough.
public sealed class PosterSheet : PhoneSheet<bool>
{
    float _remaining;
    int _shown = -1;

    public Text Clock { get; set; } = null!;
    public TarvoButton CloseButton { get; set; } = null!;

    public static async Task<bool> ShowAsync(float seconds)
    {
        var poster = Advertisements.NextPoster();
        var picture = SpriteLibrary.Get("poster/" + poster.Name);
        await SpriteLibrary.Prepare(picture);
        var isWatched = await PhoneScreen.ShowAsync<PosterSheet, bool>(new PosterTemplate(poster, seconds), sheet => sheet._remaining = seconds, fillsWindow: true);
        // It fades out first.
        Tweens.Wait(1, picture.Release);
        return isWatched;
    }

    public override void Leave() => Close(false);

    /// What is painted for this poster alone.
    public IReadOnlyList<Texture> Evening { get; set; } = [];

    protected override void OnDestroy()
    {
        foreach (var side in Evening) side.Dispose();
    }

    protected override void OnCreate() => CloseButton.SetAction(Leave);

    protected override void OnUpdate()
    {
        if (_remaining <= 0) return;
        _remaining -= Time.UnscaledDelta;
        var seconds = (int)MathF.Ceiling(MathF.Max(0, _remaining));
        if (seconds != _shown) Clock.Content = $"0:{_shown = seconds:00}";
        if (_remaining <= 0) Close(true);
    }
}

/// Picture, headline and a button that means well. In wide windows the poster's own evening goes on beside it.
sealed class PosterTemplate(Poster poster, float seconds) : Template
{
    const float Width = 1440, Height = 2560, Approach = 1.05f;

    protected override SceneObject Build()
    {
        // A banner makes the game smaller, but not what lies above both.
        var visible = Screen.VisibleSize;
        var cover = MathF.Max(Screen.FullScale / Screen.Scale, visible.Y / Height);
        var picture = Picture("poster/" + poster.Name).Sized(Width, Height).Pin(Middle);
        var drawing = picture.Get<Image>()!.Sprite!;
        Texture[] evening = visible.X > Width * cover ? [PosterEvening.Paint(drawing, isLeft: true), PosterEvening.Paint(drawing, isLeft: false)] : [];
        for (var side = 0; side < evening.Length; side++) picture.Holding(PosterEvening.Beside(evening[side], isLeft: side == 0));
        picture.Transform.LocalScale = new Vector3(cover);
        Tweens.Scale(picture.Transform, cover * Approach, seconds).SetEase(Ease.Linear);

        var headline = Headline();
        var sentence = Label(poster.Sentence.Replace(". ", ".\n"), 52, poster.Color, 700, "Sentence").Sized(1000, 150).At(720, 2028);
        sentence.Get<Text>()!.Balanced = true;
        var button = Part("button-lamp", 640, 160, poster.Button, "Action").AsButton().At(720, 2270);
        var letters = button.Get<TarvoButton>()!.Text!;
        (letters.FontSize, letters.MaxSize) = (80, 80);
        // It only means well: a small jump is all that happens.
        button.Get<TarvoButton>()!.SetAction(() => Tweens.Value(0, MathF.PI, 0.5, at => headline.Transform.LocalScale = new Vector3(1 + 0.08f * MathF.Sin(at)), headline));

        var time = Label("", 52, "Cream", name: "Time", alignment: TextAlignment.Left).Sized(130, 80).At(170, 48);
        var clock = Part("counter", 232, 96, called: "Clock").At(164, 96).Holding(Icon("clock", 64).At(50, 48), time);
        var close = Part("popup-close", called: "Close").AsButton().At(1336, 96);
        var texts = Group("Texts", headline, sentence, button, clock, close).Sized(Width, Height).Pin(Middle);
        texts.Transform.LocalScale = new Vector3(Screen.FullScale / Screen.Scale);
        return Group("Poster", picture, texts).Fill().With<PosterSheet>(sheet =>
            (sheet.Clock, sheet.CloseButton, sheet.Evening) = (time.Get<Text>()!, close.Get<TarvoButton>()!, evening));
    }

    SceneObject Headline()
    {
        var title = Label(poster.Headline, 112, poster.Color, name: "Headline").Sized(1060, 320).At(720, 316);
        var text = title.Get<Text>()!;
        (text.Balanced, text.Rim) = (true, new TextRim(Looks.Token("Ink"), 22.4f, 5.6f));
        return title;
    }
}
