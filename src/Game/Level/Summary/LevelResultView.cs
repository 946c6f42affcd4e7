/*
 * Builds and drives the short result panel between levels. LevelResultTemplate creates the parts,
 * hidden, and hands their texts to LevelResultView; ShowAsync fills those texts and fades the
 * group in, and HideAsync fades it out and deactivates the object. Both tasks last as long as the
 * fade, so a caller can await them in turn.
 */
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Level;

public sealed class LevelResultView : BaseView, ILevelResultView
{
    const float ShowSeconds = 0.35f;

    public AlphaGroup Group { get; set; } = null!;
    public Text Title { get; set; } = null!;
    public Text Coins { get; set; } = null!;
    public Text Streak { get; set; } = null!;
    public Text Speed { get; set; } = null!;
    public Text Points { get; set; } = null!;

    public Task ShowAsync(SeasonalLevelResult result)
    {
        Object.SetActive(true);
        Title.Content = $"Level {result.SeasonData.CurrentLevel.Index} complete";
        // The first dollar sign starts the interpolation and the second is shown, so 50 coins read
        // $50.
        Coins.Content = $"${result.TotalCoins}";
        // Streak counts from one less than the map's keys: a value of 0 looks up key 1, and a key
        // that is missing gives the general praise.
        Streak.Content = TextSet.StreakCountLabelsMap.GetValueOrDefault((int)result.Streak + 1, "WELL DONE!");
        Speed.Content = result.PassType.ToString().ToUpperInvariant();
        Points.Content = $"+{result.MasteryPoints}";
        return FadeAsync(1);
    }

    public async Task HideAsync()
    {
        await FadeAsync(0);
        if (!IsDestroyed) Object.SetActive(false);
    }

    Task FadeAsync(float to)
    {
        // Starts from the opposite end, whatever the alpha is now: 0 to 1 for showing, 1 to 0 for
        // hiding.
        Tweens.Value(1 - to, to, ShowSeconds, alpha => Group.Alpha = alpha, Group);
        return Frames.Seconds(ShowSeconds);
    }
}

/// Title, won coins, streak, speed and points.
public sealed class LevelResultTemplate : Template
{
    protected override SceneObject Build()
    {
        var title = Title("", 112, "White").Sized(1300, 160).At(720, 318);
        var coins = Title("", 232, "Straw").Sized(900, 300).At(860, 620);
        var ribbon = Part("ribbon", text: " ").At(720, 875);
        var (speed, points) = (Result("clock", "Speed", 440), Result("mastery", "Mastery", 1000));
        return Group("LevelResult", Part("sunburst").At(720, 620), title, Icon("coin", 236).At(435, 620), coins, ribbon, speed, points)
            .Sized(1440, 2560).Pin(Middle, down: 380).With<AlphaGroup>().With<LevelResultView>(view =>
            {
                view.Group = view.Get<AlphaGroup>()!;
                (view.Title, view.Coins) = (title.Get<Text>()!, coins.Get<Text>()!);
                view.Streak = ribbon.GetInChildren<Text>(includeInactive: true)!;
                (view.Speed, view.Points) = (Value(speed), Value(points));
            }).Hidden();
    }

    static SceneObject Title(string text, float size, string color)
    {
        var title = Label(text, size, color);
        // The rim grows with the letters: size 112 gives 22.4 and 5.6.
        title.Get<Text>()!.Rim = new TextRim(Color.FromHex("#2C1A38"), size * 0.2f, size * 0.05f);
        return title;
    }

    /// <summary>
    /// The value label must stay the last child, since Value finds it by that position.
    /// </summary>
    static SceneObject Result(string icon, string about, float x) => Part("result").At(x, 1126).Holding(
        Icon(icon, 128).At(96, 80),
        Label(about, 42, "Cream", 700, "About", TextAlignment.Left).Sized(310, 56).At(339, 50),
        Label("", 72, "Cream", 800, "Value", TextAlignment.Left).Sized(310, 90).At(339, 110));

    static Text Value(SceneObject result) => result.Transform[result.Transform.ChildCount - 1].Object.Get<Text>()!;
}
