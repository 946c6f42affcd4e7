using KestovarWords.Engine;
using KestovarWords.Ui;

namespace KestovarWords.Framework;

/// Dims what lies behind the popups while at least one has asked for it.
public interface IFader
{
    void SetActive(bool active);
    void Show();
    void Hide();

    /// What has been given stays bright and takes input; all that lies below it is dimmed, also other popups.
    void DimBelow(Transform bright);
}

/// Lies on an image that covers the screen.
public sealed class Fader : Component, IFader
{
    const float FadeTime = 0.3f;

    /// How much light the image takes away where it shows fully.
    const float Density = 0.78f;

    /// So far it reaches over the edges of its layer.
    const float Beyond = 600;

    Image _fade = null!;

    /// Takes over in another place, so that nothing there changes its light in a single frame.
    Image _next = null!;

    Transform? _bright;
    Tween? _fadeTweener, _handover;
    int _counter;
    float _darkness, _share = 1;

    /// How strongly the image shows while popups are open.
    public float FadeAlpha { get; set; } = 1;

    public void SetActive(bool active)
    {
        _fade.Object.SetActive(active);
        _next.Object.SetActive(active);
    }

    public void Show()
    {
        if (_counter++ > 0) return;
        _fade.Color = _next.Color = ThemePalette.Get(LevelThemeColor.BackgroundGradient4).WithAlpha(0);
        _fade.CatchesInput = true;
        _darkness = 0;
        FadeTo(FadeAlpha);
    }

    public void Hide()
    {
        if (--_counter != 0) return;
        FadeTo(0).OnComplete(() => _fade.CatchesInput = false);
    }

    public void DimBelow(Transform bright)
    {
        if (ReferenceEquals(bright, _bright)) return;
        _bright = bright;
        // Nobody goes on typing into what has become dark.
        Keyboard.Focus = null;
        (_fade, _next) = (_next, _fade);
        (_fade.CatchesInput, _next.CatchesInput) = (_counter > 0, false);
        _fade.Transform.SetParent(bright.Parent, keepWorld: false);
        _fade.Transform.SetAsLastSibling();
        _fade.Transform.SiblingIndex = bright.SiblingIndex;
        _handover?.Cancel();
        _handover = Tweens.Value(0, 1, FadeTime, share =>
        {
            _share = share;
            Paint();
        }, this);
    }

    protected override void OnCreate()
    {
        _fade = Get<Image>()!;
        _next = SceneObject.WithRect(Object.Name, Transform.Parent).Add<Image>();
        _next.Sprite = _fade.Sprite;
        // The layer of a popup ends above a banner: the night doesn't.
        foreach (var image in (Image[])[_fade, _next]) image.LayoutRect!.Stretch(-Beyond, -Beyond, -Beyond, -Beyond);
        _fade.CatchesInput = _next.CatchesInput = false;
        Paint();
    }

    Tween FadeTo(float darkness)
    {
        _fadeTweener?.Cancel();
        return _fadeTweener = Tweens.Value(_darkness, darkness, FadeTime, value =>
        {
            _darkness = value;
            Paint();
        }, this);
    }

    /// The scenery lies below both images and is as dark as below a single one.
    void Paint()
    {
        var alpha = _darkness * _share;
        _fade.Color = _fade.Color.WithAlpha(alpha);
        _next.Color = _next.Color.WithAlpha((_darkness - alpha) / (1 - Density * alpha));
    }
}
