using System.Numerics;

namespace KestovarWords.Engine;

/// Starts movements and drives them all, on game time, also on inactive objects.
/// Moves, scales and turns begin where their object is when the delay has passed; values begin where the call says.
public static class Tweens
{
    static readonly List<Tween> Running = [];
    static int _lastId;

    public static Tween Value(double from, double to, double seconds, Action<float> set, EngineObject? owner = null) =>
        Start(owner, seconds, () => at => set((float)(from + (to - from) * at)));

    public static Tween Color(Color from, Color to, double seconds, Action<Color> set, EngineObject? owner = null) =>
        Start(owner, seconds, () => at => set(new Color(
            Mix(from.R, to.R, at), Mix(from.G, to.G, at), Mix(from.B, to.B, at), Mix(from.A, to.A, at))));

    public static Tween Color(Graphic graphic, Color to, double seconds) => Color(graphic.Color, to, seconds, color => graphic.Color = color, graphic);

    public static Tween Alpha(Graphic graphic, double to, double seconds) =>
        Value(graphic.Color.A, to, seconds, alpha => graphic.Color = graphic.Color.WithAlpha(alpha), graphic);

    public static Tween Alpha(AlphaGroup group, double to, double seconds) =>
        Value(group.Alpha, to, seconds, alpha => group.Alpha = alpha, group);

    public static Tween Move(Transform target, Vector3 to, double seconds) =>
        Vector(target, seconds, () => target.Position, to, value => target.Position = value);

    public static Tween MoveLocal(Transform target, Vector3 to, double seconds) =>
        Vector(target, seconds, () => target.LocalPosition, to, value => target.LocalPosition = value);

    public static Tween MoveLocalX(Transform target, double to, double seconds) =>
        Number(target, seconds, () => target.LocalPosition.X, to, x => target.LocalPosition = target.LocalPosition with { X = x });

    public static Tween MoveLocalY(Transform target, double to, double seconds) =>
        Number(target, seconds, () => target.LocalPosition.Y, to, y => target.LocalPosition = target.LocalPosition with { Y = y });

    public static Tween Scale(Transform target, Vector3 to, double seconds) =>
        Vector(target, seconds, () => target.LocalScale, to, value => target.LocalScale = value);

    public static Tween Scale(Transform target, double to, double seconds) => Scale(target, new Vector3((float)to), seconds);

    public static Tween ScaleX(Transform target, double to, double seconds) =>
        Number(target, seconds, () => target.LocalScale.X, to, x => target.LocalScale = target.LocalScale with { X = x });

    public static Tween ScaleY(Transform target, double to, double seconds) =>
        Number(target, seconds, () => target.LocalScale.Y, to, y => target.LocalScale = target.LocalScale with { Y = y });

    /// Turns the short way round, in world space.
    public static Tween Rotate(Transform target, Vector3 toDegrees, double seconds) => Start(target, seconds, () =>
    {
        var (from, to) = (target.Rotation, Transform.FromEuler(toDegrees));
        return at => target.Rotation = Quaternion.Slerp(from, to, (float)at);
    });

    /// Along a cubic Bézier curve through the world.
    public static Tween Path(Transform target, Vector3 start, Vector3 nearStart, Vector3 nearEnd, Vector3 end, double seconds) =>
        Start(target, seconds, () => at =>
        {
            var (t, rest) = ((float)at, 1 - (float)at);
            target.Position = rest * rest * rest * start + 3 * rest * rest * t * nearStart + 3 * rest * t * t * nearEnd + t * t * t * end;
        });

    /// Calls back after a time of the game.
    public static Tween Wait(double seconds, Action? done, EngineObject? owner = null) =>
        Start(owner, seconds, static () => static _ => { }).OnComplete(done);

    public static Tween? Find(int id) => Running.Find(tween => tween.Id == id && tween.IsAlive);

    public static bool IsMoving(EngineObject target)
    {
        // Asked with every move of a finger: a lambda would take memory.
        foreach (var tween in Running)
            if (tween.IsAlive && tween.Moves(target))
                return true;
        return false;
    }

    public static void Cancel(int id, bool complete = false) => Find(id)?.Cancel(complete);

    /// Cancels everything that moves the component, or the scene object with all its components.
    public static void Cancel(EngineObject target, bool complete = false)
    {
        for (var i = Running.Count - 1; i >= 0; i--)
            if (Running[i].Moves(target))
                Running[i].Cancel(complete);
    }

    /// A change of any kind: the function reads the start and gives what shows a place between 0 and 1.
    public static Tween Start(EngineObject? target, double seconds, Func<Action<double>> begin)
    {
        var tween = new Tween(++_lastId, target, seconds, begin);
        Running.Add(tween);
        return tween;
    }

    internal static void Advance()
    {
        // Tweens begun by these callbacks take their first step in the next frame.
        var count = Running.Count;
        for (var i = 0; i < count; i++)
        {
            var tween = Running[i];
            if (!tween.IsAlive) continue;
            try
            {
                tween.Advance(Time.Delta);
            }
            catch (Exception error)
            {
                tween.Cancel();
                Log.Exception(error, tween.Target);
            }
        }
        Running.RemoveAll(static tween => !tween.IsAlive);
    }

    internal static void Reset() => Running.Clear();

    static Tween Vector(Transform target, double seconds, Func<Vector3> read, Vector3 to, Action<Vector3> write) => Start(target, seconds, () =>
    {
        var from = read();
        // Vector3.Lerp would do, but overshooting eases leave the span between the ends.
        return at => write(from + (to - from) * (float)at);
    });

    static Tween Number(Transform target, double seconds, Func<float> read, double to, Action<float> write) => Start(target, seconds, () =>
    {
        var from = read();
        return at => write((float)(from + (to - from) * at));
    });

    static float Mix(float from, float to, double at) => (float)(from + (to - from) * at);
}
