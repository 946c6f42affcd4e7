namespace KestovarWords.ContentSmith;

/// One daily challenge: a stack of words, one in each row, in the shape of something from the valley.
public sealed record Day(int Number, string Shape, IReadOnlyList<PlacedClue> Words);
