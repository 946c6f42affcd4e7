/*
 * Checks a clock that reads the time left through a function and calls back when it is up, and one
 * whose text can run to another time. The functions read captured values, so a test sets the time
 * instead of waiting for it.
 */
using KestovarWords.Engine;
using KestovarWords.Engine.Tests;
using KestovarWords.Ui;

namespace KestovarWords.Tests;

public class ClockTests : LoopTest
{
    [Fact]
    public void A_clock_says_once_that_time_is_up_even_to_an_owner_who_starts_it_anew()
    {
        var clock = new SceneObject("Clock").Add<SimpleClock>(it => it.TimeText = new SceneObject("Text").Add<TarvoTextMesh>());
        var (left, alarms) = (TimeSpan.FromSeconds(65), 0);
        Start();
        // The text is there as soon as the clock starts, before any step.
        Assert.Equal(TextFormatter.ShortDuration(TimeSpan.FromSeconds(65)), clock.TimeText.Content);
        left = TimeSpan.FromSeconds(-3);
        Step();
        Assert.Equal(1, alarms);
        // The first alarm started the clock anew while the time was still up, so a second one is
        // due. That one doesn't start it again, and twelve steps leave the count at 2.
        Step(12);
        Assert.Equal(2, alarms);

        void Start()
        {
            clock.Initialize(() => left, () => left <= TimeSpan.Zero, () =>
            {
                if (++alarms == 1) Start();
            });
            clock.StartTicking();
        }
    }

    [Fact]
    public void A_clock_that_stands_still_can_run_to_another_time()
    {
        var clock = new SceneObject("Clock").Add<AnimatedClock>(it => (it.TimeText, it.Format) = (new SceneObject("Text").Add<TarvoTextMesh>(), ClockFormat.LongDuration));
        clock.SetText(TimeSpan.FromSeconds(10));
        var arrived = false;
        clock.AnimateText(TimeSpan.Zero, 1, () => arrived = true);
        Step(5);
        // After five steps 2.5 of 10 seconds are left, so three quarters of the way are done. The
        // callback waits for the end.
        Assert.Equal((TextFormatter.LongDuration(TimeSpan.FromSeconds(2.5)), false), (clock.TimeText.Content, arrived));
        Step(6);
        Assert.Equal((TextFormatter.LongDuration(TimeSpan.Zero), true), (clock.TimeText.Content, arrived));

        clock.Initialize(() => TimeSpan.FromSeconds(30), null, null);
        clock.StartTicking();
        // A ticking clock keeps to its function: five steps later it shows 30 seconds, not the
        // zero asked for here.
        clock.AnimateText(TimeSpan.Zero, 0.1f);
        Step(5);
        Assert.Equal(TextFormatter.LongDuration(TimeSpan.FromSeconds(30)), clock.TimeText.Content);
    }
}
