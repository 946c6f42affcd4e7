using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Level;
using KestovarWords.Ui;

namespace KestovarWords.Economy;

/// The night over the shop in which everything that was bought shows itself: coins burst, power-ups come one after another.
public sealed class ShopPurchaseAnimation : Component, IUIEffectsContainer
{
    const float SecondsBeforeMoney = 0.33f, SecondsAfterMoney = 0.2f;
    const float SecondsToReadAll = 2, SecondsToReadMoney = 0.5f;
    const float FirstRewardDelay = 1.1f, RewardInterval = 0.1f;

    CancellationTokenSource? _celebration;

    public ParticleSystem MoneyBurst { get; set; } = null!;
    public ClipPlayer Animation { get; set; } = null!;
    public AnimationClip AllRewardsClip { get; set; } = null!;
    public AnimationClip MoneyOnlyClip { get; set; } = null!;

    /// Clears the sky for the coins that fly to their counter.
    public AnimationClip LeaveClip { get; set; } = null!;

    public SummaryMoneyRewardAnimation Money { get; set; } = null!;

    /// Holds a copy of the template for each reward that isn't money.
    public MultiTemplateInstantiator Rewards { get; set; } = null!;

    /// From the middle of one reward to the next.
    public float RewardsSpacing { get; set; } = 265;

    /// Tints the window in which each reward lies.
    public Color RewardsBackgroundColor { get; set; } = Color.White;

    /// False again with the next celebration.
    public bool IsAnimationCancelled => DisposeToken.IsCancellationRequested;

    /// Ends with the celebration that was begun last.
    public CancellationToken DisposeToken => _celebration?.Token ?? default;

    public void AnimateRewards(List<BalanceRewardDTO> rewards, Action onComplete)
    {
        _celebration = new CancellationTokenSource();
        Object.SetActive(true);
        Rewards.DestroyAllObjects();
        long cash = 0;
        foreach (var reward in rewards)
        {
            if (reward.Type == RewardTypeDTO.Currency)
            {
                cash = reward.Quantity;
                continue;
            }
            var tile = Rewards.InstantiateOneOfMany<PowerUpReward>()!;
            tile.SetState(reward, "{0}");
            tile.BackgroundColor = RewardsBackgroundColor;
        }
        CelebrateAsync(cash, onComplete, _celebration.Token).AvoidUnobserved();
    }

    public void Cancel()
    {
        _celebration?.Cancel();
        Object.SetActive(false);
    }

    async Task CelebrateAsync(long cash, Action onComplete, CancellationToken cancelled)
    {
        try
        {
            var hasRewards = Rewards.GetObjectCount() > 0;
            Money.Hide();
            Animation.Play((hasRewards ? AllRewardsClip : MoneyOnlyClip).Name);
            BringRewards();
            await Frames.Seconds(SecondsBeforeMoney);
            if (cancelled.IsCancellationRequested) return;
            if (cash > 0)
            {
                MoneyBurst.Play();
                await TaskUtils.FromCallback(done => Money.PlayShow(0, cash, done));
                if (cancelled.IsCancellationRequested) return;
            }
            await Frames.Seconds(hasRewards ? SecondsToReadAll : SecondsToReadMoney);
            if (cancelled.IsCancellationRequested) return;
            Animation.Play(LeaveClip.Name);
            if (cash > 0) await TaskUtils.FromCallback(Money.PlayHide);
            Rewards.DestroyAllObjects();
        }
        finally
        {
            onComplete();
        }
        if (cancelled.IsCancellationRequested) return;
        await Frames.Seconds(SecondsAfterMoney);
        if (!IsDestroyed && !cancelled.IsCancellationRequested) Object.SetActive(false);
    }

    void BringRewards()
    {
        var middle = (Rewards.GetObjectCount() - 1) * 0.5f;
        for (var i = 0; i < Rewards.GetObjectCount(); i++)
            Rewards.InstantiatedObjects[i].Get<PowerUpRewardAnimation>()!.PlayAnimation(RewardsSpacing * (i - middle), FirstRewardDelay + RewardInterval * i);
    }
}
