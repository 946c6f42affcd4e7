/*
 * Collects time and managed bytes of each frame passed to Measure, and sorts them when a median is
 * asked for. The figures need at least one measured frame.
 */
using System.Diagnostics;

namespace KestovarWords.Benchmark;

/// What the frames of one kind of play cost.
sealed class FrameCosts
{
    readonly List<double> _times = new(10_000);
    readonly List<long> _bytes = new(10_000);
    readonly Stopwatch _clock = new();

    public double Median => At(_times, 0.5);

    public double Slowest => _times.Max();

    public long MedianBytes => At(_bytes, 0.5);

    public long MostBytes => _bytes.Max();

    public void Measure(Action frame)
    {
        // Counts this thread's allocations only. Both figures are read before the lists grow, so
        // their growth is not charged to the frame.
        var before = GC.GetAllocatedBytesForCurrentThread();
        _clock.Restart();
        frame();
        var (time, bytes) = (_clock.Elapsed.TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread() - before);
        _times.Add(time);
        _bytes.Add(bytes);
    }

    /// <summary>
    /// With 600 values and a share of 0.5 it takes index 300 of the sorted values, the upper of the
    /// two middle ones.
    /// </summary>
    static T At<T>(List<T> values, double share) => values.Order().ElementAt((int)(values.Count * share));
}
