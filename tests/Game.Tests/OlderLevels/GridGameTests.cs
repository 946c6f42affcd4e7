/*
 * Plays a small crossword through the repository that opens and saves it, and through the modes
 * that wrap the game. The constructor prepares the database and opens level 1 anew for each test,
 * always with the same three words. SOAP fills row 1 from column 0, POT runs down column 3 from
 * row 1, and TEA fills row 3 from column 3. The words therefore share the cells (1,3) and (3,3),
 * and many expected values follow from these two crossings. Some tests save and open again to see
 * what survives, and two build their grids by hand.
 */
using KestovarWords.Data;
using KestovarWords.Data.Sqlite;
using KestovarWords.Engine;
using KestovarWords.Level;
using KestovarWords.OlderLevels;

namespace KestovarWords.Tests;

/// SOAP lies across, POT goes down from its last letter, and TEA lies across below.
public class GridGameTests : FeatureTest
{
    const string Soap = "0", Pot = "1", Tea = "2";

    readonly IGridBasedGameRepository _games;
    readonly IGridBasedGame _game;

    public GridGameTests()
    {
        Services.Resolve<IDatabaseLoader>().Prepare();
        _games = Services.Resolve<IGridBasedGameRepository>();
        _game = Open(1);
    }

    protected override void BindStandIns(Container scene) => new OlderLevelsInstaller().InstallBindings(scene);

    /// <summary>
    /// Letter 3 of SOAP and letter 0 of POT are the same cell, (1,3). Neither word is complete
    /// after it, so the streak stays at 0, and the lower-case letter is accepted.
    /// </summary>
    [Fact]
    public void A_crossing_letter_counts_for_both_words()
    {
        Assert.Equal(SubmissionResult.Status.Correct, _game.SubmitSingleLetter(Soap, 3, 'p').ResultStatus);
        Assert.Equal([0], StateOf(Pot).FilledLetters);
        Assert.Equal([1, 2], StateOf(Pot).UnfilledLetters);
        Assert.Equal((0, 0), Streaks());

        var solved = _game.SubmitSolution(Soap, "soap");
        Assert.Equal(new Change<int>(0, 1), solved.CorrectStreakChange);
        // The reveals cover the whole word, including the P in column 3 that was already there.
        Assert.Equal([(1, 0, 'S'), (1, 1, 'O'), (1, 2, 'A'), (1, 3, 'P')],
            solved.IndexedReveals.Select(reveal => (reveal.RowIndex, reveal.LetterReveals[0].ColumnIndex, reveal.LetterReveals[0].Character)));

        // The last letter of POT ends TEA too.
        _game.SubmitSolution(Pot, "PO");
        // "PO" filled only the start of POT, and E and A leave TEA without its T. The T at (3,3)
        // then completes two words in one move, which takes the streak from 1 to 3.
        _game.SubmitSingleLetter(Tea, 1, 'E');
        _game.SubmitSingleLetter(Tea, 2, 'A');
        Assert.Equal(new Change<int>(1, 3), _game.SubmitSingleLetter(Pot, 2, 'T').CorrectStreakChange);
        Assert.True(_game.GameOver);
    }

    /// <summary>
    /// POT is solved first, which gives a streak to lose and puts the P into SOAP. "SOAK" has three
    /// right letters, yet afterwards only index 3 is filled, the one that came from POT. An empty
    /// answer counts as a wrong attempt as well.
    /// </summary>
    [Theory]
    [InlineData("SOAK")]
    [InlineData("")]
    public void A_wrong_letter_fills_nothing_and_ends_the_streak(string solution)
    {
        _game.SubmitSolution(Pot, "POT");
        var result = _game.SubmitSolution(Soap, solution);
        Assert.Equal((SubmissionResult.Status.Incorrect, new Change<int>(1, 0), new Change<int>(0, 1)), (result.ResultStatus, result.CorrectStreakChange, result.IncorrectStreakChange));
        Assert.Equal([3], StateOf(Soap).FilledLetters);
        Assert.Equal(1, _game.IncorrectAttempts);
    }

