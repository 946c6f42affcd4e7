/*
 * Shows the ladder of gifts and hands the player's taps on as events. SetState may come again
 * while the popup is open: it restarts the clock, gives each tile its step and moves the progress
 * bar, whose changing value lights the lamps. DailyBonusRewardView turns a step into text and
 * animator parameters. The place and the animation of the gift to be had depend on the last
 * SetState, so they have to be asked for before the next one.
 */
using System.Numerics;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;

namespace KestovarWords.Home;

public sealed class DailyBonusPopupView : PopupView, IDailyBonusPopupView
{
    const float ClimbSeconds = 0.5f;

    public event Action? CloseClick;
    public event Action? RewardClickEvent;

    public IReadOnlyList<TarvoButton> CloseButtons { get; set; } = [];
    public Text HeaderText { get; set; } = null!;
    public Text TimerTitle { get; set; } = null!;
    public SimpleClock Clock { get; set; } = null!;

    /// Its value is the number of gifts taken.
    public Slider Progress { get; set; } = null!;

    /// Lamps along the bar, lit up to the next gift.
    public IReadOnlyList<SceneObject> Lamps { get; set; } = [];

    /// A shorter ladder leaves the last ones out.
    public IReadOnlyList<DailyBonusRewardView> Tiles { get; set; } = [];

    public Vector3 GiftPlace => ClaimableTile.Box.Position;

    /// <summary>
    /// Throws when no tile can be claimed, so GiftPlace and AnimateClaimableRewardAsync need an
    /// available gift.
    /// </summary>
    DailyBonusRewardView ClaimableTile => Tiles.First(tile => tile.Claimable);

    public void SetState(DailyBonusData data)
    {
        // Stopped first because the clock may still be ticking for an earlier state.
        Clock.StopTicking();
        Clock.Initialize(() => data.EndTime - SystemTime.Now, () => data.EndTime < SystemTime.Now, null);
        Clock.StartTicking();
        for (var i = 0; i < Tiles.Count; i++)
        {
            Tiles[i].Object.SetActive(i < data.RewardStates.Count);
            if (i >= data.RewardStates.Count) continue;
            var (state, step) = data.RewardStates[i];
            Tiles[i].SetState(state, step);
            // Only the last step of the ladder may shine, and only until it is taken.
            Tiles[i].ToggleGodrays(i == data.RewardStates.Count - 1 && state != DailyBonusState.Claimed);
        }
        var claimed = data.RewardStates.Count(step => step.State == DailyBonusState.Claimed);
        // Capped at the bar's end: with seven tiles, seven gifts taken still give 6.
        TweenHelper.TweenSlider(Progress, Progress.Value, Math.Min(claimed, Tiles.Count - 1), ClimbSeconds);
    }

    public Task AnimateClaimableRewardAsync(CancellationToken token) =>
        TaskUtils.FromCallback(done => ClaimableTile.AnimateGrant(done), token);

    protected override void OnCreate()
    {
        foreach (var tile in Tiles) tile.SetClaimButtonAction(() => RewardClickEvent?.Invoke());
        foreach (var button in CloseButtons) button.SetAction(() => CloseClick?.Invoke());
        HeaderText.Content = TextSet.DailyRewards;
        TimerTitle.Content = TextSet.TimeLeft;
        Progress.ValueChanged += LightLamps;
        // The event tells only of changes, so the lamps are set once for the value at the start.
        LightLamps(Progress.Value);
    }

    void LightLamps(float value)
    {
        // Two gifts taken give 2 and light lamps 0, 1 and 2; on the way there, at 1.5, only 0 and
        // 1 are lit.
        for (var i = 0; i < Lamps.Count; i++) Lamps[i].SetActive(i <= value);
    }
}

/// One gift of the ladder: taken, to be had now, or still ahead.
public sealed class DailyBonusRewardView : Component
{
    public Text QuantityText { get; set; } = null!;

    /// Has the parameters "Claimable", "Claimed" and "RequiresAd", and the trigger "Claim".
    public Animator Animator { get; set; } = null!;

    /// What the reward comes out of.
    public Transform Box { get; set; } = null!;

    public SceneObject? Godrays { get; set; }
    public TarvoButton WatchAdButton { get; set; } = null!;
    public TarvoButton ClaimButton { get; set; } = null!;
    public Text ClaimedText { get; set; } = null!;
    public float ClaimAnimationSeconds { get; set; }

    /// <summary>
    /// AnimateGrant leaves it as it is; only SetState changes it.
    /// </summary>
    public bool Claimable { get; private set; }

    public void SetState(DailyBonusState state, BalanceDailyBonusDTO step)
    {
        Claimable = state == DailyBonusState.Available;
        QuantityText.Content = TextFormatter.Cash(step.Reward.Quantity);
        Animator.SetBool("Claimed", state == DailyBonusState.Claimed);
        Animator.SetBool("RequiresAd", step.RequiresAdWatch);
        Animator.SetBool("Claimable", Claimable);
    }

    /// <summary>
    /// The trigger plays the opening while Claimed already turns the tile to its taken look. The
    /// callback comes after ClaimAnimationSeconds, which may be before the clip is over.
    /// </summary>
    public void AnimateGrant(Action onComplete)
    {
        Animator.SetTrigger("Claim");
        Animator.SetBool("Claimed", true);
        ToggleGodrays(false);
        Tweens.Wait(ClaimAnimationSeconds, onComplete, this);
    }

    public void ToggleGodrays(bool shown) => Godrays?.SetActive(shown);

    /// <summary>
    /// Both buttons get the same action, as the animator shows at most one of them. Whether an ad
    /// comes first is up to the listener.
    /// </summary>
    public void SetClaimButtonAction(Action action)
    {
        WatchAdButton.SetAction(action);
        ClaimButton.SetAction(action);
    }

    protected override void OnCreate()
    {
        WatchAdButton.SetText(TextSet.Ad);
        ClaimButton.SetText(TextSet.Claim);
        ClaimedText.Content = TextSet.Claimed;
    }
}
