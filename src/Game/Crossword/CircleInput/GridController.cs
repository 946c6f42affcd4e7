/*
 * Hands a whole swiped word to the selected word of the crossword and then refreshes the board.
 * The base class drives the rest of the grid and comes back here for the cells and words of this
 * kind of level.
 */
using KestovarWords.Framework;

namespace KestovarWords.Crossword.CircleInput;

public sealed class State : BaseState;

public interface IGridController : IBaseGridController<State>
{
    /// Judges a whole swipe against the selected word.
    void SubmitWord(string word);
}

/// The crossword behind the circle of letters: it takes complete words.
public sealed class GridController(
    IGetViewCommand getViewCommand,
    ICreateControllerCommand createControllerCommand,
    CrosswordData crosswordData)
    : BaseGridController<State, LetterController, WordController>(getViewCommand, createControllerCommand, crosswordData), IGridController
{
    public void SubmitWord(string word)
    {
        // A swipe does nothing while no word is selected or the selected one is already solved.
        if (ActiveWord is not { IsSolved: false } selected) return;
        selected.TrySolveWord(word);
        UpdateBoard().AvoidUnobserved();
    }

    protected override LetterController CreateLetter(LetterInfo info) =>
        (LetterController)CreateControllerCommand.Execute<ILetterController, LetterInfo>(info);

    protected override WordController CreateWord(string answer) =>
        (WordController)CreateControllerCommand.Execute<IWordController, WordInfo>(new WordInfo(answer, 1));
}
