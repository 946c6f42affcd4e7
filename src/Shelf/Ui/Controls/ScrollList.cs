/*
 * Fills a scroll view with components from the Instantiator and keeps them in _items, whose
 * indexes the lookups, the scrolling and the animations share. Adding an item or placing the
 * content raises a flag, which a later OnUpdate turns into OnVisibilityUpdated. AnimateOrderChange
 * waits for the end of the frame, holds places open with invisible spacers and then leaves it to
 * Carry to move item and scroll position together. Spacers are entries of _items too, so counts
 * and indexes shift while an animation runs.
 */
using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// A list in a scroll view: makes its items, says which of them can be seen, and animates those that leave or move.
public class ScrollList : Component
{
    const float ScaleTime = 0.15f;
    const float LiftedScale = 1.1f;

    readonly List<Component> _items = [];
    /// <summary>
    /// Stays set until OnUpdate gets a range from FindVisible, so a request made before the layout
    /// has a size isn't lost.
    /// </summary>
    bool _forceUpdateVisibility;

    public MultiTemplateInstantiator Instantiator { get; set; } = null!;

    /// New items come first on the screen, while the list keeps the order in which they were made.
    public bool NewItemsAtTop { get; set; }

    public IReadOnlyList<Component> Items => _items;

    public int ItemCount => _items.Count;

    public LayoutRect RectTransform => LayoutRect!;

    public ScrollView ScrollRect { get => field ??= Get<ScrollView>()!; set; }

    /// Stays the same while a spacer stands before it.
    public LayoutRect FirstItemRectTransform
    {
        // Kept from the first reading on, since a spacer put at index 0 would otherwise be taken
        // for the first item. Reading it for the first time on an empty list throws.
        get => field != null ? field : field = _items[0].LayoutRect!;
        private set;
    }

    public LinearGroup ContentLayoutGroup => field ??= ScrollRect.Content!.Object.Get<LinearGroup>()!;

    /// First and last visible item, in items and their fractions.
    public event Action<float, float>? OnVisibilityUpdated;

    public void ForceVisibilityUpdate() => _forceUpdateVisibility = true;

    public void ClearEventHandlers() => OnVisibilityUpdated = null;

    /// Null if the instantiator knows no template of that name.
    public T? AddItem<T>(Template? template = null, string templateName = "") where T : Component
    {
        // A given template wins over a name; the name counts only when there is no template.
        var item = template is null && templateName.Length > 0
            ? Instantiator.InstantiateByDictionary<T>(templateName)
            : Instantiator.InstantiateOneOfMany<T>(template);
        if (item is null) return null;
        _items.Add(item);
        if (NewItemsAtTop) item.Transform.SetAsFirstSibling();
        ForceVisibilityUpdate();
        return item;
    }

    public List<T> AddItems<T>(int count, bool clear = false, Template? template = null, string templateName = "") where T : Component
    {
        if (clear) Clear();
        // Items that could not be made are left out, so the result can be shorter than count.
        return [.. Enumerable.Range(0, count).Select(_ => AddItem<T>(template, templateName)).OfType<T>()];
    }

    public void AddItemsAndInit<T, TData>(
        IReadOnlyList<TData> data, Action<T, TData, int> init, bool clear = false, Template? template = null, string templateName = "") where T : Component
    {
        var added = AddItems<T>(data.Count, clear, template, templateName);
        for (var i = 0; i < added.Count; i++) init(added[i], data[i], i);
    }

    public T? GetItemAtIndex<T>(int index) where T : class => index >= 0 && index < _items.Count ? _items[index] as T : null;

    public int IndexOf(Component item) => _items.IndexOf(item);

    /// <summary>
    /// Throws if an entry isn't a T, and spacers are entries of type Image. The action must not add
    /// or remove items, as that breaks the enumeration.
    /// </summary>
    public void ForEach<T>(Action<T> action) where T : class
    {
        foreach (var item in _items) action((T)(object)item);
    }

    public void DestroyItem(Component item)
    {
        _items.Remove(item);
        Instantiator.DestroyObject(item.Object);
    }

    public void Clear()
    {
        _items.Clear();
        // Forgets the old rectangle, so that the next reading takes the first of the new items.
        FirstItemRectTransform = null!;
        Instantiator.DestroyAllObjects();
    }

