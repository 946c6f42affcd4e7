using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;

namespace KestovarWords.Seasons;

/// How far below the canvas's upper edge a screen has its horizon.
public enum Horizon
{
    Level = 1130,

    /// Behind screens that are a house front from eaves to ground.
    Front = 1200,

    Lobby = 1350,
    Summary = 1500,

    /// Behind the whole house of a season's last level; the top bar hides how the sky ends.
    LastWindow = 1690,
}

public interface IBackgroundView : IView
{
    void ResetView();
    void ShowBackgroundByIndex(int index);

    /// Ends when the marble begins to appear, which has to be painted first.
    Task SetMarbix(bool on);

    void AnimateFadeOut(float delay, float duration, Action? onComplete);

    /// Ends when the other landscape begins to appear, which has to be painted first.
    Task AnimateBackgroundSwitch(int seasonNumber, Action? onComplete);

    void MoveHorizon(Horizon horizon);
}

/// What lies behind all screens: the landscape of the season, or the special place of a special level.
public sealed class BackgroundView : BaseView, IBackgroundView
{
    public const float SwitchSeconds = 1;

    const float GlideSeconds = 0.8f, MarbleSeconds = 0.3f;

    SeasonBackground? _currentBackgroundLayer, _nextBackgroundLayer;

    /// Lies behind the landscapes, once a final round has asked for it.
    FinalKestovarBackgroundView? _finalKestovarBackground;

    Tween? _fade, _glide;
    bool _isMarble;

    /// One for each season, in their order.
    public IReadOnlyList<SeasonBackground> Layers { get; set; } = [];

    /// Fades the landscapes as a whole.
    public AlphaGroup RegularCanvasGroup { get; set; } = null!;

    public SceneObject MarbixBackground { get; set; } = null!;

    protected override void OnCreate() => OnSizeChanged();

    protected override void OnSizeChanged()
    {
        var marble = MarbixBackground.Get<Image>()!;
        marble.LayoutRect!.SizeDelta = marble.Sprite!.Size * SeasonBackground.ScaleToCover(LayoutRect!.Size);
    }

    public void ResetView()
    {
        SetMarbix(false).AvoidUnobserved();
        if (_finalKestovarBackground?.Object.ActiveSelf != true) return;
        _finalKestovarBackground.Object.SetActive(false);
        _fade?.Cancel();
        RegularCanvasGroup.Alpha = 1;
        _currentBackgroundLayer?.Show();
    }

    public void ShowBackgroundByIndex(int index)
    {
        var next = _nextBackgroundLayer = Layers[index % Layers.Count];
        if (next == _currentBackgroundLayer) return;
        // Not only the last one: the game may have begun anew in another season.
        foreach (var other in Layers.Where(layer => layer != next)) other.Hide();
        _currentBackgroundLayer = next;
        next.Show();
    }

    public Task SetMarbix(bool on)
    {
        if (_isMarble == on) return Task.CompletedTask;
        _isMarble = on;
        if (on) return ShowMarbleAsync();
        HideMarble();
        return Task.CompletedTask;
    }

    /// The landscape stays until the marble is painted.
    async Task ShowMarbleAsync()
    {
        var marble = MarbixBackground.Get<Image>()!;
        await SpriteLibrary.Prepare(marble.Sprite!);
        if (!_isMarble || IsDestroyed) return;
        if (!MarbixBackground.ActiveSelf) marble.Color = marble.Color.WithAlpha(0);
        MarbixBackground.SetActive(true);
        FadeMarble(1);
    }

    void HideMarble() => FadeMarble(0).OnComplete(() =>
    {
        MarbixBackground.SetActive(false);
        MarbixBackground.Get<Image>()!.Sprite!.Release();
    });

    Tween FadeMarble(float alpha)
    {
        var marble = MarbixBackground.Get<Image>()!;
        Tweens.Cancel(marble);
        return Tweens.Alpha(marble, alpha, MarbleSeconds);
    }

    public void AnimateFadeOut(float delay, float duration, Action? onComplete)
    {
        ShowFinalKestovarBackground();
        _fade?.Cancel();
        RegularCanvasGroup.Alpha = 1;
        _currentBackgroundLayer?.LetThrough();
        _fade = Tweens.Alpha(RegularCanvasGroup, 0, duration).SetDelay(delay).OnComplete(onComplete);
    }

    void ShowFinalKestovarBackground()
    {
        _finalKestovarBackground ??= new FinalKestovarBackgroundTemplate().Make().Under(Object).Get<FinalKestovarBackgroundView>()!;
        _finalKestovarBackground.Transform.SetAsFirstSibling();
        _finalKestovarBackground.Object.SetActive(true);
        _finalKestovarBackground.Initialize();
    }

    public async Task AnimateBackgroundSwitch(int seasonNumber, Action? onComplete)
    {
        var next = _nextBackgroundLayer = Layers[(seasonNumber - 1) % Layers.Count];
        if (next == _currentBackgroundLayer)
        {
            onComplete?.Invoke();
            return;
        }
        await SpriteLibrary.Prepare(next.Landscape.Sprite!);
        if (IsDestroyed || _nextBackgroundLayer != next) throw new OperationCanceledException("Another landscape is wanted.");
        _currentBackgroundLayer?.PlayFadeOut(SwitchSeconds);
        _currentBackgroundLayer = next;
        next.PlayFadeIn(SwitchSeconds, onComplete);
    }

    public void MoveHorizon(Horizon horizon)
    {
        _glide?.Cancel();
        _glide = RegularCanvasGroup.LayoutRect!.DoAnchoredMoveY(SeasonBackground.Horizon - (float)horizon, GlideSeconds).SetEase(Ease.InOutQuad);
    }
}
