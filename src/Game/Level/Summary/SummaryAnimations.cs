using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;

namespace KestovarWords.Level;

/// All that a summary can tell of a level, and in which order it does for each kind of level.
/// A skip ends every wait: whatever comes then isn't shown any more, but it still counts.
public sealed class SummaryAnimations : Component
{
    const float FadeSeconds = 0.2f;

    /// Before the windows of a finished season close.
    const float SecondsToLook = 1.5f;

    const float FirstCountDelay = 1.2f, MoneyAfterTwoCounts = 0.8f;

    /// How long the top bar counts the coins that have arrived.
    const float CountSeconds = 0.3f;

    /// More wrong attempts get no other praise.
    const int MostAttempts = 2;

    CancellationTokenSource _skip = new();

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

    public SimpleAnimationWithText SpeedAnimation { get; set; } = null!;

    public float MoneyDelay { get; set; } = 0.5f;
    public float RibbonDelay { get; set; } = 0.5f;
    public float MetaDelay { get; set; } = 0.5f;
    public float SpeedDelay { get; set; } = 0.5f;

    // Special levels and the end of a season
    public SimpleAnimation MarbixAnimation { get; set; } = null!;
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
    public bool IsSkipping => _skip.IsCancellationRequested;

    public void FlyTo(Transform coins, Transform masteryPoints) =>
        (MoneyAnimation.TargetTransform, RewardsMoneyAnimation.TargetTransform, MetaRewardEffect.TargetTransform) = (coins, coins, masteryPoints);

    public Task PlayRegularAsync(
        SummaryAnimationsData data, Action<float> updateMoney, Action<float> updateMetaRating, Func<Task<(bool, long)>>? doubleReward) =>
        PlayLevelAsync(data, () => ShowStreak(data), updateMoney, updateMetaRating, doubleReward, MetaDelay);

    public Task PlayMarbixAsync(
        SummaryAnimationsData data, Action<float> updateMoney, Action<float> updateMetaRating, Func<Task<(bool, long)>>? doubleReward) =>
        PlayLevelAsync(data, () => Show(() => MarbixAnimation.Play(), MoneyDelay, Sounds.StreakLine), updateMoney, updateMetaRating, doubleReward, MetaDelay);

    /// The coins count up twice: for the few attempts, then for the streak.
    public Task PlayFinalKestovarAsync(
        SummaryAnimationsData data, Action<float> updateMoney, Action<float> updateMetaRating, Func<Task<(bool, long)>>? doubleReward)
    {
        return PlayLevelAsync(data, PraiseAsync, updateMoney, updateMetaRating, doubleReward, MoneyAfterTwoCounts);

        async Task PraiseAsync()
        {
            var (from, to) = data.MoneyData;
            var tries = Math.Clamp(data.IncorrectAttempts, 0, MostAttempts) + StreakRibbon.MinStreakCountToShow;
            await Show(() => TriesStreakRibbon.Show("", tries), MoneyDelay, Sounds.StreakLine);
            await Show(() => MoneyAnimation.TweenCount((long)(from + (float)(to - from) * 0.5f)), FirstCountDelay);
            await ShowStreak(data);
        }
    }

    /// Tells that the season is over, and which one begins.
    public async Task PlaySeasonEndAsync(SummaryAnimationsData data)
    {
        HideResults();
        SeasonEnd.Play();
        await ShowTitle(SeasonTitleAnimation, string.Format(TextSet.SeasonCompletePattern, data.SeasonNumber), SeasonCompleteDelay);
        await ShowTitle(SeasonTextAnimation, string.Format(TextSet.SeasonPattern, data.SeasonNumber + 1), SecondsToLook);
    }

