/*
 * Receives the game's events through IAnalyticsDispatcher, completes them with the player's level,
 * stock of power-ups and timing, and passes them to the bound back ends. Nearly all of this goes
 * through Tell, which calls the back ends in turn and logs what one of them throws. The
 * constructor gives them the repositories, and Initialize starts them once. LogGameStart puts a
 * MatchInfo into the shared context; the methods that time words read it from there, so it has to
 * come before them. An identifier stored per game mode lets a level that is opened again count as
 * the same match.
 */
using KestovarWords.Crossword;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Level;
using KestovarWords.Seasons;

namespace KestovarWords.Analytics;

/// From where the player went on to the next level.
public enum JourneyClickDestination
{
    Lobby = 0,
    GameEndPopup = 1,
    Cell = 2,
}

/// The one thing that game code tells what has happened.
public interface IAnalyticsDispatcher
{
    /// <summary>
    /// Calls after the first do nothing until the dispatcher has been disposed of.
    /// </summary>
    void Initialize(BuildSettings.Environment environment);
    void LogPolicyAgreement();
    /// <summary>
    /// A null or empty name is ignored, so a control without an event name may call this too.
    /// </summary>
    void LogUiClick(string? eventName);
    void LogAdLoadStartedEvent(AdTypeInfo data);
    void LogHomeButtonClick(string currentGameState);
    void LogApplicationPauseStateChange(bool paused);
    void LogShuffleWordSoup(string puzzleId, string answer, int incorrectAttempts);
    /// <summary>
    /// Reported only when solved is true; other submissions are dropped.
    /// </summary>
    void LogWordSubmitted(Guid wordId, string answer, bool solved, int incorrectAttempts, string gameMode);
    /// <summary>
    /// Also records the word and whether it was right in the shared context, so leaving out the
    /// call changes more than the events.
    /// </summary>
    void LogWordResolve(string userInput, string correctAnswer, string gameMode, int level);
    void LogPowerUpUsedEvent(IPowerUp powerUp, IEnumerable<string> powerUpResultWords);
    void LogGameStart(GameStartData data, int season, int levelIndex);
    void LogFinalKestovarGameTry(int currentTryNum);
    /// <summary>
    /// Reports a word left unsolved and restarts the clock for the next one. Telling the same id
    /// twice in a row has no effect the second time.
    /// </summary>
    void LogSetUnselectedPuzzle(IBaseWordController wordCtrl, int incorrectAttempts, Guid id);
    void LogInboxButtonClick();
    void LogShopButtonClickEvent(string buttonId, string way);
    void LogSettingsButtonClick();
    void LogInterstitialAdFinished();
    void LogRewardedAdFinishedShowingEvent();

    /// Told while the solved level still is the player's current one.
    void LogGameCompleted(float passTime, int incorrectAttempts, int puzzles, int extraCoins, int seasonNumber, int seasonLevelIndex);
    /// <summary>
    /// A value outside the enum throws to the caller.
    /// </summary>
    void LogJourneyButtonClick(JourneyClickDestination destination);
    void LogLeaderboardClick();
    void LogHideFtue(string name);
    void LogMasteryChallengeStart();
    void LogMasteryChallengePersonalRewardAchieved(BalanceMasteryChallengePersonalChallengeDTO reward);
    void LogMasteryChallengePersonalRewardCollected(Guid rewardId);
    void LogMasteryChallengeGlobalPositionChanged(int position);
    void LogMasteryChallengeFinalGlobalPosition(int position);
    void LogImpressionTrackedEvent(AdImpressionData impressionData);
    void LogDailyBonusPopupOpen(string onbuttonclick);
    void LogDailiBonusClaimReward(int rewardClaimNumber, int rewardQuantity);
    void LogConflictPopupEvent(ExternalAccountResolveType resolveType);
}

/// Adds what every back end needs to an event and hands it to all of them, in the order in which they are bound.
public sealed class MultiAnalyticsDispatcher : IAnalyticsDispatcher, IDisposable
{
    /// No level has this one, so the first match always gets a new identifier.
    const string NoMatch = "-1:-1";

    /// <summary>
    /// Holds one stored preference per game mode, made at the mode's first use, so playing one mode
    /// does not disturb the match of another.
    /// </summary>
    readonly Dictionary<string, StringPlayerPref> _matchIds = [];
    readonly IAnalyticsContextData _context;
    readonly ISeasonsController _seasonsController;
    readonly IReadOnlyList<IAnalyticsPlatformLogger> _loggers;
    readonly IUserDataRepository _userData;
    readonly IPlayerInventoryRepository _inventory;
    readonly ISeasonsProgressRepository _seasonsProgress;
    bool _initialized;

    /// <summary>
    /// Read inside the calls to the back ends, so it is the level at the time of telling and not at
    /// the start of the match.
    /// </summary>
    int Level => _seasonsController.TotalPlayerLevel;

