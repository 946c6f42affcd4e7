/*
 * Gives fading code one alpha to read and write: each constructor fills one of the two fields, and
 * the members ask the image first, whose alpha sits in its color, and otherwise turn to the group.
 */
using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// Something that can fade: one image, or a whole group.
public sealed class ImageOrCanvasGroup
{
    readonly Image? _image;
    readonly AlphaGroup? _canvasGroup;

    public ImageOrCanvasGroup(Image image) => _image = image;

    public ImageOrCanvasGroup(AlphaGroup canvasGroup) => _canvasGroup = canvasGroup;

    public float Alpha
    {
        get => _image?.Color.A ?? _canvasGroup!.Alpha;
        set
        {
            if (_image is not null) _image.Color = _image.Color.WithAlpha(value);
            else _canvasGroup!.Alpha = value;
        }
    }

    public SceneObject SceneObject => _image?.Object ?? _canvasGroup!.Object;

    public LayoutRect RectTransform => SceneObject.LayoutRect!;
}
