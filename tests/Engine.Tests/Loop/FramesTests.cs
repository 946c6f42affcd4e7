/*
 * Checks that waits end by the clock they were started on, that cancelling takes effect in a step,
 * and that awaited work returns to the main thread. The tasks move on only while the loop is
 * stepped, so a test steps first and then looks at them.
 */
namespace KestovarWords.Engine.Tests;

public class FramesTests : LoopTest
{
    [Fact]
    public void Scaled_waits_stand_still_with_the_game_and_real_ones_go_on()
    {
        var scaled = Frames.Seconds(0.25);
        var real = Frames.RealSeconds(0.25);
        Time.Scale = 0;
        // Five steps make 0.5 seconds, enough for the real wait of 0.25 while scaled time stands
        // at zero.
        Step(5);
        Assert.True(real.IsCompletedSuccessfully);
        Assert.False(scaled.IsCompleted);
        Time.Scale = 1;
        // Three steps are needed, as two give only 0.2 of the 0.25 seconds.
        Step(3);
        Assert.True(scaled.IsCompletedSuccessfully);
    }

    [Fact]
    public void A_cancelled_wait_ends_in_the_next_frame()
    {
        using var source = new CancellationTokenSource();
        var wait = Frames.Seconds(100, source.Token);
        source.Cancel();
        Assert.False(wait.IsCompleted);
        Step();
        Assert.True(wait.IsCanceled);
    }

    [Fact]
    public async Task Work_of_other_threads_comes_back_to_the_main_thread()
    {
        var onMain = false;
        var work = Run();
        // The loop must be stepped here to bring the rest of Run back to this thread. The await
        // afterwards only passes on an exception, such as a failed assertion on the other thread.
        Until(() => work.IsCompleted);
        await work;
        Assert.True(onMain);

        async Task Run()
        {
            await Task.Run(() => Assert.False(MainThread.IsCurrent));
            onMain = MainThread.IsCurrent;
        }
    }
}
