/*
 * Offers the mastery week as a lobby button. Visibility and badge are read from the mastery data
 * at each query, so nothing is cached here; the data's ProgressChange calls Refresh, and Press
 * names the state to go to.
 */
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Tutorials;

namespace KestovarWords.Challenges;

/// The way to the week of mastery points. Counts the rewards that wait.
public sealed class MasteryButton : LobbyButton
{
    readonly IMCDataMapper _mastery;

    public override int Place => 30;
    public override string Icon => "mastery";
    public override string Label => "Mastery";
    public override bool IsShown => _mastery.IsMasteryUnlocked;
    public override int Badge => _mastery.GetAvailableRewardsCount();
    public override HighlightableObject TutorialTarget => HighlightableObject.MasteryChallengeButton;

    public MasteryButton(IMCDataMapper mastery)
    {
        _mastery = mastery;
        Listen(() => mastery.ProgressChange += Refresh, () => mastery.ProgressChange -= Refresh);
    }

    public override GameState? Press() => GameState.MasteryChallenge;
}
