/*
 * Keeps one letter's character and whether it can be chosen, and turns the view's orders into
 * colours and animator triggers. Init must come before the other methods, which paint with the
 * theme or use the animator. A colour is simply overwritten by the latest call, so the order of
 * calls decides what is seen.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Ui;

namespace KestovarWords.Crossword.CircleInput;

/// One letter on the lantern. It shows what the lantern decides.
public sealed class InputLetter : Component
{
    /// <summary>
    /// InputLetterTemplate makes its clips as long as these, and the view waits for them, so a
    /// change here reaches both.
    /// </summary>
    public const float RemoveSeconds = 0.66667f;
    public const float BecomeStarSeconds = 0.4166667f;

    Animator _animator = null!;
    ILevelThemeMaster _theme = null!;

    public Text DisplayLetter { get; set; } = null!;
    public Graphic LetterSelectionHighlight { get; set; } = null!;
    public PointerTrigger HitBox { get; set; } = null!;

    public char Letter { get; private set; }

    /// Whether the letter can join a word.
    public bool Selectable { get; private set; } = true;

    /// Where it stands on the circle.
    public Vector2 Place => new(Transform.LocalPosition.X, Transform.LocalPosition.Y);

    public void Init(ILevelThemeMaster theme)
    {
        _theme = theme;
        _animator = Get<Animator>()!;
    }

    public void SetLetter(char letter)
    {
        Letter = letter;
        DisplayLetter.Content = letter.ToString();
        Paint(LevelThemeColor.InputUnselectedLetter);
    }

    public void Appear() => _animator.SetTrigger("Appear");

    public void Select()
    {
        _animator.SetBool("Selected", true);
        Highlight();
    }

    /// <summary>
    /// Paints the letter as free even if it isn't selectable; ResetState calls SetSelectable
    /// afterwards to put that right.
    /// </summary>
    public void Deselect()
    {
        _animator.SetBool("Selected", false);
        Paint(LevelThemeColor.InputUnselectedLetter);
    }

    public void SetSelectable(bool selectable)
    {
        Selectable = selectable;
        Paint(selectable ? LevelThemeColor.InputUnselectedLetter : LevelThemeColor.DisabledLetter);
    }

    /// Takes RemoveSeconds.
    public void RemoveLetter()
    {
        Paint(LevelThemeColor.IncorrectLetter);
        _animator.SetTrigger("RemoveLetter");
    }

    public void RevealFakeLetter()
    {
        // Must come before Highlight, whose colour it would overwrite.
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

    void Highlight()
    {
        Paint(LevelThemeColor.SelectedLetter);
        // The disc takes the colour of the swipe line, so that the two blend into one.
        LetterSelectionHighlight.Color = _theme.GetThemeColor(LevelThemeColor.SwipeLine);
    }

    void Paint(LevelThemeColor color) => DisplayLetter.Color = _theme.GetThemeColor(color);
}
