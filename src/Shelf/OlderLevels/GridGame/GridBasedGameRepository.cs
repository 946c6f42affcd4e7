/*
 * Turns a crossword and its stored record into a playable game, and a game back into the record.
 * Get makes puzzles from the words, drops a save that doesn't fit, lays the grid with the stored
 * letters and selects a word. Save takes time and streak from the game and lets MarkLetters go
 * through the grid's state for filled letters and finished words. Both directions must agree on
 * the key of a letter: the word's number with its column when across, its row when down, as
 * GameGridBuilder.AddCells reads it.
 */
using System.Globalization;
using KestovarWords.Crossword;
using KestovarWords.Data;
using KestovarWords.Economy;

namespace KestovarWords.OlderLevels;

/// Makes a game of a crossword and what was stored of it. The context names the record: each kind of game has its own.
public interface IGridBasedGameRepository
{
    /// <summary>
    /// Null when the mode's data or the crossword is missing.
    /// </summary>
    GridBasedGame? Get(string context, IModeSpecificData? modeSpecificData, BalanceCrosswordDTO? crossword, int levelNumber);
    void Save(string context, IGridBasedGame game, int currentPoints);

    /// The level begins anew; its points and its mode's own values stay.
    void ClearGridData(string context, IGridBasedGame game);

    GridBasedGameSave GetGridBasedGameSave(string context, IModeSpecificData modeSpecificData);
}

public sealed class GridBasedGameRepository(ILocalInventoryManager store, ISettingRepository settings) : IGridBasedGameRepository
{
    /// <summary>
    /// A crossword that spans only three columns still gets a grid five wide.
    /// </summary>
    const int MinGridSize = 5;

    public GridBasedGame? Get(string context, IModeSpecificData? modeSpecificData, BalanceCrosswordDTO? crossword, int levelNumber)
    {
        if (modeSpecificData is null || crossword is null) return null;
        GridPuzzle[] puzzles = [.. crossword.Words.Select(ToPuzzle)];
        // Two words with the same index throw here.
        var words = puzzles.ToDictionary(static puzzle => puzzle.Data.PuzzleIndex, static puzzle => puzzle.Data);
        var save = GetGridBasedGameSave(context, modeSpecificData);
        // Must come before the streaks, the time and the letters are read from the save below, so
        // that those of another level don't get into this game.
        save.ClearIfIncompatibleSave(words.Values, levelNumber);

        var shuffler = new SoupShuffler(settings.LetterPositioningAttempts);
        // The answer is mixed at random first, and the shuffler works on from that. Save passes no
        // soups on, so each Get mixes them anew.
        var soups = words.ToDictionary(static word => word.Key, word => shuffler.Shuffle(word.Value.Answer, word.Value.Answer.Shuffle(Rand.Random)));
        var correctStreak = new WordStreak(save.CorrectStreak, save.CorrectHighestStreak);
        // Only the streak of correct words goes on from the save; the incorrect one begins at 0
        // each time.
        var game = new GridBasedGame(levelNumber, words, soups, CreateGrid(save, puzzles), correctStreak, new WordStreak(0, 0), shuffler, save.PassTime);
        game.SetFirstUnsolvedPuzzleAsSelected();
        return game;
    }

    public void Save(string context, IGridBasedGame game, int currentPoints)
    {
        var save = Load(context, game);
        var streak = game.CurrentCorrectStreak;
        (save.PassTime, save.CorrectStreak, save.CorrectHighestStreak) = (game.GameTime, streak.Value, streak.HighestStreakReached);
        save.CurrentPoints = currentPoints;
        // MarkLetters runs first, as the argument: it marks the letters in the save and gives the
        // finished words, which are then marked in turn.
        save.MarkQuestionsDone(MarkLetters(save, game.State));
        // Comes last, so that it takes in all the values set above.
        save.Save();
    }

    public void ClearGridData(string context, IGridBasedGame game)
    {
        var save = Load(context, game);
        (save.PassTime, save.CorrectStreak, save.CorrectHighestStreak) = (0, 0, 0);
        save.ClearDoneQuestions();
        save.Save();
    }