    /// <summary>
    /// The first three letters of "POTS" are right, but none of them may stay: the length has to be
    /// checked before anything is revealed.
    /// </summary>
    [Fact]
    public void Letters_beyond_the_word_are_refused_as_a_whole()
    {
        var error = Assert.Throws<ArgumentException>(() => _game.SubmitSolution(Pot, "POTS"));
        Assert.Equal("Faulty letter submission: index 3 was invalid relative to length of answer POT", error.Message);
        Assert.True(StateOf(Pot).NothingRevealed);
    }

    [Fact]
    public void The_selection_follows_touches_and_finds_what_is_left()
    {
        Assert.Equal(Soap, Selected());
        // Both words own (1,3), so each touch there switches from one to the other. The cell (0,0)
        // belongs to no word and leaves POT selected, while (2,3) and (1,1) have one word each.
        Touch(1, 3, Pot);
        Touch(1, 3, Soap);
        Touch(1, 3, Pot);
        Touch(0, 0, Pot);
        Touch(2, 3, Pot);
        Touch(1, 1, Soap);

        _game.SubmitSolution(Pot, "POT");
        // The order is SOAP, POT, TEA. Scrolling skips the solved POT, and from TEA it wraps round
        // to SOAP.
        _game.ScrollSelectedPuzzle(1);
        Assert.Equal(Tea, Selected());
        _game.ScrollSelectedPuzzle(1);
        Assert.Equal(Soap, Selected());
        _game.SubmitSingleLetter(Soap, 0, 'S');
        // With S filled, the selection moves on to the next open cell of SOAP, column 1.
        _game.RevalidateSelectionState();
        Assert.Equal(new GridSelection(1, 1, Axis.Horizontal), _game.State.Selection);

        void Touch(int row, int column, string expected)
        {
            _game.SetSelectedGridCell(row, column, usePowerUp: false);
            Assert.Equal(expected, Selected());
        }
    }

    /// A power-up keeps the direction only where a word goes that way.
    [Theory]
    [InlineData(1, 3, Soap)]
    [InlineData(2, 3, Pot)]
    public void A_power_up_always_leaves_a_word_selected(int row, int column, string expected)
    {
        // SOAP is selected at the start, so the direction is horizontal. At (1,3) a plain touch
        // would switch to POT, but the power-up stays with SOAP. At (2,3) no word lies across, so
        // it has to turn to POT.
        _game.SetSelectedGridCell(row, column, usePowerUp: true);
        Assert.Equal(expected, Selected());
    }

    [Fact]
    public void A_finished_level_opens_with_a_word_selected()
    {
        // 100 is more than the grid has cells, so the whole level is solved before it is saved.
        // Opened again there is no unsolved word to find, yet the selection must still name one,
        // and scrolling must end without moving.
        new MultipleLetterReveal().DoReveal(100, _game);
        _games.Save("test", _game, currentPoints: 0);
        var again = Open(1);
        Assert.True(again.GameOver);
        Assert.Equal(Soap, again.SelectedPuzzle.PuzzleIndex);
        again.ScrollSelectedPuzzle(1);
        Assert.Equal(Soap, again.SelectedPuzzle.PuzzleIndex);
    }

    [Fact]
    public void Progress_lasts_as_long_as_the_level_and_a_wager_longer()
    {
        _game.SubmitSolution(Pot, "POT");
        _games.Save("test", _game, currentPoints: 7);

        // The words come in another order than when they were saved. POT is still the solved one,
        // so progress has to be matched by the word's id and not by its position.
        var again = Open(1, Soap, Tea, Pot);
        Assert.True(again.IsPuzzleSolvedByIndex(Pot));
        Assert.Equal([3], again.AllPuzzleStates.First(word => word.Id == Soap).FilledLetters);
        Assert.Equal((1, 1), (again.CurrentCorrectStreak.Value, again.CurrentCorrectStreak.HighestStreakReached));

        // The points come from what was stored, while the wager and the attempts come from the
        // object passed in. Save then writes them together.
        var save = _games.GetGridBasedGameSave("test", new FinalKestovarAltModeSpecificData { CurrentWager = 250, IncorrectAttempts = 2 });
        Assert.Equal(7, save.CurrentPoints);
        save.Save();
        // Asking for level 2 under the same name drops the letters, the points and the attempts of
        // level 1. The wager of 250 stays.
        var other = _games.Get("test", new FinalKestovarAltModeSpecificData(), Crossword(), levelNumber: 2)!;
        Assert.True(other.AllPuzzleStates.All(word => word.NothingRevealed));
        var wager = new FinalKestovarAltModeSpecificData();
        Assert.Equal(0, _games.GetGridBasedGameSave("test", wager).CurrentPoints);
        Assert.Equal((250, 0), (wager.CurrentWager, wager.IncorrectAttempts));
    }

