/*
 * Checks that a clue set while the view is inactive doesn't displace the one set right after the
 * view becomes active.
 */
using KestovarWords.Crossword;
using KestovarWords.Data;
using KestovarWords.Engine.Tests;

namespace KestovarWords.Tests;

public class ClueTests : PointerTest
{
    [Fact]
    public void A_word_chosen_while_the_level_opens_keeps_its_clue()
    {
        var clue = new ClueTemplate().Instantiate<ClueView>(Canvas.Transform);
        clue.Object.SetActive(false);
        clue.UpdateClue(ClueMoveDirection.Right, Ask("First word"));
        Step(2);
        clue.Object.SetActive(true);
        // No frame is run between the activation and this call, so both clues are dealt with
        // together.
        clue.UpdateClue(ClueMoveDirection.Right, Ask("Chosen word"));
        Step(5);
        Assert.Equal("Chosen word", clue.ActiveText.Content);
    }

    static BalanceWordDTO Ask(string clue) => new() { Question = new BalanceQuestionDTO { Clue = clue, LeadIn = "", Category = new() { Name = "Words" } } };
}
