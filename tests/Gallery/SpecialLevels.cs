using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Level;

namespace KestovarWords.Gallery;

/// The moments that make a season's special levels special.
static class SpecialLevels
{
    const float MistakeAfter = 1.5f;

    /// A wager stands over the level, and is lost.
    public static void Lose(FinalKestovarAltView view)
    {
        view.InitMissedAnimation(true);
        view.SetState(500, isBetActive: true);
        Tweens.Wait(MistakeAfter, () =>
        {
            view.ActiveWager(false);
            view.ShowMissedAnimation().AvoidUnobserved();
        }, view);
    }

    public static void PlayIntro(FinalKestovarAltView view)
    {
        view.Object.SetActive(false);
        view.ShowIntroAnimation().AvoidUnobserved();
    }

    public static void AskForWager(IPopupsManager popups) =>
        popups.OpenWithResult<IFinalKestovarAltBetPopupController, FinalKestovarAltReward, WagerProposePopupData>(
            new WagerProposePopupData(840, [50, 100, 250, 500, 1000], nameof(Difficulty.Challenging), [110, 125, 150, 175, 200]));
}
