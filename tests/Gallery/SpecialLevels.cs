/*
 * Plays the wager and jackpot levels through short runs of calls on their views, and opens the
 * wager popup. The methods return at once: later steps come from timers tied to the view, or from
 * tasks that nobody awaits.
 */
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

    /// Three wrong answers, one after the other.
    public static void Strike(MarbixView view)
    {
        const int Full = 1000, Attempts = 3;
        view.SetInitialState(Full, Attempts, wrong: 0);
        for (var wrong = 1; wrong <= Attempts; wrong++)
        {
            // Each mistake costs 1000 / (3 + 1) = 250, so 750, 500 and 250 are left and the last
            // one doesn't reach zero. The variable belongs to one turn of the loop, so each timer
            // keeps its own amount, while wrong has moved on by the time they run.
            var left = Full - Full / (Attempts + 1) * wrong;
            Tweens.Wait(MistakeAfter * wrong, () => view.DecrementJackpot(left), view);
        }
    }

    public static void PlayIntro(MarbixView view)
    {
        PlayAsync().AvoidUnobserved();

        async Task PlayAsync()
        {
            await view.ShowIntroAnimationAsync();
            view.SetInitialState(1000, maxAttempts: 3, wrong: 0);
        }
    }

    public static void AskForWager(IPopupsManager popups) =>
        popups.OpenWithResult<IFinalKestovarAltBetPopupController, FinalKestovarAltReward, WagerProposePopupData>(
            new WagerProposePopupData(840, [50, 100, 250, 500, 1000], nameof(Difficulty.Challenging), [110, 125, 150, 175, 200]));
}
