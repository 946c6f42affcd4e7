/*
 * Drives the frame loop by hand through Step and checks what hangs on it: the persistent root, its
 * frame events, the dispatcher for worker threads and the timer. The constructor creates the root
 * first, and the dispatcher gets its frames from that same root. The timer needs no loop, as its
 * test passes the elapsed time in directly.
 */
using KestovarWords.Collections;
using KestovarWords.Engine;
using KestovarWords.Engine.Tests;

namespace KestovarWords.Tests;

public class LoopTests : LoopTest
{
    readonly PersistentRoot _root;

    public LoopTests() => _root = new SceneObject("PersistentRoot").Add<PersistentRoot>();

    [Fact]
    public void There_is_one_root_for_plain_objects_and_a_stand_in_where_no_game_runs()
    {
        Assert.Same(_root, PersistentRoot.GetOrCreatePersistentRoot());
        // With the root gone, the next call has to make a new one and the call after it has to
        // find that one again.
        EngineObject.DestroyImmediate(_root.Object);
        Assert.Same(PersistentRoot.GetOrCreatePersistentRoot(), PersistentRoot.GetOrCreatePersistentRoot());
        Loop.Dispose();
        Assert.IsType<EditorPersistentRoot>(PersistentRoot.GetOrCreatePersistentRoot());
    }

    [Fact]
    public void Plain_objects_hear_every_frame_and_every_tenth_fifteenth_and_thirtieth()
    {
        var counts = new int[4];
        _root.Updated += _ => counts[0]++;
        _root.Updated10 += () => counts[1]++;
        _root.Updated15 += () => counts[2]++;
        _root.Updated30 += () => counts[3]++;
        Step(60);
        Assert.Equal([60, 6, 4, 2], counts);
    }

    [Fact]
    public void Actions_of_worker_threads_run_in_order_one_a_frame_until_the_game_ends()
    {
        var dispatcher = new ThreadDispatcher();
        dispatcher.Construct(_root);
        var ran = new List<(int Worker, int Line)>();
        var workers = Enumerable.Range(0, 4).Select(worker => new Thread(() =>
        {
            for (var line = 0; line < 30; line++)
            {
                // The lambda needs its own copy, because all passes of a for loop share one
                // variable and the action runs long after the loop has moved on.
                var entry = (worker, line);
                dispatcher.Invoke(() => ran.Add(entry));
            }
        })).ToArray();
        workers.ForEach(worker => worker.Start());
        workers.ForEach(worker => worker.Join());
        // All 4 * 30 = 120 actions are queued before the first frame, so at one a frame 100 frames
        // leave 20 waiting.
        Step(100);
        Assert.Equal(100, ran.Count);
        Step(20);
        Assert.Equal(120, ran.Count);
        // How the workers interleave is up to the thread scheduler, so only the order within each
        // worker can be checked.
        foreach (var lines in ran.GroupBy(entry => entry.Worker)) Assert.Equal(Enumerable.Range(0, 30), lines.Select(entry => entry.Line));

        dispatcher.Invoke(() => ran.Clear());
        // Disposing before the next frame drops the waiting action; otherwise it would empty the
        // list.
        dispatcher.Dispose();
        Step();
        Assert.Equal(120, ran.Count);
    }

    [Fact]
    public void A_timer_ends_on_its_last_frame_and_only_begins_anew_when_it_loops()
    {
        var told = new List<float>();
        var timer = new BaseTimer(() => told.Add(-1));
        timer.AddCallbackOfEachTick(() => told.Add(timer.Percent));
        timer.Start(1);
        // The second update would reach 1.2 and is capped at 1, told to the tick callback before
        // the end callback adds -1. The third finds the timer stopped and adds nothing.
        for (var i = 0; i < 3; i++) timer.Update(0.6f);
        Assert.Equal([0.6f, 1, -1], told);
        // A duration of zero leaves the timer off from the start.
        timer.Start(0);
        Assert.False(timer.IsEnabled);
    }
}
