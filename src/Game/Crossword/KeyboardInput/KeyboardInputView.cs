using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Tutorials;
using KestovarWords.Ui;

namespace KestovarWords.Crossword.KeyboardInput;

public interface IKeyboardInputView : IView
{
    event Action<char>? OnCharacterClickEvent;
    event Action? OnBackspaceClickEvent;

    void EnableInput(bool enabled);
    Task Show();
    Task Hide();
}

/// The keys under a level, pressed with the pointer or by the same keys of the desktop's keyboard.
public sealed class KeyboardInputView : BaseView, IKeyboardInputView
{
    const float FadeSeconds = 0.3f;

    /// A popup needs less to close: whoever closes one types on at once.
    const double ClosingSeconds = 0.7;

    static readonly PointerEvent Keystroke = new();

    readonly List<Layered> _hits = [];
    Tween? _fade;

    /// What was struck on the desktop's keyboard and no word has taken yet. Fast hands are ahead of a level that opens or shows a wrong word.
    readonly Queue<(char Key, double Time)> _struckKeys = new();

    /// The key that is down on the desktop's keyboard, and the one that it pressed here last.
    char _held;
    KeyboardButton? _struck;

    bool _isOpen;
    double _shownAt;

    public event Action<char>? OnCharacterClickEvent;
    public event Action? OnBackspaceClickEvent;

    public KeyboardButton[] LetterButtons { get; set; } = [];
    public TarvoButton BackspaceButton { get; set; } = null!;
    public TooltipView Tooltip { get; set; } = null!;
    public AlphaGroup Group { get; set; } = null!;

    protected override void OnCreate()
    {
        foreach (var button in LetterButtons) button.Initialize(OnKeyClick, Tooltip);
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
        _shownAt = Time.Now;
        Group.Alpha = 0;
        Object.SetActive(true);
        _struckKeys.Clear();
        Tooltip.Hide();
        return FadeTo(1);
    }

    public async Task Hide()
    {
        _struckKeys.Clear();
        if (await FadeTo(0)) Object.SetActive(false);
    }

    public void EnableInput(bool enabled)
    {
        _isOpen = enabled;
        foreach (var button in LetterButtons) button.Interactable = enabled;
        TweenHelper.ShowInteractable(Group, enabled);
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

    /// Whoever taps on after the last level's summary types nothing.
    void OnKeyClick(char letter)
    {
        if (!PointerInput.HasClickedOnSince(_shownAt)) OnCharacterClickEvent?.Invoke(letter);
    }

    void OnDesktopKey(char key, bool down)
    {
        if (!ActiveAndEnabled) return;
        if (down)
        {
            // Held down, only backspace goes on.
            if (key != _held || key == Keyboard.Backspace) _struckKeys.Enqueue((key, Time.Now));
            _held = key;
            return;
        }
        if (key == Keyboard.Backspace) BackspaceButton.OnPointerUp(Keystroke);
        if (key != _held) return;
        _held = default;
        _struck?.LetGo();
    }

    /// One at a time, and as soon as a word takes letters.
    protected override void OnUpdate()
    {
        if (_struckKeys.Count == 0) return;
        if (!IsBehindPopup())
        {
            if (_isOpen) Play(_struckKeys.Dequeue().Key);
        }
        // A popup that stays takes the player's mind off the word.
        else if (Time.Now - _struckKeys.Peek().Time > ClosingSeconds) _struckKeys.Dequeue();
    }

    void Play(char key)
    {
        _struck?.LetGo();
        if (key == Keyboard.Backspace)
        {
            BackspaceButton.OnPointerClick(Keystroke);
            BackspaceButton.OnPointerDown(Keystroke);
            if (key != _held) BackspaceButton.OnPointerUp(Keystroke);
            return;
        }
        _struck = Array.Find(LetterButtons, button => button.Letter == key);
        _struck?.Strike();
        if (key != _held) _struck?.LetGo();
        OnCharacterClickEvent?.Invoke(key);
    }

    /// The desktop's keys press only what a finger could. While a word is being judged, the level itself keeps fingers off.
    bool IsBehindPopup()
    {
        if (!PointerInput.Enabled) return true;
        PointerInput.FindHits(Screen.FromWorld(BackspaceButton.Transform.Position), _hits);
        if (_hits.Count == 0) return true;
        var front = _hits[0].Object;
        return front != BackspaceButton.Object && (_isOpen || front.GetInParent<Canvas>() != Object.GetInParent<Canvas>());
    }
}