    /// Begins at the end of the frame, when the layout is up to date.
    public void ScrollToItem(int index, float offset = 0, float time = 0, Action? onComplete = null) =>
        this.OnFrameEnd(() => ScrollNow(index, offset, time, onComplete));

    public void ResetScrollPosition()
    {
        if (_items.Count > 0) ScrollNow(0, 0, 0, null);
    }

    /// The item stays in the list until its owner removes it.
    public void ShrinkOut(Component item, float duration)
    {
        // The spacer takes over the item's room in the layout and closes it gradually, while the
        // item, now outside the layout, only scales down.
        var spacer = BackWithEmptyRect(item);
        TweenHelper.SizeDeltaY(spacer.LayoutRect!, 0, duration).OnComplete(() => RemoveSpacer(spacer));
        Tweens.Scale(item.Transform, 0, duration);
    }

    /// Carries an item, already at its new index in the list, from its old place on the screen to the new one.
    public void AnimateOrderChange(int startIndex, int endIndex, float offset, float delay, float duration, bool cleanUp, Action? onComplete)
    {
        // Nothing to animate still counts as done, so a caller that waits for onComplete goes on.
        if (startIndex < 0 || startIndex >= _items.Count || endIndex < 0 || endIndex >= _items.Count || !ScrollRect.Vertical)
        {
            onComplete?.Invoke();
            return;
        }
        if (startIndex == endIndex)
        {
            ScrollToItem(endIndex, offset, 0, onComplete);
            return;
        }
        var item = _items[endIndex];
        // The list already has the new order; on the screen the item goes back to its old place,
        // from where the journey begins.
        item.Transform.SiblingIndex = startIndex;
        ScrollToItem(endIndex, offset, 0, () =>
        {
            var height = FirstItemRectTransform.Rect.Height;
            // With a height of 100 and a spacing of 10, going from 1 to 3 ends 220 lower, and from
            // 3 to 1 it ends 220 higher. The sum holds for items of equal height.
            var endY = item.Transform.LocalPosition.Y - (endIndex - startIndex) * (height + ContentLayoutGroup.Spacing);
            var startSpacer = BackWithEmptyRect(item);
            // On the way down, the item and its spacer stand before the new place.
            var endSpacer = InsertEmptyRect(endIndex > startIndex ? endIndex + 2 : endIndex, 0);
            // Lifting ends as the carrying begins: with a delay of 0.5 it starts at 0.35. Delays
            // under ScaleTime start it at once.
            Tweens.Scale(item.Transform, new Vector3(LiftedScale, LiftedScale, 1), ScaleTime).SetEase(Ease.OutSine).SetDelay(MathF.Max(delay - ScaleTime, 0));
            this.Schedule(delay, () => Carry(item, startSpacer, endSpacer, endIndex, endY, height, offset, duration, cleanUp, onComplete));
        });
    }

    protected override void OnUpdate()
    {
        if (!_forceUpdateVisibility && MathF.Abs(ScrollRect.Velocity.Y) < 1e-6f) return;
        if (FindVisible() is not { } visible) return;
        _forceUpdateVisibility = false;
        OnVisibilityUpdated?.Invoke(visible.First, visible.Last);
    }

    (float First, float Last)? FindVisible()
    {
        // Only a purely vertical list has a range; null leaves the flag up for another try.
        if (_items.Count == 0 || ScrollRect is not { Vertical: true, Horizontal: false, Content: { } content }) return null;
        var (view, height) = (RectTransform.Rect.Height, FirstItemRectTransform.Rect.Height);
        if (view < 1e-6f || height < 1e-6f) return null;
        var scrolled = MathF.Max(content.AnchoredPosition.Y - ContentLayoutGroup.Padding.W, 0);
        var step = height + ContentLayoutGroup.Spacing;
        // With a step of 110 and a view of 330, a scroll of 55 gives 0.5 to 2.5. The end isn't
        // capped by ItemCount, so a short list can give a higher number.
        return (scrolled / step, (view + scrolled) / step - 1);
    }

    void ScrollNow(int index, float offset, float time, Action? onComplete)
    {
        if (_items.Count == 0)
        {
            onComplete?.Invoke();
            return;
        }
        ScrollTo(_items[Math.Clamp(index, 0, _items.Count - 1)].Transform.LocalPosition, offset, time, onComplete);
    }

