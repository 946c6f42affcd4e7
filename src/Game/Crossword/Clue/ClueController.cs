/*
 * Stands between the level and the clue panel: requests go down to the view almost unchanged, and
 * presses on the view's arrows come back up as this controller's own events. It doesn't choose the
 * neighbouring word itself; whoever listens to those events does, and then calls UpdateClue with a
 * direction.
 */
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;

namespace KestovarWords.Crossword;

/// From where a new clue slides in.
public enum ClueMoveDirection
{
    /// <summary>
    /// No slide: the view puts the new clue in place at once.
    /// </summary>
    None = 0,
    /// <summary>
    /// In ClueView the new text starts 1500 to the right and both texts travel left.
    /// </summary>
    Left = 1,
    Right = 2,
}

public interface IClueController : IController
{
    event Action? OnClickRightEvent;
    event Action? OnClickLeftEvent;

    /// The height above which the crossword has to fit.
    float BottomGameGridBorder { get; }

    Task AnimateHideClue();
    /// <summary>
    /// Plays the CompleteGame animation, not the HideClue one, and is done at once if the view is
    /// inactive.
    /// </summary>
    Task Hide();
    Task Show();
    void UpdateClue(ClueMoveDirection direction, BalanceWordDTO word);
    void ResetClue();
    void EnableInput(bool enabled);
    void UpdateInteractableView(bool interactable);
}

public interface IClueView : IView
{
    event Action? OnClickRightEvent;
    event Action? OnClickLeftEvent;
    float BottomGameGridBorder { get; }
    void AnimateHideClue(Action completed);
    Task AnimateCompleteGame();
    Task AnimateShowClue();
    void SetCategoryBackgroundColor(Color color);
    void UpdateClue(ClueMoveDirection direction, BalanceWordDTO word);
    void ResetClue();
    void EnableInput(bool enabled);
    void UpdateInteractableView(bool interactable);
}

/// Shows the question of the selected word and asks for its neighbours.
public sealed class ClueController : BaseController, IClueController
{
    readonly IClueView _view;

    public event Action? OnClickRightEvent;
    public event Action? OnClickLeftEvent;

    public float BottomGameGridBorder => _view.BottomGameGridBorder;

    public ClueController(IClueView view, ILevelThemeMaster theme)
    {
        _view = view;
        _view.SetCategoryBackgroundColor(theme.GetThemeColor(LevelThemeColor.PuzzleCategory));
        // Each subscription is handed over together with its removal, so the two must name the
        // same handler.
        Listen(() => _view.OnClickLeftEvent += OnLeft, () => _view.OnClickLeftEvent -= OnLeft);
        Listen(() => _view.OnClickRightEvent += OnRight, () => _view.OnClickRightEvent -= OnRight);
    }

    /// <summary>
    /// The view doesn't call back if it is destroyed while waiting to be enabled, so the task is
    /// also tied to DisposeToken.
    /// </summary>
    public Task AnimateHideClue() => TaskUtils.FromCallback(_view.AnimateHideClue, DisposeToken);
    public Task Hide() => _view.AnimateCompleteGame();
    public Task Show() => _view.AnimateShowClue();
    public void UpdateClue(ClueMoveDirection direction, BalanceWordDTO word) => _view.UpdateClue(direction, word);
    public void ResetClue() => _view.ResetClue();
    public void EnableInput(bool enabled) => _view.EnableInput(enabled);
    public void UpdateInteractableView(bool interactable) => _view.UpdateInteractableView(interactable);

    void OnLeft() => OnClickLeftEvent?.Invoke();

    void OnRight() => OnClickRightEvent?.Invoke();
}
