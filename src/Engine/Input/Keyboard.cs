namespace KestovarWords.Engine;

public enum Key
{
    Escape,
    Enter,
    Tab,
    Backspace,
    Delete,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    Copy,
    Paste,
    Cut,
    SelectAll,

    /// F12, for tools beside the game.
    Tool,
}

/// Takes what is typed while it has the focus.
public interface ITypingTarget
{
    void Type(string text);

    void Press(Key key, bool extendSelection);

    void LoseFocus();
}

/// The physical keyboard: text goes to the field that has the focus, or each key to whoever listens; Escape is the back key of the game.
public static class Keyboard
{
    /// Stands for the backspace key among the letters.
    public const char Backspace = '\b';

    static readonly Queue<(Key? Key, string Text, char Letter, bool Released, bool Shift)> Reported = new();
    static ITypingTarget? _focus;

    /// Whether the back key was released in this frame.
    public static bool BackReleased { get; private set; }

    /// Whether Enter was released in this frame.
    public static bool EnterReleased { get; private set; }

    /// The last one has the back key for itself: for what lies above the rest of the game.
    public static List<Action> BackOwners { get; } = [];

    /// A letter's key (A to Z) or backspace went down (true) or up. A key held down goes down again and again.
    /// While a field has the focus, none goes down.
    public static event Action<char, bool>? LetterMoved;

    /// The key for tools went down, with or without Shift. It is nothing that could be typed, so a focus doesn't keep it back.
    public static event Action<bool>? ToolKeyPressed;

    /// The window shows the system's help for typing only while this is set.
    public static ITypingTarget? Focus
    {
        get => _focus;
        set
        {
            if (ReferenceEquals(_focus, value)) return;
            var before = _focus;
            _focus = value;
            before?.LoseFocus();
        }
    }

    /// Called by the window; the next frame delivers it.
    public static void ReportKey(Key key, bool released, bool shift = false) => Reported.Enqueue((key, "", key == Key.Backspace ? Backspace : default, released, shift));

    public static void ReportText(string text) => Reported.Enqueue((null, text, default, false, false));

    public static void ReportLetter(char letter, bool released) => Reported.Enqueue((null, "", letter, released, false));

    internal static void Reset()
    {
        Reported.Clear();
        _focus = null;
        BackReleased = EnterReleased = false;
        BackOwners.Clear();
        LetterMoved = null;
        ToolKeyPressed = null;
    }

    internal static void Run()
    {
        BackReleased = EnterReleased = false;
        for (var count = Reported.Count; count > 0; count--)
        {
            var (key, text, letter, released, shift) = Reported.Dequeue();
            EnterReleased |= key == Key.Enter && released;
            if (key == Key.Tool)
            {
                if (!released) ToolKeyPressed?.Invoke(shift);
            }
            else if (key == Key.Escape && released) ReleaseBack();
            else if (released || _focus is null) Tell(letter, down: !released);
            else if (key is { } pressed) _focus.Press(pressed, shift);
            else if (text.Length > 0) _focus.Type(text);
        }
    }

    static void ReleaseBack()
    {
        if (BackOwners is [.., var owner]) owner();
        else BackReleased = true;
    }

    static void Tell(char letter, bool down)
    {
        if (letter != default) LetterMoved?.Invoke(letter, down);
    }
}

/// The text that the player copied last, shared with other programs where there is a window.
public static class Clipboard
{
    static string _text = "";

    public static Func<string> Read { get; set; } = () => _text;

    public static Action<string> Write { get; set; } = text => _text = text;
}
