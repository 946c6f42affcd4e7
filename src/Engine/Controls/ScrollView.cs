/*
 * Turns drags and wheel steps into movement of the content's anchored position. While dragged, the
 * content is placed by OnDrag and OnLateUpdate measures its speed; otherwise Glide spends that
 * speed, works off the wheel's distance and springs the content back from beyond an end. Bounds
 * and WayBack decide where the ends are for all of this. Scrolled comes from comparing the
 * position with that of the last late update.
 */
using System.Numerics;

namespace KestovarWords.Engine;

/// Moves a content larger than its window: by dragging, with momentum and a soft end, or with the wheel.
/// The content lies directly in the window's rectangle.
public class ScrollView : Component, IPotentialDrag, IBeginDrag, IDrag, IEndDrag, IScroll
{
    /// What is left of the speed after a second.
    const float Momentum = 0.135f;
    /// Seconds that the content takes to come back from beyond its end.
    const float ReturnTime = 0.1f;
    const float WheelStep = 160;
    const float WheelSpeed = 18;

    /// <summary>
    /// _wheel is the distance the wheel has asked for and the content has not yet covered.
    /// </summary>
    Vector2 _dragStart, _contentStart, _previous, _wheel;

    public LayoutRect? Content { get; set; }

    /// The window; the view's own rectangle unless set.
    public LayoutRect? Viewport { get; set; }

    public bool Horizontal { get; set; }

    public bool Vertical { get; set; } = true;

    public Vector2 Velocity { get; set; }

    public bool IsDragged { get; private set; }

    /// Tells the normalised position whenever the content has moved.
    public event Action<Vector2>? Scrolled;

    /// From 0 to 1 on each axis; 1 is the top.
    public Vector2 NormalizedPosition
    {
        get
        {
            var (content, view) = Bounds();
            var room = content.Size - view.Size;
            return new Vector2(Share(room.X, view.XMin - content.XMin), Share(room.Y, view.YMin - content.YMin));

            // Content 1000 high in a window of 400 has a room of 600; with 600 hidden below, the
            // result is 1, the top. Beyond an end it leaves the range from 0 to 1.
            static float Share(float room, float hidden) => room > 0.01f ? hidden / room : hidden > 0 ? 1 : 0;
        }
        // Layout runs first because the room is measured from the sizes. The new position also
        // becomes the previous one, so the next late update sees no movement and raises no
        // Scrolled for it.
        set
        {
            if (Content is not { } moved) return;
            Layout.Run();
            var (content, view) = Bounds();
            var room = Vector2.Max(content.Size - view.Size, Vector2.Zero);
            var move = view.Min - room * value - content.Min;
            moved.AnchoredPosition += move * Axes;
            (Velocity, _wheel, _previous) = (default, default, moved.AnchoredPosition);
        }
    }

    Vector2 Axes => new(Horizontal ? 1 : 0, Vertical ? 1 : 0);

    public void StopMovement() => (Velocity, _wheel) = (default, default);

    public void OnPotentialDrag(PointerEvent pointer) => StopMovement();

    public void OnBeginDrag(PointerEvent pointer)
    {
        if (Content is not { } content) return;
        IsDragged = true;
        _dragStart = ToWindow(pointer.PressPosition);
        _contentStart = content.AnchoredPosition;
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (!IsDragged || Content is not { } content) return;
        var target = _contentStart + (ToWindow(pointer.Position) - _dragStart) * Axes;
        // Points back to the end, and is zero between the ends. In a window of 400, a pull 100 too
        // far shows as 400 * (1 - 1 / 1.1375), about 48.
        var beyond = WayBack(target - content.AnchoredPosition);
        var view = Bounds().View.Size;
        // The further it is pulled beyond its end, the harder it follows.
        content.AnchoredPosition = target + beyond - new Vector2(Stretch(beyond.X, view.X), Stretch(beyond.Y, view.Y));

        static float Stretch(float way, float size) => size <= 0 ? 0 : (1 - 1 / (MathF.Abs(way) * 0.55f / size + 1)) * size * MathF.Sign(way);
    }

    public void OnEndDrag(PointerEvent pointer) => IsDragged = false;

    public void OnScroll(PointerEvent pointer)
    {
        // With Vertical off, a plain wheel without X moves the content sideways.
        var turned = Vertical ? new Vector2(0, -pointer.Scroll.Y) : new Vector2(pointer.Scroll.X != 0 ? -pointer.Scroll.X : pointer.Scroll.Y, 0);
        Velocity = default;
        _wheel += turned * WheelStep;
    }

