using System.Numerics;

namespace KestovarWords.Engine;

/// What the pointer is doing. One object serves all events: keep its values, not the event.
public sealed class PointerEvent
{
    /// Canvas units that the pointer moves before a press becomes a drag.
    const float TapReach = 12;

    /// In pixels of the window, from its lower left corner.
    public Vector2 Position { get; internal set; }

    public Vector2 PressPosition { get; internal set; }

    /// Whether the pointer is still where it was pressed; fingers tremble.
    public bool IsAtPress => Vector2.Distance(Position, PressPosition) < TapReach * Screen.Scale;

    /// Way since the last event.
    public Vector2 Delta { get; internal set; }

    /// The same place on the plane of the interface, in canvas units.
    public Vector3 WorldPosition => Screen.ToWorld(Position);

    /// Turns of the wheel, up and right positive.
    public Vector2 Scroll { get; internal set; }

    /// Frontmost object under the pointer.
    public SceneObject? Hit { get; internal set; }

    /// The object that took the press and will hear of the release.
    public SceneObject? Pressed { get; internal set; }

    /// The object that takes the drag, or would if the pointer moved on.
    public SceneObject? Dragged { get; internal set; }

    public bool Dragging { get; internal set; }
}

public interface IPointerHandler;

public interface IPointerDown : IPointerHandler { void OnPointerDown(PointerEvent pointer); }

public interface IPointerUp : IPointerHandler { void OnPointerUp(PointerEvent pointer); }

public interface IPointerClick : IPointerHandler { void OnPointerClick(PointerEvent pointer); }

public interface IPointerEnter : IPointerHandler { void OnPointerEnter(PointerEvent pointer); }

public interface IPointerExit : IPointerHandler { void OnPointerExit(PointerEvent pointer); }

/// Told at the press by whoever would take a drag from there.
public interface IPotentialDrag : IPointerHandler { void OnPotentialDrag(PointerEvent pointer); }

public interface IBeginDrag : IPointerHandler { void OnBeginDrag(PointerEvent pointer); }

/// Needed to take drags at all; the other two only tell when one begins and ends.
public interface IDrag : IPointerHandler { void OnDrag(PointerEvent pointer); }

public interface IEndDrag : IPointerHandler { void OnEndDrag(PointerEvent pointer); }

public interface IScroll : IPointerHandler { void OnScroll(PointerEvent pointer); }
