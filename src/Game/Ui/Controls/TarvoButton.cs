/*
 * Turns pointer events into a short press animation and a click into a log message, a sound and
 * one action, in that order. Each pointer override calls the base first, then animates. The flag
 * _pressed pairs every release with a press, so up, exit, click and disabling may all ask for a
 * release and only the first one moves anything. SetEnable is a separate path that sets the
 * lasting look directly, without tweens.
 */
using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.Ui;

public enum PressAnimationType
{
    None,
    Shrink,
    ColorTint,
    ShrinkAndTint,
}

public enum DisabledStateType
{
    None,
    Hide,
    SpriteSwipe,
    ColorTint,
    SwipeAndTint,
    MaterialSwap,
    CanvasGroupAlpha,
}

/// The button of every screen: it gives way when pressed, can look disabled,
/// and each click is logged, heard, and runs one action.
public class TarvoButton : Button
{
    const string LogClickMessage = "LogClick";
    const string SceneEventHandlerObject = "Root";
    const string SceneEventHandleMethod = "HandleSceneEvent";
    const float TweenTime = 0.05f;
    const float PressedScale = 0.94f;

    static readonly Color Dimmed = new(0.8f, 0.8f, 0.8f);

    Action? _action;
    /// <summary>
    /// Scale before the first press, null until then. It is kept from there on, since a reading
    /// taken while the button still grows back would make each quick press end smaller.
    /// </summary>
    Vector3? _restScale;
    Tween? _scaling, _tint, _textTint;
    bool _pressed;

    /// The part that is scaled, tinted and swapped.
    public Graphic? ButtonGraphic { get; set; }

    public Text? Text { get; set; }

    public Image? Icon { get; set; }

    /// Name under which clicks are logged; empty for none. It holds no full stop.
    public string UiEventName { get; set; } = "";

    /// Empty for a silent button.
    public string SoundClip { get; set; } = CoreSounds.GenericButton;

    public PressAnimationType PressAnimation { get; set; } = PressAnimationType.Shrink;

    /// <summary>
    /// A release tints to the normal colours, not to whatever was there before the press. The
    /// enabled and disabled colours further down belong to SetEnable alone.
    /// </summary>
    public Color NormalColor { get; set; } = Color.White;
    public Color PressedColor { get; set; } = Color.White;
    public Color NormalTextColor { get; set; } = Color.White;
    public Color PressedTextColor { get; set; } = Color.White;

    public DisabledStateType DisabledState { get; set; }

    public Sprite? EnabledSprite { get; set; }
    public Sprite? DisabledSprite { get; set; }
    public Color EnabledColor { get; set; } = Color.White;
    public Color DisabledColor { get; set; } = Dimmed;
    public Color EnabledTextColor { get; set; } = Color.White;
    public Color DisabledTextColor { get; set; } = Dimmed;
    public Color EnabledIconColor { get; set; } = Color.White;
    public Color DisabledIconColor { get; set; } = Dimmed;
    public Material? DisabledMaterial { get; set; }
    public float DisabledAlpha { get; set; } = 0.5f;
    public AlphaGroup? CanvasGroup { get; set; }

    /// The one action of a click. Views that must act only while the button is interactable listen to the base's own clicks.
    public void SetAction(Action? action) => _action = action;

    /// <summary>
    /// Takes the place of any action set before, as the other overload does; the argument is held
    /// until the click.
    /// </summary>
    public void SetAction<T>(Action<T> action, T argument) => _action = () => action(argument);

    public void SetText(string text)
    {
        if (Text != null) Text.Content = text;
    }

    public void SetIcon(Sprite? sprite)
    {
        if (Icon != null) Icon.Sprite = sprite;
    }

