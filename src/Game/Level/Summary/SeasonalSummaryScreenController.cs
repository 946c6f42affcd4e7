using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Home;

namespace KestovarWords.Level;

/// The summary of a season's level, special or not. A kind of level adds its own chain of animations, its happy moment and the way on.
public abstract class SeasonalSummaryScreenController<TResult>(SummaryServices services)
    : BaseTrivialSummaryScreenController<TResult>(services) where TResult : SeasonalLevelResult
{
    /// Time to look at the next season's house.
    const float PauseBeforeNextSeason = 1.5f;

    Task _offer = Task.CompletedTask;

    protected virtual float PauseBeforeNextLevel => 0.5f;

    protected virtual SummaryAnimationsData AnimationsData => new()
    {
        LevelNumber = GameData.SeasonData.CurrentLevel.Index,
        SeasonNumber = GameData.SeasonData.CurrentSeasonNumber,
        MaxStreak = (int)GameData.Streak + 1,
        SpeedPassType = GameData.PassType,
        MoneyData = new SummaryAnimationsMoneyData(GameData.LevelCoins, GameData.TotalCoins),
        MetaData = new SummaryAnimationsMetaData(0, GameData.MasteryPoints),
    };

    /// Why the player may be asked now whether he likes the game, or none.
    protected abstract RateUsTrigger? HappyMoment { get; }

    bool MayDoubleReward =>
        SeasonsController.GetPreviousLevel().RewardedAdsEnabled && Services.Settings.DoubleRewardUnlockLevel < SeasonsController.TotalPlayerLevel;

    protected abstract Task PlayAnimationAsync(Func<Task<(bool, long)>>? doubleReward);

    /// Nothing waits for the player any more.
    protected abstract Task GoToNextState();

    protected override Task OnOpenStart()
    {
        SummaryView.SetProgressData(GameData.SeasonData, SeasonsController.GetSeasonProgress());
        return Task.CompletedTask;
    }

    protected override async Task OnOpenComplete()
    {
        SummaryView.SetData(AnimationsData);
        await PlayAnimationAsync(MayDoubleReward ? MultiplyRewardByAds : null);
        if (IsLeft) return;
        await Frames.RealSeconds(GameData.SeasonData.IsLastLevel ? PauseBeforeNextSeason : PauseBeforeNextLevel);
        // A task that has taken over leaves the screen to the player.
        if (IsLeft || await Services.ScheduledTasksManager.Execute() || IsLeft) return;
        // What the player has won comes before what we wish.
        if (HappyMoment is { } moment) await Services.ShowRateUsCommand.ExecuteAsync(moment, DisposeToken);
        if (IsLeft) return;
        TopBarView.ToggleActivity(true);
        GoToNextState().AvoidUnobserved();
    }

    /// Nobody is kept here by an offer that has failed.
    protected override Task WaitForOfferAsync() => Task.WhenAny(_offer);

    Task<(bool, long)> MultiplyRewardByAds()
    {
        var offer = OfferAsync();
        _offer = offer;
        return offer;
    }

    async Task<(bool, long)> OfferAsync()
    {
        if (!Services.AdStrategy.CanAndShouldShow(AdType.Rewarded) || !Services.LevelBreak.TryAsk()) return default;
        var multiplier = Services.Settings.DoubleRewardProfitFactor;
        var offer = Services.PopupsManager.OpenWithResult<IRewardedAdsOfferPopupController, bool, RewardAdsOfferData>(new RewardAdsOfferData(multiplier)).AsUnasked();
        if (!await offer.WaitForResult()) return default;
        if (await Services.AdService.ShowAsync(AdPlacementName.RewardedDoubleReward) != AdEnding.Rewarded) return default;
        var extra = (int)((multiplier - 1) * GameData.TotalCoins);
        Services.Inventory.Grant(extra, RewardTypeDTO.Currency, 0, new TransactionContext(TransactionName.JourneyGameEnd));
        // What is shown is what the purse holds, whatever the factor rounds to.
        return (true, GameData.TotalCoins + extra);
    }
}
