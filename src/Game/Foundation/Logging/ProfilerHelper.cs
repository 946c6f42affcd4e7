using KestovarWords.Engine;

namespace KestovarWords.Logging;

/// What developers read of the memory, in bytes.
public static class ProfilerHelper
{
    public static long GetByteSizeOfTextures() => Texture.LoadedBytes;
}
