/*
 * Holds a player's amounts as plain ints, so a figure that is left out reads as 0 and not as null.
 */
#nullable disable // Whatever a file or a reply leaves out is missing here too.

namespace KestovarWords.Data;

public sealed class PlayerInventoryLegacy
{
    public int Coins { get; set; }
    public int RevealRandomLetter { get; set; }
    public int RevealSpecificLetter { get; set; }
    public int RevealRandomLetters { get; set; }
    public int MetaRating { get; set; }
}
