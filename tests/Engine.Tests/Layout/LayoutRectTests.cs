/*
 * Checks how rectangles follow their parents, keep their place in the world and tell components of
 * new sizes. Sizes and positions are read straight after a change, without a step, so they have to
 * be worked out on demand. The calls to OnSizeChanged come later, from a frame or from Layout.Run,
 * and small witness components count them.
 */
using System.Numerics;

namespace KestovarWords.Engine.Tests;

public class LayoutRectTests : LoopTest
{
    [Fact]
    public void A_stretched_child_follows_its_parent_and_a_pinned_one_its_corner()
    {
        var parent = SceneObject.WithRect("Parent").LayoutRect!;
        parent.SizeDelta = new Vector2(400, 200);
        var stretched = SceneObject.WithRect("Stretched", parent).LayoutRect!.Stretch(10, 20, 30, 40);
        var pinned = SceneObject.WithRect("Pinned", parent).LayoutRect!.Pin(Vector2.One, new Vector2(-5, -5), new Vector2(50, 50));

        // The margins add up in pairs: 400 - 10 - 30 = 360 wide and 200 - 20 - 40 = 140 high.
        Assert.Equal(new Vector2(360, 140), stretched.Size);
        // The upper right corner lies at (200, 100) from the centre, and the offset of -5 leads to
        // (195, 95). Widening the parent to 800 moves only x, to 400 - 5.
        Assert.Equal(new Vector3(195, 95, 0), pinned.Position);
        parent.SizeDelta = new Vector2(800, 200);
        Assert.Equal(new Vector2(760, 140), stretched.Size);
        Assert.Equal(new Vector3(395, 95, 0), pinned.Position);
    }

    [Fact]
    public void A_child_that_only_told_its_size_hears_of_the_next_change_too()
    {
        var parent = SceneObject.WithRect("Parent").LayoutRect!;
        var child = SceneObject.WithRect("Child", parent).LayoutRect!.Stretch();
        foreach (var width in new[] { 200, 300 })
        {
            parent.SizeDelta = new Vector2(width, 100);
            // Reads nothing but the size. If that read failed to make the child ready for the next
            // change, the second round would still give 200.
            Assert.Equal(width, child.Size.X);
        }
    }

    [Fact]
    public void Moving_under_another_parent_keeps_the_place_in_the_world()
    {
        var left = SceneObject.WithRect("Left").LayoutRect!;
        left.Position = new Vector3(-100, 50, 0);
        left.LocalScale = new Vector3(2);
        var right = SceneObject.WithRect("Right").LayoutRect!;
        right.LocalEulerAngles = new Vector3(0, 0, 90);
        var child = SceneObject.WithRect("Child", left).LayoutRect!;
        // Under a scale of 2 this lies at (-100 + 14, 50 + 18) = (-86, 68) in the world.
        child.AnchoredPosition = new Vector2(7, 9);
        var before = child.Position;

        child.SetParent(right);
        Assert.True(Vector3.Distance(before, child.Position) < 0.001f);
        // The new parent isn't scaled, so the child has to take over the factor of 2 itself to
        // look as large as before.
        Assert.True(Vector3.Distance(new Vector3(2), child.LossyScale) < 0.001f);
    }

    sealed class SizeWitness : Component
    {
        public int Told;
        protected override void OnSizeChanged() => Told++;
    }

    [Fact]
    public void A_new_size_is_told_once_a_frame()
    {
        var rect = SceneObject.WithRect("Rect").LayoutRect!;
        var witness = rect.Object.Add<SizeWitness>();
        // Lets the call for the first size pass, so that only later changes are counted.
        Step();
        witness.Told = 0;
        rect.SizeDelta = new Vector2(1, 1);
        rect.SizeDelta = new Vector2(2, 2);
        rect.AnchoredPosition = new Vector2(3, 3);
        // Two changes of size and a move make one call in the first frame; the second frame shows
        // that none follows.
        Step(2);
        Assert.Equal(1, witness.Told);
    }

    sealed class Follower : Component
    {
        public required LayoutRect Other;
        protected override void OnSizeChanged()
        {
            Other.SizeDelta = LayoutRect!.Size;
            // Starts a layout from within one that is still telling sizes, so Layout.Run has to
            // bear being entered again.
            Layout.Run();
        }
    }

    [Fact]
    public void Whoever_hears_of_a_new_size_may_ask_for_a_layout_at_once()
    {
        var leader = SceneObject.WithRect("Leader").LayoutRect!;
        var witness = SceneObject.WithRect("Witness").Add<SizeWitness>();
        var last = SceneObject.WithRect("Last").Add<SizeWitness>();
        // Other is required, so the component is built with an initialiser and then attached.
        leader.Object.Attach(new Follower { Other = witness.LayoutRect! });
        Step();
        (witness.Told, last.Told) = (0, 0);
        leader.SizeDelta = new Vector2(7, 7);
        last.LayoutRect!.SizeDelta = new Vector2(8, 8);
        Layout.Run();
        // The witness is resized by the follower in the middle of the run, and last was waiting
        // when it began. Neither may be left out or told twice by the inner and the outer run.
        Assert.Equal((1, 1), (witness.Told, last.Told));
    }
}
