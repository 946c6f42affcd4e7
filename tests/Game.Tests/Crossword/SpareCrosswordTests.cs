/*
 * Tests three parts of crossword play that don't depend on each other: which cells of the board
 * can be touched and are raised, how many misleading letters a word soup keeps, and how a selector
 * finds items by a condition. The first two resolve their services from the container and use the
 * current level's crossword, while the last runs on a plain list of strings.
 */
using KestovarWords.Crossword;
using KestovarWords.Crossword.KeyboardInput;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Level;
using KestovarWords.Seasons;

namespace KestovarWords.Tests;

public class SpareCrosswordTests : FeatureTest
{
    BalanceCrosswordDTO Crossword => Services.Resolve<ISeasonsController>().GetCurrentLevelCrossword()!;

    [Fact]
    public void Only_the_raised_word_can_be_touched()
    {
        var level = SceneObject.FindFirst<GameView>(includeInactive: true)!;
        level.Object.SetActive(true);
        var board = level.GetInChildren<GridView>()!;
        var grid = (GridController)Services.Resolve<ICreateControllerCommand>()
            .Execute<IGridController, CrosswordData>(new CrosswordData(Crossword, [], Services.Resolve<ICrosswordProgressRepository>()));
        grid.Show();
        Step(20);
        // Takes a character, not a cell: entering the first letter moves the selection on to the
        // second cell, which the next assertion checks.
        grid.SetSelectedLetter(grid.Words[0].WordString[0]);
        Step(5);
        Assert.Same(grid.Words[0].Letters[1], grid.SelectedLetter);

        grid.Words[0].TrySolveRandomLetter();
        grid.SetActiveWordHighlighted(board, true);
        // The letter just solved can still be touched but is no longer raised, hence one less on
        // the right.
        Assert.Equal((grid.Words[0].LettersCount, grid.Words[0].LettersCount - 1), (Touchable(), Raised()));
        // The board hasn't shown the new selection yet.
        grid.SelectNextWord();
        grid.SetActiveWordHighlighted(board, true);
        // The second word may already hold a solved letter where it crosses the first, so the
        // raised cells are counted from its unsolved letters.
        Assert.Equal((grid.Words[1].LettersCount, grid.Words[1].Letters.Count(static letter => !letter.Solved)), (Touchable(), Raised()));
        grid.SetActiveWordHighlighted(board, false);
        Assert.Equal((grid.Cells.Count(), 0), (Touchable(), Raised()));

        int Touchable() => board.Object.GetAllInChildren<BaseLetterView>().Count(static cell => cell.Get<BoxCollider>()!.Enabled);

        int Raised() => board.Object.GetAllInChildren<BaseLetterView>().Count(static cell => cell.IsHighlighted);
    }

    [Fact]
    public void The_letters_that_lead_astray_are_those_beside_the_answer()
    {
        var soups = Services.Resolve<IDailyChallengeWordSoupProgressRepository>();
        soups.InitNewSoups(Crossword.Id, Crossword.Words);
        var answer = Crossword.Words[0].Answer;
        Assert.Equal(3, soups.GetFakeLetters(answer).Count);
        for (var wrong = 0; wrong < 3; wrong++) soups.TryRemoveLetter(answer);
        // Three tries against three letters still leave one, so the last misleading letter stays.
        Assert.Single(soups.GetFakeLetters(answer));
    }

    [Fact]
    public void A_cursor_can_ask_for_something_else_at_each_step()
    {
        var cursor = new SpareSelector<string>(["sun", "moon", "star", "spark"]);
        // Without a head the search begins at the front, and peeking must not set one.
        Assert.Equal("moon", cursor.PeekNext(static word => word.Length == 4));
        Assert.Null(cursor.Head);
        Assert.True(cursor.MoveBackward(static word => word.Length == 4));
        // Going backward without a head starts at the end and passes spark, which has five
        // letters. Peeking on from star wraps round past spark and sun to moon.
        Assert.Equal(("star", "moon"), (cursor.Head, cursor.PeekNext(static word => word.Length == 4)));
        // The word asked for fails its own condition, so the head goes to the next one after it
        // that begins with s.
        Assert.True(cursor.TryChangeHead("moon", static word => word[0] == 's'));
        Assert.Equal("star", cursor.Head);
        Assert.False(cursor.MoveForward(static word => word == "lamp"));
    }
}
