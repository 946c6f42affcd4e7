/*
 * Checks two helpers directly, without playing a level: the streak record of the crossword
 * progress, and the wrapper that adds the elapsed time to each state change.
 */
using KestovarWords.Crossword;
using KestovarWords.Crossword.KeyboardInput;
using KestovarWords.Level;

namespace KestovarWords.Tests;

/// What no mode of the game asks for.
public class ShelfLevelTests : FeatureTest
{
    [Fact]
    public void The_best_streak_outlives_a_shorter_one()
    {
        var progress = Services.Resolve<ICrosswordProgressRepository>();
        progress.SetStreakCount(4);
        Assert.Equal((4, 4), (progress.StreakCount, progress.HighestStreak));
        progress.SetStreakCount(1);
        Assert.Equal((1, 4), (progress.StreakCount, progress.HighestStreak));
    }

    [Fact]
    public void A_mode_hears_how_long_the_player_thought_about_an_answer()
    {
        List<double> seconds = [];
        var report = GameStateChanges.WithTime(change =>
        {
            seconds.Add(Math.Round(change.TimeDelta, 1));
            return Task.CompletedTask;
        });
        var (letter, wrong, right) = (new State(), new State(), new State());
        wrong.FailedWords.Add(Bystander.Of<IBaseWordController>());
        right.SolvedWords.Add(Bystander.Of<IBaseWordController>());
        foreach (var state in new[] { letter, wrong, letter, right, letter })
        {
            // Ten steps make one second. Failed or solved words restart the count and a mere
            // letter does not, so the wrong answer reports 2 and the letter after it 1.
            Step(10);
            report(state);
        }
        Assert.Equal([1, 2, 1, 2, 1], seconds);
    }
}