    [Fact]
    public void Several_letters_can_be_revealed_at_once()
    {
        var reveals = new MultipleLetterReveal().DoReveal(100, _game);
        // The words have 10 letters between them, but two cells are shared, which leaves 8 to
        // reveal.
        Assert.Equal(8, reveals.Count);
        Assert.True(_game.GameOver);
    }

    [Fact]
    public void A_word_may_have_a_row_for_itself()
    {
        // The numbers in brackets are the letters already filled. SOAP starts in column 2 with
        // letters 0 and 1, so its first open cell is column 4, and TEA is complete.
        var grid = new GameGridBuilder()
            .AddRow(new GridPuzzle(new Question("", Soap, "", "SOAP", ""), 0, 2, BalancePlacementTypeDTO.Horizontal), [0, 1])
            .AddRow(new GridPuzzle(new Question("", Tea, "", "TEA", ""), 1, 3, BalancePlacementTypeDTO.Horizontal), [0, 1, 2])
            .BuildRows();
        grid.SetFirstUnsolvedPuzzleAsSelectedPreferringVertical();
        Assert.Equal(new GridSelection(0, 4, Axis.Horizontal), grid.State.Selection);
        // Empty means that the letter is not filled yet: column 5 holds the last letter of SOAP.
        Assert.Equal((false, true), (grid.IsCellEmpty(0, 2), grid.IsCellEmpty(0, 5)));
        // SOAP reaches column 5, yet the width is 4: the columns before the first letter don't
        // count.
        Assert.Equal((4, 2, true), (grid.State.GridWidth, grid.State.GridHeight, grid.State.IsOldFormat));
        Assert.True(grid.IsPuzzleSolved(Tea));
    }

    /// TO, below it IN, and down through their first letters the word that comes first.
    [Fact]
    public void One_word_may_run_down_through_the_rows()
    {
        // Only the first cell of a row also belongs to the word that runs down, so the two rows
        // cross it at column 0.
        GameGridCell[] Row(int row, string id, string word) =>
            [.. word.Select((letter, i) => new GameGridCell(row, i) { HorizontalPuzzleId = id, VerticalPuzzleId = i == 0 ? Tea : null, Character = letter })];
        var grid = new RowGameGrid([Row(0, Soap, "TO"), Row(1, Pot, "IN")], [Soap, Pot], Tea);
        grid.SetFirstUnsolvedPuzzleAsSelectedPreferringVertical();
        Assert.Equal(Tea, grid.SelectedPuzzleId);
        grid.ScrollSelectedPuzzle(1);
        Assert.Equal(Soap, grid.SelectedPuzzleId);
        // POT has no entry in the dictionary and is left out. The word that runs down is left out
        // too, although it has one.
        Assert.Equal([Soap], grid.GetAllPuzzleStates(new Dictionary<string, string> { [Soap] = "OT", [Tea] = "IT" }).Select(word => word.Id));
    }

    /// <summary>
    /// With no word left unsolved the game is over at once. The grid still gets a size of 5 by 5.
    /// </summary>
    [Fact]
    public void A_level_without_words_is_over()
    {
        var game = _games.Get("empty", new NullModeSpecificData(), new BalanceCrosswordDTO { Words = [] }, 1)!;
        Assert.Equal((true, 5, 5), (game.GameOver, game.State.GridWidth, game.State.GridHeight));
    }

