/*
 * Lets several counts overlap without flicker. Set and CountTo each take a new number from
 * _newest, and a tween writes only while its own number is the latest; an outdated one isn't
 * stopped, it just shows nothing more.
 */
using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Ui;

namespace KestovarWords.Home;

/// A number in the top bar that counts to its new value. Who wins twice in a row sees one count: the newest.
sealed class TopBarCounter(Text text, Transform icon, Func<long, string> format)
{
    const float CountSeconds = 0.5f, SwellSize = 1.18f;

    long _shown;
    int _newest;

    public void Set(long value)
    {
        _newest++;
        Show(value);
    }

    public Tween CountTo(long value, float seconds = 0)
    {
        // Starts from the number on screen, so a count begun midway doesn't jump. From 100 to 200,
        // a way of 0.25 shows 125.
        var (own, from) = (++_newest, _shown);
        return Tweens.Start(text, seconds > 0 ? seconds : CountSeconds, () => way =>
        {
            if (own == _newest) Show((long)(from + (value - from) * way));
        });
    }

    public Task CountUpAsync(long value, float seconds, CancellationToken cancel, Action? onComplete = null)
    {
        SoundManager.PlaySound(Sounds.RewardCountUp);
        // Half a sine wave swells the icon to 1.18 and back, in half a second however long the
        // count takes.
        Tweens.Value(0, MathF.PI, CountSeconds, at => icon.LocalScale = new Vector3(1 + (SwellSize - 1) * MathF.Sin(at)), icon);
        return TaskUtils.FromCallback(
            done => CountTo(value, seconds).OnComplete(() =>
            {
                onComplete?.Invoke();
                done();
            }),
            cancel);
    }

    void Show(long value)
    {
        _shown = value;
        text.Content = format(value);
    }
}
