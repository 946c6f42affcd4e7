/*
 * Plays one rise or fall with a fade on an object that is already in place, then destroys that
 * object, so each instance plays once.
 */
using KestovarWords.Engine;

namespace KestovarWords.Ui;

public readonly record struct FloatingTextData(int Amount, System.Numerics.Vector3 Position, bool HideIcon);

/// An amount that rises or sinks from where it was won or spent, and is gone.
public sealed class FloatingText : Component
{
    public enum Direction { None, Up, Down }

    const float Way = 150, MoveSeconds = 1, MoveAfter = 0.1f, FadeSeconds = 0.6f, FadeAfter = 0.4f;

    public Image Icon { get; set; } = null!;

    public TarvoTextMesh AmountText { get; set; } = null!;

    public AlphaGroup CanvasGroup { get; set; } = null!;

    public void InitializeAndPlay(Sprite? icon, string text, Direction direction, bool hideIcon)
    {
        Icon.Object.SetActive(!hideIcon);
        // Without an icon the sprite that is already there stays.
        if (icon is not null) Icon.Sprite = icon;
        AmountText.Content = text;
        var way = direction switch
        {
            Direction.Up => Way,
            Direction.Down => -Way,
            _ => 0,
        };
        Tweens.MoveLocalY(Transform, Transform.LocalPosition.Y + way, MoveSeconds).SetEase(Ease.OutQuad).SetDelay(MoveAfter);
        // The fade ends at 0.4 + 0.6 = 1 second and takes the object with it, just before the move
        // would end at 1.1.
        Tweens.Alpha(CanvasGroup, 0, FadeSeconds).SetDelay(FadeAfter).OnComplete(() => Destroy(Object));
    }
}
