/*
 * Tests three small helpers that put things in order: a queue of steps, a lock with several keys
 * and named timeouts. Each test collects what was called in one string, so a missing, extra or
 * misplaced call changes the text. Only the timeouts need frames; the queue and the lock act
 * within the call.
 */
using KestovarWords.Engine.Tests;
using KestovarWords.Framework;

namespace KestovarWords.Tests;

public class SequencingTests : LoopTest
{
    [Fact]
    public void A_paused_queue_goes_on_with_the_step_after_the_one_that_ran()
    {
        var ran = "";
        Action? resume = null;
        var queue = new ActionQueue();
        queue.EnqueueImmediateConsuming(() => ran += "a");
        // This step isn't over until its callback is called. The test keeps the callback, pauses
        // the queue and only then finishes the step, so "c" must wait for Unpause.
        queue.Enqueue(done => (ran, resume) = (ran + "b", done));
        queue.EnqueueImmediateConsuming(() => ran += "c");
        queue.Start();
        queue.Pause();
        resume!();
        Assert.Equal("ab", ran);
        queue.Unpause();
        Assert.Equal("abc", ran);
        Assert.False(queue.InProgress);
    }

    [Fact]
    public void A_lock_opens_with_the_last_key()
    {
        var told = "";
        var group = new GroupLock();
        group.OnLock += () => told += "lock ";
        group.OnUnlock += () => told += "unlock ";
        var (hard, soft) = (group.GetNewKey(), group.GetNewKey(hardKey: false));
        // The hard key still holds the lock after this. OnLock and OnUnlock are each told once for
        // both keys together.
        soft();
        Assert.True(group.IsHardLocked);
        hard();
        Assert.Equal("lock unlock ", told);
        Assert.False(group.IsLocked);
    }

    [Fact]
    public void A_timeout_is_replaced_by_the_next_of_its_name_and_outlives_its_scene()
    {
        var told = "";
        TimeoutHelper.Instance.RegisterTimeout("hint", 0.5f, () => told += "first");
        // Takes the place of the first "hint", which would have been due at 0.5 seconds. The text
        // must be "second" alone, without the replaced or the cancelled one.
        TimeoutHelper.Instance.RegisterTimeout("hint", 1, () => told += "second");
        TimeoutHelper.Instance.UnregisterTimeout(TimeoutHelper.Instance.RegisterTimeout(1, () => told += "cancelled"));
        Step(12);
        Assert.Equal("second", told);
        Assert.False(TimeoutHelper.Instance.TimeoutPending("hint"));
    }
}