    public MultiAnalyticsDispatcher(
        IAnalyticsContextData context,
        ISeasonsController seasonsController,
        List<IAnalyticsPlatformLogger> loggers,
        IUserDataRepository userData,
        IPlayerInventoryRepository inventory,
        ISeasonsProgressRepository seasonsProgress)
    {
        (_context, _seasonsController, _loggers, _userData, _inventory, _seasonsProgress) =
            (context, seasonsController, loggers, userData, inventory, seasonsProgress);
        // Done here and not in Initialize, because events may be told before that and their
        // parameters read the repositories.
        Tell(logger => logger.SetupDependencies(inventory, seasonsProgress));
    }

    public void Initialize(BuildSettings.Environment environment)
    {
        if (_initialized) return;
        Tell(logger => logger.Initialize(_userData.Id, environment, _inventory, _seasonsProgress));
        // Set even if a back end threw, as Tell swallows that; the failed one is not started again
        // by a later call.
        _initialized = true;
    }

    public void Dispose() => _initialized = false;

    public void LogPolicyAgreement() => Tell(logger => logger.OnPolicyAgreement());

    public void LogUiClick(string? eventName)
    {
        if (!string.IsNullOrEmpty(eventName)) Tell(logger => logger.ClickButton(eventName));
    }

    public void LogAdLoadStartedEvent(AdTypeInfo data) => Tell(logger => logger.AdRequest(data.Type, data.Provider, data.Id));

    public void LogHomeButtonClick(string currentGameState) => Tell(logger => logger.HomeButtonClick(currentGameState));

    public void LogApplicationPauseStateChange(bool paused) => Tell(logger => logger.ApplicationPauseStateChange(paused, _context));

    public void LogShuffleWordSoup(string puzzleId, string answer, int incorrectAttempts) =>
        Tell(logger => logger.Shuffle(_context.TotalPowerUpsRemain, puzzleId, answer, incorrectAttempts));

    public void LogWordSubmitted(Guid wordId, string answer, bool solved, int incorrectAttempts, string gameMode)
    {
        if (!solved) return;
        // Measured once before telling, so that all back ends get the same time. It counts from
        // PuzzleStartTime, which LogGameStart and a change of word set anew.
        var seconds = SystemTime.TimeSince(_context.CurrentMatch.PuzzleStartTime).TotalSeconds;
        Tell(logger => logger.WordSubmit(Level, wordId.ToString(), seconds, incorrectAttempts, answer, gameMode));
    }

    public void LogWordResolve(string userInput, string correctAnswer, string gameMode, int level)
    {
        // The context is brought up to date first, so a back end that reads it sees this word
        // included. The comparison is exact, so a difference in case counts as wrong.
        _context.SubmitWord(correctAnswer, userInput == correctAnswer);
        Tell(logger => logger.WordResolve(userInput, correctAnswer, gameMode, level));
    }

    public void LogPowerUpUsedEvent(IPowerUp powerUp, IEnumerable<string> powerUpResultWords)
    {
        // Joined once up front, so that the sequence is not run through again for each back end.
        var words = string.Join(", ", powerUpResultWords);
        Tell(logger => logger.PowerUpUse(powerUp, _context.TotalPowerUpsRemain, words, Level));
    }

    public void LogGameStart(GameStartData data, int season, int levelIndex)
    {
        // Replaces the former match before the back ends hear of the start. Even when the
        // identifier is an old one, the new object begins with no incorrect attempts and a fresh
        // clock.
        _context.CurrentMatch = new MatchInfo(
            data.GameMode.ToString(), data.SeasonNumber.ToString(), data.PlayerLevel.ToString(), FindOrCreatePersistentGuid(data), SystemTime.Now);
        Tell(logger => logger.LevelStart(Level, data.WordsCount, season, levelIndex));
    }

    public void LogFinalKestovarGameTry(int currentTryNum) => Tell(logger => logger.FinalKestovarTry(Level, currentTryNum));

    public void LogSetUnselectedPuzzle(IBaseWordController wordCtrl, int incorrectAttempts, Guid id)
    {
        var match = _context.CurrentMatch;
        // The same word told again must neither be reported twice nor restart the clock.
        if (id == match.LastSelectedWordId) return;
        if (!wordCtrl.IsSolved)
        {
            // Has to be taken before UpdateLastUnselectedWordId, which sets PuzzleStartTime to now
            // and would leave about 0 seconds.
            var seconds = SystemTime.TimeSince(match.PuzzleStartTime).TotalSeconds;
            Tell(logger => logger.WordUnselect(Level, id, seconds, incorrectAttempts, wordCtrl.WordString));
        }
        // Runs for solved words as well: they are not reported as left, but the time for the next
        // word must start here.
        match.UpdateLastUnselectedWordId(id);
    }

    public void LogInboxButtonClick() => Tell(logger => logger.InboxScreenEnter(Level));

    public void LogShopButtonClickEvent(string buttonId, string way) => Tell(logger => logger.OnShopClick(buttonId, way));

    public void LogSettingsButtonClick() => Tell(logger => logger.OnSettingsClick(Level, _context.TotalPowerUpsRemain, _context.IsOfferBought));

    public void LogInterstitialAdFinished() => Tell(logger => logger.AdResponse(AdType.Interstitial));

    public void LogRewardedAdFinishedShowingEvent() => Tell(logger => logger.AdResponse(AdType.Rewarded));

