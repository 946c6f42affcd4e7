/*
 * Builds the developer console and answers what is typed into it. The template puts together the
 * paper, the input line and a clipped, scrolling text, and hands them to the component. Open has
 * to follow before anything is typed, since the list of commands and the answers both come from
 * the console it is given. Each change of the line lists the commands found for it; a submit runs
 * the line and puts the answer above that list.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Settings;

/// Takes all that is typed while it is open. Below the line stand the commands that fit, and what the last one answered.
public sealed class ConsoleWindow : Component, IPointerClick
{
    DeveloperConsole _console = null!;

    public InputField Line { get; set; } = null!;
    public Text Output { get; set; } = null!;
    public ScrollView Scroll { get; set; } = null!;

    public void Open(DeveloperConsole console)
    {
        _console = console;
        // OnDestroy takes the same method off again, so the entry lasts no longer than the window.
        Keyboard.BackOwners.Add(Close);
        Line.ValueChanged += _ => ShowCommands();
        Line.Submitted += Run;
        Line.Focus();
        ShowCommands();
    }

    public void Close() => Destroy(Object);

    /// A tap beside the line must not let the next letters through to the level.
    public void OnPointerClick(PointerEvent pointer) => Line.Focus();

    protected override void OnDestroy()
    {
        Keyboard.BackOwners.Remove(Close);
        // The focus is shared by all fields, so it is let go only while this line holds it;
        // another field that has taken it keeps it.
        if (Line.IsFocused) Keyboard.Focus = null;
    }

    void Run(string line)
    {
        var answer = _console.Run(line);
        // Set without notice, because the ValueChanged handler would redraw the list with no
        // answer in it.
        Line.SetWithoutNotify("");
        ShowCommands(answer);
    }

    void ShowCommands(string answer = "")
    {
        var commands = _console.Find(Line.Value).Select(static command => $"{command.Usage.Color("#2A4AA0")}  {command.Description}");
        Output.Content = string.Join('\n', answer.Length > 0 ? [answer, "", .. commands] : commands);
        // The height is measured from the content, so it can only be set after it.
        Output.LayoutRect!.SetHeight(Output.PreferredHeight);
        Scroll.NormalizedPosition = Vector2.One;
    }
}

/// A sheet of paper along the window's upper edge, above everything of the game.
public sealed class ConsoleWindowTemplate : Template
{
    const int AboveTheGame = 90;
    const float Width = 1344, Height = 1000, Margin = 48, LineHeight = 92;

    protected override SceneObject Build()
    {
        var line = Forms.Field(Width - 2 * Margin, LineHeight, "Type a command").Pin(Top, down: Margin);
        var output = Label("", 34, weight: 600, name: "Output", alignment: TextAlignment.Left).Sized(Width - 2 * Margin, 100).Pin(Top);
        var text = output.Get<Text>()!;
        (text.VerticalAlignment, text.Wrap) = (VerticalAlignment.Top, true);
        // The answers begin at 48 + 92 + 24 = 164, which leaves 24 below the line that ends at
        // 140.
        var answers = Group("Answers", output).Fill(Margin, Margin + LineHeight + 24, Margin, Margin).With<RectMask>().With<HitArea>()
            .With<ScrollView>(view => view.Content = output.LayoutRect);
        var paper = Group("Paper", Picture("popup-paper-base").Fill(), Picture("popup-paper").Fill(), line, answers).Sized(Width, Height).Pin(Top, down: Margin);
        return Group("Console", Group("Sheet", paper).Fill().With<SafeArea>()).With<HitArea>()
            .With<Canvas>(canvas => (canvas.FillsWindow, canvas.OverrideSorting, canvas.SortingLayer, canvas.SortingOrder) = (true, true, SortingLayerIds.Modals, AboveTheGame))
            .With<ConsoleWindow>(window => (window.Line, window.Output, window.Scroll) = (line.Get<InputField>()!, text, answers.Get<ScrollView>()!));
    }
}
