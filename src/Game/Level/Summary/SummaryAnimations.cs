using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Level;

/// All that a summary can tell of a level, and in which order it does for each kind of level.
public sealed class SummaryAnimations : Component
{
    const float FadeSeconds = 0.2f;

    /// Before the windows of a finished season close.
    const float SecondsToLook = 1.5f;

    const float FirstCountDelay = 1.2f, MoneyAfterTwoCounts = 0.8f;

    /// The next step waits until the coins are in the top bar.
    const float UntilArrival = -1;

    SummarySequenceController? _sequenceController;

    /// Everything that a skip takes from the screen.
    public AlphaGroup Results { get; set; } = null!;

    public SceneObject TapToSkipObject { get; set; } = null!;

    // Every level
    public SimpleAnimationWithText TitleAnimation { get; set; } = null!;
    public SummaryMoneyRewardAnimation MoneyAnimation { get; set; } = null!;
    public StreakRibbon StreakRibbon { get; set; } = null!;
    public UIFlyingMetaRewardEffect MetaRewardEffect { get; set; } = null!;

    /// The frame around the points, which stay when the effect is over.
    public SceneObject MetaReward { get; set; } = null!;

    public SummarySpeedResultAnimation SpeedAnimation { get; set; } = null!;

    public float MoneyDelay { get; set; } = 0.5f;
    public float RibbonDelay { get; set; } = 0.5f;
    public float MetaDelay { get; set; } = 0.5f;
    public float SpeedDelay { get; set; } = 0.5f;

    // Special levels and the end of a season
    public SummaryMarbixLabelAnimation MarbixAnimation { get; set; } = null!;
    public StreakRibbon TriesStreakRibbon { get; set; } = null!;
    public SimpleAnimation SeasonEnd { get; set; } = null!;
    public SimpleAnimationWithText SeasonTitleAnimation { get; set; } = null!;
    public SimpleAnimationWithText SeasonTextAnimation { get; set; } = null!;

    public float SeasonCompleteDelay { get; set; } = 1.5f;

    // The crossword of the day
    public SummaryStarsAnimation StarsAnimation { get; set; } = null!;
    public SimpleAnimation RewardsTitleAnimation { get; set; } = null!;
    public SummaryMoneyRewardAnimation RewardsMoneyAnimation { get; set; } = null!;
    public SummaryRewardsPanel RewardsPanel { get; set; } = null!;
    public SimpleAnimation RewardsPanelAnimation { get; set; } = null!;
    public SimpleAnimation NextRewardsTitleAnimation { get; set; } = null!;
    public SummaryRewardsPanel NextRewardsPanel { get; set; } = null!;
    public SimpleAnimation NextRewardsPanelAnimation { get; set; } = null!;

    public float StarsDelay { get; set; } = 1;
    public float MoneyHideDelay { get; set; } = 1;
    public float RewardsTitleDelay { get; set; } = 2;
    public float DailyChallengeMetaDelay { get; set; } = 0.5f;
    public float NextRewardsTitleDelay { get; set; } = 0.5f;

    /// Until the next reset.
    public bool IsSkipping { get; private set; }

    public void FlyTo(Transform coins, Transform masteryPoints) =>
        (MoneyAnimation.TargetTransform, RewardsMoneyAnimation.TargetTransform, MetaRewardEffect.TargetTransform) = (coins, coins, masteryPoints);

    public void PlayRegular(
        SummaryAnimationsData data, Action<float> updateMoney, Action<float> updateMetaRating, Func<Task<(bool, long)>>? doubleReward, Action onComplete) =>
        Play(onComplete,
        [
            .. LevelCoins(data),
            new StreakRibbonAnimationItem(StreakRibbon, data, MoneyDelay),
            .. TotalCoins(data, updateMoney, doubleReward, MetaDelay),
            .. PointsAndSpeed(data, updateMetaRating),
        ]);

    public void PlayMarbix(
        SummaryAnimationsData data, Action<float> updateMoney, Action<float> updateMetaRating, Func<Task<(bool, long)>>? doubleReward, Action onComplete) =>
        Play(onComplete,
        [
            .. LevelCoins(data),
            new MarbixAnimationItem(MarbixAnimation, MoneyDelay),
            .. TotalCoins(data, updateMoney, doubleReward, MetaDelay),
            .. PointsAndSpeed(data, updateMetaRating),
        ]);

    /// The coins count up twice: for the few attempts, then for the streak.
    public void PlayFinalKestovar(
        SummaryAnimationsData data, Action<float> updateMoney, Action<float> updateMetaRating, Func<Task<(bool, long)>>? doubleReward, Action onComplete)
    {
        var (from, to) = data.MoneyData;
        var halfWay = (long)(from + (float)(to - from) * 0.5f);
        Play(onComplete,
        [
            .. LevelCoins(data),
            new TriesStreakRibbonAnimationItem(TriesStreakRibbon, data, MoneyDelay),
            new ChangeMoneyAnimationItem(MoneyAnimation, halfWay, FirstCountDelay),
            new StreakRibbonAnimationItem(StreakRibbon, data, MoneyDelay),
            .. TotalCoins(data, updateMoney, doubleReward, MoneyAfterTwoCounts),
            .. PointsAndSpeed(data, updateMetaRating),
        ]);
    }

