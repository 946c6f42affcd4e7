/*
 * Checks the rules of the timed and the wager levels and of the jackpot, first on plain objects
 * and then in a running scene. The scene tests put a mode creator into the data bucket, switch to
 * the game state and move time on with Step or Until. A level's result arrives through the task
 * that the switch returns. What must outlast a screen is read back from the repositories for
 * letters and attempts, so leaving and coming back can be compared.
 */
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Level;
using KestovarWords.OlderLevels;
using KestovarWords.PhoneServices;
using KestovarWords.Seasons;
using KestovarWords.Tutorials;

namespace KestovarWords.Tests;

/// Kinds of level that the game no longer opens.
public class OlderRulesTests : FeatureTest
{
    protected override void BindStandIns(Container scene)
    {
        new OlderLevelsInstaller().InstallBindings(scene);
        LeaveOut<IRemoteConfigController>(scene);
    }

    /// <summary>
    /// Each attempt pairs seconds with a bonus in percent: 60 and 50 give a limit of 60 and a
    /// multiplier of 1.5. Two wrong tries lead to the third entry, 30 seconds without a bonus. Past
    /// the last entry its limit stays, but the try is unlimited. With no entries the first try is
    /// unlimited already, with a limit of 0.
    /// </summary>
    [Theory]
    [InlineData(3, 0, 60, 1.5f, false)]
    [InlineData(3, 2, 30, 1, false)]
    [InlineData(3, 5, 30, 1, true)]
    [InlineData(0, 0, 0, 1, true)]
    public void Each_timed_attempt_has_its_limit_and_bonus(int configured, int wrong, float limit, float multiplier, bool isUnlimited)
    {
        FinalKestovarAttemptData[] attempts = [new(60, 50), new(45, 25), new(30, 0)];
        var state = new FinalKestovarState(attempts[..configured], 0, -1);
        for (var i = 0; i < wrong; i++) state.SetNextAttempt();
        var data = state.GetStateData();
        Assert.Equal((limit, limit, multiplier, isUnlimited), (data.SecondsLimit, data.SecondsLeft, data.CoinRewardMultiplier, data.IsUnlimitedTry));
    }

    /// <summary>
    /// One misleading letter goes for each answer. "TIN" contains T, so T goes and S stays. "SIT"
    /// contains both, and only S goes.
    /// </summary>
    [Theory]
    [InlineData("TIN", "ONSE", "S")]
    [InlineData("SIT", "ONTE", "T")]
    public void A_misleading_letter_goes_when_the_player_falls_for_it(string submitted, string soup, string left)
    {
        var word = new FinalKestovarAltPuzzleState { WordSoup = "ONSTE", FakeLetters = ['S', 'T'] };
        word.RemoveFakeLetterIfPossible(submitted);
        Assert.Equal((soup, left), (word.WordSoup, string.Concat(word.FakeLetters)));
        // An answer without a misleading letter still costs one. The second call finds none left
        // and must leave the real letters alone.
        word.RemoveFakeLetterIfPossible("XXX");
        word.RemoveFakeLetterIfPossible("XXX");
        Assert.Equal(("ONE", 0), (word.WordSoup, word.FakeLetters.Count));
    }

    /// <summary>
    /// Exactly two different words must share their letters, and case doesn't matter. The same word
    /// twice fails, as do three words, or two of equal length such as LISTEN and LITTER.
    /// </summary>
    [Theory]
    [InlineData(true, "LISTEN", "SILENT")]
    [InlineData(true, "Listen", "TINSEL")]
    [InlineData(false, "LISTEN", "LISTEN")]
    [InlineData(false, "LISTEN", "SILENT", "TINSEL")]
    [InlineData(false, "LISTEN", "LITTER")]
    public void A_jackpot_needs_two_words_of_the_same_letters(bool isMet, params string[] answers) =>
        Assert.Equal(isMet, new MarbixPuzzleCriteriaChecker().IsMarbixPuzzleCriteriaMet(
            [.. answers.Select(answer => new GridPuzzle(new Question("", "", "", answer, ""), 0, 0, BalancePlacementTypeDTO.Horizontal))]));

