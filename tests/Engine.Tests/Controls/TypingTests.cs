/*
 * Checks text fields and a drop-down by feeding in characters, keys and clicks as a person would.
 * MakeField builds a field with its text below it and notes each change of its value in Events.
 * Type reports characters and Hit reports a key going down and up, and both then let time pass so
 * that the input is taken up. Where input goes depends on the last click, so tests click before
 * they type.
 */
using System.Numerics;

namespace KestovarWords.Engine.Tests;

public class TypingTests : PointerTest
{
    InputField MakeField(string name, float y, bool multiLine = false)
    {
        var made = Place(name, 0, y, 400, 100);
        var field = made.Add<InputField>();
        var text = SceneObject.WithRect("Text", made.Transform).Add<Text>();
        text.LayoutRect!.Stretch();
        text.Alignment = TextAlignment.Left;
        field.MultiLine = multiLine;
        field.Text = text;
        field.ValueChanged += value => Events.Add($"{name}={value}");
        return field;
    }

    void Type(string text)
    {
        Keyboard.ReportText(text);
        Step();
    }

    void Hit(Key key, bool shift = false)
    {
        Keyboard.ReportKey(key, released: false, shift);
        Keyboard.ReportKey(key, released: true, shift);
        Step();
    }

    [Fact]
    public void Typing_goes_to_the_field_that_was_clicked()
    {
        var mail = MakeField("mail", 200);
        var message = MakeField("message", -200, multiLine: true);
        Type("lost");
        Click(0, 200);
        Type("a@b.c");
        // In a field of one line Enter changes nothing and so leaves no event, while in the other
        // it adds a line break.
        Hit(Key.Enter);
        Click(0, -200);
        Type("Hi");
        Hit(Key.Enter);
        Type("there");
        // Hits neither field, which takes the focus away, so the text typed next must vanish.
        Click(0, 900);
        Type("lost");
        Assert.Equal(["mail=a@b.c", "message=Hi", "message=Hi\n", "message=Hi\nthere"], Events);
        Assert.False(mail.IsFocused || message.IsFocused);
    }

    [Fact]
    public void A_typist_can_correct_select_copy_and_paste()
    {
        var field = MakeField("field", 0);
        field.CharacterLimit = 12;
        Click(-190, 0);
        Type("lamp 😀");
        // The picture character takes two chars in a string, and one Backspace must remove both.
        Hit(Key.Backspace);
        Hit(Key.Home);
        Hit(Key.Right);
        Type("i");
        Hit(Key.Delete);
        // From "lamp " the caret goes behind the "l", "i" makes "liamp ", and Delete takes the
        // "a".
        Assert.Equal("limp ", field.Value);
        Hit(Key.Left, shift: true);
        Hit(Key.Left, shift: true);
        Hit(Key.Cut);
        Hit(Key.End);
        Hit(Key.Paste);
        Hit(Key.Paste);
        // Shift with Left twice selects "li"; cutting it leaves "mp ", and pasting it twice at the
        // end gives "mp lili".
        Assert.Equal("mp lili", field.Value);
        Hit(Key.SelectAll);
        Type("a text that is too long");
        Assert.Equal("a text that ", field.Value);
        Hit(Key.Backspace);
        Type("😀");
        // Backspace left 11 of 12 chars, and the picture character needs two, so it is left out
        // whole instead of being cut in half.
        Assert.Equal("a text that", field.Value);
    }

    [Fact]
    public void A_drop_down_takes_the_option_that_was_clicked_and_closes()
    {
        var dropdown = Place("dropdown", 0, 300, 400, 100).Add<Dropdown>();
        dropdown.Caption = SceneObject.WithRect("Caption", dropdown.Transform).Add<Text>();
        dropdown.ListTemplate = new TemplateOf(() =>
        {
            var list = SceneObject.WithRect("List");
            list.LayoutRect!.Pin(new Vector2(0.5f, 1), new Vector2(0, -100), new Vector2(400, 300));
            list.Add<VerticalGroup>().Alignment = new Vector2(0.5f, 1);
            return list;
        });
        dropdown.OptionTemplate = new TemplateOf(() =>
        {
            var option = SceneObject.WithRect("Option");
            option.Add<Toggle>();
            option.Add<Text>();
            return option;
        });
        dropdown.SetOptions(["Feedback", "Bug", "Other"]);
        dropdown.ValueChanged += value => Events.Add($"{value}");
        Assert.Equal("Feedback", dropdown.Caption.Content);
        Click(0, 300);
        Assert.True(dropdown.IsOpen);
        Click(0, 900);
        Assert.False(dropdown.IsOpen);
        Click(0, 300);
        Keyboard.ReportKey(Key.Escape, released: true);
        Step(1);
        // The list uses up the key that closes it, so nothing else may take the same release for a
        // step back.
        Assert.Equal((false, false), (dropdown.IsOpen, Keyboard.BackReleased));
        Click(0, 300);
        Click(0, 100);
        Assert.False(dropdown.IsOpen);
        Assert.Equal((1, "Bug"), (dropdown.Value, dropdown.Caption.Content));
        // The two closings without a choice must not raise an event.
        Assert.Equal(["1"], Events);
    }
}
