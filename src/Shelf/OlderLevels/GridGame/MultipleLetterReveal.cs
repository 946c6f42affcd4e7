namespace KestovarWords.OlderLevels;

public interface IMultipleLetterReveal
{
    /// In unsolved words, picked at random.
    IReadOnlyList<IndexedReveal> DoReveal(int count, IGridBasedGame game);

    /// Each letter goes into the first word that the finder names then.
    IReadOnlyList<IndexedReveal> DoReveal(int count, Func<IReadOnlyList<PuzzleState>> finder, IGridBasedGame game);
}

/// Puts several letters onto the board, as if the player had known them.
public sealed class MultipleLetterReveal : IMultipleLetterReveal
{
    public IReadOnlyList<IndexedReveal> DoReveal(int count, IGridBasedGame game) => DoReveal(count, () => FindUnsolved(game), game);

    public IReadOnlyList<IndexedReveal> DoReveal(int count, Func<IReadOnlyList<PuzzleState>> finder, IGridBasedGame game)
    {
        var reveals = new List<IndexedReveal>();
        for (var words = finder(); count > 0 && words.Count > 0; words = finder(), count--)
        {
            var unfilled = words[0].UnfilledLetters.ToList();
            if (unfilled.Count == 0) throw new InvalidOperationException("Cannot reveal letter for solved puzzle");
            var letter = unfilled[Random.Shared.Next(unfilled.Count)];
            reveals.AddRange(game.SubmitSingleLetter(words[0].Id, letter, game.GetPuzzle(words[0].Id).Answer[letter]).IndexedReveals);
        }
        return reveals;
    }

    static List<PuzzleState> FindUnsolved(IGridBasedGame game) => [.. game.AllPuzzleStates.Where(static word => !word.Solved).Shuffle()];
}
