using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.Framework;

/// What a popup's context needs of its view.
public abstract class BasePopupView : BaseView
{
    /// Puts the view into a layer or into the pool.
    public abstract void SetParent(Transform parent);

    protected abstract Task PlayOpenAnimation();
    protected abstract Task PlayCloseAnimation();

    internal Task OpenAnimation() => PlayOpenAnimation();
    internal Task CloseAnimation() => PlayCloseAnimation();
}
