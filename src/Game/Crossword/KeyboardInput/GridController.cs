using KestovarWords.Framework;

namespace KestovarWords.Crossword.KeyboardInput;

public sealed class State : BaseState;

public interface IGridController : IBaseGridController<State>
{
    /// The cell on which typing acts.
    BaseLetterController? SelectedLetter { get; }

    Task SetSelectedLetter(char letter);

    /// The same for players who type without looking: the first letter after a wrong word begins it anew.
    /// Gives the lit letters at the end of a word that is full now: a whole word typed fast still brings them.
    string Type(char letter);

    Task BackspaceInvoke();
}

/// The crossword behind the on-screen keyboard: it takes letters, one by one.
public sealed class GridController(
    IGetViewCommand getViewCommand,
    ICreateControllerCommand createControllerCommand,
    CrosswordData crosswordData)
    : BaseGridController<State, LetterController, WordController>(getViewCommand, createControllerCommand, crosswordData), IGridController
{
    public BaseLetterController? SelectedLetter => ActiveWord?.ActiveLetter;

    public async Task SetSelectedLetter(char letter)
    {
        using var block = Block();
        ActiveWord?.FillActiveLetter(letter);
        await UpdateBoard();
    }

    public string Type(char letter)
    {
        if (ActiveWord is not { IsSolved: false } word) return "";
        word.EraseWrongAnswer();
        var litEnd = word.LitEnd;
        SetSelectedLetter(letter).AvoidUnobserved();
        return word.IsFull ? litEnd : "";
    }

    public async Task BackspaceInvoke()
    {
        using var block = Block();
        ActiveWord?.ClearActiveLetter();
        await UpdateBoard();
    }

    protected override LetterController CreateLetter(LetterInfo info) =>
        (LetterController)CreateControllerCommand.Execute<ILetterController, LetterInfo>(info);

    protected override WordController CreateWord(string answer) =>
        (WordController)CreateControllerCommand.Execute<IWordController, WordInfo>(new WordInfo(answer, 1));
}
