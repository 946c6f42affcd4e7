using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;

namespace KestovarWords.Level;

/// The stars that the day's crossword has brought, and what they make of the month's.
public sealed class SummaryStarsAnimation : SimpleAnimation
{
    Tween? _count;

    public Text HeaderText { get; set; } = null!;
    public Text TotalStarsText { get; set; } = null!;

    /// Each lies over the dark one that it covers.
    public IReadOnlyList<SceneObject> Stars { get; set; } = [];

    public float TextTweenDelay { get; set; } = 1;
    public float TextTweenDuration { get; set; } = 0.5f;

    public void PlayShow(int collected, int total, Action? onComplete = null)
    {
        HeaderText.Content = $"{TextSet.StarsCollectedToday} {TextFormatter.Commas(collected)}";
        for (var i = 0; i < Stars.Count; i++) Stars[i].SetActive(i < collected);
        TotalStarsText.Content = TextFormatter.Commas(total - collected);
        _count = TweenHelper.TweenCount(TotalStarsText, total - collected, total, TextTweenDuration)
            .SetDelay(TextTweenDelay)
            .OnStart(static () => SoundManager.PlaySound(Sounds.RewardCountUp));
        Play(onComplete);
    }

    public override void Hide()
    {
        _count?.Cancel();
        base.Hide();
    }
}