    protected override void OnDisable()
    {
        IsDragged = false;
        StopMovement();
    }

    protected override void OnLateUpdate()
    {
        if (Content is not { } content || Time.UnscaledDelta <= 0) return;
        var seconds = Time.UnscaledDelta;
        // At 60 frames a second a sixth of the newest speed is mixed in, so one uneven frame does
        // not decide the throw.
        if (IsDragged) Velocity = Vector2.Lerp(Velocity, (content.AnchoredPosition - _previous) / seconds, MathF.Min(seconds * 10, 1));
        else Glide(content, seconds);
        if (content.AnchoredPosition == _previous) return;
        _previous = content.AnchoredPosition;
        Scrolled?.Invoke(NormalizedPosition);
    }

    void Glide(LayoutRect content, float seconds)
    {
        if (_wheel != default)
        {
            // The share depends on time, not on frames: about 26 % in 1/60 second, so 41 of a step
            // of 160. WayBack then holds the content at its end, so the wheel does not push it
            // beyond.
            var turn = _wheel * (1 - MathF.Exp(-seconds * WheelSpeed));
            _wheel = _wheel.LengthSquared() < 1 ? default : _wheel - turn;
            content.AnchoredPosition += turn + WayBack(turn);
        }
        var back = WayBack(default);
        if (back == default && Velocity == default) return;
        var (position, velocity) = (content.AnchoredPosition, Velocity * Axes);
        for (var axis = 0; axis < 2; axis++)
        {
            var speed = velocity[axis];
            if (back[axis] != 0)
            {
                position[axis] = Return(position[axis], position[axis] + back[axis], ref speed, seconds);
            }
            else
            {
                // 0.135 to the power of 1/60 is about 0.967: a speed of 1000 becomes 967 after
                // such a frame.
                speed *= MathF.Pow(Momentum, seconds);
                position[axis] += speed * seconds;
            }
            velocity[axis] = MathF.Abs(speed) < 1 ? 0 : speed;
        }
        (content.AnchoredPosition, Velocity) = (position, velocity);
    }

    /// A damped spring that never overshoots.
    static float Return(float from, float to, ref float speed, float seconds)
    {
        const float Stiffness = 2 / ReturnTime;
        var way = from - to;
        if (MathF.Abs(way) < 0.5f)
        {
            speed = 0;
            return to;
        }
        // The exact formula of a critically damped spring, so a long frame does not make it swing
        // up: 100 away and at rest becomes about 95.5 after 1/60 second.
        var fade = MathF.Exp(-Stiffness * seconds);
        var push = (speed + Stiffness * way) * seconds;
        speed = (speed - Stiffness * push) * fade;
        return to + (way + push) * fade;
    }

    Vector2 ToWindow(Vector2 position)
    {
        var local = (Viewport ?? LayoutRect!).InverseTransformPoint(Screen.ToWorld(position));
        return new Vector2(local.X, local.Y);
    }

    /// How far the content, once moved, would have to go back until no gap shows.
    Vector2 WayBack(Vector2 move)
    {
        var (content, view) = Bounds();
        var (min, max) = (content.Min + move, content.Max + move);
        return new Vector2(Gap(min.X, max.X, view.XMin, view.XMax), Gap(min.Y, max.Y, view.YMin, view.YMax)) * Axes;

        // Negative for a gap at the low side, positive at the high side. Bounds makes the content
        // at least as large as the view, so there is no gap at both.
        static float Gap(float min, float max, float viewMin, float viewMax)
        {
            const float Tolerance = 0.01f;
            if (min > viewMin + Tolerance) return viewMin - min;
            return max < viewMax - Tolerance ? viewMax - max : 0;
        }
    }

    (Rect Content, Rect View) Bounds()
    {
        var view = (Viewport ?? LayoutRect!).Rect;
        if (Content is not { } content) return (view, view);
        var scale = new Vector2(content.LocalScale.X, content.LocalScale.Y);
        // Position and scale bring the content into the window's coordinates. If it is 300 high in
        // a view of 400 with a pivot of 1, it counts as 400, extended by 100 downwards, which
        // leaves no room to scroll.
        var place = new Vector2(content.LocalPosition.X, content.LocalPosition.Y);
        var (min, size) = (place + content.Rect.Min * scale, content.Rect.Size * scale);
        // A short content stays where its pivot holds it.
        var missing = Vector2.Max(view.Size - size, Vector2.Zero);
        return (new Rect(min - missing * content.Pivot, size + missing), view);
    }
}
