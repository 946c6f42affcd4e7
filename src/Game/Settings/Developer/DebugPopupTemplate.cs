/*
 * Builds the debug popup: a fixed upper part with facts, two switches and a speed slider, and
 * below it a scrolling list that starts without lines. Build sets the parts on DebugPopupView and
 * gives it two templates, from which the view makes a line or a title for each command it is told
 * to add. A line comes with fields for one and for two numbers, all hidden, and DebugLineView
 * shows those that its command needs.
 */
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Settings;

public sealed class DebugPopupTemplate : Template
{
    /// <summary>
    /// The list gets what the upper part and the lower edge leave: 1900 - 470 - 48 = 1382, room for
    /// 11 whole lines of 116. ListTop has to stay below the speed row at 374.
    /// </summary>
    const float Width = 1220, Height = 1900, LineHeight = 116, FieldHeight = 92, Side = 48, ButtonWidth = 260, ListTop = 470;
    /// <summary>
    /// The view writes the slider's value to Time.Scale. The lower end is above zero, so the slider
    /// slows the game but can't stop it.
    /// </summary>
    const float Slowest = 0.1f, Fastest = 5;

    protected override SceneObject Build()
    {
        var close = StockPopups.CloseButton();
        var (userId, ab) = (Fact(Side, 110, 420), Fact(520, 110, 460));
        var (log, logLabel) = (Forms.Switch().At(143, 240), Fact(262, 240, 380));
        var (input, inputLabel) = (Forms.Switch().At(745, 240), Fact(864, 240, 330));
        var (speed, speedLabel) = (Slider().Sized(440, 40).At(740, 374), Fact(Side, 374, 420));
        var reset = Button("1x", 140).At(1090, 374);

        var lines = Group("Lines").With<VerticalGroup>(column => column.FitsHeight = true);
        // Anchored to both upper corners with no extra size, the column is as wide as the list,
        // and with its pivot on top it grows downwards as lines are added.
        var rect = lines.LayoutRect!;
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot, rect.SizeDelta) = (TopLeft, TopRight, Top, default);
        var list = Group("List", lines).Fill(0, ListTop, 0, Side).With<RectMask>().With<HitArea>().With<ScrollView>(view => view.Content = rect);

        var paper = StockPopups.House(Height, userId, ab, log, logLabel, input, inputLabel, speed, speedLabel, reset, list, close).Pin(Middle, down: 108);
        StockPopups.TitleOf(paper).Content = "Debug";
        return Group("Debug", paper).With<DebugPopupView>(view =>
        {
            (view.CloseButtons, view.Lines) = ([close.Get<TarvoButton>()!], lines.Transform);
            (view.LineTemplate, view.TitleTemplate) = (new TemplateOf(Line), new TemplateOf(static () => Label("", 52, name: "Title").Sized(Width, LineHeight)));
            (view.UserIdLabel, view.AbLabel) = (userId.Get<Text>()!, ab.Get<Text>()!);
            (view.LogToggle, view.LogLabel) = (log.Get<Toggle>()!, logLabel.Get<Text>()!);
            (view.InputToggle, view.InputLabel) = (input.Get<Toggle>()!, inputLabel.Get<Text>()!);
            (view.Speed, view.SpeedLabel, view.SpeedReset) = (speed.Get<Slider>()!, speedLabel.Get<Text>()!, reset.Get<TarvoButton>()!);
        });
    }

    /// <summary>
    /// At takes the middle, so half the width is added to the left edge: Fact(48, 110, 420) is
    /// placed at 48 + 210 = 258.
    /// </summary>
    static SceneObject Fact(float left, float y, float width) =>
        Label("", 36, "SoftInk", 700, "Fact", TextAlignment.Left).Sized(width, 60).At(left + width / 2, y);

    static SceneObject Slider()
    {
        var slider = Part("slider");
        // Both names have to match children of the slider part; without slider-fill the build
        // fails here.
        var (fill, knob) = (slider.Transform.Find("slider-fill")!.Object.Fill(), slider.Transform.Find("slider-knob")!);
        return slider.With<HitArea>().With<Slider>(it =>
            (it.Fill, it.Handle, it.MinValue, it.MaxValue) = (fill.LayoutRect, (LayoutRect)knob, Slowest, Fastest));
    }

    static SceneObject Line()
    {
        var description = Label("", 44, weight: 700, name: "Description", alignment: TextAlignment.Left).Sized(520, FieldHeight).Pin(Left, right: Side);
        var button = Button("", ButtonWidth).At(Width - Side - ButtonWidth / 2, LineHeight / 2);
        // The second number is the distance from the right margin. The button takes 260 of it, so
        // 280 leaves a gap of 20. The single field and the second one share that place, so a line
        // may show only one of them. The second reaches to 280 + 236 = 516, and the first starts
        // 12 further, at 528.
        var (single, first, second) = (Number(320, 280), Number(236, 528), Number(236, 280));
        return Group("Line", description, single, first, second, button).Sized(Width, LineHeight).With<DebugLineView>(line =>
        {
            (line.Description, line.Button) = (description.Get<Text>()!, button.Get<TarvoButton>()!);
            (line.InputSingle, line.Input1, line.Input2) = (single.Get<InputField>()!, first.Get<InputField>()!, second.Get<InputField>()!);
        });
    }

    /// <summary>
    /// A negative offset moves the field inwards from the right edge: 280 gives -48 - 280 = -328.
    /// </summary>
    static SceneObject Number(float width, float fromRight) => Forms.Field(width, FieldHeight, " ", left: 24).Pin(Right, right: -Side - fromRight).Hidden();

    static SceneObject Button(string text, float width)
    {
        var button = Part("button-theme", width, 96, text: text).AsButton();
        var label = button.Get<TarvoButton>()!.Text!;
        label.FontSize = label.MaxSize = 44;
        return button;
    }
}
