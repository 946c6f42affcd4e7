using KestovarWords.Crossword;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;

namespace KestovarWords.Level;

/// The won coins: their sum appears and counts up, then coins fly to the top bar.
public sealed class SummaryMoneyRewardAnimation : Component
{
    Tween? _count;
    long _from;

    public Transform Coin { get; set; } = null!;

    public Text Text { get; set; } = null!;

    public FlyingRewardEffect Flight { get; set; } = null!;

    public ClipPlayer Animation { get; set; } = null!;

    public AnimationClip ShowClip { get; set; } = null!;

    public float TextTweenDelay { get; set; } = 0.3f;

    public float TextTweenDuration { get; set; } = 0.5f;

    public void Hide()
    {
        _count?.Cancel();
        Object.SetActive(false);
    }

    public void PlayShow(long from, Action onComplete)
    {
        _from = from;
        Text.Content = Format(from);
        Object.SetActive(true);
        Animation.Play(ShowClip.Name);
        Tweens.Wait(ShowClip.Length, onComplete, this);
    }

    public void TweenCount(long to, Action onComplete)
    {
        _count = TweenHelper.TweenCount(Text, _from, to, TextTweenDuration, Format).SetDelay(TextTweenDelay).OnComplete(onComplete);
        if (to != _from) _count.OnStart(static () => SoundManager.PlaySound(Sounds.RewardCountUp));
    }

    /// Ends a running count too.
    public void InstantChangeValueText(long value)
    {
        _count?.Cancel();
        Text.Content = Format(value);
    }

    /// The callback hears when the first coin arrives, and in how many seconds the others follow.
    public async Task PlayFlight(Action<float> onFirstArrival)
    {
        SoundManager.PlaySound(Sounds.PuzzleAppear);
        Flight.Transform.Position = Coin.Position;
        onFirstArrival(await Flight.PlayAsync());
    }

    static string Format(long coins) => "$" + TextFormatter.Commas(coins);
}
