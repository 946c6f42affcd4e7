namespace KestovarWords.Engine;

/// The game's time, counted in frames: scaled for everything that plays, unscaled for the rest.
public static class Time
{
    public const float FixedDelta = 0.02f;

    /// A frame never counts for more, so that a stall doesn't make everything jump.
    const float LongestDelta = 1f / 3;

    public static float Delta { get; private set; }

    public static float UnscaledDelta { get; private set; }

    public static double Now { get; private set; }

    public static double UnscaledNow { get; private set; }

    /// 0 freezes all that runs on scaled time.
    public static float Scale { get; set; } = 1;

    public static int FrameCount { get; private set; }

    /// Every second frame. What merely drifts moves in these alone: in between a screen at rest needn't be drawn.
    public static bool IsDriftFrame => FrameCount % 2 == 0;

    /// While nobody sees the game, only unscaled time goes on.
    internal static void Advance(float seconds, bool isPaused = false)
    {
        UnscaledDelta = seconds;
        UnscaledNow += seconds;
        Delta = Math.Min(seconds, LongestDelta) * (isPaused ? 0 : Scale);
        Now += Delta;
        FrameCount++;
    }

    internal static void Reset()
    {
        (Delta, UnscaledDelta, Now, UnscaledNow, Scale, FrameCount) = (0, 0, 0, 0, 1, 0);
    }
}
