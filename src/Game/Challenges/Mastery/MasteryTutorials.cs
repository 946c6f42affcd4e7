/*
 * Defines four tutorials that unlock one another through their completion. The game tutorial opens
 * the way for both the lobby tutorial and the first screen tutorial, and the latter opens the way
 * for the second. Each supplies a name, its steps and a blocking rule to the base class. The game
 * and lobby tutorials also register for events with the executor, whereas the two screen tutorials
 * register for none here and have to be started by a caller.
 */
using KestovarWords.Framework;
using KestovarWords.Tutorials;

namespace KestovarWords.Challenges;

public interface IMasteryChallengeGameTutorial : ITutorial;

public interface IMasteryChallengeLobbyTutorial : ITutorial;

public interface IMasteryChallenge1Tutorial : ITutorial;

public interface IMasteryChallenge2Tutorial : ITutorial;

/// With the first points of a week: tells of the challenge, and where to go.
public sealed class MasteryChallengeGameTutorial : TutorialBase, IMasteryChallengeGameTutorial
{
    readonly IFtueExecutor _executor;
    readonly IMCDataMapper _mastery;

    public override string TutorialName => "MasteryChallengeGameFtue";

    /// <summary>
    /// Worked out anew on each read, so a tutorial blocked at 0 points when a level starts is free
    /// at a later check once the points have risen to 5.
    /// </summary>
    public override bool IsBlocked => !_mastery.IsMasteryUnlocked || _mastery.MetaPoints == 0;

    protected override IReadOnlyList<FtueData> Data =>
    [
        FtueData.Some(FtueTextSet.MasteryChallengeGameFtueStep1LangKey, TutorialName, HighlightableObject.None),
        FtueData.Some(FtueTextSet.MasteryChallengeGameFtueStep2LangKey, TutorialName, HighlightableObject.BackButton),
    ];

    public MasteryChallengeGameTutorial(
        IFtueExecutor executor, IFtueProgressRepository progress, ICreateControllerCommand createControllerCommand, IMCDataMapper mastery)
        : base(progress, createControllerCommand)
    {
        (_executor, _mastery) = (executor, mastery);
        // Points can first appear in the middle of a level, so the start of a level alone would be
        // too early a moment to check.
        WaitFor<LevelStartEvent>(executor);
        WaitFor<WordEnterEvent>(executor);
        WaitFor<PowerUpUseEvent>(executor);
    }

    protected override void OnCompleted()
    {
        // These types mirror the ones waited for in the constructor. One added there must be added
        // here too, or it stays subscribed after completion.
        foreach (var eventType in (Type[])[typeof(LevelStartEvent), typeof(WordEnterEvent), typeof(PowerUpUseEvent)])
            _executor.UnsubscribeTutorial(eventType, this);
    }
}

/// Points at the challenge's button on the next visit to the lobby, unless the player has found the screen without.
public sealed class MasteryChallengeLobbyTutorial : TutorialBase, IMasteryChallengeLobbyTutorial
{
    readonly IMasteryChallengeGameTutorial _before;
    readonly IMasteryChallenge1Tutorial _screen;

    public override string TutorialName => "MasteryChallengeLobbyFtue";

    /// <summary>
    /// Finishing the first screen tutorial also settles this one, even if it was never shown,
    /// because the player no longer needs to be led to the button.
    /// </summary>
    public override bool IsCompleted => base.IsCompleted || _screen.IsCompleted;

    public override bool IsBlocked => !_before.IsCompleted;

    protected override IReadOnlyList<FtueData> Data =>
        [FtueData.Some(FtueTextSet.MasteryChallengeLobbyFtueStep1LangKey, TutorialName, HighlightableObject.MasteryChallengeButton)];

    public MasteryChallengeLobbyTutorial(
        IFtueExecutor executor, IFtueProgressRepository progress, ICreateControllerCommand createControllerCommand,
        IMasteryChallengeGameTutorial before, IMasteryChallenge1Tutorial screen)
        : base(progress, createControllerCommand)
    {
        (_before, _screen) = (before, screen);
        WaitFor<LobbyOpenEvent>(executor);
    }
}

/// Explains the player's own milestones. The screen starts it when it opens.
public sealed class MasteryChallenge1Tutorial(
    IFtueProgressRepository progress, ICreateControllerCommand createControllerCommand, IMasteryChallengeGameTutorial before)
    : TutorialBase(progress, createControllerCommand), IMasteryChallenge1Tutorial
{
    public override string TutorialName => "MasteryChallenge1Ftue";

    /// <summary>
    /// Shares its condition with the lobby tutorial, so both become free together and a player who
    /// opens the screen directly is not held up.
    /// </summary>
    public override bool IsBlocked => !before.IsCompleted;

    protected override IReadOnlyList<FtueData> Data =>
    [
        FtueData.SomeContextual(FtueTextSet.MasteryChallengeFtueStep1LangKey, HighlightableObject.MasteryChallengePlayerBalance, this, TutorialName),
        FtueData.SomeContextual(FtueTextSet.MasteryChallengeFtueStep2LangKey, HighlightableObject.MasteryChallengeGlobalTab, this, TutorialName),
    ];
}

/// Explains the tournament when its tab is first seen.
public sealed class MasteryChallenge2Tutorial(
    IFtueProgressRepository progress, ICreateControllerCommand createControllerCommand, IMasteryChallenge1Tutorial before)
    : TutorialBase(progress, createControllerCommand), IMasteryChallenge2Tutorial
{
    public override string TutorialName => "MasteryChallenge2Ftue";

    /// <summary>
    /// Depends on the game tutorial as well, though indirectly, since the first screen tutorial is
    /// itself blocked until that one is done.
    /// </summary>
    public override bool IsBlocked => !before.IsCompleted;

    protected override IReadOnlyList<FtueData> Data =>
        [FtueData.Some(FtueTextSet.MasteryChallengeFtueStep3LangKey, TutorialName, HighlightableObject.MasteryChallengeLeaderboard)];
}
