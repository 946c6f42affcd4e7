/*
 * Defines the tutorials that belong to the start of a level, each with its name, its steps and the
 * event that it accepts. Most of the work lies in TutorialBase: constructors subscribe with
 * WaitFor, TryExecute asks CheckEventCondition, and Data is read when the steps are shown.
 * GameModeTutorial adds the check for a kind of level, so its subclasses supply just a name and
 * steps. The others check level numbers or override when they count as completed.
 */
using KestovarWords.Economy;
using KestovarWords.Framework;
using KestovarWords.Level;
using KestovarWords.Seasons;
using static KestovarWords.Tutorials.HighlightableObject;

namespace KestovarWords.Tutorials;

/// Explains a kind of level when the player enters the first one.
public abstract class GameModeTutorial : TutorialBase
{
    readonly GameModes _mode;

    protected GameModeTutorial(GameModes mode, IFtueExecutor executor, IFtueProgressRepository progress, ICreateControllerCommand createControllerCommand)
        : base(progress, createControllerCommand)
    {
        _mode = mode;
        // WaitFor asks IsCompleted, which reads TutorialName before the subclass's constructor
        // body has run. The names must therefore not depend on anything set there.
        WaitFor<LevelStartEvent>(executor);
    }

    /// <summary>
    /// The level's number plays no part: whichever level of this mode starts first shows the steps,
    /// and the recorded name stops later ones.
    /// </summary>
    public override bool CheckEventCondition(IGameEvent? happened) => happened is LevelStartEvent start && start.GameMode == _mode;
}

public sealed class DailyChallengeInitialTutorial(
    IFtueExecutor executor, IFtueProgressRepository progress, ICreateControllerCommand createControllerCommand)
    : GameModeTutorial(GameModes.DailyChallenge, executor, progress, createControllerCommand)
{
    public override string TutorialName => "DailyChallengeInitialFtue";

    protected override IReadOnlyList<FtueData> Data => [FtueData.Some(FtueTextSet.DailyChallengeFtueStep1LangKey, TutorialName, DailyChallengeGameStars)];
}

public sealed class MarbixInitialTutorial(IFtueExecutor executor, IFtueProgressRepository progress, ICreateControllerCommand createControllerCommand)
    : GameModeTutorial(GameModes.Marbix, executor, progress, createControllerCommand)
{
    public override string TutorialName => "MarbixJackpotFtue";

    /// <summary>
    /// Shown in this order, one page for each tap: the grid's rows, the input circle, then the
    /// jackpot.
    /// </summary>
    protected override IReadOnlyList<FtueData> Data =>
    [
        FtueData.Some(FtueTextSet.MarbixJackpotFtueStep1LangKey, TutorialName, GameGridRows),
        FtueData.Some(FtueTextSet.MarbixJackpotFtueStep2LangKey, TutorialName, InputCircle),
        FtueData.Some(FtueTextSet.MarbixJackpotFtueStep3LangKey, TutorialName, MarbixJackpot),
    ];
}

/// For the last level of a season when it is played against time.
public sealed class FinalKestovarInitialTutorial(
    IFtueExecutor executor, IFtueProgressRepository progress, ICreateControllerCommand createControllerCommand)
    : GameModeTutorial(GameModes.FinalKestovar, executor, progress, createControllerCommand)
{
    /// <summary>
    /// The third step passes the row indices 0 to 9 along with the grid.
    /// </summary>
    const int Rows = 10;

    public override string TutorialName => "FinalKestovarFtue";

    protected override IReadOnlyList<FtueData> Data =>
    [
        FtueData.Some(FtueTextSet.FinalKestovarFtueStep1LangKey, TutorialName, None),
        FtueData.Some(FtueTextSet.FinalKestovarFtueStep2LangKey, TutorialName, InputCircle),
        FtueData.SomeContextual(FtueTextSet.FinalKestovarFtueStep3LangKey, GameGrid, Enumerable.Range(0, Rows).ToList(), TutorialName),
        FtueData.Some(FtueTextSet.FinalKestovarFtueStep4LangKey, TutorialName, None),
    ];
}