    void ScrollTo(Vector3 item, float offset, float time, Action? onComplete)
    {
        var content = ScrollRect.Content!;
        // How far the content can move; zero when it fits into the view, which keeps it at its
        // beginning.
        var room = Vector2.Max(content.Rect.Size - RectTransform.Rect.Size, Vector2.Zero);
        var vertical = ScrollRect.Vertical;
        // Vertically, with room for 600, an item at -300 and an offset of 50 give 250, while one
        // at -900 stops at 600. Horizontally the content moves towards negative positions.
        var target = vertical ? Math.Clamp(-item.Y - offset, 0, room.Y) : -Math.Clamp(item.X + offset, 0, room.X);
        if (time <= 0)
        {
            // Without a time, onComplete runs before this call returns.
            Place(target);
            onComplete?.Invoke();
            return;
        }
        Tweens.Value(vertical ? content.AnchoredPosition.Y : content.AnchoredPosition.X, target, time, Place, content).SetEase(Ease.OutExpo).OnComplete(() =>
        {
            Place(target);
            onComplete?.Invoke();
        });

        void Place(float at)
        {
            if (vertical) content.SetAnchoredPositionY(at);
            else content.SetAnchoredPositionX(at);
            // OnUpdate by itself looks only at the scroll view's velocity, so a position set here
            // has to be announced.
            ForceVisibilityUpdate();
        }
    }

    void Carry(
        Component item, Component startSpacer, Component endSpacer, int endIndex, float endY, float height, float offset, float duration, bool cleanUp, Action? onComplete)
    {
        // One gap closes as the other opens over the same time, so the items between slide over.
        TweenHelper.SizeDeltaY(startSpacer.LayoutRect!, 0, duration);
        TweenHelper.SizeDeltaY(endSpacer.LayoutRect!, height, duration);
        Tweens.MoveLocalY(item.Transform, endY, duration).SetEase(Ease.OutExpo);
        // With a duration of 0.5 the item starts to shrink at 0.29 and has its normal size at
        // 0.44, before it lands.
        Tweens.Scale(item.Transform, 1, ScaleTime).SetEase(Ease.InExpo).SetDelay(MathF.Max(duration - 0.21f, 0));
        ScrollTo(item.Transform.LocalPosition with { Y = endY }, offset, duration, () =>
        {
            // The end of the scrolling finishes the whole move, so the end values are set here,
            // whichever tween gets its last step first.
            item.Transform.SetLocalPositionY(endY);
            endSpacer.LayoutRect!.SetHeight(height);
            // Without cleanUp the spacers stay in _items, and the item stays outside the layout.
            if (cleanUp)
            {
                RemoveSpacer(startSpacer);
                RemoveSpacer(endSpacer);
                // Only once the spacers are gone does endIndex name the right place among the
                // siblings; the layout may take the item back after that.
                item.Transform.SiblingIndex = endIndex;
                if (item.Get<LayoutItem>() is { } layout) EngineObject.DestroyImmediate(layout);
            }
            onComplete?.Invoke();
        });
    }

    /// Holds an item's place open while the item itself moves freely.
    Component BackWithEmptyRect(Component item)
    {
        var y = item.Transform.LocalPosition.Y;
        // The spacer gets the item's own index, which pushes the item one place on.
        var spacer = InsertEmptyRect(item.Transform.SiblingIndex, item.LayoutRect!.Rect.Height);
        item.Object.Add<LayoutItem>().IgnoreLayout = true;
        // Puts the item back at the height read before the spacer came in, should the layout have
        // moved it within this frame.
        this.OnFrameEnd(() => item.Transform.SetLocalPositionY(y));
        return spacer;
    }

    Component InsertEmptyRect(int index, float height)
    {
        var spacer = SceneObject.WithRect("BlankRect", ScrollRect.Content!);
        spacer.LayoutRect!.SizeDelta = new Vector2(0, height);
        var image = spacer.Add<Image>();
        image.Color = Color.Clear;
        spacer.Transform.SiblingIndex = index;
        // One index serves for the siblings and for _items, and is clamped because the list may be
        // shorter. The image stands for the spacer there, since entries have to be components.
        _items.Insert(Math.Clamp(index, 0, _items.Count), image);
        return image;
    }

    void RemoveSpacer(Component spacer)
    {
        _items.Remove(spacer);
        EngineObject.DestroyImmediate(spacer.Object);
    }
}
