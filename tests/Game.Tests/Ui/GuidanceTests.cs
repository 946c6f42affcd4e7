/*
 * Covers lifting objects above a dimmer and showing a tool tip beside a target. ObjectHighlighter
 * returns a record of what it changed; that record has to be passed on to later calls and finally
 * to Cleanup, which restores the former sorting from it. The tests therefore compare sorting
 * values, and the order in which clicks arrive, before, during and after a lift.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Engine.Tests;
using KestovarWords.Ui;

namespace KestovarWords.Tests;

/// What points out parts of the screen to the player.
public class GuidanceTests : PointerTest
{
    const int Above = 2;

    static readonly int Modals = SortingLayers.IdOf("Modals");

    [Fact]
    public void Lifted_objects_are_put_back_as_they_lay()
    {
        var (plain, own, thing) = (Place("plain", 0, 0, 10, 10), Place("own", 0, 0, 10, 10), new SceneObject("thing"));
        var canvas = own.Add<Canvas>(it => it.SortingOrder = 5);
        var group = thing.Add<SortingGroup>(it => it.SortingOrder = 3);
        var info = ObjectHighlighter.HighlightObjects([plain.Transform, own.Transform], Above, Modals);
        // "own" is lifted a second time with the same record. It must keep its first entry, since
        // a new one would note the lifted values as the ones to restore; hence three entries, not
        // four.
        info = ObjectHighlighter.HighlightObjects([own.Transform, thing.Transform], Above, Modals, existing: info);
        Assert.Equal(3, info.Count);
        Assert.All([plain.Get<Canvas>()!, canvas, (ISorted)group], sorted => Assert.Equal((Above, Modals), (sorted.SortingOrder, sorted.SortingLayer)));
        Assert.True(canvas.OverrideSorting);

        // Objects named in the second argument stay lifted and recorded. "plain" had no Canvas of
        // its own, so the one added for the lift goes, while "own" gets its old values back.
        info = ObjectHighlighter.Cleanup(info, [thing.Transform]);
        Assert.Null(plain.Get<Canvas>());
        Assert.Equal((5, 0, false), (canvas.SortingOrder, canvas.SortingLayer, canvas.OverrideSorting));
        Assert.Equal((1, Above), (info.Count, group.SortingOrder));
        EngineObject.DestroyImmediate(thing);
        // The recorded object no longer exists, yet its entry has to be cleared without an error.
        // The record passed in is itself emptied.
        ObjectHighlighter.Cleanup(info);
        Assert.Equal(0, info.Count);
    }

    [Fact]
    public void A_lifted_button_lies_above_the_dimmer_and_back_below_it_afterwards()
    {
        var button = Place("button", 0, 0, 100, 100);
        button.Add<Canvas>();
        button.Add<Button>().Clicked += () => Events.Add("button");
        var dimmer = Place("dimmer", 0, 0, 900, 900);
        dimmer.Add<Canvas>(canvas => (canvas.OverrideSorting, canvas.SortingLayer, canvas.SortingOrder) = (true, Modals, Above - 1));
        dimmer.Add<Button>().Clicked += () => Events.Add("dimmer");
        Click(0, 0);
        var info = ObjectHighlighter.HighlightObjects([button.Transform], Above, Modals);
        Click(0, 0);
        ObjectHighlighter.Cleanup(info);
        Click(0, 0);
        Assert.Equal(["dimmer", "button", "dimmer"], Events);
    }

    [Fact]
    public void A_bubble_lies_beside_its_target_and_goes_after_its_time()
    {
        var target = Place("target", 100, 50, 300, 100).LayoutRect!;
        var bubble = new ToolTipTemplate().Instantiate<ToolTip>(Canvas.Transform);
        bubble.InitializeAndShow(new ToolTipData(null, "Here", RelativePosition.Top, target));
        Step(15);
        // Centre of the target at 50, half its height 50, a gap of 10, then half the height of the
        // bubble.
        Assert.Equal(new Vector3(100, 50 + 50 + 10 + bubble.TooltipTransform.Size.Y / 2, 0), bubble.Transform.Position);
        bubble.ResetTimer();
        // Thirty steps after showing, the bubble is still there only because the reset restarted
        // its time; it closes within 21 steps of that reset and is destroyed a little later.
        Step(15);
        Assert.True(bubble.Active);
        Step(6);
        Assert.False(bubble.Active);
        Step(6);
        Assert.True(bubble.IsDestroyed);
    }
}
