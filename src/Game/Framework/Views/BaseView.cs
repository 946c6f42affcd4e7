using KestovarWords.Engine;

namespace KestovarWords.Framework;

/// What a controller sees of a view, whatever its class.
public interface IView
{
    Transform Transform { get; }
    void Destroy();
    void SetParent(Transform parent, bool worldPositionStays);
}

public abstract class BaseView : Component, IView
{
    public virtual void Destroy() => Destroy(Object);

    public virtual void SetParent(Transform parent, bool worldPositionStays) => Transform.SetParent(parent, worldPositionStays);
}