    /// <summary>
    /// Level is read at the call, so telling this after the player has moved on would report the
    /// next level: 13 instead of the 12 just solved.
    /// </summary>
    public void LogGameCompleted(float passTime, int incorrectAttempts, int puzzles, int extraCoins, int seasonNumber, int seasonLevelIndex) =>
        Tell(logger => logger.LevelEnd(
            Level, passTime, _context.TotalPowerUpsRemain, incorrectAttempts, puzzles, extraCoins, seasonNumber, seasonLevelIndex));

    public void LogJourneyButtonClick(JourneyClickDestination destination)
    {
        // Chosen before Tell is entered, so an unknown destination throws to the caller; inside
        // Tell the exception would only be logged. After the end of a game the current level has
        // already moved on, hence the subtraction: with level 13 current, 12 is reported as the
        // one left behind.
        Action<IAnalyticsPlatformLogger> tell = destination switch
        {
            JourneyClickDestination.Lobby => logger => logger.OnOpenLevelClick(Level, _context.TotalPowerUpsRemain, _context.IsOfferBought),
            JourneyClickDestination.GameEndPopup => logger => logger.OnNexLevelClick(Level - 1, _context.TotalPowerUpsRemain, _context.IsOfferBought),
            JourneyClickDestination.Cell => logger => logger.OnOpenLevelCellClick(Level, _context.TotalPowerUpsRemain, _context.IsOfferBought),
            _ => throw new ArgumentOutOfRangeException(nameof(destination), destination, null),
        };
        Tell(tell);
    }

    public void LogLeaderboardClick() => Tell(logger => logger.OnLeaderboardTopClick(Level, _context.TotalPowerUpsRemain, _context.IsOfferBought));

    public void LogHideFtue(string name) => Tell(logger => logger.FtueFinished(name));

    public void LogMasteryChallengeStart() => Tell(logger => logger.LogMasteryChallengeStart());

    public void LogMasteryChallengePersonalRewardAchieved(BalanceMasteryChallengePersonalChallengeDTO reward) =>
        Tell(logger => logger.LogMasteryChallengePersonalRewardAchieved(reward));

    public void LogMasteryChallengePersonalRewardCollected(Guid rewardId) => Tell(logger => logger.LogMasteryChallengePersonalRewardCollected(rewardId));

    public void LogMasteryChallengeGlobalPositionChanged(int position) => Tell(logger => logger.LogMasteryChallengeGlobalPositionChanged(position));

    public void LogMasteryChallengeFinalGlobalPosition(int position) => Tell(logger => logger.LogMasteryChallengeFinalGlobalPosition(position));

    public void LogImpressionTrackedEvent(AdImpressionData impressionData) => Tell(logger => logger.LogImpressionTrackedEvent(impressionData));

    public void LogDailyBonusPopupOpen(string onbuttonclick) => Tell(logger => logger.DailyRewardPopupImpression(onbuttonclick));

    /// <summary>
    /// The number of the claim serves as the reward's identifier, so the third claim is sent as
    /// "3".
    /// </summary>
    public void LogDailiBonusClaimReward(int rewardClaimNumber, int rewardQuantity) =>
        Tell(logger => logger.DailyRewardReceived(rewardClaimNumber.ToString(), rewardQuantity));

    /// <summary>
    /// The back ends get the name of the enum member, so renaming one changes what they receive.
    /// </summary>
    public void LogConflictPopupEvent(ExternalAccountResolveType resolveType) => Tell(logger => logger.ConflictPopupEvent(resolveType.ToString()));

    /// A back end in trouble costs its own events, never a player's level.
    void Tell(Action<IAnalyticsPlatformLogger> tell)
    {
        // The try stands inside the loop, so the back ends after a failing one are still told. It
        // also catches what the passed action throws while reading the level or the context; work
        // done before Tell is not covered.
        foreach (var logger in _loggers)
        {
            try
            {
                tell(logger);
            }
            catch (Exception error)
            {
                Log.Exception(error);
            }
        }
    }

    /// A level left and opened again stays the same match, also after a restart.
    Guid FindOrCreatePersistentGuid(GameStartData data)
    {
        var mode = data.GameMode.ToString();
        // The text of the mode is the preference's key, so changing it would lose the stored
        // match.
        if (!_matchIds.TryGetValue(mode, out var stored)) _matchIds[mode] = stored = new StringPlayerPref(mode, NoMatch);
        var level = data.PlayerLevel.ToString();
        var parts = stored.Value.SplitRemovingEmpty(':');
        // With "12:<id>" stored, opening level 12 gives the stored identifier back, while level 13
        // gets a new one. A value that does not split into two parts or holds no valid Guid is
        // treated like another level. NoMatch fails on both counts, as its level is "-1" and its
        // second part is no Guid.
        var guid = parts is [var storedLevel, var id] && storedLevel == level && Guid.TryParse(id, out var known) ? known : Guid.NewGuid();
        // Only the latest level of a mode is remembered: going from 12 to 13 and back to 12 makes
        // a new match. The text of a Guid has no colon, so the value splits into two parts again.
        stored.Value = $"{level}:{guid}";
        return guid;
    }
}
