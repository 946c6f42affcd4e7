/*
 * Checks when tweens start, report and complete, and what cancelling reaches. Most act on one
 * object made for each test; others feed a callback or are tied to a component. Nothing completes
 * on creation, so tests step the loop or call Complete or Cancel to see an end.
 */
using System.Numerics;

namespace KestovarWords.Engine.Tests;

public class TweenTests : LoopTest
{
    readonly Transform _thing;

    /// <summary>
    /// Made in the constructor body because the loop of the base class doesn't exist yet when field
    /// initialisers run.
    /// </summary>
    public TweenTests() => _thing = new SceneObject("Thing").Transform;

    [Fact]
    public void A_move_begins_where_its_object_is_after_the_delay_and_never_completes_at_once()
    {
        var done = 0;
        Tweens.MoveLocalX(_thing, 10, 0.2).SetEase(Ease.Linear).SetDelay(0.1).OnComplete(() => done++);
        Tweens.Wait(0, () => done += 10);
        Assert.Equal(0, done);
        // Moved after the tween was made but before its delay is over, so 6 and not 0 has to be
        // the start.
        _thing.LocalPosition = new Vector3(6, 0, 0);
        Step();
        // The ones count the end of the move and the ten that of the wait. The first step uses up
        // the delay, so x is still 6, and the wait of zero seconds ends only now.
        Assert.Equal((6, 10), (MathF.Round(_thing.LocalPosition.X, 3), done));
        Step();
        // Half of the 0.2 seconds are over: 6 + (10 - 6) / 2 = 8.
        Assert.Equal(8, _thing.LocalPosition.X, 3);
        Step(2);
        Assert.Equal((10, 11), (_thing.LocalPosition.X, done));
    }

    [Fact]
    public void Ping_pong_goes_there_and_back()
    {
        var seen = new List<float>();
        Tweens.Value(0, 1, 0.2, seen.Add).SetEase(Ease.Linear).SetLoops(2, pingPong: true);
        Step(6);
        // Two loops are one way there and one back, 0.2 seconds each. Six steps give only four
        // values, so nothing is reported after the end.
        Assert.Equal([0.5f, 1, 0.5f, 0], seen.Select(value => MathF.Round(value, 2)));
    }

    [Fact]
    public void A_tween_vanishes_silently_with_its_object()
    {
        var done = false;
        Tweens.Scale(_thing, 2, 0.3).OnComplete(() => done = true);
        Step();
        EngineObject.DestroyImmediate(_thing.Object);
        Step(5);
        Assert.False(done);
    }

    [Fact]
    public void Cancelling_completes_only_when_asked()
    {
        var done = 0;
        Tweens.Scale(_thing, 2, 1).OnComplete(() => done++);
        Tweens.Cancel(_thing);
        Tweens.Scale(_thing, 2, 1).OnComplete(() => done++);
        Tweens.Cancel(_thing, complete: true);
        var jumped = Tweens.Scale(_thing, 3, 1).OnComplete(() => done++);
        jumped.Complete();
        // The plain cancel adds nothing, while the completing cancel and Complete add one each.
        // Complete also puts the scale at its target.
        Assert.Equal((2, 3), (done, _thing.LocalScale.X));

        var part = _thing.Object.Add<ClipPlayer>();
        Tweens.Value(0, 1, 1, static _ => { }, part);
        // This tween belongs to a component, so cancelling by the transform passes it by;
        // cancelling by the object reaches its components as well.
        Tweens.Cancel(_thing);
        Assert.True(Tweens.IsMoving(part));
        Tweens.Cancel(_thing.Object);
        Assert.False(Tweens.IsMoving(part));
    }

    [Fact]
    public void Every_ease_leads_from_start_to_end()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            Assert.Equal(0, Eases.Evaluate(ease, 0), 3);
            Assert.Equal(1, Eases.Evaluate(ease, 1), 3);
        }
        // Some eases overshoot on their way, so users of the value can't count on a range of 0 to
        // 1.
        Assert.True(Eases.Evaluate(Ease.OutBack, 0.7) > 1);
        Assert.Equal(0.5, Eases.Evaluate(Ease.InOutCubic, 0.5), 3);
    }
}
