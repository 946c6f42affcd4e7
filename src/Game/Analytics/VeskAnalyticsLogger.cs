/*
 * Turns the game's analytics calls into events of the publisher's collection. Initialize starts
 * the collection; the other methods that do anything go to events, either with one of its
 * ready-made calls, such as Round_Start, or with a named custom event. Track gathers the values of
 * a custom event, and Text writes whole numbers alike in every culture. The methods with empty
 * bodies are there because the interface demands them, and their calls end here.
 */
using System.Globalization;
using KestovarWords.Analytics.Vesk;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Framework;
using KestovarWords.Seasons;

namespace KestovarWords.Analytics;

/// Tells the publisher's collection the few things that it wants to know.
public sealed class VeskAnalyticsLogger(DataCollection dataCollection, Events events) : IAnalyticsPlatformLogger
{
    const string NoRoom = "";
    /// <summary>
    /// Goes with NoRoom to Game_ItemUse, where this class has a level to give but neither a room
    /// nor a round.
    /// </summary>
    const int NoRound = -1;

    /// The tutorials that the publisher counts, by their steps.
    static readonly string[] FtueOrder =
        ["FirstJourneyGameFtue", "RevealRandomLetterFtue", "RevealRandomLettersFtue", "RevealSpecificLetterFtue", "RemoveAdsFtue"];

    /// <summary>
    /// None of the four arguments is read: the collection is started with ENV.PROD for every
    /// environment.
    /// </summary>
    public void Initialize(
        string userId,
        BuildSettings.Environment environment,
        IPlayerInventoryRepository playerInventoryRepository,
        ISeasonsProgressRepository playerSeasonProgressRepository) => dataCollection.Init(ENV.PROD);

    public void FtueFinished(string ftueName)
    {
        // The place in FtueOrder is the step that is sent: FirstJourneyGameFtue gives 0,
        // RemoveAdsFtue 4. IndexOf gives -1 for a name that isn't listed, which the pattern
        // rejects, so nothing is sent. A new name belongs at the end of the array, since one put
        // in between would shift the numbers of the steps after it.
        if (Array.IndexOf(FtueOrder, ftueName) is >= 0 and var step) events.TrackFtueProgress(step);
    }

    /// <summary>
    /// The level goes out three times, once as text: level 12 sends "12", 12 and 12. The words, the
    /// season and the index aren't passed on.
    /// </summary>
    public void LevelStart(int level, int wordsCount, int season, int levelIndex) => events.Round_Start(Text(level), level, level);

    /// <summary>
    /// The result is a win in every call, as no argument tells of any other. Time, attempts and
    /// coins stay here.
    /// </summary>
    public void LevelEnd(int level, float spendTime, long powerUpsRemain, int incorrectAttempts, int puzzles, int extraCoins, int season, int levelIndex) =>
        events.Round_End("Journey", level, level, ResultType.WIN);

    public void FinalKestovarTry(int level, int currentTry) => Track("final_kestovar_try", ("roundid", Text(level)), ("currentTry", Text(currentTry)));

    /// <summary>
    /// The item goes out under the text of its Type. The remaining count is narrowed from long to
    /// int, and the result of the words isn't sent.
    /// </summary>
    public void PowerUpUse(IPowerUp powerUp, long remainPowerUps, string powerUpUseWordsResult, int level) =>
        events.Game_ItemUse("", powerUp.Type.ToString(), 1, (int)remainPowerUps, level, NoRoom, NoRound);

    /// <summary>
    /// Goes past Track because there are no values to send along.
    /// </summary>
    public void LogMasteryChallengeStart() => events.TrackCustomEvent("mastery_challenge_start");

    public void LogMasteryChallengePersonalRewardAchieved(BalanceMasteryChallengePersonalChallengeDTO reward) =>
        Track("mastery_challenge_personal_reward_achieved", ("rewardId", reward.Id.ToString()));

