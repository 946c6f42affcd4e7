/*
 * Sets out what an analytics back end must offer so that MultiAnalyticsDispatcher can drive it.
 * The dispatcher calls SetupDependencies from its constructor and Initialize later, then passes on
 * events one by one as they happen. Events can arrive between those two calls, so an
 * implementation has to cope with them before it is initialized. An exception from one of these
 * methods is logged by the dispatcher and does not reach the game.
 */
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Framework;
using KestovarWords.Seasons;

namespace KestovarWords.Analytics;

/// A back end that takes the game's events. All operations but the first two tell it what has happened.
public interface IAnalyticsPlatformLogger
{
    void Initialize(
        string userId,
        BuildSettings.Environment environment,
        IPlayerInventoryRepository playerInventoryRepository,
        ISeasonsProgressRepository playerSeasonProgressRepository);

    /// <summary>
    /// Comes before Initialize, which hands over the same repositories again.
    /// </summary>
    void SetupDependencies(IPlayerInventoryRepository playerInventoryRepository, ISeasonsProgressRepository playerSeasonProgressRepository);
    void OnPolicyAgreement();
    void Shuffle(long powerUpsRemain, string puzzleId, string answer, int incorrectAttempts);
    void LevelStart(int level, int wordsCount, int season, int levelIndex);
    void FinalKestovarTry(int level, int currentTry);
    void LevelEnd(int level, float spendTime, long powerUpsRemain, int incorrectAttempts, int puzzles, int extraCoins, int season, int levelIndex);
    void WordSubmit(int level, string wordId, double seconds, int incorrectAttempts, string answerWord, string gameMode);
    /// <summary>
    /// In the daily challenge HostedAnalyticsLogger sends the level as that of the challenge, so
    /// its meaning depends on gameMode.
    /// </summary>
    void WordResolve(string userInput, string correctAnswer, string gameMode, int level);
    void WordUnselect(int level, Guid wordId, double seconds, int incorrectAttempts, string answer);
    /// <summary>
    /// The count is the total from the context as it stands at the call; HostedAnalyticsLogger
    /// takes off the charge in use itself.
    /// </summary>
    void PowerUpUse(IPowerUp powerUp, long remainPowerUps, string powerUpUseWordsResult, int level);
    void ClickButton(string buttonName);
    void ApplicationPauseStateChange(bool paused, IAnalyticsContextData analyticsContextData);
    void AdRequest(AdType adType, string adProvider, string adId);
    void AdResponse(AdType adType);
    void FtueFinished(string ftueName);
    void InboxScreenEnter(int level);
    void OnShopClick(string buttonId, string way);
    void HomeButtonClick(string currentGameState);
    void OnSettingsClick(int level, long remainingPowerUps, bool isOfferBought);
    void OnLeaderboardTopClick(int level, long remainingPowerUps, bool isOfferBought);
    /// <summary>
    /// Gets the level before the player's current one, unlike the two methods below.
    /// </summary>
    void OnNexLevelClick(int level, long remainingPowerUps, bool isOfferBought);
    void OnOpenLevelClick(int level, long remainingPowerUps, bool isOfferBought);
    void OnOpenLevelCellClick(int level, long remainingPowerUps, bool isOfferBought);
    void LogMasteryChallengeStart();
    void LogMasteryChallengePersonalRewardAchieved(BalanceMasteryChallengePersonalChallengeDTO reward);
    void LogMasteryChallengePersonalRewardCollected(Guid rewardId);
    void LogMasteryChallengeGlobalPositionChanged(int position);
    void LogMasteryChallengeFinalGlobalPosition(int position);
    void LogImpressionTrackedEvent(AdImpressionData impressionData);
    void DailyRewardPopupImpression(string way);
    void DailyRewardReceived(string rewardId, int coinsReceived);
    void ConflictPopupEvent(string resolveType);
}
