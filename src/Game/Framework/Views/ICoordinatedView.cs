namespace KestovarWords.Framework;

/// A screen that comes and goes with a movement, and tells when it has.
public interface ICoordinatedView
{
    void Show(Action? onComplete);

    void Hide(Action? onComplete);
}
