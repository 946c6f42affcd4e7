using KestovarWords.Engine;

namespace KestovarWords.Level;

/// The level's own coins.
public sealed class ShowMoneyAnimationItem(SummaryMoneyRewardAnimation money, long from, long to, float delay) : BaseSummarySequenceItem(money)
{
    protected override void OnRun()
    {
        money.PlayShow(from, to, OnCompleted);
        RequestNextAfterDelay(delay);
    }
}

/// The coins count up to what the level has made of them.
public sealed class ChangeMoneyAnimationItem(SummaryMoneyRewardAnimation money, long to, float delay) : BaseSummarySequenceItem(money)
{
    protected override void OnRun()
    {
        money.TweenCount(to, OnCompleted);
        RequestNextAfterDelay(delay);
    }

    protected override void OnSkip()
    {
        money.InstantChangeValueText(to);
        base.OnSkip();
    }
}

/// Offers to raise the reward for watching an ad. A skipped summary makes the offer too, and waits for the answer.
public sealed class TryDoubleRewardsByAdsItem(SummaryMoneyRewardAnimation money, Func<Task<(bool IsRaised, long Total)>>? doubleReward, float delay)
    : BriefSummarySequenceItem(money)
{
    bool _isSkipping, _isAnswered = doubleReward is null;

    protected override void OnRun()
    {
        if (doubleReward is null) GoOn();
        else OfferAsync(doubleReward).AvoidUnobserved();
    }

    protected override void OnSkip()
    {
        _isSkipping = true;
        if (!IsRunning) OnRun();
        else if (_isAnswered) GoOn();
    }

    async Task OfferAsync(Func<Task<(bool IsRaised, long Total)>> doubleReward)
    {
        var (isRaised, total) = (false, 0L);
        try
        {
            (isRaised, total) = await doubleReward();
        }
        catch (OperationCanceledException)
        {
            // The offer ended with the game.
        }
        catch (Exception error)
        {
            // The player goes on with what is already won.
            Log.Exception(error, money);
        }
        _isAnswered = true;
        if (isRaised && !_isSkipping)
        {
            money.TweenCount(total, GoOn);
            return;
        }
        if (isRaised) money.InstantChangeValueText(total);
        GoOn();
    }

    void GoOn() => RequestNextAfterDelay(_isSkipping ? 0 : delay);
}

/// Something won flies to the top bar, which counts it when it arrives. After a skip it counts at once.
public abstract class FlightAnimationItem(Component shown, Action<float> updateTopBar) : BaseSummarySequenceItem(shown)
{
    bool _counted;

    protected override void OnSkip()
    {
        Count(0);
        base.OnSkip();
    }

    protected void OnArrival(float remaining)
    {
        Count(remaining);
        OnCompleted();
    }

    void Count(float seconds)
    {
        if (_counted) return;
        _counted = true;
        updateTopBar(seconds);
    }
}

/// With a negative delay the next step begins when the coins have arrived.
public sealed class HideMoneyAnimationItem(SummaryMoneyRewardAnimation money, Action<float> updateMoney, float delay)
    : FlightAnimationItem(money, updateMoney)
{
    const float CountSeconds = 0.3f;

    protected override void OnRun()
    {
        money.PlayHide(() =>
        {
            OnArrival(CountSeconds);
            if (delay < 0) OnNextRequested();
        });
        if (delay >= 0) RequestNextAfterDelay(delay);
    }
}
