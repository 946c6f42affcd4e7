using System.Collections;
using KestovarWords.Engine;

namespace KestovarWords;

/// Delayed actions that end with their component, and short ways to what a component needs often.
public static class ComponentExtensions
{
    /// Runs the action after a time of the game; without a time at once, inside this call, and then returns nothing.
    public static Routine? Schedule(this Component component, float time, Action action)
    {
        if (MathF.Abs(time) < 1e-6f)
        {
            action();
            return null;
        }
        return component.StartRoutine(Wait(time, action));
    }

    public static IEnumerator Wait(float seconds, Action actionToPerform)
    {
        yield return new WaitSeconds(seconds);
        actionToPerform();
    }

    public static IEnumerator OnFrameEnd(Action actionToPerform, int numFrames = 1)
    {
        for (var i = 0; i < numFrames; i++) yield return WaitEndOfFrame.Instance;
        actionToPerform();
    }

    public static void OnFrameEnd(this Component component, Action action, int frames = 1) => component.StartRoutine(OnFrameEnd(action, frames));

    public static T GetOrAddComponent<T>(this SceneObject obj) where T : Component, new() => obj.Get<T>() ?? obj.Add<T>();

    public static T GetOrAddComponent<T>(this Component component) where T : Component, new() => component.Object.GetOrAddComponent<T>();
}