/// Would teach to swipe in the very first level. That one is played on the keyboard, so nothing starts it.
public sealed class FirstJourneyGameTutorial(
    IFtueProgressRepository progress, ICreateControllerCommand createControllerCommand, ISeasonsController seasonsController)
    : TutorialBase(progress, createControllerCommand)
{
    public override string TutorialName => "FirstJourneyGameFtue";

    /// <summary>
    /// Goes by the player's level alone and replaces the look into the recorded names: at level 1
    /// it is still open, from level 2 on it is over.
    /// </summary>
    public override bool IsCompleted => seasonsController.TotalPlayerLevel > 1;

    /// <summary>
    /// MultiStepFtueController passes over a later step if a name on its pointer path has no
    /// published object. Without the fourth letter, for instance, a tap leads from the puzzle's
    /// info straight to the keyboard.
    /// </summary>
    protected override IReadOnlyList<FtueData> Data =>
    [
        FtueData.Some(FtueTextSet.Level1Step1LangKey, TutorialName, PuzzleInfo),
        FtueData.SomeWithPointerPath(
            FtueTextSet.Level1Step2LangKey,
            new() { [InputCircle] = null, [GameGridRows] = new List<int>() },
            [InputCircleLetter1, InputCircleLetter2, InputCircleLetter3, InputCircleLetter4],
            TutorialName),
        FtueData.Some(FtueTextSet.KeyboardInputKey, TutorialName, KeyboardInputView),
    ];

    public override bool CheckEventCondition(IGameEvent? happened) => happened is LevelStartEvent { LevelNumber: 1 };

    /// The player's level says when it is over.
    public override Task Execute(CancellationToken token) => ShowSteps(token);
}

/// Leads to the shop, where ads can be removed, before they begin.
public sealed class RemoveAdsTutorial : TutorialBase
{
    readonly IAdStrategy _adStrategy;
    readonly IFtueBalanceRepository _balance;

    public override string TutorialName => "RemoveAdsFtue";

    /// <summary>
    /// Also over for a player whose ads have stopped for good. It is asked again at every event, so
    /// this counts even if it happens after the subscription.
    /// </summary>
    public override bool IsCompleted => base.IsCompleted || _adStrategy.HasPermanentlyStoppedInterstitialAndBannerAds();

    protected override IReadOnlyList<FtueData> Data => [FtueData.Some(FtueTextSet.RemoveAdsLangKey, TutorialName, ShopButton)];

    public RemoveAdsTutorial(
        IFtueExecutor executor,
        IFtueProgressRepository progress,
        ICreateControllerCommand createControllerCommand,
        IAdStrategy adStrategy,
        IFtueBalanceRepository balance) : base(progress, createControllerCommand)
    {
        (_adStrategy, _balance) = (adStrategy, balance);
        // Must come after the fields are set, because WaitFor asks IsCompleted and that uses
        // _adStrategy.
        WaitFor<LevelStartEvent>(executor);
    }

    /// <summary>
    /// Only the exact level counts. With 5 in the balance, level 5 is accepted and level 6 isn't.
    /// The balance is read at each event, so a new value takes effect without a new subscription.
    /// </summary>
    public override bool CheckEventCondition(IGameEvent? happened) =>
        happened is LevelStartEvent start && start.LevelNumber == _balance.RemoveAdsFtueLevel;
}

/// Would tell that clues can be chosen by a tap on the crossword. No moment has been settled on yet, so it refuses all.
public sealed class SwitchTappingTutorial : TutorialBase
{
    readonly IFtueExecutor _executor;

    public override string TutorialName => "SwitchTappingFtue";

    protected override IReadOnlyList<FtueData> Data =>
        [FtueData.SomeContextual(FtueTextSet.SwitchTappingLangKey, GameGridRows, new List<int> { 0 }, TutorialName)];

    public SwitchTappingTutorial(IFtueExecutor executor, IFtueProgressRepository progress, ICreateControllerCommand createControllerCommand)
        : base(progress, createControllerCommand)
    {
        // Kept beyond the constructor, since OnCompleted needs it to unsubscribe.
        _executor = executor;
        WaitFor<LevelStartEvent>(executor);
        WaitFor<WordEnterEvent>(executor);
    }

    public override bool CheckEventCondition(IGameEvent? happened) => false;

    /// <summary>
    /// Execute calls this once the name is recorded. It takes back both subscriptions of the
    /// constructor, so an event added there needs its counterpart here.
    /// </summary>
    protected override void OnCompleted()
    {
        _executor.UnsubscribeTutorial(typeof(LevelStartEvent), this);
        _executor.UnsubscribeTutorial(typeof(WordEnterEvent), this);
    }
}
