/*
 * Shows the current clue, its category and its lead-in, with arrows that ask for another word.
 * UpdateClue either replaces the text in place or slides it, in which case the two text objects
 * swap roles so that ActiveText is the one arriving. Updates and panel animations wait until the
 * view is enabled and give up if it is destroyed first. AnimateShowClue looks at ActiveText when
 * it is called, so a clue must already be there for the panel to appear.
 */
using System.Numerics;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Tutorials;
using KestovarWords.Ui;

namespace KestovarWords.Crossword;

/// The paper with the question. A new one slides in while the old one slides out.
public sealed class ClueView : BaseView, IClueView
{
    const float MoveClueTextOffset = 1500;
    const float AnimationClueTextTime = 0.3f;
    /// <summary>
    /// Equals the length of the ShowClue and CompleteGame clips in ClueTemplate. PlayAsync waits
    /// for this time instead of asking the animator, so a changed clip needs a changed value here.
    /// </summary>
    const float ShowSeconds = 0.35f;
    const float CategoryMargin = 58;
    const float WidestCategory = 1000;

    /// <summary>
    /// The tweens of the latest slide, kept so that the next slide can finish them first.
    /// </summary>
    readonly List<Tween> _slides = [];

    /// The question that was asked for last.
    BalanceQuestionDTO? _wanted;

    public event Action? OnClickRightEvent;
    public event Action? OnClickLeftEvent;

    /// <summary>
    /// Matches the HideClue clip's 0.1 seconds; the hide callback comes after this delay.
    /// </summary>
    public float FadeAnimSeconds { get; set; } = 0.1f;
    public Text CategoryText { get; set; } = null!;

    /// Grows with the category's name.
    public LayoutRect CategorySign { get; set; } = null!;

    /// Two texts that take turns.
    public Text ActiveText { get; set; } = null!;

    public Text InactiveText { get; set; } = null!;
    public LeadInTextAnimation LeadInText { get; set; } = null!;
    public Graphic CategoryBackground { get; set; } = null!;
    public TarvoButton LeftButton { get; set; } = null!;
    public TarvoButton RightButton { get; set; } = null!;
    public Transform BottomGameGridBorderTransform { get; set; } = null!;
    public AlphaGroup Group { get; set; } = null!;
    public Animator Animator { get; set; } = null!;

    public float BottomGameGridBorder => BottomGameGridBorderTransform.Position.Y;

    protected override void OnCreate()
    {
        HighlightableObjectCache.Add(this, HighlightableObject.PuzzleInfo, Object);
        LeftButton.SetAction(() => OnClickLeftEvent?.Invoke());
        RightButton.SetAction(() => OnClickRightEvent?.Invoke());
    }

    protected override void OnDestroy() => HighlightableObjectCache.RemoveAll(this);

    public void UpdateClue(ClueMoveDirection direction, BalanceWordDTO word) => UpdateClueAsync(direction, word.Question).AvoidUnobserved();

    /// <summary>
    /// Emptying ActiveText also makes AnimateShowClue return without playing.
    /// </summary>
    public void ResetClue() => CategoryText.Content = ActiveText.Content = InactiveText.Content = "";

    public void AnimateHideClue(Action completed) => PlayAsync("HideClue", FadeAnimSeconds, completed).AvoidUnobserved();

    /// Who leaves a level before it was shown doesn't wait for the panel.
    public Task AnimateCompleteGame() => ActiveAndEnabled ? PlayAsync("CompleteGame", ShowSeconds) : Task.CompletedTask;

    /// An empty paper stays away: a crossword that is already solved asks nothing.
    public Task AnimateShowClue() => ActiveText.Content.Length == 0 ? Task.CompletedTask : PlayAsync("ShowClue", ShowSeconds);

    public void SetCategoryBackgroundColor(Color color) => CategoryBackground.Color = color;

    public void EnableInput(bool enabled) => LeftButton.Interactable = RightButton.Interactable = enabled;

    public void UpdateInteractableView(bool interactable) => TweenHelper.ShowInteractable(Group, interactable);

    async Task UpdateClueAsync(ClueMoveDirection direction, BalanceQuestionDTO question)
    {
        // Recorded before the wait so that the latest request wins: if A and then B are asked for
        // while the panel is hidden, A wakes, finds B here and leaves the texts alone.
        _wanted = question;
        // Who waited for the panel may come after a newer question.
        if (!await WaitUntilEnabled() || _wanted != question) return;
        switch (direction)
        {
            case ClueMoveDirection.None:
                Animator.SetTrigger("ShowClue");
                // Both texts get the clue, but only the active one is left visible by the alphas
                // below.
                ActiveText.Content = InactiveText.Content = question.Clue;
                ActiveText.SetAlpha(1);
                InactiveText.SetAlpha(0);
                break;
            case ClueMoveDirection.Left:
                Slide(question.Clue, from: MoveClueTextOffset, to: -MoveClueTextOffset);
                break;
            default:
                Slide(question.Clue, from: -MoveClueTextOffset, to: MoveClueTextOffset);
                break;
        }
        CategoryText.Content = question.Category.Name.ToUpperInvariant();
        // The name is set first because its width is measured here. A name 300 wide gives a sign
        // of 416; one 900 wide would give 1016 and is held at 1000.
        CategorySign.SetWidth(Math.Min(WidestCategory, CategoryText.PreferredWidth + 2 * CategoryMargin));
        LeadInText.SetText(question.LeadIn);
    }

    void Slide(string clue, float from, float to)
    {
        // Finishing the old tweens puts ActiveText at its resting place, which is read below.
        // Reading it in mid-slide would make a passing position the new resting place, and the
        // clue would drift with quick presses.
        foreach (var slide in _slides) slide.Complete();
        _slides.Clear();
        InactiveText.Content = clue;
        // Taken before the swap, while ActiveText is still the outgoing text. With a resting X of
        // 0 and direction Left, the new text runs from 1500 to 0 and the old one from 0 to -1500.
        var place = ActiveText.Transform.LocalPosition;
        (ActiveText, InactiveText) = (InactiveText, ActiveText);
        ActiveText.Transform.LocalPosition = place + new Vector3(from, 0, 0);
        ActiveText.SetAlpha(0);
        InactiveText.SetAlpha(1);
        _slides.AddRange([
            Tweens.MoveLocalX(InactiveText.Transform, place.X + to, AnimationClueTextTime).SetEase(Ease.Linear),
            Tweens.MoveLocalX(ActiveText.Transform, place.X, AnimationClueTextTime).SetEase(Ease.Linear),
            Tweens.Alpha(ActiveText, 1, AnimationClueTextTime).SetEase(Ease.InQuint),
            Tweens.Alpha(InactiveText, 0, AnimationClueTextTime).SetEase(Ease.OutQuint),
        ]);
        Animator.SetTrigger("ShowClue");
    }

    /// <summary>
    /// The callback runs only after the trigger and the delay; a view destroyed before it was
    /// enabled returns early without calling it.
    /// </summary>
    async Task PlayAsync(string trigger, float seconds, Action? completed = null)
    {
        if (!await WaitUntilEnabled()) return;
        Animator.SetTrigger(trigger);
        await Frames.RealSeconds(seconds);
        completed?.Invoke();
    }

    /// What is asked of a hidden panel happens when it shows, or never if its scene ends before.
    async Task<bool> WaitUntilEnabled()
    {
        while (!ActiveAndEnabled && !IsDestroyed) await Frames.Next();
        // Destruction ends the loop too, so callers must check this result before they touch the
        // view.
        return !IsDestroyed;
    }
}
