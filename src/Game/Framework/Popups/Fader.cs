using KestovarWords.Engine;
using KestovarWords.Ui;

namespace KestovarWords.Framework;

/// Dims what lies behind the popups while at least one has asked for it.
public interface IFader
{
    void SetActive(bool active);
    void Show();
    void Hide();
}

/// Lies on an image that covers the screen.
public sealed class Fader : Component, IFader
{
    const float FadeTime = 0.3f;

    Image _fade = null!;
    Tween? _fadeTweener;
    int _counter;

    /// How strongly the image shows while popups are open.
    public float FadeAlpha { get; set; } = 1;

    public void SetActive(bool active) => Object.SetActive(active);

    public void Show()
    {
        if (_counter++ > 0) return;
        _fadeTweener?.Cancel();
        _fade.Color = ThemePalette.Get(LevelThemeColor.BackgroundGradient4).WithAlpha(0);
        _fade.CatchesInput = true;
        _fadeTweener = Tweens.Alpha(_fade, FadeAlpha, FadeTime);
    }

    public void Hide()
    {
        if (--_counter != 0) return;
        _fadeTweener?.Cancel();
        _fadeTweener = Tweens.Alpha(_fade, 0, FadeTime).OnComplete(() => _fade.CatchesInput = false);
    }

    protected override void OnCreate()
    {
        _fade = Get<Image>()!;
        _fade.Color = _fade.Color.WithAlpha(0);
        _fade.CatchesInput = false;
    }
}
