/*
 * Draws a cell from its images, its letter and an animator. Lasting states are set as animator
 * flags and single effects as triggers; selection also switches image objects on and off. The
 * animator is the only place where the fillable state is kept, and both steps of disappearing read
 * it back from there. ToggleFillable must therefore have run before either of them.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Ui;

namespace KestovarWords.OlderLevels;

/// What is drawn of a cell.
public sealed class Tile : Component
{
    public Animator Animator { get; set; } = null!;
    public Text Letter { get; set; } = null!;

    /// All of the tile but its letter and its pulse.
    public IReadOnlyList<Image> Sprites { get; set; } = [];

    public Image PulseGlow { get; set; } = null!;
    public Image Filled { get; set; } = null!;
    public Image Selected { get; set; } = null!;
    public Image SelectedGlow { get; set; } = null!;

    public void SetTileCharacter(char character)
    {
        Letter.Content = character.ToString();
        // ClearTileCharacter only hides the letter, so a new character has to show it again.
        Letter.Object.SetActive(true);
    }

    public void ClearTileCharacter() => Letter.Object.SetActive(false);

    /// <summary>
    /// The filled image and the selected glow can share a layer because ToggleSelected shows only
    /// one of them at a time. With order 10 they lie at 10, the selected image at 11 and the letter
    /// at 13, so tiles that overlap need orders at least 4 apart. Each of these parts must carry a
    /// SortingGroup.
    /// </summary>
    public void SetTileOrderLayer(int order)
    {
        SetOrder(Filled, order);
        SetOrder(SelectedGlow, order);
        SetOrder(Selected, order + 1);
        SetOrder(Letter, order + 3);

        static void SetOrder(Component part, int order) => part.Get<SortingGroup>()!.SortingOrder = order;
    }

    public void ToggleSelected(bool on)
    {
        Filled.Object.SetActive(!on);
        SelectedGlow.Object.SetActive(on);
        Animator.SetBool("Selected", on);
    }

    public void ToggleFillable(bool on) => Animator.SetBool("Fillable", on);

    public void ToggleVertical(bool on) => Animator.SetBool("VerticalSlot", on);

    public void ToggleFilled(bool on) => Animator.SetBool("Filled", on);

    public void ToggleCompleted(bool on) => Animator.SetBool("Completed", on);

    public void PrepareToDisappear()
    {
        if (Animator.GetBool("Fillable")) Animator.SetTrigger("PrepareDisappear");
    }

    public void Disappear()
    {
        // A cell that can't be filled has nothing to take away, so it also stays silent.
        if (!Animator.GetBool("Fillable")) return;
        Animator.SetTrigger("Disappear");
        SoundManager.PlaySound(Sounds.LetterDisappear);
    }

    public void Pulse() => Animator.SetTrigger("Pulse");

    /// Each part keeps its own opacity.
    public void SetTileColor(Color color)
    {
        foreach (var sprite in Sprites) sprite.Color = color.WithAlpha(sprite.Color.A);
    }

    public void SetPulseColor(Color color) => PulseGlow.Color = color;

    public void SetFontColor(Color color) => Letter.Color = color;

    public void SetFontSize(float size) => Letter.FontSize = size;

    public void SetFontPosition(Vector2 position) => Letter.Transform.LocalPosition = new Vector3(position, 0);

    public void SetSprites(Sprite? cell, Sprite? selectedCell, Sprite? selectedCellGlow) =>
        (Filled.Sprite, Selected.Sprite, SelectedGlow.Sprite) = (cell, selectedCell, selectedCellGlow);
}