    public async Task PlayDailyChallengeAsync(SummaryAnimationsData data, Action<float> updateMoney, Action<float> updateMetaRating)
    {
        await ShowTitle(TitleAnimation, TextSet.ChallengeCompleted, StarsDelay);
        await Show(() => StarsAnimation.PlayShow(data.StarsData.StarsCollected, data.StarsData.TotalStars), RewardsTitleDelay, Sounds.LetterSelected[^1]);
        if (data.RewardsData is { Rewards.Count: > 0 } rewards) await ShowEarnedRewardsAsync(rewards, updateMoney);
        await ShowPointsAndSpeedAsync(data, updateMetaRating);
        if (data.NextRewardsData is { } next) await ShowNextRewardsAsync(next);
        if (IsSkipping) ShowDayAtOnce(data);
    }

    public void Skip()
    {
        HideTapToSkip();
        HideResults();
        MetaRewardEffect.Stop();
        _skip.Cancel();
    }

    public void ShowTapToSkip() => TapToSkipObject.SetActive(true);

    public void HideTapToSkip() => TapToSkipObject.SetActive(false);

    /// Nothing of the last result is left.
    public void Reset()
    {
        _skip = new CancellationTokenSource();
        HideTapToSkip();
        Tweens.Cancel(Results);
        Results.Alpha = 1;
        ClearResults();
        foreach (var shown in (ReadOnlySpan<SimpleAnimation>)
            [SeasonEnd, SeasonTitleAnimation, SeasonTextAnimation, NextRewardsTitleAnimation, NextRewardsPanelAnimation])
            shown.Hide();
        NextRewardsPanel.Clear();
    }

    /// What has faded away must not be heard later.
    void HideResults() => Tweens.Alpha(Results, 0, FadeSeconds).OnComplete(ClearResults);

    void ClearResults()
    {
        foreach (var shown in (ReadOnlySpan<SimpleAnimation>)
        [
            TitleAnimation, MoneyAnimation, SpeedAnimation, MarbixAnimation, StarsAnimation, RewardsTitleAnimation, RewardsMoneyAnimation, RewardsPanelAnimation,
        ])
            shown.Hide();
        StreakRibbon.Hide();
        TriesStreakRibbon.Hide();
        MetaReward.SetActive(false);
        MetaRewardEffect.Hide();
        RewardsPanel.Clear();
    }

    /// Levels differ in their praise, which comes before the coins count up.
    async Task PlayLevelAsync(
        SummaryAnimationsData data,
        Func<Task> praise,
        Action<float> updateMoney,
        Action<float> updateMetaRating,
        Func<Task<(bool, long)>>? doubleReward,
        float pointsDelay)
    {
        var (levelCoins, sum) = data.MoneyData;
        await ShowTitle(TitleAnimation, string.Format(TextSet.LevelCompletePattern, data.LevelNumber), MoneyDelay * 1.4f);
        await Show(() => MoneyAnimation.PlayShow(levelCoins, sum, null), RibbonDelay);
        await praise();
        await Show(() => MoneyAnimation.TweenCount(sum), MoneyDelay);
        if (doubleReward is not null) sum = await OfferAsync(doubleReward) ?? sum;
        await Pause(MoneyDelay);
        var coins = FlyCoinsAsync(MoneyAnimation, updateMoney);
        await Pause(pointsDelay);
        await ShowPointsAndSpeedAsync(data, updateMetaRating);
        await coins;
        // While it fades away, the sum is the whole one.
        if (IsSkipping) MoneyAnimation.InstantChangeValueText(sum);
    }

    /// Offers to raise the reward for watching an ad, and gives the new sum. A skipped summary makes the offer too, and waits for the answer.
    async Task<long?> OfferAsync(Func<Task<(bool IsRaised, long Total)>> doubleReward)
    {
        try
        {
            var (isRaised, total) = await doubleReward();
            if (!isRaised) return null;
            await Watch(done => MoneyAnimation.TweenCount(total, done));
            return total;
        }
        catch (OperationCanceledException)
        {
            // The offer ended with the game.
        }
        catch (Exception error)
        {
            // The player goes on with what is already won.
            Log.Exception(error, this);
        }
        return null;
    }

