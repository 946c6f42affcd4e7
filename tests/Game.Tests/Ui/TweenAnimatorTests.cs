/*
 * Checks the tween animator on a screen of 1000 by 2000 with one part at (10, 20). The constructor
 * builds a fresh scene for each test case, Item describes an animation of that part, and a test
 * puts such items into the enter, exit or named list and plays them. Step moves time on, so a test
 * can look at the start, the middle and the end of a movement. Callbacks write into _told, which
 * shows who was called and in what order.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Engine.Tests;
using KestovarWords.Ui;

namespace KestovarWords.Tests;

public class TweenAnimatorTests : LoopTest
{
    readonly List<string> _told = [];
    readonly TweenAnimator _animator;
    readonly SceneObject _part;

    public TweenAnimatorTests()
    {
        var screen = SceneObject.WithRect("Screen");
        screen.LayoutRect!.SizeDelta = new Vector2(1000, 2000);
        _animator = screen.Add<TweenAnimator>();
        _part = SceneObject.WithRect("Part", screen.Transform);
        _part.Transform.LocalPosition = new Vector3(10, 20, 0);
    }

    /// <summary>
    /// ScaleVector is 3 for every type, but in the table below only ScaleIn starts from it.
    /// </summary>
    TweenAnimationItem Item(AnimationTypes type, float length = 1, float delay = 0) =>
        new() { TransitionObject = _part, AnimationType = type, AnimationLength = length, DelayTime = delay, EaseType = Ease.Linear, AnimationName = type.ToString(), ScaleVector = new Vector3(3) };

    /// <summary>
    /// A part without an AlphaGroup counts as opaque, so types that don't fade can share one
    /// assertion with those that do.
    /// </summary>
    float Alpha => _part.Get<AlphaGroup>()?.Alpha ?? 1;

    /// <summary>
    /// The numbers are x, y and scale right after the start, then x, y, scale and alpha at the end.
    /// What moves in or out stands at half the screen plus 100: 2000 / 2 + 100 = 1100 up or down,
    /// 1000 / 2 + 100 = 600 sideways.
    /// </summary>
    [Theory]
    [InlineData(AnimationTypes.ScaleUp, 10, 20, 0, 10, 20, 1, 1)]
    [InlineData(AnimationTypes.ScaleDown, 10, 20, 1, 10, 20, 0, 1)]
    [InlineData(AnimationTypes.AlphaDown, 10, 20, 1, 10, 20, 1, 0)]
    [InlineData(AnimationTypes.MoveFromTop, 10, 1100, 1, 10, 20, 1, 1)]
    [InlineData(AnimationTypes.MoveFromLeft, -600, 20, 1, 10, 20, 1, 1)]
    [InlineData(AnimationTypes.MoveToBottom, 10, 20, 1, 10, -1100, 1, 1)]
    [InlineData(AnimationTypes.MoveToRight, 10, 20, 1, 600, 20, 1, 1)]
    [InlineData(AnimationTypes.Popup, 10, 20, 1, 10, 20, 1, 1)]
    [InlineData(AnimationTypes.ScaleIn, 10, 20, 3, 10, 20, 1, 0.4)]
    public void A_part_moves_from_one_state_to_another(AnimationTypes type, float x0, float y0, float scale0, float x1, float y1, float scale1, float alpha1)
    {
        _animator.EnterItemList.Add(Item(type, length: 0.4f, delay: 0.1f));
        _animator.PlayEnterAnimation(() => _told.Add("in"));
        // Looked at before any step: the start state must hold during the delay too, or the part
        // would show at its place first and then jump.
        Assert.Equal(new Vector3(x0, y0, scale0), new Vector3(_part.Transform.LocalPosition.X, _part.Transform.LocalPosition.Y, _part.Transform.LocalScale.X));
        // Delay and length add up to 0.5: still running after four steps, over after six.
        Step(4);
        Assert.True(_animator.IsAnimating);
        Step(2);
        Assert.Equal(new Vector4(x1, y1, scale1, alpha1), new Vector4(_part.Transform.LocalPosition.X, _part.Transform.LocalPosition.Y, _part.Transform.LocalScale.X, Alpha));
        Assert.False(_animator.IsAnimating);
        Assert.Equal(["in"], _told);
    }

    [Fact]
    public void Leaving_while_entering_is_told_to_the_last_caller_only_and_everything_is_back_afterwards()
    {
        _animator.EnterItemList.Add(Item(AnimationTypes.AlphaUp));
        _animator.ExitItemList.AddRange([Item(AnimationTypes.MoveToTop, 0.3f), Item(AnimationTypes.AlphaDown, 0.3f)]);
        _animator.PlayEnterAnimation(() => _told.Add("in"));
        Step();
        // Entering has a length of 1 and has had one step, so its callback is still open here and
        // must be dropped.
        _animator.PlayExitAnimation(() => _told.Add("out"));
        Step(20);
        Assert.Equal(["out"], _told);
        Assert.Equal((new Vector3(10, 20, 0), 1), (_part.Transform.LocalPosition, Alpha));
    }

    [Fact]
    public void What_moves_nothing_is_over_at_once()
    {
        _animator.EnterItemList.Add(Item(AnimationTypes.None));
        _animator.PlayEnterAnimation(() => _told.Add("in"));
        _animator.PlayExitAnimation(() => _told.Add("out"));
        _animator.PlayAnimationByName("nothing", onComplete: () => _told.Add("named"));
        // No step was taken: an item of type None, an empty exit list and an unknown name call
        // back before the play method returns, so a waiting caller goes on.
        Assert.Equal(["in", "out", "named"], _told);
        Assert.False(_animator.IsAnimating);
    }

    [Fact]
    public void Coins_made_by_an_instantiator_fly_to_the_counter_one_after_another()
    {
        var counter = SceneObject.WithRect("Counter", _animator.Transform);
        counter.LayoutRect!.SizeDelta = new Vector2(100, 200);
        counter.Transform.LocalPosition = new Vector3(0, 900, 0);
        var coins = _part.Add<MultiTemplateInstantiator>();
        coins.TemplateToInstantiate = new TemplateOf(() => SceneObject.WithRect("Coin"));
        coins.InstantiateMany<SceneObject>(3);
        // The coins are the targets here, not a TransitionObject, and DelayTime is the gap between
        // them: with a length of 0.4 they arrive at 0.4, 0.6 and 0.8. The callback waits for the
        // last.
        _animator.NamedItemList.Add(new TweenAnimationItem
        {
            AnimationName = "Reward", TweenItemType = TweenItemTypes.Instantiator, Instantiator = coins,
            AnimationType = AnimationTypes.MoveToObjectWithCurve, AnimationLength = 0.4f, DelayTime = 0.2f,
        });
        _animator.PlayAnimationByName("Reward", moveTarget: counter, onComplete: () => _told.Add("there"));
        Step(4);
        Assert.Equal([true, false, false], coins.InstantiatedObjects.Select(coin => Vector3.Distance(coin.Transform.Position, counter.Transform.Position) < 0.01f));
        Assert.Equal(2, coins.InstantiatedObjects[0].Transform.LocalScale.X, 3);
        Step(4);
        Assert.Equal(["there"], _told);
    }
}
