/*
 * Drives the on-screen crossword keyboard with simulated fingers and desktop keys, checking both
 * what it reports and what it shows. The constructor pins a panel to the bottom of the canvas,
 * puts a controller on it and writes the controller's letter and backspace events into the
 * inherited Events list. The tests then alternate input, Step and assertions: TakeEvents gives
 * what was typed since it was last asked, and Shown gives the state of bubble and keys. Input
 * starts enabled, so a test about disabled input has to switch it off itself.
 */
using System.Numerics;
using KestovarWords.Crossword.KeyboardInput;
using KestovarWords.Engine;
using KestovarWords.Engine.Tests;
using KestovarWords.Framework;
using KestovarWords.Ui;

namespace KestovarWords.Tests;

public class KeyboardInputTests : PointerTest
{
    readonly KeyboardInputView _panel;
    readonly KeyboardInputController _keyboard;

    public KeyboardInputTests()
    {
        var panel = new KeyboardTemplate().Instantiate(Canvas.Transform).Pin(Build.Bottom);
        _panel = panel.Get<KeyboardInputView>()!;
        _keyboard = new KeyboardInputController(_panel);
        _keyboard.OnCharacterClickEvent += letter => Events.Add(letter.ToString());
        _keyboard.OnBackspaceClickEvent += () => Events.Add("back");
        _keyboard.EnableInput(true);
        Step(5);
    }

    Vector3 PlaceOf(char letter) => Key(letter).Transform.Position;

    /// <summary>
    /// First throws when no button carries the letter, so a wrong letter in a test fails here and
    /// not as a press that hits nothing.
    /// </summary>
    KeyboardButton Key(char letter) => _panel.LetterButtons.First(key => key.Letter == letter);

    /// The letter in the bubble, and the keys that are down.
    string Shown => (_panel.Tooltip.Object.Active ? _panel.Tooltip.Letter.Content : "-")
        + string.Concat(_panel.LetterButtons.Where(key => key.PressedFace.Active).Select(key => key.Letter));

    void PressOn(char letter) => Press(PlaceOf(letter).X, PlaceOf(letter).Y);

    void MoveTo(char letter) => Move(PlaceOf(letter).X, PlaceOf(letter).Y);

    [Fact]
    public void The_key_under_the_finger_types_when_it_is_lifted()
    {
        PressOn('A');
        Step();
        // The bubble's letter comes first and the pressed keys after it: AA is a bubble reading A
        // with only the A key down, and a lone - is no bubble and no key.
        Assert.Equal("AA", Shown);
        MoveTo('S');
        MoveTo('X');
        // Sliding across keys types nothing; the whole gesture yields one letter, that of the key
        // where the finger is lifted.
        Assert.Equal("", TakeEvents());
        Assert.Equal("XX", Shown);
        Release(PlaceOf('X').X, PlaceOf('X').Y);
        Assert.Equal("X", TakeEvents());
        Assert.Equal("-", Shown);

        // From the edge of a key the finger leaves it before the press counts as a drag.
        var edge = PlaceOf('Q') + new Vector3(0, 90, 0);
        Press(edge.X, edge.Y);
        for (var way = 0; way <= 400; way += 8) Move(edge.X, edge.Y + way);
        Step();
        Assert.Equal("-", Shown);
        Release(edge.X, edge.Y + 400);
        Assert.Equal("", TakeEvents());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Input_switched_off_during_a_press_drops_the_key(bool everywhere)
    {
        PressOn('A');
        Step();
        if (everywhere) UIInput.SetEnabled(true);
        else _keyboard.EnableInput(false);
        Assert.Equal("-", Shown);
        _keyboard.EnableInput(true);
        // Input is on again before the finger lifts, so an empty result proves that the press
        // itself was forgotten and not just muted.
        Release(PlaceOf('A').X, PlaceOf('A').Y);
        Assert.Equal("", TakeEvents());
    }

    [Fact]
    public void The_desktops_keys_press_those_on_the_screen()
    {
        Keyboard.ReportLetter('H', released: false);
        // A second report without a release between them, as from a key held down, must not type
        // again: two reports, one H.
        Keyboard.ReportLetter('H', released: false);
        Assert.Equal("H", TakeEvents());
        Assert.Equal("HH", Shown);
        Keyboard.ReportLetter('I', released: false);
        Keyboard.ReportLetter('H', released: true);
        Assert.Equal("I", TakeEvents());
        Assert.Equal("II", Shown);
        Keyboard.ReportLetter('I', released: true);
        Keyboard.ReportKey(Engine.Key.Backspace, released: false);
        Keyboard.ReportKey(Engine.Key.Backspace, released: true);
        Assert.Equal("back", TakeEvents());
        Assert.Equal("-", Shown);

        Place("popup", 0, 0, 1440, 2560);
        Keyboard.ReportLetter('H', released: false);
        Keyboard.ReportKey(Engine.Key.Backspace, released: false);
        Assert.Equal("", TakeEvents());
    }

    [Fact]
    public void Letters_struck_while_a_word_is_judged_follow()
    {
        _keyboard.EnableInput(false);
        foreach (var letter in "PIE")
        {
            Keyboard.ReportLetter(letter, released: false);
            Keyboard.ReportLetter(letter, released: true);
        }
        Assert.Equal("", TakeEvents());
        // Letters struck while input is off are kept and come out in the order they were struck
        // once it is on.
        _keyboard.EnableInput(true);
        Step(3);
        Assert.Equal("P, I, E", TakeEvents());
    }

    [Fact]
    public void A_panel_that_is_wanted_again_stays()
    {
        _keyboard.Dispose();
        Step();
        // The new controller takes over a panel whose last one was disposed a step ago. Nothing
        // the old one left running may hide or fade the panel afterwards.
        using var next = new KeyboardInputController(_panel);
        Step(5);
        Assert.Equal((true, 1), (_panel.Object.Active, _panel.Group.Alpha));
        var hidden = next.Hide();
        Step(2);
        Assert.False(hidden.IsCompleted);
        Step(2);
        Assert.True(hidden.IsCompleted);
        Assert.False(_panel.Object.Active);
    }
}
