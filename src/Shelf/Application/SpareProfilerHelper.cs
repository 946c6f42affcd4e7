/*
 * Reads memory figures from .NET: the first two cover the managed heap, the last two the whole
 * process.
 */
using System.Diagnostics;

namespace KestovarWords.Logging;

/// More memory figures for developers, in bytes.
public static class SpareProfilerHelper
{
    /// <summary>
    /// Measured at the latest garbage collection, not at the moment of the call.
    /// </summary>
    public static long GetMonoHeapSize() => GC.GetGCMemoryInfo().TotalCommittedBytes;

    public static long GetMonoUsedSize() => GC.GetTotalMemory(forceFullCollection: false);

    public static long GetTotalAllocatedMemory() => Environment.WorkingSet;

    public static long GetTotalReservedMemory()
    {
        using var process = Process.GetCurrentProcess();
        return process.VirtualMemorySize64;
    }
}
