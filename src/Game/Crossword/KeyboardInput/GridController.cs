using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Crossword.KeyboardInput;

public sealed class State : BaseState;

public interface IGridController : IBaseGridController<State>
{
    /// The cell on which typing acts.
    BaseLetterController? SelectedLetter { get; }

    Task SetSelectedLetter(char letter);

    /// The same for players who type without looking: the first letter after a wrong word begins it anew.
    void Type(char letter);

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

    /// The end of a word that is full without it, and what was struck of that: who types words whole strikes it all the same.
    string _needless = "", _skipped = "";

    double _lastTime;

    public BaseLetterController? SelectedLetter => ActiveWord?.ActiveLetter;

    public Task SetSelectedLetter(char letter) => TakeAsync(letter, beginsAnew: false);

    public void Type(char letter) => TakeAsync(letter, beginsAnew: true).AvoidUnobserved();

    async Task TakeAsync(char letter, bool beginsAnew)
    {
        using var block = Block();
        if (!TrySkip(letter)) Write(letter, beginsAnew);
        await UpdateBoard();
    }

    bool TrySkip(char letter)
    {
        if (Time.Now - _lastTime > Pause) (_needless, _skipped) = ("", "");
        _lastTime = Time.Now;
        if (!_needless.StartsWith(letter)) return false;
        _needless = _needless[1..];
        _skipped += letter;
        return true;
    }

    void Write(char letter, bool beginsAnew)
    {
        if (ActiveWord is not { IsSolved: false } word) return;
        word.MakeRoom(beginsAnew);
        var skipped = _skipped;
        _skipped = "";
        if (skipped.Length > 0 && word.IsMeantBy(skipped, letter))
        {
            foreach (var earlier in skipped) word.FillActiveLetter(earlier);
            Write(letter, beginsAnew);
            return;
        }
        word.FillActiveLetter(letter);
        _needless = word.IsFull ? word.NeedlessEnd : "";
    }

    public async Task BackspaceInvoke()
    {
        using var block = Block();
        (_needless, _skipped) = ("", "");
        ActiveWord?.ClearActiveLetter();
        await UpdateBoard();
    }

    protected override LetterController CreateLetter(LetterInfo info) =>
        (LetterController)CreateControllerCommand.Execute<ILetterController, LetterInfo>(info);

    protected override WordController CreateWord(string answer) =>
        (WordController)CreateControllerCommand.Execute<IWordController, WordInfo>(new WordInfo(answer, 1));
}
