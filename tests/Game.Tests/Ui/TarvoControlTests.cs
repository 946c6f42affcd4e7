/*
 * Exercises buttons, tabs, styled text, grouped tweens and a scrolling list through pointer input
 * and steps of 0.1 s. Callbacks write into the shared Events list, so one comparison checks what
 * happened, in which order and how often. Where a test clears that list or stops a sound midway,
 * it does so to make the next action visible on its own.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Engine.Tests;
using KestovarWords.Ui;

namespace KestovarWords.Tests;

public class TarvoControlTests : PointerTest
{
    /// <summary>
    /// Stands in the scene as a receiver and keeps the messages that a click sends out.
    /// </summary>
    class SceneRoot : Component
    {
        public readonly List<string> Received = [];

        public void HandleSceneEvent(string message) => Received.Add(message);
    }

    TarvoButton MakeButton()
    {
        var made = Place("button", 0, 0, 200, 100);
        var button = made.Add<TarvoButton>();
        button.ButtonGraphic = made.Get<HitArea>();
        button.UiEventName = "shop";
        button.Clicked += () => Events.Add("clicked");
        // The callback and its argument are passed separately; the button hands "action" over when
        // it is clicked.
        button.SetAction(Events.Add, "action");
        return button;
    }

    [Fact]
    public void A_click_is_told_logged_heard_and_then_acted_on()
    {
        var sound = new SceneObject("Sound").Add<SoundManager>(manager => manager.Sounds = [new SoundClip(Recording.Clip(1, _ => default, "GenericButton"))]);
        var button = MakeButton();
        var root = new SceneObject("Root").Add<SceneRoot>();
        button.SetAction(what =>
        {
            // Writes nothing unless a sound is already playing, so an entry proves that the sound
            // started before the action ran.
            if (sound.GetAll<AudioSource>().FirstOrDefault(channel => channel.IsPlaying) is not { } channel) return;
            Events.Add(channel.Clip!.Name);
            Events.Add(what);
            // Silence again, so that the next click has to start a sound of its own to be noticed.
            channel.Stop();
        }, "action");
        Click(0, 0);
        Assert.Equal(["LogClick.shop"], root.Received);
        Assert.Equal(["clicked", "GenericButton", "action"], Events);
        Events.Clear();
        button.Interactable = false;
        Click(0, 0);
        // Interactable only holds back Clicked; the sound and the action still come. SetEnable
        // with functional false, below, stops these as well.
        Assert.Equal(["GenericButton", "action"], Events);
        button.SetEnable(functional: false, visual: true);
        Events.Clear();
        Click(0, 0);
        Assert.Empty(Events);
    }

    [Fact]
    public void A_button_gives_way_while_it_is_held_and_comes_back_when_the_pointer_leaves()
    {
        var button = MakeButton();
        button.Transform.LocalScale = new Vector3(2);
        Press(0, 0);
        Step(3);
        // 0.94 of the button's own scale of 2. The shrinking is relative, and the return must lead
        // to 2, not to 1.
        Assert.Equal(1.88f, button.Transform.LocalScale.X, 0.001f);
        Move(0, 900);
        Step(3);
        Assert.Equal(2, button.Transform.LocalScale.X, 0.001f);
        Release(0, 900);
        Step();
        Assert.Empty(Events);
        (button.DisabledState, button.PressAnimation) = (DisabledStateType.ColorTint, PressAnimationType.ShrinkAndTint);
        Press(0, 0);
        Step();
        // Disabled in the middle of a press: the scale has to return and the disabled colour has
        // to win over the tint of the press.
        button.SetEnable(functional: false, visual: false);
        Step(2);
        Assert.Equal((2, button.DisabledColor), (button.Transform.LocalScale.X, button.ButtonGraphic!.Color));
    }

    [Fact]
    public void A_tab_that_starts_switched_on_shows_its_content_at_once()
    {
        var group = Canvas.Add<ToggleGroup>();
        var (first, second) = (MakeTab("first", true), MakeTab("second", false));
        Assert.Equal(["first"], Events);
        Assert.Equal((true, false), (first.Tab!.Object.Active, second.Tab!.Object.Active));
        second.SetOn();
        Assert.Equal((false, true), (first.Tab.Object.Active, second.Tab.Object.Active));

        TabButton MakeTab(string name, bool on) => Place(name, 0, 0, 10, 10).Add<TabButton>(tab =>
        {
            tab.Tab = new SceneObject(name + " content").Add<TabContentView>();
            tab.Selected += () => Events.Add(name);
            tab.Group = group;
            // Set last, so that content, listener and group are in place whenever switching on
            // takes effect.
            tab.IsOn = on;
        });
    }

    [Fact]
    public void A_text_takes_the_size_and_colour_of_its_class()
    {
        var colors = new ColorDictionary { ColorElements = [new("DarkBrown", Color.Black)], DefaultColor = Color.Clear };
        var text = SceneObject.WithRect("text").Add<TarvoTextMesh>(made =>
            (made.FixedSize, made.FixedColor, made.ColorList) = (FixedTextSize.Medium, FixedTextColor.DarkBrown, colors));
        Assert.Equal(60, SceneObject.WithRect("free").Add<TarvoTextMesh>().GetFontSize());
        Step();
        Assert.Equal((46, 46, Color.Black), (text.FontSize, text.MaxSize, text.Color));
        // The dictionary has no entry for this colour, so the default applies. After the first
        // step a change is taken over by calling UpdateProperties.
        text.FixedColor = FixedTextColor.SubTitleBlue;
        text.UpdateProperties();
        Assert.Equal(Color.Clear, text.Color);
    }

    [Fact]
    public void A_collection_of_tweens_completes_once_after_the_longest()
    {
        var tweens = new TweenCollection(Tweens.Wait(0.1, null), Tweens.Wait(0.3, null), Tweens.Wait(0.1, null));
        // Its end is now at 0.4 + 0.1 = 0.5 s, later than the 0.3 s of the second tween. Delays
        // count towards the longest.
        tweens[2].Delay = 0.4;
        tweens.SetOnComplete(() => Events.Add("done"));
        Step(4);
        Assert.Empty(Events);
        Step(3);
        Assert.Equal(["done"], Events);
        tweens.AddTween(Tweens.Wait(1, null));
        tweens.SetOnComplete(() => Events.Add("again"));
        // Cancelling runs the new completion only, as "done" has already had its turn. The
        // repeated call must add nothing.
        tweens.Cancel(runCompletions: true);
        tweens.Cancel(runCompletions: true);
        Assert.Equal(["done", "again"], Events);
    }

    [Fact]
    public void A_list_tells_what_can_be_seen_and_carries_an_item_to_its_new_place()
    {
        var view = Place("view", 0, 0, 400, 1000);
        var content = SceneObject.WithRect("content", view.Transform);
        var rect = content.LayoutRect!;
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot, rect.SizeDelta) = (new(0, 1), new(1, 1), new(0.5f, 1), default);
        var group = content.Add<VerticalGroup>();
        (group.FitsHeight, group.Spacing) = (true, 10);
        view.Add<ScrollView>().Content = rect;
        var list = view.Add<ScrollList>();
        list.Instantiator = content.Add<MultiTemplateInstantiator>();
        list.Instantiator.TemplateToInstantiate = new TemplateOf(() =>
        {
            var row = SceneObject.WithRect("row");
            row.LayoutRect!.SizeDelta = new Vector2(100);
            row.Add<Image>();
            return row;
        });
        (float First, float Last) seen = default;
        list.OnVisibilityUpdated += (first, last) => seen = (first, last);
        list.AddItemsAndInit<Image, string>(["A", "B", "C", "D", .. Enumerable.Repeat("more", 10)], (item, name, _) => item.Name = name);
        Step(2);
        rect.AnchoredPosition = new Vector2(0, 220);
        list.ForceVisibilityUpdate();
        Step(2);
        // Rows of 100 and gaps of 10 repeat every 110. Scrolled by 220, the view starts at row 2;
        // its lower edge is at 1220, and 1220 / 110 - 1 = 10.09, counting rows from 0.
        Assert.Equal((2, 10.09f), (seen.First, MathF.Round(seen.Last, 2)));

        // The owner has moved A behind C and asks for the picture to follow.
        var items = (List<Component>)list.Items;
        (items[0], items[1], items[2]) = (items[1], items[2], items[0]);
        list.AnimateOrderChange(0, 2, 0, 0.2f, 0.5f, cleanUp: true, () => Events.Add("moved"));
        Step(12);
        Assert.Equal(["moved"], Events);
        Assert.Equal(["B", "C", "A", "D"], rect.Children.Take(4).Select(child => child.Name));
        // Centres of the rows, 110 apart from -50. Order among the children and position must both
        // match the new list once the animation is over.
        Assert.Equal([-50, -160, -270, -380], rect.Children.Take(4).Select(child => ((LayoutRect)child).AnchoredPosition.Y));
        // Nothing that the animation may have added or taken out is left in the count.
        Assert.Equal(14, list.ItemCount);
    }
}
