using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Level;

namespace KestovarWords.Crossword.CircleInput;

/// One letter on the lantern. It tells of the finger and shows what the lantern decides.
public sealed class InputLetter : Component
{
    public const float RemoveSeconds = 0.66667f;
    public const float BecomeStarSeconds = 0.4166667f;

    Animator _animator = null!;
    ILevelThemeMaster _theme = null!;
    Vector2 _defaultHitBoxSize;
    bool _selectable;

    public Text DisplayLetter { get; set; } = null!;
    public Graphic LetterSelectionHighlight { get; set; } = null!;
    public PointerTrigger HitBox { get; set; } = null!;

    public char Letter { get; private set; }

    /// The finger came down on the letter, or onto it while it swipes.
    public Action<InputLetter>? Swiped { private get; set; }

    /// A new touch begins, before it counts as a swipe.
    public Action? TouchDown { private get; set; }

    public Action<PointerEvent>? TouchUp { private get; set; }
    public Action<PointerEvent>? Drag { private get; set; }

    /// The touch is over, also when nobody let go: a message may have come in between.
    public Action? TouchEnd { private get; set; }

    public void Init(ILevelThemeMaster theme)
    {
        _theme = theme;
        _animator = Get<Animator>()!;
        _defaultHitBoxSize = HitBox.LayoutRect!.SizeDelta;
        HitBox.Down += _ =>
        {
            TouchDown?.Invoke();
            Enter();
        };
        // A drag whose letter is gone has nobody left to tell of its end.
        HitBox.Enter += pointer =>
        {
            if (pointer.Dragging && pointer.Dragged != null) Enter();
        };
        HitBox.Up += pointer => TouchUp?.Invoke(pointer);
        HitBox.Drag += pointer => Drag?.Invoke(pointer);
        HitBox.EndDrag += _ => TouchEnd?.Invoke();
        _selectable = true;
    }

    public void SetLetter(char letter)
    {
        Letter = letter;
        DisplayLetter.Content = letter.ToString();
        Paint(LevelThemeColor.InputUnselectedLetter);
    }

    public void Select()
    {
        _animator.SetBool("Selected", true);
        Highlight();
    }

    public void Deselect()
    {
        _animator.SetBool("Selected", false);
        Paint(LevelThemeColor.InputUnselectedLetter);
    }

    public void SetSelectable(bool selectable)
    {
        _selectable = selectable;
        Paint(selectable ? LevelThemeColor.InputUnselectedLetter : LevelThemeColor.DisabledLetter);
    }

    public void SetHitBoxSize(float factor) => HitBox.LayoutRect!.SizeDelta = _defaultHitBoxSize * factor;

    /// Whether a point of the world lies in the letter's hit area.
    public bool Covers(Vector3 world)
    {
        var local = HitBox.Transform.InverseTransformPoint(world);
        return HitBox.LayoutRect!.Rect.Contains(new Vector2(local.X, local.Y));
    }

    /// Takes RemoveSeconds.
    public void RemoveLetter()
    {
        Paint(LevelThemeColor.IncorrectLetter);
        _animator.SetTrigger("RemoveLetter");
    }

    public void RevealFakeLetter()
    {
        SetSelectable(true);
        Highlight();
        _animator.SetTrigger("RevealFakeLetter");
    }

    /// Takes BecomeStarSeconds.
    public void BecomeStar()
    {
        SetSelectable(true);
        _animator.SetTrigger("BecomeStar");
        SoundManager.PlaySound(Sounds.FakeLetterBecomesGlow);
    }

    void Enter()
    {
        if (_selectable) Swiped?.Invoke(this);
    }

    void Highlight()
    {
        Paint(LevelThemeColor.SelectedLetter);
        LetterSelectionHighlight.Color = _theme.GetThemeColor(LevelThemeColor.SwipeLine);
    }

    void Paint(LevelThemeColor color) => DisplayLetter.Color = _theme.GetThemeColor(color);
}
