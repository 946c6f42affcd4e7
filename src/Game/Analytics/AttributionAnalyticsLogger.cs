/*
 * Turns each thing a player does into a named event with text values for the attribution service.
 * Nearly every method only picks a name and its parameters and hands them to Send, which turns the
 * values into text and passes them on in the order given. Parameters such as Season, Coins and
 * AbTest are inherited from CatalogueLogger, so that events share them. Initialize sets up the
 * service and that base class, and belongs before the events.
 */
using System.Globalization;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.PhoneServices;
using KestovarWords.Seasons;

namespace KestovarWords.Analytics;

/// Tells the attribution service what players do, so that an advertisement can be judged by the players whom it brings.
public sealed class AttributionAnalyticsLogger(IAttributionService service, IRemoteConfigController remoteConfig)
    : CatalogueLogger(remoteConfig), IAnalyticsPlatformLogger, IConversionDataReceiver
{
    public void Initialize(
        string userId,
        BuildSettings.Environment environment,
        IPlayerInventoryRepository playerInventoryRepository,
        ISeasonsProgressRepository playerSeasonProgressRepository)
    {
        // The order counts: the debug setting and the keys are given before Start, and the
        // counting of ad revenue is switched on after it.
        service.SetDebug(environment.IsAttributionDebug);
        // The service gets this object as its receiver only where the environment asks for
        // conversion data. With null, the four receiver methods at the end have no caller here.
        service.Init(environment.AttributionDevKey, environment.AttributionIosAppId, environment.GetConversionData ? this : null);
        service.Start();
        service.StartAdRevenue(environment.IsAttributionDebug);
        // Hands the base class the repositories of the inventory and of the season's progress.
        SetupDependencies(playerInventoryRepository, playerSeasonProgressRepository);
    }

    public void OnPolicyAgreement() => Send("privacy_policy_agreement_ok");

    /// <summary>
    /// The given name becomes the name of the event itself, not a parameter, so each distinct name
    /// makes an event of its own.
    /// </summary>
    public void FtueFinished(string ftueName) => Send(ftueName, CurrentLevel, Season, SeasonLevel);

    /// <summary>
    /// Level and remaining power-ups come from the caller, while season, coins and points are the
    /// inherited values at the moment of sending.
    /// </summary>
    public void PowerUpUse(IPowerUp powerUp, long remainPowerUps, string powerUpUseWordsResult, int level) =>
        Send("power_ups_uses", Level(level), PowerUpsRemain(remainPowerUps), ("power_up_type", powerUp.Type), ("words_result", powerUpUseWordsResult),
            Season, SeasonLevel, Coins, WalletPoints, AbTest);

    public void OnShopClick(string buttonId, string way) =>
        Send("click_to_shop", CurrentLevel, Season, SeasonLevel, Coins, WalletPoints, AbTest, ("button_id", buttonId), ("way", way));

    /// <summary>
    /// Takes no level from the caller, so the inherited LevelsCompleted stands in its place.
    /// </summary>
    public void Shuffle(long powerUpsRemain, string puzzleId, string answer, int incorrectAttempts) =>
        Send("refresh_letters", LevelsCompleted, Season, SeasonLevel, Coins, WalletPoints, PowerUpsRemain(powerUpsRemain),
            ("question", puzzleId), ("answer", answer), ("attempts", incorrectAttempts));

    public void HomeButtonClick(string currentGameState) => Send("home_button_click", ("way", currentGameState));

    public void OnSettingsClick(int level, long remainingPowerUps, bool isOfferBought) => Send("go_to_settings", Season, SeasonLevel);

    public void InboxScreenEnter(int level) => Send("click_on_inbox_icon", Level(level), Season, SeasonLevel, Coins, WalletPoints);

    public void OnLeaderboardTopClick(int level, long remainingPowerUps, bool isOfferBought) =>
        Send("leaderboard_click_top", Level(level), Season, SeasonLevel, Coins, WalletPoints);

    public void OnOpenLevelClick(int level, long remainingPowerUps, bool isOfferBought) =>
        Send("back_to_level_button", Level(level), Season, SeasonLevel, Coins, WalletPoints, PowerUpsRemain(remainingPowerUps), IsOfferBuy(isOfferBought));

    public void OnOpenLevelCellClick(int level, long remainingPowerUps, bool isOfferBought) =>
        Send("back_to_level_tab", Level(level), Season, SeasonLevel, PowerUpsRemain(remainingPowerUps), IsOfferBuy(isOfferBought));

    public void OnNexLevelClick(int level, long remainingPowerUps, bool isOfferBought) =>
        Send("next_level_click", Level(level), Season, SeasonLevel, PowerUpsRemain(remainingPowerUps), IsOfferBuy(isOfferBought));

    /// <summary>
    /// Season and level within it are the caller's, not the inherited Season and SeasonLevel, so
    /// the event names the level that was begun even if the player's progress differs by then.
    /// LevelEnd does the same.
    /// </summary>
    public void LevelStart(int level, int wordsCount, int season, int levelIndex) =>
        Send(LevelStartEvent, Level(level), InSeason(season), AtSeasonLevel(levelIndex), Coins, WalletPoints, AbTest, ("questions_number", wordsCount));

    public void FinalKestovarTry(int level, int currentTry) => Send("final_kestovar_try", Level(level), Coins, WalletPoints, ("current_try", currentTry));

    /// <summary>
    /// The number of puzzles goes out as "questions_number", the key that LevelStart uses for its
    /// number of words, so the two events can be set side by side.
    /// </summary>
    public void LevelEnd(int level, float spendTime, long powerUpsRemain, int incorrectAttempts, int puzzles, int extraCoins, int season, int levelIndex) =>
        Send(LevelEndEvent, Level(level), InSeason(season), AtSeasonLevel(levelIndex), Coins, ("extra_coins", extraCoins), WalletPoints, AbTest,
            ("incorrect_attempts", incorrectAttempts), ("seconds", spendTime), ("questions_number", puzzles), PowerUpsRemain(powerUpsRemain));

    /// <summary>
    /// "question" carries the id of the word and "answer" what goes with it. WordUnselect uses the
    /// same two keys, there with a Guid that Send turns into text.
    /// </summary>
    public void WordSubmit(int level, string wordId, double seconds, int incorrectAttempts, string answerWord, string gameMode) =>
        Send("question_attempt", Level(level), Season, SeasonLevel, AbTest, ("incorrect_attempts", incorrectAttempts), ("question", wordId),
            ("answer", answerWord), ("game_mode", gameMode), ("seconds", seconds));

    /// <summary>
    /// In the daily challenge the level goes out as "daily_challenge_level", without a season. In
    /// any other mode Season and SeasonLevel take its place. For level 12 of a daily challenge the
    /// event thus ends with daily_challenge_level = 12. The new[] gives the conditional its type,
    /// since a collection expression has none of its own.
    /// </summary>
    public void WordResolve(string userInput, string correctAnswer, string gameMode, int level) =>
        Send("word_resolve", [LevelsCompleted, ("word_input", userInput), ("correct_answer", correctAnswer), ("game_mode", gameMode),
            .. gameMode == AnalyticsConstants.DailyChallengeMode ? [("daily_challenge_level", (object?)level)] : new[] { Season, SeasonLevel }]);

    public void WordUnselect(int level, Guid wordId, double seconds, int incorrectAttempts, string answer) =>
        Send("puzzle_switch", Level(level), Season, SeasonLevel, AbTest, ("incorrect_attempts", incorrectAttempts), ("answer", answer),
            ("question", wordId), ("seconds", seconds));

    public void ClickButton(string buttonName) => Send("button_click", ("name", buttonName));

    public void ApplicationPauseStateChange(bool paused, IAnalyticsContextData analyticsContextData)
    {
        Log.Info(paused ? "application_pause" : "application_resume");
        // Only a pause carries the context: it may be the last thing heard from this session, so
        // it tells where the player stood. A resume is sent by name alone.
        if (!paused) Send("application_resume");
        else Send("application_pause", ("game_state", analyticsContextData.GameState), ("opened_popups", analyticsContextData.OpenedPopups),
            ("solved_words", analyticsContextData.GuessedWords), ("selected_word", analyticsContextData.SelectedWord),
            ("solved_words_count", analyticsContextData.SolvedWordsCount), ("incorrect_attempts", analyticsContextData.IncorrectAttempts));
    }

    public void AdRequest(AdType adType, string adProvider, string adId) =>
        Send("ad_request", CurrentLevel, Season, SeasonLevel, Coins, WalletPoints, ("ad_Id", adId), ("type", adType), ("provider", adProvider));

    public void AdResponse(AdType adType) => Send("ad_response", ("type", adType), Season, SeasonLevel, Coins, WalletPoints);

    public void LogMasteryChallengeStart() => Send("mastery_ch_start", CurrentLevel, Season);

    /// <summary>
    /// Keys go out exactly as spelled, here "rewardId" but "reward_id" in DailyRewardReceived.
    /// Reports that read these events depend on the spelling, so a change of a key begins a new
    /// parameter.
    /// </summary>
    public void LogMasteryChallengePersonalRewardAchieved(BalanceMasteryChallengePersonalChallengeDTO reward) =>
        Send("mastery_ch_personal_reward_achieved", ("rewardId", reward.Id));

    public void LogMasteryChallengePersonalRewardCollected(Guid rewardId) => Send("mastery_ch_personal_reward_collected", ("rewardId", rewardId));

    public void LogMasteryChallengeGlobalPositionChanged(int position) => Send("mastery_ch_global_position_changed", ("position", position));

    public void LogMasteryChallengeFinalGlobalPosition(int position) => Send("mastery_ch_final_global_position", ("position", position));

    /// The service counts ads by itself.
    public void LogImpressionTrackedEvent(AdImpressionData impressionData) { }

    /// <summary>
    /// Has no CurrentLevel, unlike DailyRewardReceived, but tells by "way" how the popup was
    /// reached.
    /// </summary>
    public void DailyRewardPopupImpression(string way) => Send("daily_reward_popup_impression", Season, SeasonLevel, Coins, AbTest, ("way", way));

    public void DailyRewardReceived(string rewardId, int coinsReceived) =>
        Send("daily_reward_received", CurrentLevel, Season, SeasonLevel, ("reward_id", rewardId), ("coins_received", coinsReceived));

    public void ConflictPopupEvent(string resolveType) => Send("resolve_conflict", CurrentLevel, ("resolve_type", resolveType));

    /// <summary>
    /// The receiver methods are implemented explicitly, so they can be called only through
    /// IConversionDataReceiver. They write the text to the log as it came, without parsing it.
    /// </summary>
    void IConversionDataReceiver.OnConversionDataSuccess(string conversionData) => Log.Info($"didReceiveConversionData {conversionData}");

    void IConversionDataReceiver.OnConversionDataFail(string error) => Log.Info($"didReceiveConversionDataWithError {error}");

    void IConversionDataReceiver.OnAppOpenAttribution(string attributionData) => Log.Info($"onAppOpenAttribution {attributionData}");

    void IConversionDataReceiver.OnAppOpenAttributionFailure(string error) => Log.Info($"onAppOpenAttributionFailure {error}");

    /// <summary>
    /// The one way to the service for all events. Without parameters it sends an empty dictionary,
    /// not null.
    /// </summary>
    void Send(string name, params ReadOnlySpan<(string Key, object? Value)> parameters)
    {
        var values = new OrderedDictionary<string, string>(parameters.Length);
        // Add throws on a key that is already there, so no event may name a parameter twice,
        // neither directly nor through an inherited one with the same key.
        foreach (var (key, value) in parameters) values.Add(key, TextOf(value));
        service.SendEvent(name, values);
    }

    /// <summary>
    /// True becomes "1" and null an empty text. The invariant culture keeps 1.5 as "1.5" on a
    /// device that writes a decimal comma, so that numbers read the same from every country.
    /// </summary>
    static string TextOf(object? value) => value is bool isTrue ? isTrue ? "1" : "0" : Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
}
