namespace KestovarWords;

public static class TextHelper
{
    /// With slashes on every system, as in the names of resources.
    public static string PathCombine(params string[] parts) => string.Join('/', parts);
}
