/*
 * Builds live controls and small scenes for the gallery. Most of the methods return a finished
 * object, usually laid on a sheet by OnPaper. Some need a second call once the object exists: Fill
 * gives the rows to the list from List, while ExplainAll and LiftInTurn work on the group from
 * Targets. Choice, Target, Tab and Child are the pieces from which the others are put together.
 * What goes on by itself, such as LiftInTurn, books its next turn through Tweens.Wait.
 */
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Gallery;

/// The controls of settings, forms and lists, each alive on a sheet of paper.
static class Controls
{
    const float PaperWidth = 1344;

    public static SceneObject Toggles() => OnPaper(500, Forms.Switch("sound").Pin(Middle, right: -200), Forms.Switch("music").Pin(Middle, right: 200));

    public static SceneObject Slider()
    {
        var slider = Part("slider");
        var (fill, knob) = (Child(slider, "slider-fill"), Child(slider, "slider-knob"));
        fill.Fill();
        // The bar and the knob are parts of the slider's own picture, and the Slider component
        // moves them according to Value, here 0.4.
        return OnPaper(400, slider.With<HitArea>().With<Slider>(it => (it.Fill, it.Handle, it.Value) = (fill.LayoutRect, knob.LayoutRect, 0.4f)).Pin(Middle));
    }

    public static SceneObject Field() => OnPaper(400, Forms.Field(856, 92, "Type here").Pin(Middle));

    public static SceneObject DropDown()
    {
        var control = Forms.DropDown(984);
        control.Get<Dropdown>()!.SetOptions(TextSet.ContactUsCategories);
        return OnPaper(1040, control.Pin(Top, down: 90));
    }

    public static SceneObject Tabs()
    {
        var track = Part("tabs").Pin(Middle);
        // The track brings its own highlight, but each tab draws one with the same pictures. Both
        // left on would show a highlight that doesn't follow the choice.
        Child(track, "tab-selected").SetActive(false);
        Child(track, "tab-selected-glow").SetActive(false);
        var group = track.Add<ToggleGroup>();
        for (var i = 0; i < 2; i++) Tab(i, group).Under(track);
        return track;
    }

    /// The clock runs to the time that is chosen below it.
    public static SceneObject Times()
    {
        (string Name, TimeSpan Time)[] choices = [("An hour", TimeSpan.FromHours(1)), ("A day", TimeSpan.FromDays(1)), ("A week", TimeSpan.FromDays(7))];
        // The clock takes its text from the object it is added to, so the label has to be there
        // first.
        var shown = Label("", 120).Sized(1200, 160).Pin(Top, down: 90)
            .With<AnimatedClock>(clock => (clock.TimeText, clock.Format) = (clock.Get<TarvoTextMesh>()!, ClockFormat.LongDuration));
        // The rows lie at 310, 460 and 610. ToArray matters: without it each pass over the
        // sequence would build new buttons, and those on the paper would not be those that Choose
        // changes.
        var buttons = choices.Select(static (choice, i) => Choice(choice.Name).Pin(Top, down: 310 + i * 150).Get<TarvoToggleButton>()!).ToArray();
        // The index is handed over as a value. A lambda that caught i would see 3 for every button
        // once the loop is over.
        for (var i = 0; i < buttons.Length; i++) buttons[i].SetAction(Choose, i);
        // Marks the first choice and sets the clock going before anything is pressed.
        Choose(0);
        return OnPaper(830, [shown, .. buttons.Select(static button => button.Object)]);

        void Choose(int chosen)
        {
            for (var i = 0; i < buttons.Length; i++) buttons[i].SetSelectedState(i == chosen);
            shown.Get<AnimatedClock>()!.AnimateText(choices[chosen].Time, 1);
        }
    }

