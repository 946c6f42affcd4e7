using KestovarWords.Crossword;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Level;

public sealed class TitleAnimationItem(SimpleAnimationWithText title, string text, float delay) : BaseSummarySequenceItem(title)
{
    protected override void OnRun()
    {
        SoundManager.PlaySound(Sounds.DashTrans);
        title.PlayWithText(text, Complete);
        RequestNextAfterDelay(delay);
    }
}

/// The level's own coins.
public sealed class ShowMoneyAnimationItem(SummaryMoneyRewardAnimation money, SummaryAnimationsMoneyData data, float delay) : BaseSummarySequenceItem(money)
{
    protected override void OnRun()
    {
        money.PlayShow(data.FromMoney, Complete);
        RequestNextAfterDelay(delay);
    }
}

public sealed class StreakRibbonAnimationItem(StreakRibbon ribbon, int maxStreak, float delay) : BaseSummarySequenceItem(ribbon)
{
    protected override void OnRun()
    {
        ribbon.Show("", maxStreak);
        RequestNextAfterDelay(delay);
        Complete();
    }
}

/// The coins count up to what the streak has made of them.
public sealed class ChangeMoneyAnimationItem(SummaryMoneyRewardAnimation money, long to, float delay) : BaseSummarySequenceItem(money)
{
    protected override void OnRun()
    {
        money.TweenCount(to, Complete);
        RequestNextAfterDelay(delay);
    }

    protected override void OnSkip() => money.InstantChangeValueText(to);
}

/// Something won flies to the top bar, which counts it when it arrives. After a skip it counts at once.
public abstract class FlightAnimationItem(Component shown, Action<float> updateTopBar) : BaseSummarySequenceItem(shown)
{
    bool _counted;

    protected override void OnSkip() => Count(0);

    protected void OnArrival(float remaining)
    {
        Count(remaining);
        Complete();
    }

    void Count(float seconds)
    {
        if (_counted) return;
        _counted = true;
        updateTopBar(seconds);
    }
}

public sealed class HideMoneyAnimationItem(SummaryMoneyRewardAnimation money, Action<float> updateMoney, float delay)
    : FlightAnimationItem(money, updateMoney)
{
    protected override void OnRun()
    {
        money.PlayFlight(OnArrival).AvoidUnobserved();
        RequestNextAfterDelay(delay);
    }
}

/// The mastery points count up while they fly.
public sealed class MetaRatingAnimationItem(
    UIFlyingMetaRewardEffect effect, SummaryAnimationsMetaData data, Action<float> updateMetaRating, float delay)
    : FlightAnimationItem(effect, updateMetaRating)
{
    protected override void OnRun()
    {
        effect.Play(data.FromMeta, data.ToMeta, OnArrival);
        RequestNextAfterDelay(delay);
    }

    protected override void OnSkip()
    {
        effect.Stop();
        base.OnSkip();
    }
}

public sealed class SpeedAnimationItem(SimpleAnimationWithText speed, PassType passType) : BaseSummarySequenceItem(speed)
{
    protected override void OnRun()
    {
        SoundManager.PlaySound(Sounds.LetterSelected[^1]);
        speed.PlayWithText(passType.ToString().ToUpperInvariant(), () =>
        {
            RequestNext();
            Complete();
        });
    }
}
