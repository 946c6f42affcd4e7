using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Crossword.KeyboardInput;

public sealed class State : BaseState;

public interface IGridController : IBaseGridController<State>
{
    Task SetSelectedLetter(char letter);

    Task BackspaceInvoke();
}

/// The crossword behind the on-screen keyboard: it takes letters, one by one.
public sealed class GridController(
    IGetViewCommand getViewCommand,
    ICreateControllerCommand createControllerCommand,
    CrosswordData crosswordData)
    : BaseGridController<State, LetterController, WordController>(getViewCommand, createControllerCommand, crosswordData), IGridController
{
    /// After a longer pause a player has seen that the word is finished.
    const double Pause = 0.8;

    /// The end of a word that was solved without it: who types words whole strikes it all the same.
    string _needless = "";

    double _lastTime;

    public async Task SetSelectedLetter(char letter)
    {
        using var block = Block();
        if (Time.Now - _lastTime > Pause) _needless = "";
        _lastTime = Time.Now;
        if (ActiveWord is { IsSolved: false } word)
        {
            var late = _needless.IndexOf(letter);
            word.Type(letter, isLate: late >= 0);
            _needless = word.IsSolved ? word.NeedlessEnd : late < 0 ? "" : _needless[(late + 1)..];
        }
        await UpdateBoard();
    }

    public async Task BackspaceInvoke()
    {
        using var block = Block();
        if (ActiveWord is { IsSolved: false } word) word.Erase();
        await UpdateBoard();
    }

    protected override LetterController CreateLetter(LetterInfo info) =>
        (LetterController)CreateControllerCommand.Execute<ILetterController, LetterInfo>(info);

    protected override WordController CreateWord(string answer) =>
        (WordController)CreateControllerCommand.Execute<IWordController, WordInfo>(new WordInfo(answer, 1));
}
