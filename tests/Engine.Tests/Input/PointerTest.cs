/*
 * Gives pointer tests a canvas, objects to hit and a log of what they were told. Place makes an
 * object, Recorded subscribes it to the log, and Move, Press and Release only report an action
 * without stepping. The log fills when the loop steps, which Click and TakeEvents do.
 */
using System.Numerics;

namespace KestovarWords.Engine.Tests;

/// A canvas under a pointer that a test moves in canvas units from the centre of the screen.
public abstract class PointerTest : LoopTest
{
    protected SceneObject Canvas { get; }

    protected List<string> Events { get; } = [];

    protected PointerTest()
    {
        // Needs the loop, which the base class has made by the time this body runs.
        Canvas = SceneObject.WithRect("Canvas");
        Canvas.Add<Canvas>();
    }

    /// <summary>
    /// The position counts from the middle of the parent, or of the canvas when none is given.
    /// HitArea gives the pointer something to hit without a picture.
    /// </summary>
    protected SceneObject Place(string name, float x, float y, float width, float height, SceneObject? parent = null)
    {
        var made = SceneObject.WithRect(name, (parent ?? Canvas).Transform);
        made.LayoutRect!.AnchoredPosition = new Vector2(x, y);
        made.LayoutRect.SizeDelta = new Vector2(width, height);
        made.Add<HitArea>();
        return made;
    }

    protected SceneObject Recorded(SceneObject target)
    {
        var trigger = target.Add<PointerTrigger>();
        trigger.Down += _ => Events.Add($"down {target.Name}");
        trigger.Up += _ => Events.Add($"up {target.Name}");
        trigger.Click += _ => Events.Add($"click {target.Name}");
        // The prefix tells an enter during a drag from a plain one, so the log shows whether the
        // pointer was already dragging.
        trigger.Enter += pointer => Events.Add($"{(pointer.Dragging ? "drag-" : "")}enter {target.Name}");
        trigger.Exit += _ => Events.Add($"exit {target.Name}");
        trigger.BeginDrag += _ => Events.Add($"begin {target.Name}");
        trigger.Drag += _ => Events.Add($"drag {target.Name}");
        trigger.EndDrag += _ => Events.Add($"end {target.Name}");
        return target;
    }

    protected static void Move(float x, float y) => Report(PointerAction.Move, x, y);

    protected static void Press(float x, float y) => Report(PointerAction.Down, x, y);

    protected static void Release(float x, float y) => Report(PointerAction.Up, x, y);

    /// <summary>
    /// Steps once itself, so a TakeEvents after it steps a second frame.
    /// </summary>
    protected void Click(float x, float y)
    {
        Press(x, y);
        Release(x, y);
        Step();
    }

    /// <summary>
    /// Steps before reading, so reports still waiting are included, and empties the log so that the
    /// next call returns only newer events.
    /// </summary>
    protected string TakeEvents()
    {
        Step();
        var events = string.Join(", ", Events);
        Events.Clear();
        return events;
    }

    static void Report(PointerAction action, float x, float y) =>
        PointerInput.Report(action, Screen.FromWorld(new Vector3(x, y, 0)));
}
