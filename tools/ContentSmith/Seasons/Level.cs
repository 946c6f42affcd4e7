namespace KestovarWords.ContentSmith;

/// A finished level of a season: its words in the order in which the player is led through them.
public sealed record Level(LevelPlan Plan, IReadOnlyList<PlacedClue> Words);