    [Fact]
    public void What_a_mode_saves_comes_back_key_by_key()
    {
        var wager = new FinalKestovarAltModeSpecificData { IncorrectAttempts = 2, MasteryPointsPercentage = 150 };
        // A dictionary with one key changes that value alone and keeps the 2 and the 150. The
        // number comes as a long, which has to be accepted.
        wager.PopulateFrom(new Dictionary<string, object> { ["current_wager"] = 250L });
        Assert.Equal((2, 250, 150), (wager.IncorrectAttempts, wager.CurrentWager, wager.MasteryPointsPercentage));
        var copy = new FinalKestovarAltModeSpecificData();
        copy.PopulateFrom(wager.GetModeSpecificDataAsDictionary());
        Assert.Equal((2, 250, 150), (copy.IncorrectAttempts, copy.CurrentWager, copy.MasteryPointsPercentage));
        copy.Clear();
        // A cleared wager is -1 and not 0, unlike the other two.
        Assert.Equal((0, -1, 0), (copy.IncorrectAttempts, copy.CurrentWager, copy.MasteryPointsPercentage));
    }

    [Fact]
    public void The_landscape_fades_for_a_final_round_until_another_screen_opens()
    {
        var (background, landscapes) = (Services.Resolve<IBackgroundController>(), SceneObject.FindFirst<BackgroundView>()!.RegularCanvasGroup);
        background.ShowBackgroundByIndex(1);
        var isNight = false;
        background.AnimateFadeOut(delay: 1, duration: 1, () => isNight = true);
        // Five steps still lie within the delay, so nothing has faded. After twenty more both the
        // delay and the fade are over, and the callback has run.
        Step(5);
        Assert.Equal((1, false), (landscapes.Alpha, isNight));
        Step(20);
        Assert.Equal((0, true, true), (landscapes.Alpha, isNight, IsFinalShown()));
        // The reset brings the landscape back at once and takes the final background away.
        background.ResetView();
        Assert.Equal((1, false), (landscapes.Alpha, IsFinalShown()));

        static bool IsFinalShown() => SceneObject.FindFirst<FinalKestovarBackgroundView>() is not null;
    }

    /// Nobody else would notice that something is missing.
    [Fact]
    public void A_timed_level_can_still_be_played()
    {
        Assert.NotNull(Services.Resolve<IJourneyModeGameRepository>());
        var crossword = Services.Resolve<ISeasonsBalanceRepository>().Seasons[4].Levels[^1].Crossword;
        using var level = Services.Resolve<ICreateControllerCommand>().Execute<IFinalKestovarModeController, BalanceCrosswordDTO>(crossword);
        // The level is started without waiting for its end. The steps after it let the view
        // appear.
        level.Start().AvoidUnobserved();
        Step(100);
        var view = SceneObject.FindFirst<FinalKestovarView>()!;
        Assert.True(view.TimerProgressbar.Object.Active);
        view.SetupTimer(60);
        // Progress is the seconds left divided by 60, held between 0 and 1: 45 gives 0.75, 90
        // gives 1 and -5 gives 0.
        foreach (var (seconds, shown) in new[] { (90, 1), (45, 0.75f), (-5, 0) })
        {
            view.UpdateTimer(seconds);
            Assert.Equal(shown, view.Progress.Value);
        }

        // Both updates are closed before the command runs, since it works from the stored streak
        // and attempts.
        using (var solved = Services.Resolve<IFinalKestovarAltCrosswordProgressRepository>().GetUpdateBridge()) solved.Data.HighestStreak = 4;
        using (var attempts = Services.Resolve<IFinalKestovarProgressRepository>().GetUpdateBridge())
            (attempts.Data.CrosswordGuid, attempts.Data.IncorrectAttempts) = (crossword.Id, 1);
        // The coins are read before the command, because it pays the reward out itself.
        var (purse, coins) = (Services.Resolve<IPlayerInventory>(), Services.Resolve<IPlayerInventory>().Coins);
        var result = Services.Resolve<IFinalKestovarLevelCompleteCommand>().Execute();
        Assert.True(result.TotalCoins > result.LevelCoins);
        Assert.Equal(1, result.IncorrectAttempts);
        Assert.Equal((coins + result.TotalCoins, 2), (purse.Coins, Services.Resolve<ISeasonsController>().TotalPlayerLevel));
    }

