/*
 * Reads memory figures from the engine, the runtime and the operating system, afresh at each call.
 */
using System.Diagnostics;
using KestovarWords.Engine;

namespace KestovarWords.Logging;

/// Memory figures for developers, in bytes.
public static class ProfilerHelper
{
    public static long GetByteSizeOfTextures() => Texture.LoadedBytes;

    /// <summary>
    /// As of the last garbage collection, so it can lag behind GetMonoUsedSize.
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
