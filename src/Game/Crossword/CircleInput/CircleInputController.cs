/*
 * Stands between the level and the view of the letter circle. Calls from the level go straight
 * down to the view, and the view's swipes and shuffle clicks come back up as this controller's own
 * events. It keeps no state about letters or streaks. The view is shown as soon as the controller
 * is made, and it is hidden only on disposal.
 */
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;

namespace KestovarWords.Crossword.CircleInput;

public interface ICircleInputController : IBaseInputController
{
    /// A word was swiped and the finger let go; empty if it touched no letter.
    event Action<string>? WordSwipedEvent;

    event Action? ShuffleClickEvent;

    Transform PuzzleContainer { get; }

    void SetNewSoup(string soup);
    void SetSelectedPuzzle(string soup, int answerLength);
    void UpdateStreak(int streak);
    void ResetStreakIntensity(int streak);
    void ResetWordSoupState();
    void AnimateIncorrectWordSubmission();
    Task FlyLettersToTargetAsync(Transform target);
    Task UpdateWordSoupAsync(string soup);
}

/// The circle of letters as the level's input.
public sealed class CircleInputController : BaseController, ICircleInputController
{
    readonly IInputCircleView _view;

    public event Action<string>? WordSwipedEvent;
    public event Action? ShuffleClickEvent;

    public Transform PuzzleContainer => _view.PuzzleContainer;

    public CircleInputController(IInputCircleView view, ILevelThemeMaster theme)
    {
        _view = view;
        // The view gets its theme before it is first shown.
        _view.SetThemeMaster(theme);
        // Each subscription is handed over together with its undoing, so that the two can't drift
        // apart.
        Listen(() => _view.WordFullySwipedEvent += OnWordSwiped, () => _view.WordFullySwipedEvent -= OnWordSwiped);
        Listen(() => _view.ShuffleClickEvent += OnShuffleClick, () => _view.ShuffleClickEvent -= OnShuffleClick);
        _view.Show();
    }

    /// <summary>
    /// There is nothing to wait for: the task is complete when it is returned.
    /// </summary>
    public Task Show()
    {
        _view.Show();
        return Task.CompletedTask;
    }

    /// The lantern fades with the whole level, and is put away when the level ends.
    public Task Hide() => Task.CompletedTask;

    public void EnableInput(bool enabled) => _view.ToggleInteractable(enabled);

    public void SetNewSoup(string soup) => _view.SetNewSoup(soup);
    public void SetSelectedPuzzle(string soup, int answerLength) => _view.SetSelectedWord(soup, answerLength);
    public void UpdateStreak(int streak) => _view.UpdateStreak(streak);
    public void ResetStreakIntensity(int streak) => _view.ResetStreakIntensity(streak);
    public void ResetWordSoupState() => _view.ResetState();
    public void AnimateIncorrectWordSubmission() => _view.AnimateIncorrectWordSubmission();
    /// <summary>
    /// The view gets the position as it is at the call, not the target itself, so it can't follow a
    /// target that moves afterwards.
    /// </summary>
    public Task FlyLettersToTargetAsync(Transform target) => _view.FlyLettersToTargetAsync(target.Position);
    public Task UpdateWordSoupAsync(string soup) => _view.UpdateWordSoupAsync(soup);

    /// <summary>
    /// Words are passed on unchecked, the empty one too, so listeners must be ready for it.
    /// </summary>
    void OnWordSwiped(string word) => WordSwipedEvent?.Invoke(word);

    void OnShuffleClick() => ShuffleClickEvent?.Invoke();

    protected override void OnDispose()
    {
        _view.Hide();
    }
}
