/*
 * Steps that SummarySequenceController runs one after another to tell a level's result. Each
 * starts a sound or an animation in OnRun, then asks for the next step after its delay or when its
 * clip calls back. Brief steps are over at that moment, while the title and the mastery points may
 * play on beside later steps and report their end separately. A skip ends a step at once, except a
 * title that has to be read to its end.
 */
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;

namespace KestovarWords.Level;

public sealed class TitleAnimationItem(SimpleAnimationWithText title, string text, float delay) : BaseSummarySequenceItem(title)
{
    bool _isSkipping;

    /// The title is read to its end, and stays.
    public bool DisableHideWhenSkipped { get; init; }

    protected override void OnRun()
    {
        SoundManager.PlaySound(Sounds.DashTrans);
        title.PlayWithText(text, OnShown);
        RequestNextAfterDelay(delay);
    }

    protected override void OnSkip()
    {
        _isSkipping = true;
        // Only a title that is kept and playing right now holds up the skip. The pending request
        // for the next step is already cancelled by then, so OnShown has to make it.
        if (!DisableHideWhenSkipped || !IsRunning || !title.IsPlaying) base.OnSkip();
    }

    void OnShown()
    {
        if (_isSkipping) OnNextRequested();
        OnCompleted();
    }
}

public sealed class StreakRibbonAnimationItem(StreakRibbon ribbon, SummaryAnimationsData data, float delay) : BriefSummarySequenceItem(ribbon)
{
    protected override void OnRun()
    {
        ribbon.Show("", data.MaxStreak);
        RequestNextAfterDelay(delay);
    }
}

/// Praises the few attempts that a season's last level took.
public sealed class TriesStreakRibbonAnimationItem(StreakRibbon ribbon, SummaryAnimationsData data, float delay) : BriefSummarySequenceItem(ribbon)
{
    const int MostAttempts = 2;

    /// <summary>
    /// Counts up from the ribbon's minimum: 0 wrong attempts give that minimum, 1 gives one more,
    /// and 2 or 7 give two more.
    /// </summary>
    public static int IncorrectAttemptsToStreaks(int attempts) => Math.Clamp(attempts, 0, MostAttempts) + StreakRibbon.MinStreakCountToShow;

    protected override void OnRun()
    {
        SoundManager.PlaySound(Sounds.StreakLine);
        ribbon.Show("", IncorrectAttemptsToStreaks(data.IncorrectAttempts));
        RequestNextAfterDelay(delay);
    }
}

public sealed class MarbixAnimationItem(SummaryMarbixLabelAnimation label, float delay) : BriefSummarySequenceItem(label)
{
    protected override void OnRun()
    {
        SoundManager.PlaySound(Sounds.StreakLine);
        label.PlayShow();
        RequestNextAfterDelay(delay);
    }
}

/// The mastery points count up while they fly.
public sealed class MetaRatingAnimationItem(UIFlyingMetaRewardEffect effect, SummaryAnimationsData data, Action<float> updateMetaRating, float delay)
    : FlightAnimationItem(effect, updateMetaRating)
{
    protected override void OnRun()
    {
        effect.Play(data.MetaData.FromMeta, data.MetaData.ToMeta, OnArrival);
        RequestNextAfterDelay(delay);
    }

    /// <summary>
    /// The flight stops before the top bar counts at once. The base class lets the bar count a
    /// single time, whether by arrival or by skip.
    /// </summary>
    protected override void OnSkip()
    {
        effect.Stop();
        base.OnSkip();
    }
}

public sealed class SpeedAnimationItem(SummarySpeedResultAnimation speed, SummaryAnimationsData data) : BriefSummarySequenceItem(speed)
{
    protected override void OnRun()
    {
        SoundManager.PlaySound(Sounds.LetterSelected[^1]);
        // No delay here: the callback starts the next step. If it comes after a skip it does
        // nothing, as the controller has stopped listening by then.
        speed.PlayShow(data.SpeedPassType, OnNextRequested);
    }
}

public sealed class StarsAnimationItem(SummaryStarsAnimation stars, SummaryAnimationsData data, float delay) : BriefSummarySequenceItem(stars)
{
    protected override void OnRun()
    {
        SoundManager.PlaySound(Sounds.LetterSelected[^1]);
        // Nothing is called back from the count, so the delay alone decides when the next step
        // begins.
        stars.PlayShow(data.StarsData.StarsCollected, data.StarsData.TotalStars);
        RequestNextAfterDelay(delay);
    }
}

/// A panel comes in. One that outlives a skip shows its skip clip if the player hasn't seen it yet.
public class RewardsPanelAnimationItem(SimpleAnimation panel, string showClip, string skipClip = "") : BriefSummarySequenceItem(panel)
{
    public bool DisableHideWhenSkipped { get; init; }

    protected override void OnRun() => panel.Play(showClip, OnNextRequested);

    protected override void OnSkip()
    {
        // A panel already running keeps its own clip. No callback is needed, since the base class
        // lets the sequence go on right away.
        if (DisableHideWhenSkipped && !IsRunning) panel.Play(skipClip, null);
        base.OnSkip();
    }
}

public sealed class RewardsTitleShowAnimationItem(SimpleAnimation title) : RewardsPanelAnimationItem(title, Clip, Clip)
{
    public const string Clip = "RewardsTitleShow";
}

public sealed class RewardsTitleHideAnimationItem(SimpleAnimation title) : BriefSummarySequenceItem(title)
{
    public const string Clip = "RewardsTitleHide";

    /// <summary>
    /// The next step begins within this call, while the title is still leaving.
    /// </summary>
    protected override void OnRun()
    {
        title.Play(Clip, null);
        OnNextRequested();
    }
}

/// <summary>
/// Shows nothing itself; a delay of zero or less goes on at once.
/// </summary>
public sealed class WaitSecondsSequenceItem(Component summary, float delay) : BriefSummarySequenceItem(summary)
{
    protected override void OnRun() => RequestNextAfterDelay(delay);
}