    /// <summary>
    /// SOAP needs 4 letters and the soup starts with 7, so three of them mislead. Five wrong
    /// answers give 6, 5, 4, 4 and 4: the letters of the answer itself must stay, while the
    /// attempts go on counting.
    /// </summary>
    [Fact]
    public void With_a_wager_each_wrong_answer_takes_a_misleading_letter_away()
    {
        var stored = Services.Resolve<IFinalKestovarAltCrosswordStateRepository>();
        stored.UpdateData(new() { SeasonIndex = 1, LevelIndex = 8 });
        var mode = OpenMode();
        var letters = mode.SelectedPuzzleState.WordSoup.Length;
        for (var wrong = 1; wrong <= 5; wrong++)
        {
            mode.SubmitSolution(Soap, "XXXX");
            Assert.Equal((wrong, Math.Max(4, letters - wrong)), (mode.IncorrectAttempts, mode.SelectedPuzzleState.WordSoup.Length));
        }
        Assert.Equal(7, letters);

        stored.UpdateData(new() { SeasonIndex = 1, LevelIndex = 8 });
        // What was taken away belongs to one season and level. The same pair finds the 4 letters
        // again, and another season starts with 7.
        Assert.Equal(4, OpenMode().SelectedPuzzleState.WordSoup.Length);
        stored.UpdateData(new() { SeasonIndex = 2, LevelIndex = 8 });
        Assert.Equal(7, OpenMode().SelectedPuzzleState.WordSoup.Length);

        FinalKestovarAltMode OpenMode() => new(
            _game, new(0, 0, FinalKestovarAltMode.InitialWagerBetState), stored, Services.Resolve<IFinalKestovarAltSettingsRepository>(), Services.Resolve<ISettingRepository>());
    }

    /// A quarter of the 200 coins goes with each of the first three.
    [Fact]
    public void A_jackpot_shrinks_with_each_wrong_answer_and_never_goes()
    {
        var jackpot = Services.Resolve<IMarbixRepository>();
        var mode = new MarbixMode(_game, new MarbixJackpotState(jackpot, 0));
        // A single wrong letter costs nothing here. Only whole answers shrink the jackpot.
        mode.SubmitSingleLetter(Soap, 0, 'X');
        Assert.True(mode.HasPlayerMadeNoMarbixProgress);
        // The 200 coins become 150, 100 and 50. The fourth wrong answer changes neither the count
        // of 3 nor the coins.
        foreach (var (before, after, coins) in new[] { (0, 1, 150), (1, 2, 100), (2, 3, 50), (3, 3, 50) })
        {
            mode.SubmitSolution(Soap, "SOAK");
            Assert.Equal((new Change<int>(before, after), new MarbixJackpotStateData(3, after, coins)), (mode.JackpotChange, mode.JackpotState));
        }
        mode.SubmitSolution(Soap, "SOAP");
        Assert.Equal(Change<int>.None(3), mode.JackpotChange);

        // The mode is saved in place of the game it wraps, so its attempts reach the stored data.
        _games.Save("jackpot", mode, currentPoints: 0);
        var saved = new MarbixModeSpecificData();
        _games.GetGridBasedGameSave("jackpot", saved);
        Assert.Equal(3, saved.IncorrectAttempts);
    }

    IGridBasedGame Open(int level, params string[] order) => _games.Get("test", new FinalKestovarAltModeSpecificData(), Crossword(order), level)!;

    string Selected() => _game.SelectedPuzzle.PuzzleIndex;

    PuzzleState StateOf(string id) => _game.AllPuzzleStates.First(word => word.Id == id);

    (int Value, int Highest) Streaks() => (_game.CurrentCorrectStreak.Value, _game.CurrentCorrectStreak.HighestStreakReached);

    static BalanceCrosswordDTO Crossword(params string[] order)
    {
        BalanceWordDTO[] words = [Word(Soap, "SOAP", 1, 0, across: true), Word(Pot, "POT", 1, 3, across: false), Word(Tea, "TEA", 3, 3, across: true)];
        // Without an order each index is -1, and as OrderBy is stable the words keep the order
        // above. With one, they follow it: Soap, Tea, Pot gives SOAP, TEA, POT.
        return new BalanceCrosswordDTO { Words = [.. words.OrderBy(word => Array.IndexOf(order, word.Index.ToString()))] };
    }

    /// <summary>
    /// The index is parsed as a number, so the ids used in these tests must be digits.
    /// </summary>
    static BalanceWordDTO Word(string index, string answer, int row, int column, bool across) => new()
    {
        Index = int.Parse(index),
        StartRow = row,
        StartColumn = column,
        Placement = across ? BalancePlacementTypeDTO.Horizontal : BalancePlacementTypeDTO.Vertical,
        Question = new BalanceQuestionDTO { Answer = answer, Category = new BalanceCategoryDTO { Name = "Home" } },
    };
}
