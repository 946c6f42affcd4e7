using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;

namespace KestovarWords.Level;

/// The won coins: their sum appears, counts up and flies to the top bar.
public sealed class SummaryMoneyRewardAnimation : SimpleAnimation
{
    const int OverTopBar = 1;

    long _from;
    HighlightInfo? _flying;

    /// What flies. It rests in the middle of its object.
    public Transform Label { get; set; } = null!;

    /// The top bar's coins.
    public Transform TargetTransform { get; set; } = null!;

    public Text Text { get; set; } = null!;

    public AnimationClip ShowClip { get; set; } = null!;
    public AnimationClip HideClip { get; set; } = null!;

    public float TextTweenDelay { get; set; } = 1.8f;
    public float TextTweenDuration { get; set; } = 0.5f;
    public float MoveDelay { get; set; } = 2.33f;
    public float MoveDuration { get; set; } = 0.66f;
    public AnimationCurve CurveX { get; set; } = AnimationCurve.Linear((0, 0), (1, 1));
    public AnimationCurve CurveY { get; set; } = AnimationCurve.Linear((0, 0), (1, 1));

    /// Counts as soon as it appears, where nothing else is told in between.
    public bool TweenTextOnShow { get; set; }

    public override void Hide()
    {
        Tweens.Cancel(Text);
        Tweens.Cancel(Label);
        Land();
        base.Hide();
    }

    public void PlayShow(long from, long to, Action? onComplete)
    {
        Label.LocalPosition = Vector3.Zero;
        // Its rays lie behind everything else.
        Transform.SetAsFirstSibling();
        _from = from;
        Text.Content = Format(from);
        if (TweenTextOnShow) TweenCount(to);
        Play(ShowClip.Name, onComplete);
    }

    /// A count that follows another begins where that one has ended.
    public void TweenCount(long to, Action? onComplete = null) => Tweens.Start(Text, TextTweenDuration, () =>
    {
        var from = _from;
        if (to != from) SoundManager.PlaySound(Sounds.RewardCountUp);
        return at => Text.Content = Format((long)(from + (to - from) * at));
    }).SetDelay(TextTweenDelay).OnComplete(() =>
    {
        _from = to;
        onComplete?.Invoke();
    });

    /// Ends a running count too.
    public void InstantChangeValueText(long value)
    {
        Tweens.Cancel(Text);
        Text.Content = Format(value);
    }

    public void PlayHide(Action? onComplete)
    {
        Play(HideClip.Name, null);
        Tweens.Start(Label, MoveDuration, () =>
        {
            // By now only the coins are left, and they fly over whatever lies in their way, the top bar too.
            _flying = ObjectHighlighter.HighlightObjects([Label], OverTopBar, SortingLayerIds.Modals);
            var (start, way) = (Label.Position, TargetTransform.Position - Label.Position);
            return at => Label.Position = start + new Vector3(way.X * CurveX.Evaluate((float)at), way.Y * CurveY.Evaluate((float)at), 0);
        }).SetEase(Ease.Linear).SetDelay(MoveDelay).OnStart(static () => SoundManager.PlaySound(Sounds.PuzzleAppear)).OnComplete(() =>
        {
            Land();
            onComplete?.Invoke();
        });
    }

    void Land()
    {
        if (_flying is not null) ObjectHighlighter.Cleanup(_flying);
        _flying = null;
    }

    static string Format(long coins) => "$" + TextFormatter.Commas(coins);
}
