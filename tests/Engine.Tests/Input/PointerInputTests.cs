/*
 * Checks which pointer events objects receive and in what order, and how hits and the back key
 * behave. Tests place recorded objects with the helpers of PointerTest, report pointer actions and
 * compare the text from TakeEvents. Reports wait for the next step, so several of them can fall
 * into one frame, and TakeEvents makes that step itself.
 */
using System.Numerics;

namespace KestovarWords.Engine.Tests;

public class PointerInputTests : PointerTest
{
    [Fact]
    public void A_click_shorter_than_a_frame_is_a_click()
    {
        Recorded(Place("key", 0, 0, 100, 100));
        Press(0, 0);
        Release(0, 0);
        // Both reports are handled in the same step; keeping only the last state of the pointer
        // would lose the press.
        Assert.Equal("enter key, down key, up key, click key", TakeEvents());
    }

    [Fact]
    public void A_swipe_enters_every_letter_on_its_way_and_ends_where_it_began()
    {
        Recorded(Place("A", -200, 0, 100, 100));
        Recorded(Place("B", 0, 0, 100, 100));
        Recorded(Place("C", 200, 0, 100, 100));
        Press(-200, 0);
        Move(0, 0);
        Move(200, 0);
        Release(200, 0);
        // The pressed object keeps the drag to its end, though the pointer is over others by then.
        // A release away from A brings no click, and C gets no exit because the pointer still
        // rests on it.
        Assert.Equal(
            "enter A, down A, begin A, exit A, drag-enter B, drag A, exit B, drag-enter C, drag A, up A, end A", TakeEvents());
    }

    [Fact]
    public void A_branch_is_entered_and_left_as_a_whole()
    {
        var panel = Recorded(Place("panel", 0, 0, 600, 300));
        Recorded(Place("left", -100, 0, 100, 100, panel));
        Recorded(Place("right", 100, 0, 100, 100, panel));
        Move(-100, 0);
        Move(100, 0);
        Move(0, 800);
        // Entering goes from the child to its parent. Between left and right the panel is neither
        // left nor entered, since both lie in it; at y = 800 the pointer is outside the whole
        // branch.
        Assert.Equal("enter left, enter panel, exit left, enter right, exit right, exit panel", TakeEvents());
    }

    [Fact]
    public void What_lies_in_front_is_hit_first_also_in_the_world()
    {
        Recorded(Place("behind", 0, 0, 100, 100));
        var front = Place("front", 0, 0, 100, 100);
        Recorded(front);
        var cell = new SceneObject("cell");
        cell.Add<BoxCollider>().Size = new Vector2(50);
        cell.Transform.LocalPosition = new Vector3(0, 0, -1);
        List<Layered> hits = [];
        // The new objects need a frame before they can be hit where they were placed.
        Step();
        PointerInput.FindHits(Screen.FromWorld(Vector3.Zero), hits);
        Assert.Equal(["cell", "front", "behind"], hits.Select(hit => hit.Name));
        Assert.Equal("cell", BoxCollider.At(new Vector2(20, 0))!.Name);
        // With the front one letting input through and the cell inactive, the click must fall
        // through to the last object.
        front.Add<AlphaGroup>().BlocksInput = false;
        cell.SetActive(false);
        Click(0, 0);
        Assert.Contains("click behind", Events);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Switching_input_off_or_minimising_the_window_drops_the_press(bool isMinimised)
    {
        Recorded(Place("key", 0, 0, 100, 100));
        Press(0, 0);
        Assert.Equal("enter key, down key", TakeEvents());
        SetInput(false);
        // This release is reported while input is off and must leave no trace: the key gets its
        // exit, but neither up nor click.
        Release(0, 0);
        Assert.Equal("exit key", TakeEvents());
        SetInput(true);
        Click(0, 0);
        Assert.Equal("enter key, down key, up key, click key", TakeEvents());

        void SetInput(bool on)
        {
            if (isMinimised) Loop.SetPaused(!on);
            else PointerInput.Enabled = on;
        }
    }

    [Fact]
    public void A_drag_ends_once_also_when_its_release_switches_input_off()
    {
        var key = Recorded(Place("key", 0, 0, 300, 100));
        // Switches input off from inside the handling of the release. The key must still get its
        // exit and exactly one end, though both the release and the switching off could end the
        // drag.
        key.Get<PointerTrigger>()!.Up += _ => PointerInput.Enabled = false;
        Press(0, 0);
        Move(100, 0);
        Release(100, 0);
        Assert.Equal("enter key, down key, begin key, drag key, up key, exit key, end key", TakeEvents());
    }

    [Fact]
    public void Escape_is_the_back_key_in_the_frame_of_its_release()
    {
        Keyboard.ReportKey(Key.Escape, released: false);
        Step();
        Assert.False(Keyboard.BackReleased);
        Keyboard.ReportKey(Key.Escape, released: true);
        Step();
        Assert.True(Keyboard.BackReleased);
        Step();
        // The flag holds for one frame only; the next step clears it without a new report.
        Assert.False(Keyboard.BackReleased);
    }
}
