/*
 * Joins the on-screen keyboard and the clue's arrows to the crossword. Letters and backspace go
 * straight to CrosswordController, while an arrow first notes a direction and then selects the
 * neighbouring word. UpdateClue later reads that direction from _moveDirection, the state shared
 * between them. The constructor subscribes the four handlers and OnDispose removes the same four.
 */
using KestovarWords.Crossword;
using KestovarWords.Crossword.KeyboardInput;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Level;

public interface IKeyboardGameController : IGameController;

/// A level played on the on-screen keyboard.
public sealed class KeyboardGameController : BaseGameController<IKeyboardInputController, IGridController, State>, IKeyboardGameController
{
    /// From where the next clue slides in.
    ClueMoveDirection _moveDirection = ClueMoveDirection.None;

    protected override Transform SparkSource => GameView.Transform;

    public KeyboardGameController(
        IMessageBus messageBus, IGetViewCommand getViewCommand, ICreateControllerCommand createControllerCommand, CrosswordData crosswordData)
        : base(messageBus, getViewCommand, createControllerCommand, crosswordData)
    {
        InputController.OnCharacterClickEvent += OnCharacter;
        InputController.OnBackspaceClickEvent += OnBackspace;
        ClueController.OnClickLeftEvent += OnLeft;
        ClueController.OnClickRightEvent += OnRight;
    }

    /// <summary>
    /// Uses the noted direction once and then falls back to Left. After OnRight one clue gets
    /// Right, and the next one gets Left unless an arrow is clicked again. Only an update before
    /// any arrow click gets None.
    /// </summary>
    protected override void UpdateClue(BalanceWordDTO word)
    {
        ClueController.UpdateClue(_moveDirection, word);
        _moveDirection = ClueMoveDirection.Left;
    }

    void OnCharacter(char letter) => CrosswordController.SetSelectedLetter(letter).AvoidUnobserved();

    void OnBackspace() => CrosswordController.BackspaceInvoke().AvoidUnobserved();

    /// <summary>
    /// The direction has to be set before the selection starts, because UpdateClue takes whatever
    /// stands in the field when it runs. The selection's task isn't awaited here.
    /// </summary>
    void OnLeft()
    {
        _moveDirection = ClueMoveDirection.Left;
        CrosswordController.SelectPrevWord().AvoidUnobserved();
    }

    void OnRight()
    {
        _moveDirection = ClueMoveDirection.Right;
        CrosswordController.SelectNextWord().AvoidUnobserved();
    }

    protected override void OnDispose()
    {
        base.OnDispose();
        InputController.OnCharacterClickEvent -= OnCharacter;
        InputController.OnBackspaceClickEvent -= OnBackspace;
        ClueController.OnClickLeftEvent -= OnLeft;
        ClueController.OnClickRightEvent -= OnRight;
    }
}
