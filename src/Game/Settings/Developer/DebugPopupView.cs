/*
 * Shows the debug popup and turns its taps into commands, events or direct changes of the engine.
 * Speed and logging are read from and written to Time.Scale and Log.Enabled right here, while a
 * change of the input type is only reported, for the controller to store. Each command gets a
 * DebugLineView of its own under Lines, which reads its fields at the moment of the tap. The
 * template has to set the parts before OnCreate, which attaches the handlers to them.
 */
using System.Globalization;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;

namespace KestovarWords.Settings;

public sealed class DebugPopupView : PopupView, IDebugPopupView
{
    public event Action? OnCloseEvent;
    public event Action<GameInputType>? SwitchGameType;

    public IReadOnlyList<TarvoButton> CloseButtons { get; set; } = [];
    public Transform Lines { get; set; } = null!;
    public Template LineTemplate { get; set; } = null!;
    public Template TitleTemplate { get; set; } = null!;
    public Toggle LogToggle { get; set; } = null!;
    public Text LogLabel { get; set; } = null!;
    public Toggle InputToggle { get; set; } = null!;
    public Text InputLabel { get; set; } = null!;
    public Slider Speed { get; set; } = null!;
    public Text SpeedLabel { get; set; } = null!;
    public TarvoButton SpeedReset { get; set; } = null!;
    public Text UserIdLabel { get; set; } = null!;
    public Text AbLabel { get; set; } = null!;

    public void AddDebugLine(string description, string button, Action run) => AddLine().SetupDebugLine(description, button, run);

    public void AddDebugLine(string description, (string Input, string Button) titles, Action<int> run) => AddLine().SetupDebugLine(description, titles, run);

    public void AddDebugLine(string description, (string Input1, string Input2, string Button) titles, Action<int, int> run) =>
        AddLine().SetupDebugLine(description, titles, run);

    public void AddTitleLine(string title) => TitleTemplate.Instantiate<Text>(Lines).Content = title;

    /// <summary>
    /// Only the part of the id before the first dash is shown: "12ab-34cd" becomes "12ab", and an
    /// id without a dash stays whole. A null name leaves just the caption.
    /// </summary>
    public void SetBalanceAndUserId(string userId, string? abName) =>
        (UserIdLabel.Content, AbLabel.Content) = ($"UserID: {userId.Split('-')[0]}", $" AB Balance: {abName}");

    public void SetupGameType(GameInputType type)
    {
        // Without notice, or showing the stored type would raise SwitchGameType. The handler in
        // OnCreate doesn't run then, so the label is set here too.
        InputToggle.SetWithoutNotify(type == GameInputType.KeyboardInput);
        InputLabel.Content = type.ToString();
    }

    protected override void OnCreate()
    {
        foreach (var button in CloseButtons) button.SetAction(() => OnCloseEvent?.Invoke());

        // Set before the handler is attached, so opening the popup doesn't change the running
        // speed.
        Speed.Value = Time.Scale;
        ShowSpeed();
        Speed.ValueChanged += scale =>
        {
            Time.Scale = scale;
            ShowSpeed();
        };
        // Goes through the slider, whose handler then sets the time scale and the label along with
        // it.
        SpeedReset.SetAction(() => Speed.Value = 1);

        LogToggle.ValueChanged += isOn =>
        {
            Log.Enabled = isOn;
            ShowLog();
        };
        // The handler is already attached, but it can only write back the value just read. ShowLog
        // follows so that the label doesn't depend on the toggle reporting a change.
        LogToggle.IsOn = Log.Enabled;
        ShowLog();

        InputToggle.ValueChanged += isKeyboard =>
        {
            var type = isKeyboard ? GameInputType.KeyboardInput : GameInputType.CircleInput;
            InputLabel.Content = type.ToString();
            SwitchGameType?.Invoke(type);
        };
    }

    DebugLineView AddLine() => LineTemplate.Instantiate<DebugLineView>(Lines);

    /// <summary>
    /// The invariant culture keeps the decimal point in every language, and the format pads both
    /// sides: 0.5 is shown as x00.50.
    /// </summary>
    void ShowSpeed() => SpeedLabel.Content = string.Create(CultureInfo.InvariantCulture, $"TimeScale: x{Time.Scale:00.00}");

    void ShowLog() => LogLabel.Content = $"Debug Log: {(Log.Enabled ? "Enable" : "Disabled")}";
}

/// A command with its button. It does nothing while a field holds no number.
public sealed class DebugLineView : Component
{
    public Text Description { get; set; } = null!;
    public TarvoButton Button { get; set; } = null!;
    public InputField InputSingle { get; set; } = null!;
    public InputField Input1 { get; set; } = null!;
    public InputField Input2 { get; set; } = null!;

    /// <summary>
    /// The forms with fields end here as well, with an action that reads the numbers before it
    /// calls theirs.
    /// </summary>
    public void SetupDebugLine(string description, string button, Action run)
    {
        Description.Content = description;
        Button.SetText(button);
        Button.SetAction(run);
    }

    public void SetupDebugLine(string description, (string Input, string Button) titles, Action<int> run)
    {
        Show(InputSingle, titles.Input);
        SetupDebugLine(description, titles.Button, () =>
        {
            if (TryRead(InputSingle, out var number)) run(number);
        });
    }

    public void SetupDebugLine(string description, (string Input1, string Input2, string Button) titles, Action<int, int> run)
    {
        Show(Input1, titles.Input1);
        Show(Input2, titles.Input2);
        SetupDebugLine(description, titles.Button, () =>
        {
            // One unreadable field holds back the whole command, so it never runs with half of its
            // numbers.
            if (TryRead(Input1, out var first) && TryRead(Input2, out var second)) run(first, second);
        });
    }

    /// <summary>
    /// The template hides all the fields, so each one in use has to be switched on here. It must
    /// have a placeholder.
    /// </summary>
    static void Show(InputField field, string placeholder)
    {
        field.Placeholder!.Content = placeholder;
        field.Object.SetActive(true);
    }

    /// <summary>
    /// Spaces around the number and a leading sign are accepted, as in " 12 " or "-5". "1.5",
    /// "1,000" and 3000000000, which is too large for an int, are not.
    /// </summary>
    static bool TryRead(InputField field, out int number) => int.TryParse(field.Value, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);
}
