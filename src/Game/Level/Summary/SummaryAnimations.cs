using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Level;

/// All that a summary tells of a level, and in which order.
public sealed class SummaryAnimations : Component
{
    const float FadeSeconds = 0.2f;

    SummarySequenceController? _sequenceController;

    /// Everything that a skip takes from the screen.
    public AlphaGroup Results { get; set; } = null!;

    public SimpleAnimationWithText TitleAnimation { get; set; } = null!;
    public SummaryMoneyRewardAnimation MoneyAnimation { get; set; } = null!;
    public StreakRibbon StreakRibbon { get; set; } = null!;

    /// The frame around the points, which stay when the effect is over.
    public SceneObject MetaReward { get; set; } = null!;

    public UIFlyingMetaRewardEffect MetaRewardEffect { get; set; } = null!;
    public SimpleAnimationWithText SpeedAnimation { get; set; } = null!;
    public SceneObject TapToSkipObject { get; set; } = null!;

    public float MoneyDelay { get; set; } = 0.5f;
    public float RibbonDelay { get; set; } = 0.5f;
    public float MetaDelay { get; set; } = 0.5f;
    public float SpeedDelay { get; set; } = 0.5f;

    /// Until the next reset.
    public bool IsSkipping { get; private set; }

    public void FlyTo(Transform coins, Transform masteryPoints) =>
        (MoneyAnimation.Flight.TargetTransform, MetaRewardEffect.TargetTransform) = (coins, masteryPoints);

    public void PlayRegular(SummaryAnimationsData data, Action<float> updateMoney, Action<float> updateMetaRating, Action onComplete)
    {
        TapToSkipObject.SetActive(true);
        _sequenceController = new SummarySequenceController();
        foreach (var item in (ReadOnlySpan<BaseSummarySequenceItem>)
        [
            new TitleAnimationItem(TitleAnimation, string.Format(TextSet.LevelCompletePattern, data.LevelNumber + 1), MoneyDelay * 1.4f),
            new ShowMoneyAnimationItem(MoneyAnimation, data.MoneyData, RibbonDelay),
            new StreakRibbonAnimationItem(StreakRibbon, data.MaxStreak, MoneyDelay),
            // Long enough to read the sum.
            new ChangeMoneyAnimationItem(MoneyAnimation, data.MoneyData.ToMoney, MoneyDelay * 2),
            new HideMoneyAnimationItem(MoneyAnimation, updateMoney, MetaDelay),
            new MetaRatingAnimationItem(MetaRewardEffect, data.MetaData, updateMetaRating, SpeedDelay),
            new SpeedAnimationItem(SpeedAnimation, data.SpeedPassType),
        ])
            _sequenceController.Add(item);
        _sequenceController.Run(onComplete);
    }

    public void Skip()
    {
        IsSkipping = true;
        HideTapToSkip();
        Tweens.Alpha(Results, 0, FadeSeconds);
        _sequenceController?.Skip();
    }

    public void HideTapToSkip() => TapToSkipObject.SetActive(false);

    /// Nothing of the last result is left.
    public void Reset()
    {
        IsSkipping = false;
        HideTapToSkip();
        TitleAnimation.Hide();
        MoneyAnimation.Hide();
        StreakRibbon.Hide();
        MetaReward.SetActive(false);
        MetaRewardEffect.Hide();
        SpeedAnimation.Hide();
        Tweens.Cancel(Results);
        Results.Alpha = 1;
    }
}