    /// <summary>
    /// The Guid is sent in its default form, 36 characters with hyphens, under the same key as in
    /// the event for an achieved reward.
    /// </summary>
    public void LogMasteryChallengePersonalRewardCollected(Guid rewardId) =>
        Track("mastery_challenge_personal_reward_collected", ("rewardId", rewardId.ToString()));

    public void LogMasteryChallengeGlobalPositionChanged(int position) => Track("mastery_challenge_global_position_changed", ("position", Text(position)));

    public void LogMasteryChallengeFinalGlobalPosition(int position) => Track("mastery_challenge_final_global_position", ("position", Text(position)));

    /// <summary>
    /// A missing revenue is sent as 0, so the event doesn't tell it from a real zero. The invariant
    /// culture keeps the decimal point: 0.0125 goes out as "0.0125" also where the device would
    /// write "0,0125".
    /// </summary>
    public void LogImpressionTrackedEvent(AdImpressionData impressionData) =>
        Track("ad_impression",
            ("ad_platform", impressionData.AdPlatform), ("ad_source", impressionData.NetworkName), ("ad_unit_name", impressionData.AdUnitName),
            ("ad_format", impressionData.AdUnitFormat), ("value", (impressionData.PublisherRevenue ?? 0).ToString(CultureInfo.InvariantCulture)),
            ("currency", impressionData.Currency), ("precision", impressionData.Precision));

    // The rest is none of the publisher's business.
    public void SetupDependencies(IPlayerInventoryRepository playerInventoryRepository, ISeasonsProgressRepository playerSeasonProgressRepository) { }
    public void OnPolicyAgreement() { }
    public void Shuffle(long powerUpsRemain, string puzzleId, string answer, int incorrectAttempts) { }
    public void WordSubmit(int level, string wordId, double seconds, int incorrectAttempts, string answerWord, string gameMode) { }
    public void WordResolve(string userInput, string correctAnswer, string gameMode, int level) { }
    public void WordUnselect(int level, Guid wordId, double seconds, int incorrectAttempts, string answer) { }
    public void ClickButton(string buttonName) { }
    public void ApplicationPauseStateChange(bool paused, IAnalyticsContextData analyticsContextData) { }
    public void AdRequest(AdType adType, string adProvider, string adId) { }
    public void AdResponse(AdType adType) { }
    public void InboxScreenEnter(int level) { }
    public void OnShopClick(string buttonId, string way) { }
    public void HomeButtonClick(string currentGameState) { }
    public void OnSettingsClick(int level, long remainingPowerUps, bool isOfferBought) { }
    public void OnLeaderboardTopClick(int level, long remainingPowerUps, bool isOfferBought) { }
    public void OnNexLevelClick(int level, long remainingPowerUps, bool isOfferBought) { }
    public void OnOpenLevelClick(int level, long remainingPowerUps, bool isOfferBought) { }
    public void OnOpenLevelCellClick(int level, long remainingPowerUps, bool isOfferBought) { }
    public void DailyRewardPopupImpression(string way) { }
    public void DailyRewardReceived(string rewardId, int coinsReceived) { }
    public void ConflictPopupEvent(string resolveType) { }

    /// <summary>
    /// The keys of one call must differ, because Add throws on a key that is already there. The
    /// values are all text by now, so callers convert numbers first, with Text or the invariant
    /// culture.
    /// </summary>
    void Track(string eventName, params ReadOnlySpan<(string Key, string? Value)> values)
    {
        // Keeps the values in the order in which the caller lists them.
        var payload = new OrderedDictionary<string, string>();
        // A null value is kept under its key, not left out; the exclamation mark only quiets the
        // compiler and checks nothing.
        foreach (var (key, value) in values) payload.Add(key, value!);
        events.TrackCustomEvent(eventName, payload);
    }

    /// <summary>
    /// Without the invariant culture, the minus sign of a negative number could differ with the
    /// device's language.
    /// </summary>
    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
