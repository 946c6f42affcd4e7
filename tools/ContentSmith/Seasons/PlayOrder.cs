namespace KestovarWords.ContentSmith;

/// The game leads the player from word to word in the order of the list, so the list is made to be played.
public static class PlayOrder
{
    public static IReadOnlyList<PlacedClue> Of(IReadOnlyList<PlacedClue> words, LevelKind kind)
    {
        // A final level stacks its words in this order, one in each row: a flight of stairs.
        if (kind == LevelKind.Final)
            return [.. words.OrderBy(word => word.Slot.Length).ThenBy(Effort)];

        var left = words.OrderBy(Effort).ToList();
        var ordered = new List<PlacedClue>();
        while (left.Count > 0)
        {
            var next = left.FirstOrDefault(word => ordered.Exists(solved => solved.Slot.CrossingWith(word.Slot) is not null)) ?? left[0];
            left.Remove(next);
            ordered.Add(next);
        }
        return ordered;
    }

    static int Effort(PlacedClue word) =>
        word.Clue.Difficulty * 10_000 + word.Slot.Length * 1_000 + word.Slot.Row * 10 + word.Slot.Column;
}
