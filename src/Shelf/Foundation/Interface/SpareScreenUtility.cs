using System.Numerics;

namespace KestovarWords;

/// Fractions of the screen.
public record struct Corners(Vector3 BottomLeft, Vector3 UpperRight);

/// The part of the window that nothing covers, whatever its size.
public static class SpareScreenUtility
{
    public static Corners SafeAreaCorners =>
        new(new Vector3(ScreenUtility.SafeArea.Min / ScreenUtility.Resolution, 0), new Vector3(ScreenUtility.SafeArea.Max / ScreenUtility.Resolution, 0));
}
