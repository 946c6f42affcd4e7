/*
 * Drives layout groups, scroll views, buttons, tabs and a slider with a simulated pointer, and
 * checks where things end up and which events they raise. The base class supplies the canvas, the
 * helpers that place objects on it and the pointer's moves. Layout and scrolling catch up in Step,
 * so positions are read after it. Handlers write into Events, which lets a test compare what was
 * raised, in its order.
 */
using System.Numerics;

namespace KestovarWords.Engine.Tests;

public class ControlTests : PointerTest
{
    (ScrollView View, LayoutRect Content) MakeList(int count)
    {
        var view = Place("view", 0, 0, 400, 600).Add<ScrollView>();
        var content = SceneObject.WithRect("content", view.Transform);
        // Hangs from the upper edge of the view over its full width, with the pivot at the top.
        // The content therefore grows downwards, and a positive Y means that it was scrolled up.
        var rect = content.LayoutRect!;
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot, rect.SizeDelta) = (new(0, 1), new(1, 1), new(0.5f, 1), default);
        var group = content.Add<VerticalGroup>();
        (group.FitsHeight, group.StretchesChildren, group.Spacing) = (true, true, 10);
        for (var i = 0; i < count; i++) Place($"row {i}", 0, 0, 100, 190, content).Add<Button>().Clicked += () => Events.Add("clicked");
        view.Content = rect;
        Step();
        return (view, rect);
    }

    [Fact]
    public void A_column_places_its_children_and_takes_their_height()
    {
        var (_, content) = MakeList(5);
        // Five rows of 190 and four gaps of 10 make 990; the width of 400 comes from the view.
        Assert.Equal(new Vector2(400, 990), content.Size);
        Assert.Equal([-95, -295, -495], content.Children.Take(3).Select(row => ((LayoutRect)row).AnchoredPosition.Y));
        Assert.Equal(new Vector2(400, 190), ((LayoutRect)content[0]).Size);
        content[0].Object.SetActive(false);
        content[1].Object.Add<LayoutItem>().IgnoreLayout = true;
        Step();
        // The hidden row and the ignored one take no room: three rows of 190 and two gaps make
        // 590, and the third row moves up to the first place.
        Assert.Equal(590, content.Size.Y);
        Assert.Equal(-95, ((LayoutRect)content[2]).AnchoredPosition.Y);
    }

    [Fact]
    public void A_column_in_a_row_gets_the_room_that_its_content_would_like_by_now()
    {
        var row = Place("row", 0, 0, 400, 100).Add<HorizontalGroup>();
        var column = Place("column", 0, 0, 10, 100, row.Object).Add<VerticalGroup>();
        row.SizesChildren = column.SizesChildren = true;
        var words = Place("words", 0, 0, 10, 100, column.Object).Add<LayoutItem>();
        // The second round matters: the row must use the new width of 200 within the same step,
        // not the 100 that the column had before.
        foreach (var width in new[] { 100, 200 })
        {
            words.PreferredWidth = width;
            Step();
            Assert.Equal(width, column.LayoutRect!.Size.X);
        }
    }

    [Fact]
    public void A_list_scrolls_by_dragging_and_its_buttons_stay_quiet()
    {
        var (view, content) = MakeList(5);
        Assert.Equal(1, view.NormalizedPosition.Y);
        Press(0, 0);
        Move(0, 40);
        Move(0, 100);
        Step();
        Assert.Equal(100, content.AnchoredPosition.Y, 0.01f);
        Release(0, 100);
        Step(100, 0.02f);
        Assert.Empty(Events);
        // It may glide on after the release, but no further than 390, which is the content's 990
        // less the view's 600.
        Assert.InRange(content.AnchoredPosition.Y, 100, 390);
        Click(0, 0);
        Assert.Equal(["clicked"], Events);
    }

    [Fact]
    public void A_list_pulled_beyond_its_end_comes_back()
    {
        var (view, content) = MakeList(5);
        Press(0, 200);
        Move(0, -200);
        Step();
        // The pointer went 400 down, but beyond the end the list gives way only in part.
        Assert.InRange(content.AnchoredPosition.Y, -200, -50);
        Release(0, -200);
        Step(100, 0.02f);
        Assert.Equal(0, content.AnchoredPosition.Y, 0.01f);
        Assert.Equal(0, view.Velocity.Y);
        // Zero is the bottom of the list and 1 the top, so this scrolls by the full 390.
        view.NormalizedPosition = default;
        Assert.Equal(390, content.AnchoredPosition.Y, 0.01f);
    }

    [Fact]
    public void A_button_in_a_closed_group_does_not_click()
    {
        var button = Place("button", 0, 0, 100, 100).Add<Button>();
        button.Clicked += () => Events.Add("clicked");
        var group = Canvas.Add<AlphaGroup>();
        group.Interactable = false;
        Click(0, 0);
        Assert.Empty(Events);
        group.Interactable = true;
        Click(0, 0);
        Assert.Equal(["clicked"], Events);
    }

    [Fact]
    public void One_tab_of_a_group_is_on_at_a_time()
    {
        var group = Canvas.Add<ToggleGroup>();
        var tabs = Enumerable.Range(0, 3).Select(i => Place($"{i}", i * 200 - 200, 0, 100, 100).Add<Toggle>()).ToArray();
        foreach (var tab in tabs)
        {
            tab.Group = group;
            tab.ValueChanged += on => Events.Add($"{tab.Name} {on}");
        }
        Click(-200, 0);
        Click(200, 0);
        Click(200, 0);
        // The tab that goes off reports before the one that comes on. The third click hits a tab
        // that is already on, so it changes and reports nothing.
        Assert.Equal(["0 True", "0 False", "2 True"], Events);
        Assert.Equal(tabs[2], group.Active);
    }

    [Fact]
    public void A_slider_follows_the_pointer_in_whole_steps()
    {
        var track = Place("track", 0, 0, 400, 40);
        var slider = track.Add<Slider>();
        (slider.MaxValue, slider.WholeNumbers) = (5, true);
        slider.Fill = SceneObject.WithRect("fill", track.Transform).LayoutRect!.Stretch();
        Press(-200, 0);
        Move(30, 0);
        Release(30, 0);
        Step();
        // The pointer is 230 along a track of 400, which is 2.875 of 5 and rounds to 3. The fill
        // then covers three fifths, 240.
        Assert.Equal(3, slider.Value);
        Assert.Equal(240, slider.Fill!.Size.X, 0.01f);
    }
}
