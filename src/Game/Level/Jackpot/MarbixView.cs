using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Tutorials;
using KestovarWords.Ui;

namespace KestovarWords.Level;

public interface IMarbixView : IView
{
    void Toggle(bool show);

    /// Shows the jackpot as it stands after so many wrong answers, of which only some count.
    void SetInitialState(int coins, int maxAttempts, int wrong);

    Task ShowIntroAnimationAsync();

    /// A bolt strikes the ring, and the jackpot shrinks to the given coins.
    void DecrementJackpot(int coins);

    /// The space in the world that the crossword leaves to the ring.
    void PlaceRing(Rect free);
}

public sealed class MarbixView : SpecialLevelView, IMarbixView
{
    const int MostGuesses = 4;
    const float BoltSeconds = 0.55f, StrikeSeconds = 0.15f;

    /// Size of the ring with the air around it, and how far below the top of its space it hangs if it can.
    const float RingRoom = 444, RingDepth = 240;

    static readonly Vector3 BoltStart = new(0, 0, 49), BeforeRing = new(0, 0, 0.5f);

    public MarbixJackpotView Jackpot { get; set; } = null!;
    public Template Lightning { get; set; } = null!;

    /// Bolts fly in front of the crossword.
    public Transform Sky { get; set; } = null!;

    protected override void OnCreate() => HighlightableObjectCache.Add(this, HighlightableObject.MarbixJackpot, Jackpot);

    protected override void OnDestroy() => HighlightableObjectCache.RemoveAll(this);

    public void Toggle(bool show)
    {
        SetShown(show);
        if (show) Jackpot.Group.Alpha = 1;
    }

    public void SetInitialState(int coins, int maxAttempts, int wrong) =>
        Jackpot.Initialize(maxAttempts, coins, Math.Clamp(maxAttempts - wrong, 0, MostGuesses));

    public Task ShowIntroAnimationAsync()
    {
        Jackpot.Darken();
        return PlayIntroAsync(Sounds.MarbixIntro, fadesAt: 0);
    }

    public void DecrementJackpot(int coins)
    {
        Lightning.Instantiate<Lightning>(Sky).Fire(BoltStart, Jackpot.Transform.Position - BeforeRing, BoltSeconds);
        SoundManager.PlaySound(Sounds.MarbixWrong);
        Tweens.Wait(StrikeSeconds, () => Jackpot.Decrement(coins), this);
    }

    public void PlaceRing(Rect free)
    {
        var size = Math.Clamp(MathF.Min(free.Width, free.Height) / RingRoom, 0.1f, 1);
        var half = size * RingRoom / 2;
        Jackpot.Transform.LocalScale = new Vector3(size);
        Jackpot.Transform.Position = new Vector3(
            Math.Clamp(0, free.XMin + half, MathF.Max(free.XMin + half, free.XMax - half)),
            Math.Clamp(free.YMax - RingDepth, free.YMin + half, MathF.Max(free.YMin + half, free.YMax - half)),
            Jackpot.Transform.Position.Z);
    }
}

/// The ring around the jackpot: a part of it goes out with every wrong answer.
public sealed class MarbixJackpotView : Component
{
    const float DecrementTime = 1.4f, SwellTime = DecrementTime / 5, CountTime = DecrementTime * 4 / 5, RaysTime = DecrementTime * 3 / 5;
    const float SwellSize = 1.1f, LightTime = 0.5f;

    int _segments, _currentSegment, _currentCoinCount;
    float _segmentSize, _fill;
    bool _isDark;

    public AlphaGroup Group { get; set; } = null!;
    public Animator Animator { get; set; } = null!;
    public Text CoinText { get; set; } = null!;

    /// The lit ring in quarters, clockwise from the top.
    public IReadOnlyList<Image> Quarters { get; set; } = [];

    public Transform CoinContainer { get; set; } = null!;
    public SceneObject GodRays { get; set; } = null!;

    /// Lines between the parts.
    public MultiTemplateInstantiator Markers { get; set; } = null!;

    /// Empty until the coin has flown into it.
    public void Darken()
    {
        _isDark = true;
        SetFill(0);
        CoinContainer.Object.SetActive(false);
        Markers.DestroyAllObjects();
    }

    public void Initialize(int availableGuesses, int startingCoins, int guessesRemaining)
    {
        StopMoving();
        (_segments, _segmentSize) = (availableGuesses + 1, 1f / (availableGuesses + 1));
        _currentSegment = availableGuesses <= 0 ? _segments : guessesRemaining + 1;
        _currentCoinCount = startingCoins;
        CoinContainer.Object.SetActive(true);
        GodRays.SetActive(true);
        GodRays.Transform.LocalScale = Vector3.One;
        Markers.DestroyAllObjects();
        for (var i = 0; i < _segments; i++)
            Markers.InstantiateOneOfMany<SceneObject>()!.Transform.LocalEulerAngles = new Vector3(0, 0, -360f / _segments * i);
        if (_isDark) Light(startingCoins);
        else Show(startingCoins, _segmentSize * _currentSegment);
    }

    public void Decrement(int newCoins)
    {
        _currentSegment--;
        Animator.SetTrigger("Decrement");
        if (_currentSegment <= 0) return;
        Tweens.Scale(CoinContainer, CoinContainer.LocalScale * SwellSize, SwellTime).OnComplete(() => CountDown(newCoins));
    }

    /// Takes over from a count that still runs, as who types fast soon makes the next mistake.
    void CountDown(int newCoins)
    {
        Tweens.Cancel(CoinText);
        Tweens.Cancel(this);
        Tweens.Scale(CoinContainer, 1, SwellTime);
        TweenHelper.TweenCount(CoinText, _currentCoinCount, newCoins, CountTime);
        _currentCoinCount = newCoins;
        Tweens.Value(_fill, _segmentSize * _currentSegment, CountTime, SetFill, this);
        if (_currentSegment == 1) Tweens.Scale(GodRays.Transform, 0, RaysTime).OnComplete(() => GodRays.SetActive(_currentSegment != 1));
    }

    /// The parts light one after the other while the coins are counted.
    void Light(int coins)
    {
        _isDark = false;
        Show(0, 0);
        Tweens.Value(0, _segmentSize * _currentSegment, LightTime, SetFill, this).SetEase(Ease.OutQuad);
        TweenHelper.TweenCount(CoinText, 0, coins, LightTime, count => $"{count}");
    }

    void Show(int coins, float fill)
    {
        CoinText.Content = $"{coins}";
        SetFill(fill);
    }

    /// Nothing of an earlier level goes on.
    void StopMoving()
    {
        foreach (var part in (ReadOnlySpan<Component>)[this, CoinText, CoinContainer, GodRays.Transform]) Tweens.Cancel(part);
        CoinContainer.LocalScale = Vector3.One;
    }

    void SetFill(float fill)
    {
        _fill = fill;
        for (var i = 0; i < Quarters.Count; i++) Quarters[i].FillAmount = fill * Quarters.Count - i;
    }
}