    [Theory]
    [InlineData("Restart", GameState.Game)]
    [InlineData("Close", GameState.Lobby)]
    public void Whoever_runs_out_of_time_begins_anew_with_the_next_attempt(string answer, GameState expected)
    {
        OpenTimedLevel();
        Assert.NotNull(SceneObject.FindFirst<FtuePopupView>());
        // Thirty steps have passed but the bar is still full: the clock waits while the tutorial
        // popup is open.
        Assert.Equal(1, SceneObject.FindFirst<FinalKestovarView>()!.Progress.Value);
        Services.Resolve<IPopupsManager>().CloseAllAsync().AvoidUnobserved();
        Services.Resolve<IMessageBus>().Post(new CheatSolveMessage(wholeCrossword: false));
        Step(50);

        // Who leaves and comes back finds no more time than before.
        Services.Resolve<IGameStatesController>().ForceNextState(GameStateResult.SwitchTo(GameState.Lobby));
        Step(20);
        var screen = OpenTimedLevel();
        Assert.InRange(Attempt.SecondsLeft, 100, 118);
        // The word solved before leaving is still there, as is the time already spent. Only
        // running out of time clears the letters.
        Assert.Equal(1, Letters.SolvedCount);

        // The popup can exist before its button can be pressed, so both are waited for.
        Until(() => SceneObject.FindFirst<TimeIsUpPopupView>() is { } popup && Player.CanPress(popup.RestartButton.Object), seconds: 0.3f);
        Press(answer);
        Assert.Equal(expected, Wait(screen));
        // Either answer uses up the attempt. The next one begins with its full 150 seconds.
        Assert.Equal((1, 150, 150), (Attempt.IncorrectAttempts, Attempt.SecondsLimit, Attempt.SecondsLeft));
        OpenTimedLevel();
        Assert.Equal(0, Letters.SolvedCount);
    }

    [Fact]
    public void The_last_word_counts_also_while_its_sparks_still_fly()
    {
        // With the tutorial marked as done no popup holds the clock back.
        Services.Resolve<IFtueProgressRepository>().CompletedTutorialNames.Add("FinalKestovarFtue");
        var screen = OpenTimedLevel();
        var left = SceneObject.FindFirst<FinalKestovarView>()!.Progress;
        // Almost no time is left when the last word is solved, so it would run out during the
        // animation if the clock went on. The level must end in the summary, and the attempt has
        // its full time again.
        Until(() => left.Value < 0.002f, seconds: 0.1f);
        Services.Resolve<IMessageBus>().Post(new CheatSolveMessage(wholeCrossword: true));
        Assert.Equal(GameState.Summary, Wait(screen));
        Assert.Null(SceneObject.FindFirst<TimeIsUpPopupView>());
        Assert.Equal(Attempt.SecondsLimit, Attempt.SecondsLeft);
    }

    BalanceCrosswordDTO TimedCrossword => Services.Resolve<ISeasonsBalanceRepository>().Seasons[4].Levels[^1].Crossword;

    IFinalKestovarAltCrosswordProgressRepository Letters => Services.Resolve<IFinalKestovarAltCrosswordProgressRepository>();

    /// <summary>
    /// Resumes from the repository on each read, so a test sees what is stored now and not an
    /// earlier copy.
    /// </summary>
    FinalKestovarStateData Attempt => Services.Resolve<IFinalKestovarProgressRepository>().Resume(TimedCrossword.Id).GetStateData();

    /// <summary>
    /// The creator must be in the bucket before the switch, as the game state takes its mode from
    /// there. The task is returned unfinished: it ends with the state that the level leads to, and
    /// a test that doesn't need that may ignore it.
    /// </summary>
    Task<GameState> OpenTimedLevel()
    {
        new BoolPlayerPref("LevelIntroShown_1", false).Value = true;
        Services.Resolve<IDataBucket>().PutGameModeCreator<ICreateGameModeControllerCommand>(
            new CreateFinalKestovarModeControllerCommand(Services.Resolve<ICreateControllerCommand>(), TimedCrossword));
        var screen = Services.Resolve<IGameStatesController>().TransitToStateAsync(GameState.Game);
        Step(30);
        return screen;
    }
}