    async Task ShowPointsAndSpeedAsync(SummaryAnimationsData data, Action<float> updateMetaRating)
    {
        var points = FlyAsync(arrived => MetaRewardEffect.Play(data.MetaData.FromMeta, data.MetaData.ToMeta, arrived), updateMetaRating);
        await Pause(SpeedDelay);
        await Watch(done =>
        {
            SoundManager.PlaySound(Sounds.LetterSelected[^1]);
            SpeedAnimation.PlayWithText(data.SpeedText, done);
        });
        await points;
    }

    /// Nothing follows the day's result by itself, so whoever skips its telling reads it all the same.
    void ShowDayAtOnce(SummaryAnimationsData data)
    {
        Tweens.Cancel(Results);
        ClearResults();
        Results.Alpha = 1;
        TitleAnimation.PlayWithText(TextSet.ChallengeCompleted);
        StarsAnimation.PlayShow(data.StarsData.StarsCollected, data.StarsData.TotalStars);
        SpeedAnimation.PlayWithText(data.SpeedText);
        MetaRewardEffect.ShowArrived(data.MetaData.ToMeta);
    }

    async Task ShowEarnedRewardsAsync(SummaryRewardsPanelData rewards, Action<float> updateMoney)
    {
        await Watch(RewardsTitleAnimation.Play);
        if (rewards.GetMoneyReward() is { } coins)
        {
            await Show(() => RewardsMoneyAnimation.PlayShow(0, coins.Quantity, null), MoneyHideDelay);
            await FlyCoinsAsync(RewardsMoneyAnimation, updateMoney);
        }
        if (rewards.HasPowerUpReward)
        {
            RewardsPanel.Setup(rewards, includeCurrency: false);
            await Watch(RewardsPanelAnimation.Play);
        }
        await Show(() => RewardsTitleAnimation.Play(SummaryParts.Leave, null), DailyChallengeMetaDelay);
    }

    /// These stay to be read, so a skip shows them too.
    async Task ShowNextRewardsAsync(SummaryRewardsPanelData rewards)
    {
        NextRewardsPanel.Setup(rewards, includeCurrency: true);
        await Pause(NextRewardsTitleDelay);
        await NextRewardsTitleAnimation.PlayAsync(null, _skip.Token);
        await NextRewardsPanelAnimation.PlayAsync(IsSkipping ? SummaryParts.AtOnce : null, _skip.Token);
    }

    Task ShowTitle(SimpleAnimationWithText title, string text, float seconds) => Show(() => title.PlayWithText(text), seconds, Sounds.DashTrans);

    Task ShowStreak(SummaryAnimationsData data) => Show(() => StreakRibbon.Show("", data.MaxStreak), MoneyDelay);

    Task FlyCoinsAsync(SummaryMoneyRewardAnimation coins, Action<float> updateMoney) =>
        FlyAsync(arrived => coins.PlayHide(() => arrived(CountSeconds)), updateMoney);

    /// Something won flies to the top bar, which counts it when it arrives. After a skip it counts at once.
    async Task FlyAsync(Action<Action<float>> fly, Action<float> updateTopBar) =>
        updateTopBar(IsSkipping ? 0 : await TaskUtils.FromCallback(fly, _skip.Token));

    /// Begins something, and lets the next step follow after so many seconds, whether this one is over or not.
    Task Show(Action begin, float seconds, string? sound = null) => Watch(done =>
    {
        if (sound is not null) SoundManager.PlaySound(sound);
        begin();
        Tweens.Wait(seconds, done, this);
    });

    Task Pause(float seconds) => Watch(done => Tweens.Wait(seconds, done, this));

    /// Shows something to its end, unless the player skips.
    Task Watch(Action<Action> show) => IsSkipping ? Task.CompletedTask : TaskUtils.FromCallback(show, _skip.Token);
}