    public GridBasedGameSave GetGridBasedGameSave(string context, IModeSpecificData modeSpecificData) => new(context, modeSpecificData, store);

    /// What the game's mode knows now holds against what it stored before.
    GridBasedGameSave Load(string context, IGridBasedGame game)
    {
        var save = GetGridBasedGameSave(context, game.GetModeSpecificData());
        save.ModeSpecificData = game.GetModeSpecificData();
        return save;
    }

    static GridPuzzle ToPuzzle(BalanceWordDTO word)
    {
        var question = word.Question;
        // The index is written without regard to the culture, because AddCells and MarkLetters
        // parse it back to a number the same way.
        var data = new Question(question.Category.Name, word.Index.ToString(CultureInfo.InvariantCulture), question.Clue, question.Answer, question.LeadIn);
        return new GridPuzzle(data, word.StartRow, word.StartColumn, word.IsHorizontal ? BalancePlacementTypeDTO.Horizontal : BalancePlacementTypeDTO.Vertical);
    }

    static GameGrid CreateGrid(GridBasedGameSave save, GridPuzzle[] puzzles)
    {
        var (across, down) = (puzzles.Where(IsHorizontal), puzzles.Where(static puzzle => !IsHorizontal(puzzle)));
        // DefaultIfEmpty gives 0 when there are no words, where Min alone would throw; the same
        // holds for the three below.
        var left = puzzles.Select(static puzzle => puzzle.StartColumnIndex).DefaultIfEmpty().Min();
        var top = puzzles.Select(static puzzle => puzzle.StartRowIndex).DefaultIfEmpty().Min();
        // The column after the last letter: a word of six letters from column 2 ends at 8, and
        // with 2 as the leftmost column the width is 6.
        var right = across.Select(static puzzle => puzzle.StartColumnIndex + puzzle.Data.Answer.Length).DefaultIfEmpty().Max();
        var bottom = down.Select(static puzzle => puzzle.StartRowIndex + puzzle.Data.Answer.Length).DefaultIfEmpty().Max();
        return new GameGridBuilder()
            .AddCells(puzzles, save.GetRevealedLetters(), save.GetFinishedQuestions())
            .BuildGrid(Math.Max(MinGridSize, right - left), Math.Max(MinGridSize, bottom - top));

        static bool IsHorizontal(GridPuzzle puzzle) => puzzle.Placement == BalancePlacementTypeDTO.Horizontal;
    }

    /// Gives the words that are done.
    static HashSet<int> MarkLetters(GridBasedGameSave save, GameGridState state)
    {
        var done = new HashSet<int>();
        for (var row = 0; row < state.CellData.Count; row++)
        {
            var cells = state.CellData[row];
            for (var column = 0; column < cells.Count; column++)
            {
                var cell = cells[column];
                // Letters not yet found are left out, as are cells of the other types.
                if (cell.Type != CellType.Fillable || !cell.Filled) continue;
                // With a row for each word, the row's number also serves as the word's number.
                if (state.IsOldFormat) save.MarkLetterRevealed(row, column);
                if (cell.HasHorizontalId) Mark(cell.HorizontalPuzzleId!, column, cell.OwnerPuzzleComplete);
                // A crossing is marked for both words: at row 4 and column 6, word 2 across gets
                // (2, 6) and word 5 down gets (5, 4). Either word can then bring the letter back.
                if (cell.HasVerticalId) Mark(cell.VerticalPuzzleId!, row, cell.VerticalOwnerPuzzleComplete);
            }
            // Cells that can't be filled don't hold a row back, so one without any fillable cell
            // counts as done.
            if (state.IsOldFormat && cells.All(static cell => cell.Type != CellType.Fillable || cell.Filled)) done.Add(row);
        }
        return done;

        void Mark(string id, int place, bool isComplete)
        {
            var number = int.Parse(id, CultureInfo.InvariantCulture);
            save.MarkLetterRevealed(number, place);
            // Every filled cell of a finished word comes by here; the set keeps its number once.
            if (isComplete) done.Add(number);
        }
    }
}
