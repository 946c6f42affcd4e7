using System.Runtime.InteropServices;

namespace KestovarWords.Engine;

/// The memory in which native libraries keep their pictures.
static class NativeHeap
{
    const int MapThreshold = -3, LargeBlock = 1 << 20;

    /// Large blocks go back to the system as soon as they are free. Left to itself, glibc keeps the room of each:
    /// whoever has travelled through five seasons would carry all their landscapes.
    public static void GiveBackLargeBlocks()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            mallopt(MapThreshold, LargeBlock);
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            // Another C library, with habits of its own.
        }
    }

    [DllImport("libc.so.6")]
    static extern int mallopt(int parameter, int value);
}