    /// Tells that the season is over, and which one begins.
    public void PlaySeasonEnd(SummaryAnimationsData data, Action onComplete)
    {
        HideResults();
        SeasonEnd.Play();
        Play(onComplete,
        [
            new TitleAnimationItem(SeasonTitleAnimation, string.Format(TextSet.SeasonCompletePattern, data.SeasonNumber), SeasonCompleteDelay),
            new TitleAnimationItem(SeasonTextAnimation, string.Format(TextSet.SeasonPattern, data.SeasonNumber + 1), 0) { DisableHideWhenSkipped = true },
            new WaitSecondsSequenceItem(this, SecondsToLook),
        ]);
        HideTapToSkip();
    }

    public void PlayDailyChallenge(SummaryAnimationsData data, Action<float> updateMoney, Action<float> updateMetaRating, Action onComplete) =>
        Play(onComplete,
        [
            new TitleAnimationItem(TitleAnimation, TextSet.ChallengeCompleted, StarsDelay),
            new StarsAnimationItem(StarsAnimation, data, RewardsTitleDelay),
            .. data.RewardsData is { Rewards.Count: > 0 } rewards ? EarnedRewards(rewards, updateMoney) : [],
            .. PointsAndSpeed(data, updateMetaRating),
            .. data.NextRewardsData is { } next ? NextRewards(next) : [],
        ]);

    public void Skip()
    {
        IsSkipping = true;
        HideTapToSkip();
        HideResults();
        _sequenceController?.Skip();
    }

    public void ShowTapToSkip() => TapToSkipObject.SetActive(true);

    public void HideTapToSkip() => TapToSkipObject.SetActive(false);

    /// Nothing of the last result is left.
    public void Reset()
    {
        IsSkipping = false;
        HideTapToSkip();
        foreach (var shown in (ReadOnlySpan<SimpleAnimation>)
        [
            TitleAnimation, MoneyAnimation, SpeedAnimation, MarbixAnimation, SeasonEnd, SeasonTitleAnimation, SeasonTextAnimation, StarsAnimation,
            RewardsTitleAnimation, RewardsMoneyAnimation, RewardsPanelAnimation, NextRewardsTitleAnimation, NextRewardsPanelAnimation,
        ])
            shown.Hide();
        StreakRibbon.Hide();
        TriesStreakRibbon.Hide();
        MetaReward.SetActive(false);
        MetaRewardEffect.Hide();
        RewardsPanel.Clear();
        NextRewardsPanel.Clear();
        Tweens.Cancel(Results);
        Results.Alpha = 1;
    }

    void Play(Action onComplete, ReadOnlySpan<BaseSummarySequenceItem> items)
    {
        ShowTapToSkip();
        _sequenceController = new SummarySequenceController();
        foreach (var item in items) _sequenceController.Add(item);
        _sequenceController.Run(onComplete);
    }

    void HideResults() => Tweens.Alpha(Results, 0, FadeSeconds);

    IEnumerable<BaseSummarySequenceItem> LevelCoins(SummaryAnimationsData data) =>
    [
        new TitleAnimationItem(TitleAnimation, string.Format(TextSet.LevelCompletePattern, data.LevelNumber), MoneyDelay * 1.4f),
        new ShowMoneyAnimationItem(MoneyAnimation, data.MoneyData.FromMoney, data.MoneyData.ToMoney, RibbonDelay),
    ];

    IEnumerable<BaseSummarySequenceItem> TotalCoins(
        SummaryAnimationsData data, Action<float> updateMoney, Func<Task<(bool, long)>>? doubleReward, float delay) =>
    [
        new ChangeMoneyAnimationItem(MoneyAnimation, data.MoneyData.ToMoney, MoneyDelay),
        new TryDoubleRewardsByAdsItem(MoneyAnimation, doubleReward, MoneyDelay),
        new HideMoneyAnimationItem(MoneyAnimation, updateMoney, delay),
    ];

    IEnumerable<BaseSummarySequenceItem> PointsAndSpeed(SummaryAnimationsData data, Action<float> updateMetaRating) =>
    [
        new MetaRatingAnimationItem(MetaRewardEffect, data, updateMetaRating, SpeedDelay),
        new SpeedAnimationItem(SpeedAnimation, data),
    ];

    IEnumerable<BaseSummarySequenceItem> EarnedRewards(SummaryRewardsPanelData rewards, Action<float> updateMoney)
    {
        yield return new RewardsTitleShowAnimationItem(RewardsTitleAnimation);
        if (rewards.GetMoneyReward() is { } coins)
        {
            yield return new ShowMoneyAnimationItem(RewardsMoneyAnimation, 0, coins.Quantity, MoneyHideDelay);
            yield return new HideMoneyAnimationItem(RewardsMoneyAnimation, updateMoney, UntilArrival);
        }
        if (rewards.HasPowerUpReward)
        {
            RewardsPanel.Setup(rewards, includeCurrency: false);
            yield return new RewardsPanelAnimationItem(RewardsPanelAnimation, "RewardsPanelShowHide");
        }
        yield return new RewardsTitleHideAnimationItem(RewardsTitleAnimation);
        yield return new WaitSecondsSequenceItem(this, DailyChallengeMetaDelay);
    }

    IEnumerable<BaseSummarySequenceItem> NextRewards(SummaryRewardsPanelData rewards)
    {
        NextRewardsPanel.Setup(rewards, includeCurrency: true);
        return
        [
            new WaitSecondsSequenceItem(this, NextRewardsTitleDelay),
            new RewardsTitleShowAnimationItem(NextRewardsTitleAnimation) { DisableHideWhenSkipped = true },
            new RewardsPanelAnimationItem(NextRewardsPanelAnimation, "NextRewardsPanelShow", "NextRewardsPanelSkip") { DisableHideWhenSkipped = true },
        ];
    }
}
