/*
 * Plays a panel of rewards as one timed sequence. Init puts the line, the rows and the totals in
 * their hidden starting state; Play then schedules their tweens, and the order on screen comes
 * from the delays. RewardsAnimation passes both calls on to the list and the totals, and the list
 * passes them on to its rows. Init has to come before Play, because rows and totals move from the
 * values that it sets.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Ui;

namespace KestovarWords.Framework;

/// A panel of rewards: rows slide in one after another, a line grows, and the totals follow.
public sealed class RewardsAnimation : Component
{
    /// <summary>
    /// These delays are fixed and don't follow the number of rows. A fifth row starts at 1.4
    /// seconds, has slid in by 2.0 and shows its content fully at 2.8, when the line and the totals
    /// have already begun.
    /// </summary>
    const float LineWidth = 1050, LineDelay = 2.2f, TotalDelay = 2.6f;

    public LayoutRect Line { get; set; } = null!;

    public RewardList Rewards { get; set; } = null!;

    public RewardsTotalAnimation Total { get; set; } = null!;

    public void Init()
    {
        Line.SetWidth(0);
        Total.Init();
        Rewards.Init();
    }

    public void Play()
    {
        Rewards.PlayAnimation();
        Tweens.Value(0, LineWidth, 0.5, Line.SetWidth, Line).SetEase(Ease.OutSine).SetDelay(LineDelay);
        Total.PlayAnimation(TotalDelay);
    }
}

public sealed class RewardList : Component
{
    public List<RewardObjectAnimation> RewardObjects { get; init; } = [];

    public void Init()
    {
        // Prepares hidden rows too, so one that is switched on before the animation plays starts
        // from the right state.
        foreach (var reward in RewardObjects) reward.Init();
    }

    /// Rows that aren't shown take no time.
    public void PlayAnimation()
    {
        var delay = 1f;
        foreach (var reward in RewardObjects)
        {
            // A skipped row doesn't raise the delay: with the second of three hidden, the first
            // starts at 1.0 and the third at 1.1 seconds.
            if (!reward.ActiveAndEnabled) continue;
            reward.PlayShowAnimation(delay);
            delay += 0.1f;
        }
    }
}

/// One row: its background slides in from the left, then its content appears.
public sealed class RewardObjectAnimation : Component
{
    const float OutsideX = -1000;

    public LayoutRect BackgroundRect { get; set; } = null!;

    public AlphaGroup Content { get; set; } = null!;

    public void Init()
    {
        BackgroundRect.SetLocalPositionX(OutsideX);
        BackgroundRect.SetLocalScaleXY(0, 0);
        Content.Alpha = 0;
    }

    /// <summary>
    /// The background stays at scale 0 until its delay is over, and only then gets its full size
    /// and slides in. The content's fade starts when the slide completes, so a row is finished 0.6
    /// + 0.8 = 1.4 seconds after its delay.
    /// </summary>
    public void PlayShowAnimation(float delay) => BackgroundRect.DoAnchoredMoveX(0, 0.6f)
        .SetEase(Ease.OutBack)
        .SetDelay(delay)
        .OnStart(() =>
        {
            SoundManager.PlaySound("SFX_puzzleAppear_woosh");
            BackgroundRect.SetLocalScaleXY(1, 1);
        })
        .OnComplete(() => Tweens.Value(0, 1, 0.8, alpha => Content.Alpha = alpha, Content).OnStart(static () => SoundManager.PlaySound("SFX_leadInText")));
}

/// The sums below the rows: coins, then mastery points.
public sealed class RewardsTotalAnimation : Component
{
    const float ListStartY = -95;

    public TarvoTextMesh TotalText { get; set; } = null!;

    public LayoutRect RewardListRect { get; set; } = null!;

    public LayoutRect MoneyRect { get; set; } = null!;

    public TarvoTextMesh MoneyText { get; set; } = null!;

    public LayoutRect ExpRect { get; set; } = null!;

    public TarvoTextMesh ExpText { get; set; } = null!;

    public void Init()
    {
        MoneyRect.SetLocalScaleXY(0, 0);
        ExpRect.SetLocalScaleXY(0, 0);
        foreach (var text in new[] { TotalText, MoneyText, ExpText }) text.SetAlpha(0);
        RewardListRect.SetLocalPositionY(ListStartY);
    }

    /// <summary>
    /// The steps are offsets from the given delay. With 2.6, the heading fades in at 2.6, the coins
    /// grow at 3.0 with their text at 3.3, the list slides from 3.8 to 4.3, and the points grow at
    /// 4.2 with their text from 4.4 to 5.0. Moving one step means checking the overlaps with its
    /// neighbours.
    /// </summary>
    public void PlayAnimation(float delay)
    {
        FadeIn(TotalText, delay, "SFX_letterTrails");
        Grow(MoneyRect, delay + 0.4f);
        FadeIn(MoneyText, delay + 0.7f, "SFX_leadInText");
        Tweens.MoveLocalY(RewardListRect, 0, 0.5).SetEase(Ease.InOutSine).SetDelay(delay + 1.2f);
        Grow(ExpRect, delay + 1.6f);
        FadeIn(ExpText, delay + 1.8f, "SFX_leadInText");
    }

    /// <summary>
    /// The sound is tied to the tween's start, so it waits for the delay as well.
    /// </summary>
    static void FadeIn(Text text, float delay, string sound) =>
        Tweens.Alpha(text, 1, 0.6).SetEase(Ease.Linear).SetDelay(delay).OnStart(() => SoundManager.PlaySound(sound));

    static void Grow(LayoutRect part, float delay) =>
        Tweens.Scale(part, new Vector3(1, 1, 0), 0.3).SetEase(Ease.OutBack).SetDelay(delay).OnStart(static () => SoundManager.PlaySound("SFX_letterReveal3"));
}
