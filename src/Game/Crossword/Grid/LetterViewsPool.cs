using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Crossword;

/// Keeps the cells' views from level to level, so that a new level makes none.
public abstract class LetterViewsPool<TView> : MemoryPool<TView> where TView : class, IView
{
    protected override void OnTaken(TView view) => view.Transform.Object.SetActive(true);

    protected override void OnReturned(TView view)
    {
        view.Transform.SetParent(null, keepWorld: false);
        view.Transform.Object.SetActive(false);
    }
}
