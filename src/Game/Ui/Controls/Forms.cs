using KestovarWords.Engine;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Ui;

/// The controls of forms, ready to be placed.
public static class Forms
{
    const float Margin = 44;

    /// From one end of a switch to the other.
    const float KnobWay = 98;

    /// A field to type into; the hint stands in it until something is typed.
    public static SceneObject Field(float width, float height, string hint = "", float left = Margin, float top = 12, TextAlignment alignment = TextAlignment.Left, int weight = 600)
    {
        var (typed, placeholder) = (Text("Typed", "", "Ink"), Text("Hint", hint, "SoftInk"));
        var frame = Picture("field-frame").Fill(-3, -3, -3, -3);
        // What is typed stays inside the field, however long it gets.
        var window = Group("Window", placeholder, typed).Fill(left, top, Margin, 12).With<RectMask>();
        return Part("field-rest", width, height, called: "Field").Holding(frame, window).With<HitArea>().With<InputField>(field =>
        {
            (field.Text, field.Placeholder, field.Frame) = (typed.Get<Text>(), placeholder.Get<Text>(), frame.Get<Image>());
            field.CaretColor = Looks.Token("Ink");
        });

        SceneObject Text(string name, string text, string color) => Label(text, 46, color, weight, name, alignment).Fill();
    }

    /// A switch with both its looks, of which one is seen.
    public static SceneObject Switch(string? icon = null)
    {
        var (on, off) = (SwitchLook(true, icon), SwitchLook(false, icon));
        return Group("Switch", off, on).Sized(190, 92).With<HitArea>().With<Toggle>(toggle => (toggle.Mark, toggle.OffMark) = (on, off));
    }

    /// An icon on the knob says what is switched.
    public static SceneObject SwitchLook(bool isOn, string? icon = null)
    {
        var look = Part(isOn ? "toggle-on" : "toggle-off").Pin(Middle);
        var knob = look.Transform.Find(isOn ? "toggle-knob-on" : "toggle-knob-off")!.Object.With<SlidesIn>(it => it.From = isOn ? -KnobWay : KnobWay);
        if (icon is null) return look;
        var picture = Icon(icon, 52).Pin(Middle).Under(knob);
        if (!isOn) picture.Get<Image>()!.Color = Color.White.WithAlpha(0.5f);
        return look;
    }

    /// Coins that wait for the player; the text says how many.
    public static SceneObject RewardTag()
    {
        var tag = Part("reward-tag", 236, text: "", called: "Reward");
        tag.GetInChildren<Text>(includeInactive: true)!.Object.Fill(left: 76, right: 16);
        return tag.Holding(Icon("coin", 54).Pin(Left, right: 16));
    }

    /// Several lines, from the top down.
    public static SceneObject Page(float width, float height, string hint)
    {
        var page = Field(width, height, hint, top: 32);
        foreach (var text in page.GetAllInChildren<Text>(includeInactive: true))
            (text.VerticalAlignment, text.LineSpacing, text.Wrap) = (VerticalAlignment.Top, 1.14f, true);
        page.Get<InputField>()!.MultiLine = true;
        return page;
    }

    /// The chosen one of several texts; a click shows them all below.
    public static SceneObject DropDown(float width)
    {
        var control = Part("drop-down", width, text: " ");
        var caption = control.GetInChildren<Text>(includeInactive: true)!;
        caption.Alignment = TextAlignment.Left;
        caption.Object.Fill(left: Margin, right: 110);
        return control.With<HitArea>().With<TarvoDropDown>(it =>
        {
            it.Caption = caption;
            it.ListTemplate = new TemplateOf(() => Group("List", Picture("field-rest").Fill().With<LayoutItem>(paper => paper.IgnoreLayout = true))
                .Sized(width, 0).Pin(Top, down: 104)
                .With<VerticalGroup>(list => (list.FitsHeight, list.Padding, list.Alignment) = (true, new(0, 12, 0, 12), Top)));
            it.OptionTemplate = new TemplateOf(() => Option(width));
        });
    }

    static SceneObject Option(float width)
    {
        var chosen = Icon("check", 56).Pin(Right, right: -Margin);
        var text = Label("", 48, weight: 700, alignment: TextAlignment.Left).Fill(left: Margin);
        return Group("Option", text, chosen).Sized(width, 88).With<HitArea>().With<Toggle>(toggle => toggle.Mark = chosen);
    }
}
