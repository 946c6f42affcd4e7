using System.Numerics;

namespace KestovarWords.Engine;

public enum PointerAction
{
    Move,
    Down,
    Up,
    Scroll,
    Leave,
}

/// Turns what the window reports about mouse or finger into events of the objects under it. Nothing reported is ever skipped,
/// so a quick tap is a tap and a fast swipe touches every letter on its way.
public static class PointerInput
{
    /// Canvas units: fingers never hit quite the same spot.
    const float SamePlace = 100;

    /// Longer than people wait between two clicks when they click on through everything.
    const double ClickOnSeconds = 1.2;

    static readonly Queue<(PointerAction Action, Vector2 Value)> Reported = new();
    static readonly PointerEvent Event = new();
    static readonly List<Layered> Hits = [];
    static List<SceneObject> _entered = [];
    static List<SceneObject>? _spare = [];
    static bool _enabled = true;
    static bool _inside, _clickPossible;

    /// The last press, and the first of those that have followed each other in its place.
    static double _pressedAt = double.NegativeInfinity, _clickingSince;

    /// Nothing hears presses that follow others in one place since then or longer.
    static double _ignoredSince = double.NegativeInfinity;

    /// Off: nothing reacts any more, and a press in progress is dropped without its release.
    public static bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value) return;
            _enabled = value;
            if (!value) Drop();
        }
    }

    /// In pixels of the window, from its lower left corner.
    public static Vector2 Position => Event.Position;

    public static bool IsPressed { get; private set; }

    public static int TouchCount => IsPressed ? 1 : 0;

    /// Since when somebody has pressed again and again in the place where the pointer is. None after a pause.
    public static double? ClickingSince =>
        Time.Now <= _pressedAt + ClickOnSeconds && Vector2.Distance(Event.Position, Event.PressPosition) < SamePlace * Screen.Scale ? _clickingSince : null;

    /// Whether this press follows others in the same place that began before then: it may be meant for what lay there at first.
    public static bool HasClickedOnSince(double time) => Event.Pressed != null && ClickingSince < time;

    /// Whether somebody clicks on whom nothing hears.
    public static bool IsIgnoring => ClickingSince <= _ignoredSince;

    /// Frontmost object under the pointer.
    public static SceneObject? Hit => Event.Hit;

    /// Somebody pressed something, or nothing at all (null).
    public static event Action<SceneObject?>? PressedOn;

    /// Called by the window; the next frame delivers it. The value is a place in pixels from the lower left corner, or turns of the wheel.
    public static void Report(PointerAction action, Vector2 value) => Reported.Enqueue((action, value));

    /// Everything that can be hit at a place of the window, front to back.
    public static void FindHits(Vector2 position, List<Layered> hits) => FindHits(position, hits, int.MaxValue);

    static void FindHits(Vector2 position, List<Layered> hits, int most)
    {
        var world = Screen.ToWorld(position);
        GameLoop.Current.DrawOrder.FindHits(new Vector2(world.X, world.Y), hits, most);
    }

    /// Whether a click on the middle of an object would reach it: keys press no more than a finger could.
    public static bool CanClick(SceneObject target)
    {
        if (!_enabled) return false;
        FindHits(Screen.FromWorld(target.Transform.Position), Hits, 1);
        return Hits is [var front] && FindHandler<IPointerClick>(front.Object) == target;
    }

    /// Clicks an object for whoever uses a key instead.
    public static void Click(SceneObject target)
    {
        if (CanClick(target)) Send<IPointerClick>(target, new PointerEvent(), static (handler, pointer) => handler.OnPointerClick(pointer));
    }

    /// Sends an event to the enabled handlers of one object. False if it has none.
    public static bool Send<T>(SceneObject? target, PointerEvent pointer, Action<T, PointerEvent> call) where T : class, IPointerHandler
    {
        if (target == null || !target.Active) return false;
        var handled = false;
        var components = target.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is not T handler || !components[i].ActiveAndEnabled) continue;
            handled = true;
            try
            {
                call(handler, pointer);
            }
            catch (Exception error)
            {
                Log.Exception(error, target);
            }
        }
        return handled;
    }

    /// The object itself or the nearest one above that handles an event.
    public static SceneObject? FindHandler<T>(SceneObject? from) where T : class, IPointerHandler
    {
        if (from == null) return null;
        for (var at = from.Transform; at is not null; at = at.Parent)
        {
            var components = at.Object.Components;
            for (var i = 0; i < components.Count; i++)
                if (components[i] is T && components[i].ActiveAndEnabled)
                    return at.Object;
        }
        return null;
    }

    /// Whoever has pressed again and again in one place since before then doesn't mean what has appeared: nothing hears him until he pauses or presses elsewhere.
    public static void IgnoreClickingOn(double since) => _ignoredSince = since;

    /// Lets a press go on as if it had begun here and now, on another object. Who had it before hears nothing more of it.
    public static void HandPressTo(SceneObject target)
    {
        if (IsPressed) BeginPress(target);
    }

    internal static void Reset()
    {
        Reported.Clear();
        _entered = [];
        (Event.Hit, Event.Pressed, Event.Dragged, Event.Dragging) = (null, null, null, false);
        (_enabled, _inside, _clickPossible, IsPressed) = (true, false, false, false);
        _pressedAt = _ignoredSince = double.NegativeInfinity;
        Event.PressPosition = new Vector2(float.NegativeInfinity);
        PressedOn = null;
    }

    internal static void Run()
    {
        var count = Reported.Count;
        for (var i = 0; i < count; i++)
        {
            var (action, value) = Reported.Dequeue();
            if (action == PointerAction.Scroll) Event.Scroll = value;
            else if (action != PointerAction.Leave) MoveTo(value);
            _inside = action != PointerAction.Leave;
            if (_enabled) Handle(action);
        }
        // Things also move below a pointer that rests.
        if (count == 0 && _inside && _enabled) EnterWhatIsHit();
    }

    static void MoveTo(Vector2 position)
    {
        Event.Delta = position - Event.Position;
        Event.Position = position;
    }

    static void Handle(PointerAction action)
    {
        switch (action)
        {
            case PointerAction.Move: Move(); break;
            case PointerAction.Down when !IsPressed: Press(); break;
            case PointerAction.Up when IsPressed: Release(); break;
            case PointerAction.Scroll:
                Send<IScroll>(FindHandler<IScroll>(Event.Hit), Event, static (handler, pointer) => handler.OnScroll(pointer));
                break;
            case PointerAction.Leave when !IsPressed: Enter(null); break;
        }
    }

    static void Move()
    {
        if (Event.Dragged != null && !Event.Dragging && !Event.IsAtPress) BeginDrag();
        EnterWhatIsHit();
        if (Event.Dragging) Send<IDrag>(Event.Dragged, Event, static (handler, pointer) => handler.OnDrag(pointer));
    }

    static void BeginDrag()
    {
        Event.Dragging = true;
        Send<IBeginDrag>(Event.Dragged, Event, static (handler, pointer) => handler.OnBeginDrag(pointer));
        if (Event.Pressed == Event.Dragged) return;
        // A list that scrolls takes the press away from the button in it.
        var pressed = Event.Pressed;
        (Event.Pressed, _clickPossible) = (null, false);
        Send<IPointerUp>(pressed, Event, static (handler, pointer) => handler.OnPointerUp(pointer));
    }

    static void Press()
    {
        IsPressed = true;
        if (ClickingSince is null) _clickingSince = Time.Now;
        _pressedAt = Time.Now;
        EnterWhatIsHit();
        PressedOn?.Invoke(Event.Hit);
        BeginPress(IsIgnoring ? null : Event.Hit);
    }

    static void BeginPress(SceneObject? target)
    {
        Event.PressPosition = Event.Position;
        Event.Dragging = false;
        Event.Pressed = FindHandler<IPointerDown>(target) ?? FindHandler<IPointerClick>(target);
        Event.Dragged = FindHandler<IDrag>(target);
        _clickPossible = true;
        Send<IPotentialDrag>(Event.Dragged, Event, static (handler, pointer) => handler.OnPotentialDrag(pointer));
        Send<IPointerDown>(Event.Pressed, Event, static (handler, pointer) => handler.OnPointerDown(pointer));
    }

    static void Release()
    {
        IsPressed = false;
        EnterWhatIsHit();
        // A handler that switches input off has dropped the rest already.
        Send<IPointerUp>(Event.Pressed, Event, static (handler, pointer) => handler.OnPointerUp(pointer));
        if (_clickPossible && Event.Pressed != null && FindHandler<IPointerClick>(Event.Hit) == Event.Pressed)
            Send<IPointerClick>(Event.Pressed, Event, static (handler, pointer) => handler.OnPointerClick(pointer));
        if (Event.Dragging) Send<IEndDrag>(Event.Dragged, Event, static (handler, pointer) => handler.OnEndDrag(pointer));
        (Event.Pressed, Event.Dragged, Event.Dragging, _clickPossible) = (null, null, false, false);
    }

    /// Ends a press whose release nobody will hear of, such as one over a minimised window.
    internal static void Drop()
    {
        var dragged = Event.Dragging ? Event.Dragged : null;
        (Event.Pressed, Event.Dragged, Event.Dragging, _clickPossible, IsPressed) = (null, null, false, false, false);
        Enter(null);
        Send<IEndDrag>(dragged, Event, static (handler, pointer) => handler.OnEndDrag(pointer));
    }

    static void EnterWhatIsHit()
    {
        FindHits(Event.Position, Hits, 1);
        Enter(Hits.Count > 0 ? Hits[0].Object : null);
    }

    /// Entering an object enters everything above it too, and what two neighbours share is not left between them.
    static void Enter(SceneObject? hit)
    {
        if (ReferenceEquals(hit, Event.Hit)) return;
        Event.Hit = hit;
        var before = _entered;
        // A handler may lead back here: only the outermost call works in the memory that is kept.
        var spare = _spare;
        _spare = null;
        var now = _entered = spare ?? [];
        for (var at = hit?.Transform; at is not null; at = at.Parent) now.Add(at.Object);
        foreach (var left in before)
            if (!now.Contains(left))
                Send<IPointerExit>(left, Event, static (handler, pointer) => handler.OnPointerExit(pointer));
        foreach (var entered in now)
            if (!before.Contains(entered))
                Send<IPointerEnter>(entered, Event, static (handler, pointer) => handler.OnPointerEnter(pointer));
        if (spare is null) return;
        before.Clear();
        _spare = before;
    }
}