    public static SceneObject List()
    {
        // No rows are made here. The template is built with a blank text, so that Fill finds a
        // Text in each row to write to.
        var content = Group("Content").With<VerticalGroup>(group => (group.FitsHeight, group.Spacing) = (true, 16)).With<MultiTemplateInstantiator>(rows =>
            rows.TemplateToInstantiate = new TemplateOf(static () => Part("row", text: " ").With<HitArea>()));
        // Anchored along the top edge with no extra size, the content is as wide as the view. Its
        // pivot at the top lets it grow downwards as the VerticalGroup fits its height to the
        // rows.
        var rect = content.LayoutRect!;
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot, rect.SizeDelta) = (TopLeft, TopRight, Top, default);
        return Group("List", content).Sized(1312, 1200).Pin(Middle).With<RectMask>().With<HitArea>()
            .With<ScrollView>(view => view.Content = rect)
            .With<ScrollList>(list => list.Instantiator = content.Get<MultiTemplateInstantiator>()!);
    }

    /// <summary>
    /// Adds the numbers 1 to 30 and writes each into its row. The list must come from List, or its
    /// rows must at least have a Text.
    /// </summary>
    public static void Fill(ScrollList list) =>
        list.AddItemsAndInit<HitArea, int>([.. Enumerable.Range(1, 30)], static (row, number, _) => row.GetInChildren<Text>()!.Content = $"Row {number}");

    /// A street of houses, which scrolls wherever it is dragged.
    public static SceneObject Street()
    {
        const float spacing = 420;
        // The houses lie at 0, 420 and so on down to 11 * 420 = 4620. The scroller gets the
        // spacing with a minus, because Pin counts downwards and y grows upwards.
        var street = Group("Street", [.. Enumerable.Range(0, 12).Select(static i => Part("row", text: $"House {i + 1}").Pin(Middle, down: i * spacing))]).Pin(Middle);
        return Group("Scroller", street).Fill().With<HitArea>().With<WorldSpaceScroller>(scroller =>
        {
            (scroller.TransformToMove, scroller.ElementYSpacing) = (street.Transform, -spacing);
            // Must equal the number of houses made above.
            scroller.SetElementCount(12);
        });
    }

    /// A button for each side on which a bubble can lie, and one in the middle.
    public static SceneObject Targets() => Group("Targets",
        Target("Top").Pin(Middle, down: -500), Target("Bottom").Pin(Middle, down: 500),
        Target("Left").Pin(Middle, right: 460, down: -160), Target("Right").Pin(Middle, right: -460, down: 160), Target("Center").Pin(Middle)).Fill();

    public static void ExplainAll(SceneObject targets)
    {
        // The bubbles are put under the same parent whose children are walked here, so the list is
        // copied before the first one is added.
        foreach (var target in targets.Transform.Children.Cast<LayoutRect>().ToArray())
        {
            // Throws if the name is no member of RelativePosition, so the names given in Targets
            // must match that type.
            var side = Enum.Parse<RelativePosition>(target.Object.Name);
            new ToolTipTemplate().Instantiate<ToolTip>(targets.Transform).InitializeAndShow(
                new ToolTipData(side == RelativePosition.Top ? SpriteLibrary.Icon("info") : null, $"Lies at: {side}", side, target, StayInfinite: true));
        }
    }

    /// One target after the other comes up to the light, as in a tutorial.
    public static void LiftInTurn(SceneObject targets)
    {
        Dimmer().Under(targets).Fill();
        // The buttons are collected once, and the turns go over this fixed array. An empty one
        // would fail at the first lift.
        var all = targets.GetAllInChildren<TarvoButton>().Select(button => button.Transform).ToArray();
        Lift(0, null);

        // Each turn puts the previous target back before it raises the next, and hands its own
        // info on for that. The first turn has none. After the last of five targets, (4 + 1) % 5
        // leads back to 0.
        void Lift(int index, HighlightInfo? info)
        {
            if (info is not null) ObjectHighlighter.Cleanup(info);
            // The 2 lies above the dimmer's sorting order of 1 on the same layer, so the raised
            // target is drawn over the night.
            info = ObjectHighlighter.HighlightObjects([all[index]], 2, SortingLayerIds.Modals);
            Tweens.Wait(1, () => Lift((index + 1) % all.Length, info), targets);
        }
    }

    /// The night above which things are raised.
    public static SceneObject Dimmer() => Group("Dimmer", Part("popup-dimmer").Fill())
        .With<Canvas>(canvas => (canvas.OverrideSorting, canvas.SortingLayer, canvas.SortingOrder) = (true, SortingLayerIds.Modals, 1));

    /// <summary>
    /// A row that shows its state by exchanging pictures: the paper changes from row-paper to
    /// row-own and the icon from clock to check. It does nothing until SetAction and
    /// SetSelectedState are called, as in Times.
    /// </summary>
    static SceneObject Choice(string name)
    {
        var row = Part("row", 1180, text: name, called: name);
        var icon = Icon("clock", 72).Pin(Left, right: 50).Under(row);
        return row.With<HitArea>().With<TarvoToggleButton>(button =>
        {
            (button.ButtonGraphic, button.Icon, button.SelectedState) = (Child(row, "row-paper").Get<Image>(), icon.Get<Image>(), ToggleStateType.SpriteSwipe);
            (button.NormalSprite, button.SelectedSprite) = (SpriteLibrary.Get("row-paper"), SpriteLibrary.Get("row-own"));
            (button.NormalIconSprite, button.SelectedIconSprite, button.SelectedIconColor) = (SpriteLibrary.Icon("clock"), SpriteLibrary.Icon("check"), Color.White);
            button.PressAnimation = PressAnimationType.None;
        });
    }

    /// <summary>
    /// The name is the label and also the object's name, which ExplainAll reads as the side.
    /// </summary>
    static SceneObject Target(string name) => Part("button-lamp", 420, 140, text: name, called: name).AsButton(name);

    /// <summary>
    /// Builds both looks of a tab, and TabButton shows the one that fits its state. The tabs begin
    /// at 8 and 652 and are 652 wide, so they overlap by 8. The first one starts selected.
    /// </summary>
    static SceneObject Tab(int index, ToggleGroup group)
    {
        var name = index == 0 ? "World" : "Country";
        var chosen = Group("Chosen", Picture("tab-selected").Fill(), Picture("tab-selected-glow").Fill(), Label(name, 50, "Cream").Fill()).Fill();
        var resting = Group("Resting", Label(name, 50).Fill()).Fill();
        return Group(name, chosen, resting).Sized(652, 96).Pin(Left, right: 8 + index * 644).With<HitArea>()
            .With<TabButton>(tab => (tab.ActiveContainer, tab.InactiveContainer, tab.Group, tab.IsOn) = (chosen, resting, group, index == 0));
    }

    /// <summary>
    /// The two pictures of the paper come first and the controls after them, so that the controls
    /// lie on top.
    /// </summary>
    static SceneObject OnPaper(float height, params SceneObject[] controls) =>
        Group("Paper", Picture("popup-paper-base").Fill(), Picture("popup-paper").Fill()).Sized(PaperWidth, height).Pin(Middle).Holding(controls);

    /// <summary>
    /// A name that the part doesn't have ends in a NullReferenceException here, so the names used
    /// above must match the part's children.
    /// </summary>
    static SceneObject Child(SceneObject part, string name) => part.Transform.Find(name)!.Object;
}
