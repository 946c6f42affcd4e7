/*
 * Shows the month's progress in a popup. The controller reads the rewards state once, when it is
 * made, and hands it to the view: first the next reward or its absence, then the star counts. The
 * view sets its texts and bar at once but keeps the counts, and starts the star animations only
 * when the popup has finished opening.
 */
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;

namespace KestovarWords.Challenges;

public interface IDCPopupController : IPopupController;

public interface IMonthlyRewardsPopupView : IView
{
    event Action? CloseClick;

    void ShowNextReward(int starsRequired, IReadOnlyList<BalanceRewardDTO> rewards);

    /// The month's stars count up from those last claimed.
    void ShowCurrentReward(int totalStars, int lastClaimed, int starsToday);

    /// Nothing is left to be won this month.
    void HideNextReward();
}

/// Tells how far the stars of the month have brought the player.
public sealed class DCPopupController : BasePopupController<IMonthlyRewardsPopupView>, IDCPopupController
{
    public override string PopupName => "Daily Challenge Reward Popup";

    public DCPopupController(IMonthlyRewardsPopupView view, IDailyChallengeRewardsController rewards) : base(view)
    {
        Listen(() => ScreenView.CloseClick += Close, () => ScreenView.CloseClick -= Close);
        // This must come before ShowCurrentReward, which scales the bar by the number of stars
        // stored here.
        if (rewards.NextReward is { } next) ScreenView.ShowNextReward(next.StarRequired, next.Rewards);
        else ScreenView.HideNextReward();
        ScreenView.ShowCurrentReward(rewards.StarCount, rewards.LastStarCountClaimed, rewards.StarsCollectedToday);
    }
}

/// A number of stars that counts to its new value.
public sealed class StarRequirement : Component
{
    const float CountSeconds = 1;

    long _currentStarCount;

    public Text Text { get; set; } = null!;

    public void Set(long stars)
    {
        _currentStarCount = stars;
        Text.Content = TextFormatter.Commas(stars);
    }

    /// <summary>
    /// The stored count jumps to the goal at once while the text takes a second to follow, so
    /// another call would start from the goal and not from the number then on screen.
    /// </summary>
    public void CountTo(long stars)
    {
        TweenHelper.TweenCount(Text, _currentStarCount, stars, CountSeconds);
        _currentStarCount = stars;
    }
}

/// A star that the last crossword may have brought.
public sealed class MonthlyModalDailyStarView : Component
{
    public Animator Animator { get; set; } = null!;

    /// <summary>
    /// The name must match the shot that the template adds to the animator.
    /// </summary>
    public void Collect() => Animator.SetTrigger("Collect");
}

public sealed class MonthlyRewardsPopupView : PopupView, IMonthlyRewardsPopupView
{
    const float StarDelay = 0.3f;

    (int Total, int LastClaimed, int Today) _stars;
    int _starsRequired;

    public event Action? CloseClick;

    public Text HeaderText { get; set; } = null!;
    public Text StarsTodayText { get; set; } = null!;
    public IReadOnlyList<TarvoButton> CloseButtons { get; set; } = [];
    public StarRequirement PlayerStars { get; set; } = null!;
    public StarRequirement NextStars { get; set; } = null!;

    /// The way from the stars that the player has to the next reward.
    public Slider Progress { get; set; } = null!;

    public Text NextRewardsText { get; set; } = null!;
    public SceneObject NextRewards { get; set; } = null!;
    public IReadOnlyList<MonthlyModalDailyStarView> DailyStars { get; set; } = [];

    /// <summary>
    /// Puts the largest quantity first. Each tile learns how many there are, since they share the
    /// width of the row. Tiles are added and none removed, so this is to be called once for a
    /// popup.
    /// </summary>
    public void ShowNextReward(int starsRequired, IReadOnlyList<BalanceRewardDTO> rewards)
    {
        _starsRequired = starsRequired;
        NextRewardsText.Content = TextSet.NextRewards;
        NextStars.Set(starsRequired);
        foreach (var reward in rewards.OrderByDescending(reward => reward.Quantity)) new MonthlyRewardTemplate(reward, rewards.Count).Make().Under(NextRewards);
    }

    /// <summary>
    /// The text takes over the room of the hidden tiles. The required stars stay 0, which
    /// ShowCurrentReward takes as the sign that nothing is left.
    /// </summary>
    public void HideNextReward()
    {
        NextRewardsText.Content = TextSet.DailyChallengeComplete;
        NextRewardsText.Object.Fill(left: 90, top: 720, right: 90, bottom: 70);
        NextRewards.SetActive(false);
        NextStars.Object.SetActive(false);
    }

    /// <summary>
    /// With 11 stars and 25 required the bar stands at 11 of 25. With nothing left to win both
    /// value and maximum are 1, so it is full, and the maximum is never 0.
    /// </summary>
    public void ShowCurrentReward(int totalStars, int lastClaimed, int starsToday)
    {
        _stars = (totalStars, lastClaimed, starsToday);
        PlayerStars.Set(lastClaimed);
        Progress.MaxValue = Math.Max(_starsRequired, 1);
        Progress.Value = _starsRequired > 0 ? totalStars : 1;
    }

    protected override void OnCreate()
    {
        HeaderText.Content = TextSet.ChallengeProgress;
        StarsTodayText.Content = TextSet.StarsCollectedToday;
        // The event is looked up at the click, so a listener that subscribes later is still
        // reached.
        foreach (var button in CloseButtons) button.SetAction(() => CloseClick?.Invoke());
    }

    protected override void OnOpenComplete()
    {
        PlayerStars.CountTo(_stars.Total);
        // Two stars light up after 0 and 0.3 seconds, and the third stays dark. The limit guards
        // the list against a count above the number of stars drawn.
        for (var i = 0; i < Math.Min(_stars.Today, DailyStars.Count); i++) Tweens.Wait(i * StarDelay, DailyStars[i].Collect, this);
    }
}
