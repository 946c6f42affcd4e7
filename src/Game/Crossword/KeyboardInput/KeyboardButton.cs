using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;

namespace KestovarWords.Crossword.KeyboardInput;

/// A letter key. The letter is typed when the finger is lifted, by the key on which it then is.
public sealed class KeyboardButton : Component
{
    const float Depth = 8, SpringBackSeconds = 0.16f;

    // There is one finger for all keys: the one that would type if it were lifted now, and whether it drags.
    static KeyboardButton? _pending;
    static bool _isDragging;

    Action<char>? _click;
    ITooltipView _tooltip = null!;
    bool _isInteractable, _isPressed;

    public Text Label { get; set; } = null!;
    public PointerTrigger Trigger { get; set; } = null!;

    /// The part that sinks and springs back.
    public Transform Cap { get; set; } = null!;

    public SceneObject RestingFace { get; set; } = null!;
    public SceneObject PressedFace { get; set; } = null!;

    public char Letter { get; private set; }

    public float Width => LayoutRect!.Rect.Width;

    public bool Interactable
    {
        get => _isInteractable;
        set
        {
            _isInteractable = value;
            if (!value) LetGo();
        }
    }

    /// A key that shows anything but a single letter never reacts.
    public void Initialize(Action<char> click, ITooltipView tooltip)
    {
        (_click, _tooltip) = (click, tooltip);
        if (Label.Content.Length != 1) return;
        Letter = Label.Content[0];
        Trigger.Down += _ => Press();
        Trigger.Up += _ => Release();
        Trigger.BeginDrag += BeginDrag;
        Trigger.EndDrag += _ =>
        {
            _isDragging = false;
            DragOff();
        };
        Trigger.Enter += _ =>
        {
            if (_isDragging) DragOnto();
        };
        Trigger.Exit += _ =>
        {
            // Input that is switched off during a press takes the pointer away without a release.
            if (_isDragging || !PointerInput.IsPressed) DragOff();
        };
    }

    /// A key of the desktop's keyboard presses this one, which stays down until it is let go. Whoever strikes it takes its letter.
    public void Strike()
    {
        Press();
        _pending = null;
        SoundManager.PlaySound(CoreSounds.GenericButton);
    }

    public void LetGo()
    {
        if (_pending == this) _pending = null;
        if (!_isPressed) return;
        Show(pressed: false);
        _tooltip.Hide();
    }

    protected override void OnDisable() => LetGo();

    void Press()
    {
        if (!Interactable) return;
        HapticFeedbackManager.Vibrate(HapticType.LightImpact);
        DragOnto();
    }

    void Release()
    {
        if (!Interactable) return;
        _isDragging = false;
        var typed = _pending;
        typed?.LetGo();
        SoundManager.PlaySound(CoreSounds.GenericButton);
        typed?._click!(typed.Letter);
    }

    /// By now the finger may have left the key on which it came down.
    void BeginDrag(PointerEvent pointer)
    {
        _isDragging = true;
        if (pointer.Hit != null && pointer.Hit.Get<KeyboardButton>() is { } key) key.DragOnto();
        else DragOff();
    }

    void DragOnto()
    {
        if (!Interactable) return;
        if (_pending != this) _pending?.LetGo();
        _pending = this;
        Show(pressed: true);
        _tooltip.Show(Transform.Position, Letter);
    }

    void DragOff()
    {
        if (Interactable) _pending?.LetGo();
    }

    void Show(bool pressed)
    {
        if (_isPressed == pressed) return;
        _isPressed = pressed;
        PressedFace.SetActive(pressed);
        RestingFace.SetActive(!pressed);
        if (pressed) return;
        Cap.LocalPosition = Cap.LocalPosition with { Y = -Depth };
        Tweens.MoveLocalY(Cap, 0, SpringBackSeconds).SetEase(Ease.OutBack);
    }
}
