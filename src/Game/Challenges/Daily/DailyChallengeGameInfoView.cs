/*
 * Shows the day's points on one of two star bars and plays the opening scene. InitStarBarView has
 * to come first: it chooses the bar behind _starBar, through which everything but Toggle goes.
 * SetState then gives that bar its requirements and starting points, and UpdatePoints moves on
 * from the progress kept here.
 */
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Level;
using KestovarWords.Tutorials;
using KestovarWords.Ui;

namespace KestovarWords.Challenges;

/// The points of the day above the crossword.
public interface IDailyChallengeGameInfoView : IView, IStarSource
{
    float BottomBorder { get; }
    void Toggle(bool active);
    Task PlayIntroAnimation();
    void SetState(ProgressData progress, IReadOnlyList<int> pointRequirements);
    Task UpdatePoints(int pointsGained);

    /// Each way of entering letters has a bar of its own.
    void InitStarBarView(GameInputType input);

    void ToggleStarsBar(bool active);
}

public sealed class DailyChallengeGameInfoView : BaseView, IDailyChallengeGameInfoView
{
    IDailyChallengeStarBarView _starBar = null!;
    ProgressData _progress;

    public DailyChallengeIntroAnimation Intro { get; set; } = null!;
    public DailyChallengeKeyboardStarBarView KeyboardStarBar { get; set; } = null!;
    public DailyChallengeCircleStarBarView CircleStarBar { get; set; } = null!;

    public Transform StarSource => _starBar.MainStar;

    public float BottomBorder => _starBar.BottomBorder.Position.Y;

    public void InitStarBarView(GameInputType input)
    {
        _starBar = input == GameInputType.KeyboardInput ? KeyboardStarBar : CircleStarBar;
        // Both stay hidden until ToggleStarsBar shows the chosen one, so the intro can play
        // without a bar.
        KeyboardStarBar.Toggle(false);
        CircleStarBar.Toggle(false);
        HighlightableObjectCache.RemoveAll(this);
        HighlightableObjectCache.Add(this, HighlightableObject.DailyChallengeGameStars, (Component)_starBar);
    }

    public void Toggle(bool active)
    {
        Object.SetActive(active);
        // Put away by itself, so that showing the panel again doesn't bring back a scene cut
        // short. PlayAsync turns it on when it is wanted.
        if (!active) Intro.Object.SetActive(false);
    }

    public void ToggleStarsBar(bool active) => _starBar.Toggle(active);

    public Task PlayIntroAnimation()
    {
        SoundManager.PlaySound(Sounds.FakeLetterBecomesGlow);
        return Intro.PlayAsync(_starBar.MainStar, _starBar.MainStarSize);
    }

    public void SetState(ProgressData progress, IReadOnlyList<int> pointRequirements)
    {
        _progress = progress;
        _starBar.SetPointRequirements(pointRequirements, progress.CurrentProgress);
        _starBar.SetProgress(progress);
    }

    public Task UpdatePoints(int pointsGained)
    {
        // Callers pass the gain and not the total: with 4 points kept, a gain of 3 sends 7 to the
        // bar.
        _progress = _progress with { CurrentProgress = _progress.CurrentProgress + pointsGained };
        return _starBar.AnimateChange(_progress);
    }

    protected override void OnDestroy() => HighlightableObjectCache.RemoveAll(this);
}
