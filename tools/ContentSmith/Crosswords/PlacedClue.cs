namespace KestovarWords.ContentSmith;

/// A question with its place in a crossword.
public sealed record PlacedClue(Clue Clue, Slot Slot);
