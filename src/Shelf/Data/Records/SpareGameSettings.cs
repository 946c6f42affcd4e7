/*
 * Carries a difficulty prompt's key and level count as plain data on top of IdentityModelGuid.
 */
#nullable disable // Whatever a file or a reply leaves out is missing here too.

namespace KestovarWords.Data;

/// A prompt about difficulty.
public sealed class BalanceDifficultyPromptDTO : IdentityModelGuid
{
    public string Key { get; set; }
    public int NumLevels { get; set; }
}
