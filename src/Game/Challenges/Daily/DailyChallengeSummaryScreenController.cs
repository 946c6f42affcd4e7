/*
 * Ends a daily challenge: grants the stars of the result, closes the crossword and gives the view
 * what its animation needs. All this waits until the screen is open; at the start of opening the
 * view is only set up for the daily challenge. The next button completes the controller with a
 * switch to the lobby, which its caller receives as the result.
 */
using KestovarWords.Framework;
using KestovarWords.Level;

namespace KestovarWords.Challenges;

public interface IDailyChallengeSummaryScreenController : IControllerWithResult<GameStateResult>;

/// Gives the player the day's stars and what they have earned, and shows what the next ones will bring.
public sealed class DailyChallengeSummaryScreenController : BaseTrivialSummaryScreenController<DailyChallengeSummaryModel>, IDailyChallengeSummaryScreenController
{
    readonly IDailyChallengeRewardsController _rewards;
    readonly IDailyChallengeCrosswordProgressRepository _crosswordProgress;

    public DailyChallengeSummaryScreenController(
        SummaryServices services, IDailyChallengeRewardsController rewards, IDailyChallengeCrosswordProgressRepository crosswordProgress) : base(services)
    {
        (_rewards, _crosswordProgress) = (rewards, crosswordProgress);
        Listen(() => SummaryView.NextButtonClickEvent += OnNextButtonClick, () => SummaryView.NextButtonClickEvent -= OnNextButtonClick);
    }

    protected override Task OnOpenStart()
    {
        SummaryView.SetDailyChallengeData();
        return Task.CompletedTask;
    }

    protected override Task OnOpenComplete()
    {
        var result = GameData.Result;
        // Comes before the data is put together, because StarCount and NextReward are read there
        // as they stand after the grant.
        var granted = _rewards.GrantStars(result.Stars);
        // Closes the crossword: nothing of it is left to be caught up.
        _crosswordProgress.CrosswordBalanceGuid = Guid.Empty;
        // The next rewards come with the number of stars still missing: 20 required and 17 held
        // give 3. Null means that no further reward is waiting.
        SummaryView.SetData(new SummaryAnimationsData
        {
            LevelNumber = GameData.LevelNumber,
            SpeedPassType = result.PassType,
            MetaData = new(0, result.MasteryPoints),
            StarsData = new(result.Stars, _rewards.StarCount),
            RewardsData = new([.. granted.Select(SummaryRewardItemData.FromReward)]),
            NextRewardsData = _rewards.NextReward is { } next
                ? new([.. next.Rewards.Select(SummaryRewardItemData.FromReward)], next.StarRequired - _rewards.StarCount)
                : null,
        });
        // The top bar's updates go along as callbacks, so the view can time them to its animation.
        return SummaryView.PlayDailyChallengeAnimationAsync(UpdateMoneyInTopBar, UpdateMetaRatingInTopBar);
    }

    protected override void LogHomeButtonClickEvent() => Services.AnalyticsDispatcher.LogHomeButtonClick("summary_screen_daily_challenge");

    void OnNextButtonClick() => CompleteWithResult(GameStateResult.SwitchTo(GameState.Lobby));
}
