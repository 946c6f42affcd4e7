using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Settings;
using KestovarWords.Ui;

namespace KestovarWords.Crossword.KeyboardInput;

public interface IKeyboardInputView : IView
{
    event Action<char>? OnCharacterClickEvent;
    event Action? OnBackspaceClickEvent;
    event Action? CheatSolveEvent;
    void EnableInput(bool enabled);
    Task Show();
    Task Hide();
    void SetKeyboardTheme(KeyboardThemeData theme);
    void UpdateInteractableView(bool interactable);
}

/// The keys under a level, pressed with the pointer or by the same keys of the desktop's keyboard.
public sealed class KeyboardInputView : BaseView, IKeyboardInputView
{
    const float FadeSeconds = 0.3f;

    static readonly PointerEvent Keystroke = new();

    readonly List<Layered> _hits = [];
    Tween? _fade;

    /// The key that is held down on the desktop's keyboard.
    KeyboardButton? _struck;

    public event Action<char>? OnCharacterClickEvent;
    public event Action? OnBackspaceClickEvent;
    public event Action? CheatSolveEvent { add { } remove { } }

    public KeyboardButton[] LetterButtons { get; set; } = [];
    public TarvoButton BackspaceButton { get; set; } = null!;
    public TooltipView Tooltip { get; set; } = null!;
    public AlphaGroup Group { get; set; } = null!;

    protected override void OnCreate()
    {
        foreach (var button in LetterButtons) button.Initialize(letter => OnCharacterClickEvent?.Invoke(letter), Tooltip);
        HighlightableObjectCache.Add(this, HighlightableObject.KeyboardInputView, Object);
        BackspaceButton.Clicked += () => OnBackspaceClickEvent?.Invoke();
        Keyboard.LetterMoved += OnDesktopKey;
    }

    protected override void OnStart() => Tooltip.SetWidth(LetterButtons[0].Width);

    protected override void OnDestroy()
    {
        Keyboard.LetterMoved -= OnDesktopKey;
        HighlightableObjectCache.RemoveAll(this);
        _fade?.Cancel(complete: true);
    }

    public Task Show()
    {
        Group.Alpha = 0;
        Object.SetActive(true);
        Tooltip.Hide();
        return FadeTo(1);
    }

    public async Task Hide()
    {
        Group.Alpha = 1;
        if (await FadeTo(0)) Object.SetActive(false);
    }

    public void EnableInput(bool enabled)
    {
        foreach (var button in LetterButtons) button.Interactable = enabled;
    }

    public void UpdateInteractableView(bool interactable) => TweenHelper.ShowInteractable(Group, interactable);

    public void SetKeyboardTheme(KeyboardThemeData theme)
    {
        Tooltip.SetThemeSprite(theme.KeyboardTooltipSprite);
        foreach (var button in LetterButtons) button.SetThemeSprite(theme.KeyboardButtonSprite);
    }

    /// False if another fade took over: a panel that is wanted again must not vanish.
    async Task<bool> FadeTo(float alpha)
    {
        Tweens.Cancel(Group);
        var before = _fade;
        var fade = _fade = Tweens.Value(Group.Alpha, alpha, FadeSeconds, value => Group.Alpha = value);
        before?.Cancel(complete: true);
        await TaskUtils.FromCallback(done => fade.OnComplete(done));
        return _fade == fade && !IsDestroyed;
    }

    void OnDesktopKey(char letter, bool down)
    {
        if (letter == Keyboard.Backspace)
        {
            if (!down) BackspaceButton.OnPointerUp(Keystroke);
            else if (IsWithinReach(BackspaceButton)) StrikeBackspace();
            return;
        }
        var key = Array.Find(LetterButtons, button => button.Letter == letter);
        if (key is null || down == (key == _struck)) return;
        _struck?.LetGo();
        _struck = down ? key : null;
        if (down && IsWithinReach(key)) key.Strike();
    }

    void StrikeBackspace()
    {
        BackspaceButton.OnPointerClick(Keystroke);
        BackspaceButton.OnPointerDown(Keystroke);
    }

    /// The desktop's keys press only what a finger could: nothing behind a popup, nothing while input is off.
    bool IsWithinReach(Component button)
    {
        if (!PointerInput.Enabled) return false;
        PointerInput.FindHits(Screen.FromWorld(button.Transform.Position), _hits);
        return _hits.Count > 0 && _hits[0].Object == button.Object;
    }
}
