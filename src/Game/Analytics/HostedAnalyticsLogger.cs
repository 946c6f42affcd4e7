/*
 * Turns the game's events into named events with typed parameters for the hosted analytics
 * service. Each event method gathers its parameters, partly from the arguments and partly from the
 * properties inherited from CatalogueLogger, and ends in Send. Send writes a log line, drops the
 * event while the hosted services are not ready, converts the values with Typed and passes them
 * on. Initialize stores the repositories and starts those services. Parameters are read before
 * Send can drop anything, so SetupDependencies must have run before an event that uses player
 * state.
 */
using System.Globalization;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.PhoneServices;
using KestovarWords.Seasons;

namespace KestovarWords.Analytics;

/// Tells the hosted analytics what players do, once the hosted services are ready. What happens before is lost.
public sealed class HostedAnalyticsLogger(IHostedAnalytics service, AppServicesInit appServices, IRemoteConfigController remoteConfig)
    : CatalogueLogger(remoteConfig), IAnalyticsPlatformLogger
{
    (string, object?) Rating => ("rating", Progress.MasteryPoints);

    public void Initialize(
        string userId,
        BuildSettings.Environment environment,
        IPlayerInventoryRepository playerInventoryRepository,
        ISeasonsProgressRepository playerSeasonProgressRepository)
    {
        // The repositories are set before the services start, so that they are in place by the
        // time Send lets events through.
        SetupDependencies(playerInventoryRepository, playerSeasonProgressRepository);
        appServices.Start();
    }

    public void OnPolicyAgreement() => Send("privacy_policy_agreement_ok", "");

    /// <summary>
    /// The name of the finished tutorial step is itself the event's name, so a new step brings a
    /// new event.
    /// </summary>
    public void FtueFinished(string ftueName) => Send(ftueName, "", CurrentLevel, Season, SeasonLevel);

    public void PowerUpUse(IPowerUp powerUp, long remainPowerUps, string powerUpUseWordsResult, int level)
    {
        // The charge in use is still in stock.
        var remain = powerUp.Quantity > 0 ? remainPowerUps - 1 : remainPowerUps;
        // With five charges in all and some of this type in stock, 4 is reported; when this type's
        // quantity is 0 nothing is taken off and 5 is reported. The log line and the parameter use
        // the same figure.
        Send("power_ups_uses", $" [power_ups_remain: {remain}, power_up_type: {powerUp.Type}, words_result: {powerUpUseWordsResult}]",
            Level(level), PowerUpsRemain(remain), ("power_up_type", powerUp.Type), ("words_result", powerUpUseWordsResult),
            Season, SeasonLevel, Coins, Rating, AbTest);
    }

    public void OnShopClick(string buttonId, string way) =>
        Send("click_to_shop", $" [current_level: {Progress.CurrentPlayerLevel}]",
            CurrentLevel, Season, SeasonLevel, Coins, Rating, ("button_id", buttonId), AbTest, ("way", way));

    /// <summary>
    /// The level sent here is the number of completed levels from Progress and not one given by the
    /// caller, unlike in most events about words.
    /// </summary>
    public void Shuffle(long powerUpsRemain, string puzzleId, string answer, int incorrectAttempts) =>
        Send("refresh_letters", $" [current_level: {Progress.TotalLevelsCompleted}, power_ups_remain: {powerUpsRemain}]",
            LevelsCompleted, PowerUpsRemain(powerUpsRemain), Season, SeasonLevel, Coins, Rating,
            ("question", puzzleId), ("answer", answer), ("attempts", incorrectAttempts));

    public void HomeButtonClick(string currentGameState) => Send("home_button_click", $" [way: {currentGameState}]", ("way", currentGameState));

    /// <summary>
    /// Charges and offer appear only in the log line; the event itself carries the level and the
    /// season's position.
    /// </summary>
    public void OnSettingsClick(int level, long remainingPowerUps, bool isOfferBought) =>
        Send("go_to_settings", ClickLine(level, remainingPowerUps, isOfferBought), Level(level), Season, SeasonLevel);

    /// <summary>
    /// Sends the wallet's points as the rating, where the other events with a rating send the
    /// mastery points.
    /// </summary>
    public void InboxScreenEnter(int level) =>
        Send("click_on_inbox_icon", $" [current_level: {level}]", Level(level), Season, SeasonLevel, Coins, WalletPoints);

    public void OnLeaderboardTopClick(int level, long remainingPowerUps, bool isOfferBought) =>
        Send("leaderboard_click_top", ClickLine(level, remainingPowerUps, isOfferBought), Level(level), Season, SeasonLevel, Coins, Rating);

    public void OnOpenLevelClick(int level, long remainingPowerUps, bool isOfferBought) =>
        Send("back_to_level_button", ClickLine(level, remainingPowerUps, isOfferBought),
            Level(level), PowerUpsRemain(remainingPowerUps), IsOfferBuy(isOfferBought), Season, SeasonLevel, Coins, Rating);

    public void OnOpenLevelCellClick(int level, long remainingPowerUps, bool isOfferBought) =>
        Send("back_to_level_tab", ClickLine(level, remainingPowerUps, isOfferBought),
            Level(level), Season, SeasonLevel, PowerUpsRemain(remainingPowerUps), IsOfferBuy(isOfferBought));

    public void OnNexLevelClick(int level, long remainingPowerUps, bool isOfferBought) =>
        Send("next_level_click", ClickLine(level, remainingPowerUps, isOfferBought),
            Level(level), Season, SeasonLevel, PowerUpsRemain(remainingPowerUps), IsOfferBuy(isOfferBought));

    /// <summary>
    /// Season and index come from the caller and not from Progress, so the event describes the
    /// level that was started even if the stored progress reads otherwise.
    /// </summary>
    public void LevelStart(int level, int wordsCount, int season, int levelIndex) =>
        Send(LevelStartEvent, $" [{LevelKey}: {level}]",
            Level(level), InSeason(season), AtSeasonLevel(levelIndex), Coins, Rating, AbTest, ("questions_number", wordsCount));

    /// <summary>
    /// As in LevelStart, level and season are the caller's. That keeps the end of a level matched
    /// to its start, whatever Progress says by now; only coins and rating are read at this moment.
    /// </summary>
    public void LevelEnd(int level, float spendTime, long powerUpsRemain, int incorrectAttempts, int puzzles, int extraCoins, int season, int levelIndex) =>
        Send(LevelEndEvent, $" [{LevelKey}: {level}, attempts: {incorrectAttempts}]",
            Level(level), InSeason(season), AtSeasonLevel(levelIndex), Coins, ("extra_coins", extraCoins), Rating, AbTest,
            ("incorrect_attempts", incorrectAttempts), ("seconds", spendTime), ("questions_number", puzzles), PowerUpsRemain(powerUpsRemain));

    public void FinalKestovarTry(int level, int currentTry) =>
        Send("final_kestovar_try", $" [current_level: {level}, current_try: {currentTry}]", Level(level), ("current_try", currentTry), Coins, Rating);

    /// <summary>
    /// The word's identifier is sent as the question and the player's word as the answer. Season
    /// and index are read from Progress, as no caller passes them.
    /// </summary>
    public void WordSubmit(int level, string wordId, double seconds, int incorrectAttempts, string answerWord, string gameMode) =>
        Send("question_attempt", WordLine(level, incorrectAttempts, wordId, seconds),
            Level(level), ("incorrect_attempts", incorrectAttempts), ("answer", answerWord), ("question", wordId), ("seconds", seconds),
            ("game_mode", gameMode), Season, SeasonLevel, AbTest);

    /// <summary>
    /// Only in the daily challenge does the given level become a parameter, as
    /// "daily_challenge_level", and the season is left out. In other modes the season and its level
    /// are sent instead, and the given level shows only in the log line. Success is turned into
    /// "True" or "False" here, so Typed leaves it as text and does not make it 1 or 0.
    /// </summary>
    public void WordResolve(string userInput, string correctAnswer, string gameMode, int level) =>
        Send("word_resolve", $" [gameMode: {gameMode}, level: {level}, userInput: {userInput}, correctAnswer: {correctAnswer}]",
            [LevelsCompleted, ("word_input", userInput), ("success", (userInput == correctAnswer).ToString()), ("correct_answer", correctAnswer), ("game_mode", gameMode),
            .. gameMode == AnalyticsConstants.DailyChallengeMode ? [("daily_challenge_level", (object?)level)] : new[] { SeasonLevel, Season }]);

    public void WordUnselect(int level, Guid wordId, double seconds, int incorrectAttempts, string answer) =>
        Send("puzzle_switch", WordLine(level, incorrectAttempts, wordId, seconds),
            Level(level), ("incorrect_attempts", incorrectAttempts), ("question", wordId), ("seconds", seconds), ("answer", answer),
            Season, SeasonLevel, AbTest);

    public void ClickButton(string buttonName) => Send("button_click", $" [name: {buttonName}]", ("name", buttonName));

    public void ApplicationPauseStateChange(bool paused, IAnalyticsContextData analyticsContextData)
    {
        // A resume has no parameters. A pause has the game state and the open popups, and adds the
        // four facts about words only while a word is selected; an empty selection leaves those
        // keys out altogether instead of sending blanks.
        if (!paused) Send("application_resume", "");
        else Send("application_pause", "", [("game_state", analyticsContextData.GameState), ("opened_popups", analyticsContextData.OpenedPopups),
            .. analyticsContextData.SelectedWord.Length == 0 ? [] : new (string, object?)[]
            {
                ("selected_word", analyticsContextData.SelectedWord), ("solved_words", analyticsContextData.GuessedWords),
                ("solved_words_count", analyticsContextData.SolvedWordsCount), ("incorrect_attempts", analyticsContextData.IncorrectAttempts),
            }]);
    }

    /// <summary>
    /// The kind of ad is passed as it is and becomes its name as text in Typed.
    /// </summary>
    public void AdRequest(AdType adType, string adProvider, string adId) =>
        Send("ad_request", $" [type: {adType}, provider: {adProvider}]",
            CurrentLevel, ("ad_Id", adId), ("provider", adProvider), ("type", adType), Season, SeasonLevel, Coins, Rating);

    public void AdResponse(AdType adType) => Send("ad_response", $" [type: {adType}", ("type", adType), Season, SeasonLevel, Coins, Rating);

    public void LogMasteryChallengeStart() => Send("mastery_ch_start", "", CurrentLevel, Season, SeasonLevel);

    public void LogMasteryChallengePersonalRewardAchieved(BalanceMasteryChallengePersonalChallengeDTO reward) =>
        Send("mastery_ch_personal_reward_achieved", $" [rewardId: {reward.Id}]", ("rewardId", reward.Id));

    public void LogMasteryChallengePersonalRewardCollected(Guid rewardId) =>
        Send("mastery_ch_personal_reward_collected", $" [rewardId: {rewardId}]", ("rewardId", rewardId));

    public void LogMasteryChallengeGlobalPositionChanged(int position) =>
        Send("mastery_ch_global_position_changed", $" [position: {position}]", ("position", position));

    public void LogMasteryChallengeFinalGlobalPosition(int position) =>
        Send("mastery_ch_final_global_position", $" [position: {position}]", ("position", position));

    /// <summary>
    /// A missing revenue is sent as 0, so that the value stays a number. The level goes under
    /// "current_level" here and not under the usual LevelKey.
    /// </summary>
    public void LogImpressionTrackedEvent(AdImpressionData impressionData) =>
        Send("ad_impression", $" [data: {impressionData.JsonRepresentation}]",
            ("ad_platform", impressionData.AdPlatform), ("ad_source", impressionData.NetworkName), ("ad_unit_name", impressionData.AdUnitName),
            ("ad_format", impressionData.AdUnitFormat), ("value", impressionData.PublisherRevenue ?? 0), ("currency", impressionData.Currency),
            ("precision", impressionData.Precision), ("current_level", Progress.CurrentPlayerLevel), Season, SeasonLevel, Coins, Rating, AbTest);

    /// <summary>
    /// The way tells from where the popup was opened; it is passed on as the caller gave it.
    /// </summary>
    public void DailyRewardPopupImpression(string way) =>
        Send("daily_reward_popup_impression", $" [way: {way}]", CurrentLevel, Season, SeasonLevel, Coins, ("way", way), AbTest);

    public void DailyRewardReceived(string rewardId, int coinsReceived) =>
        Send("daily_reward_received", $" [reward_id: {rewardId}, coins_received: {coinsReceived}]",
            CurrentLevel, Season, SeasonLevel, ("reward_id", rewardId), ("coins_received", coinsReceived));

    public void ConflictPopupEvent(string resolveType) => Send("resolve_conflict", $" [resolveType: {resolveType}]", CurrentLevel, ("resolve_type", resolveType));

    static string ClickLine(int level, long powerUps, bool isOfferBought) =>
        $" [current_level: {level}, power_ups_remain: {powerUps}, is_offer_buy: {isOfferBought}]";

    /// <summary>
    /// The invariant culture keeps the point in the seconds, so 2.5 does not turn into "2,5" on a
    /// phone set to German. The question is an object because callers pass either a string or a
    /// Guid.
    /// </summary>
    static string WordLine(int level, int attempts, object question, double seconds) =>
        string.Create(CultureInfo.InvariantCulture, $" [level: {level}, incorrect_attempts: {attempts}, question: {question}, seconds: {seconds}]");

    /// <summary>
    /// Keys must differ within one event, since Add throws on a second one of the same name. Level
    /// and LevelsCompleted share a key, for example, and cannot go together.
    /// </summary>
    void Send(string name, string detail, params ReadOnlySpan<(string Key, object? Value)> parameters)
    {
        // Logged before the check below, so the log also shows events that are then dropped.
        Log.Info(name + detail);
        if (!appServices.Done) return;
        var values = new OrderedDictionary<string, object>(parameters.Length);
        foreach (var (key, value) in parameters) values.Add(key, Typed(value));
        service.LogEvent(name, values);
    }

    /// <summary>
    /// Narrows what is sent to long, double and string. True becomes 1, the int 7 becomes the long
    /// 7 and a float becomes a double; an enum or a Guid becomes its text and null an empty string.
    /// A new numeric type, such as decimal, would go out as text unless it gets a case here.
    /// </summary>
    static object Typed(object? value) => value switch
    {
        bool isTrue => isTrue ? 1L : 0L,
        int number => (long)number,
        long or double => value,
        float number => (double)number,
        _ => value?.ToString() ?? "",
    };
}