    /// Whether the button takes input, and whether it looks as if it did.
    public void SetEnable(bool functional, bool visual)
    {
        // Comes before the look: switching off a held button completes its tint to NormalColor,
        // which would otherwise cover the disabled colours set below.
        Enabled = functional;
        if (ButtonGraphic == null || DisabledState == DisabledStateType.None) return;
        if (DisabledState == DisabledStateType.Hide)
        {
            // Only the graphic is hidden here; the text and the icon are left as they are.
            ButtonGraphic.Enabled = visual;
            return;
        }
        // SetSprite works on TargetGraphic, so this has to be set before it is called.
        TargetGraphic = ButtonGraphic;
        if (DisabledState is DisabledStateType.SpriteSwipe or DisabledStateType.SwipeAndTint) SetSprite(visual ? EnabledSprite : DisabledSprite);
        if (DisabledState is DisabledStateType.ColorTint or DisabledStateType.SwipeAndTint)
        {
            ButtonGraphic.Color = visual ? EnabledColor : DisabledColor;
            if (Icon != null) Icon.Color = visual ? EnabledIconColor : DisabledIconColor;
            if (Text != null) Text.Color = visual ? EnabledTextColor : DisabledTextColor;
        }
        // Reaches the images among the children too, not just ButtonGraphic; the enabled look
        // clears their material instead of restoring an earlier one.
        if (DisabledState == DisabledStateType.MaterialSwap)
            foreach (var image in Object.GetAllInChildren<Image>())
                image.Material = visual ? null : DisabledMaterial;
        if (DisabledState == DisabledStateType.CanvasGroupAlpha && CanvasGroup != null) CanvasGroup.Alpha = visual ? 1 : DisabledAlpha;
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        AnimatePress();
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        base.OnPointerUp(pointer);
        AnimateRelease();
    }

    public override void OnPointerExit(PointerEvent pointer)
    {
        base.OnPointerExit(pointer);
        AnimateRelease();
    }

    public override void OnPointerClick(PointerEvent pointer)
    {
        base.OnPointerClick(pointer);
        // Does nothing if the pointer's up or exit has already released the button.
        AnimateRelease();
        // Looked for now: a scene makes its root after its buttons.
        if (UiEventName.Length > 0 && SceneObject.Find(SceneEventHandlerObject) is { } root)
            root.SendMessage(SceneEventHandleMethod, $"{LogClickMessage}.{UiEventName}");
        if (SoundClip.Length > 0) SoundManager.PlaySound(SoundClip);
        // Last, so that the click is already logged and its sound asked for, whatever the action
        // does to the button or the screen.
        _action?.Invoke();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        TargetGraphic = ButtonGraphic;
    }

    /// A button that is switched off while it is held rests at once: its disabled look comes right after.
    protected override void OnDisable()
    {
        base.OnDisable();
        if (ButtonGraphic == null) return;
        AnimateRelease();
        // Ends the release just begun, so no tween goes on to change the colours after SetEnable
        // has set them.
        foreach (var movement in (Tween?[])[_scaling, _tint, _textTint]) movement?.Complete();
    }

    bool Shrinks => PressAnimation is PressAnimationType.Shrink or PressAnimationType.ShrinkAndTint;

    bool Tints => PressAnimation is PressAnimationType.ColorTint or PressAnimationType.ShrinkAndTint;

    void AnimatePress()
    {
        if (ButtonGraphic == null || _pressed || PressAnimation == PressAnimationType.None) return;
        _pressed = true;
        // From a rest scale of 1 the button goes to 0.94; a second press during the release aims
        // at 0.94 again, not at 0.94 of a half-grown size.
        if (Shrinks) ScaleTo((_restScale ??= ButtonGraphic.Transform.LocalScale) * PressedScale);
        if (Tints) TintTo(PressedColor, PressedTextColor);
    }

    void AnimateRelease()
    {
        if (ButtonGraphic == null || !_pressed) return;
        _pressed = false;
        // The rest scale is still null if no press has shrunk the button, for instance when
        // PressAnimation was changed while it was held.
        if (Shrinks && _restScale is { } rest) ScaleTo(rest);
        if (Tints) TintTo(NormalColor, NormalTextColor);
    }

    void ScaleTo(Vector3 scale) => Replace(ref _scaling, Tweens.Scale(ButtonGraphic!.Transform, scale, TweenTime));

    void TintTo(Color color, Color textColor)
    {
        Replace(ref _tint, Tweens.Color(ButtonGraphic!, color, TweenTime));
        if (Text != null) Replace(ref _textTint, Tweens.Color(Text, textColor, TweenTime));
    }

    /// <summary>
    /// Cancels the running tween first, so that a press and a release never pull at the same value
    /// together.
    /// </summary>
    static void Replace(ref Tween? movement, Tween next)
    {
        movement?.Cancel();
        movement = next;
    }

    void SetSprite(Sprite? sprite)
    {
        // A graphic that isn't an image has no sprite and is passed over.
        if (TargetGraphic is Image image) image.Sprite = sprite;
    }
}
