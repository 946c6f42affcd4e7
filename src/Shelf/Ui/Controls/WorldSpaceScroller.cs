/*
 * Moves a Transform up and down, by drag or by a jump to an element, and keeps its local height
 * between MinY and MaxY. OnBeginDrag stores the gap between pointer and column, and OnDrag keeps
 * that gap. MaxY follows the count from SetElementCount, so without a count only the buffer is
 * free to scroll. A release that ends no drag is handed on to what lies under the pointer.
 */
using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// Scrolls a column of things that lie in the world. Lies on what the pointer drags; taps reach what is below.
public sealed class WorldSpaceScroller : Component, IPointerDown, IPointerUp, IBeginDrag, IDrag, IEndDrag
{
    readonly List<Layered> _below = [];
    int _elementCount;
    Vector3 _offsetToMouse;
    bool _dragging, _canScroll = true;

    public Transform TransformToMove { get; set; } = null!;

    public float ElementYSpacing { get; set; }

    public float ScrollTimeSeconds { get; set; } = 0.4f;

    /// Free way beyond the last element.
    public float MaxYBuffer { get; set; }

    public float MinYForVisibility { get; set; }

    public float MaxYForVisibility { get; set; }

    public Camera? CameraToUse => Camera.Main;

    public float MinY => 0;

    /// <summary>
    /// The spacing may be negative: -2 with 10 elements and a buffer of 3 gives 20 + 3 = 23.
    /// </summary>
    public float MaxY => MathF.Max(0, MathF.Abs(ElementYSpacing * _elementCount) + MaxYBuffer);

    public float GetElementYPosition(int index) => ElementYSpacing * index;

    public void SetElementCount(int count) => _elementCount = count;

    public void ToggleEnabled(bool on) => _canScroll = on;

    public void ScrollToElement(int index, bool animate)
    {
        if (!_canScroll) return;
        var y = MathF.Abs(ElementYSpacing * index);
        if (animate) Tweens.MoveLocalY(TransformToMove, Math.Clamp(y, MinY, MaxY), ScrollTimeSeconds).SetEase(Ease.OutExpo);
        else SafelySetYPosition(y);
    }

    public void SafelySetYPosition(float y)
    {
        // The height comes in world space but the limits are local, so it is written first, then
        // read back as a local height and clamped.
        TransformToMove.Position = TransformToMove.Position with { Y = y };
        var place = TransformToMove.LocalPosition;
        TransformToMove.LocalPosition = place with { Y = Math.Clamp(place.Y, MinY, MaxY) };
    }

    public bool IsRowVisible(Vector3 position) => position.Y >= MinYForVisibility && position.Y <= MaxYForVisibility;

    void IBeginDrag.OnBeginDrag(PointerEvent pointer)
    {
        if (!_canScroll) return;
        _dragging = true;
        _offsetToMouse = TransformToMove.Position - ToWorld(pointer);
    }

    void IDrag.OnDrag(PointerEvent pointer)
    {
        if (_canScroll && _dragging) SafelySetYPosition((ToWorld(pointer) + _offsetToMouse).Y);
    }

    void IEndDrag.OnEndDrag(PointerEvent pointer) => (_offsetToMouse, _dragging) = (Vector3.Zero, false);

    void IPointerDown.OnPointerDown(PointerEvent pointer) { }

    void IPointerUp.OnPointerUp(PointerEvent pointer)
    {
        // Tells a drag from a tap only while the flag is still set, so the release has to come
        // before OnEndDrag.
        if (_dragging) return;
        PointerInput.FindHits(pointer.Position, _below);
        // Its own object is left out, or this method would call itself without end. The array lets
        // a receiver change its object's components meanwhile.
        foreach (var target in _below)
            if (target.Object != Object)
                foreach (var receiver in target.Object.GetAll<IPointerUp>().ToArray())
                    receiver.OnPointerUp(pointer);
    }

    /// As deep in the world as what moves. Without a camera, the plane of the canvas has to do.
    Vector3 ToWorld(PointerEvent pointer) => CameraToUse is { } camera
        ? camera.ScreenToWorld(new Vector3(pointer.Position, MathF.Abs(TransformToMove.Position.Z - camera.Transform.Position.Z)))
        : pointer.WorldPosition;
}
