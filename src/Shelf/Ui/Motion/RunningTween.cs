using KestovarWords.Engine;

namespace KestovarWords.Ui;

/// Refers to a tween by its number, and to nothing once it has ended.
public readonly record struct RunningTween(int Id)
{
    public RunningTween(Tween tween) : this(tween.Id) { }

    public Tween? AssociatedTween => Tweens.Find(Id);

    /// Delay and time of the tween while it runs.
    public double Duration => AssociatedTween is { } tween ? tween.Delay + tween.Duration : 0;

    public void Cancel(bool runCompletion = false) => Tweens.Cancel(Id, runCompletion);
}
