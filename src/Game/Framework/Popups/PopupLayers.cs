using KestovarWords.Engine;

namespace KestovarWords.Framework;

/// Where popups lie: visible ones in two layers, covered ones in the pool.
public interface IPlaceholder
{
    Transform DefaultLayerPlaceholder { get; }
    Transform OverlayLayerPlaceholder { get; }
    Transform Pool { get; }
}

/// Catches all input while a section of it is open.
public interface IBlocker
{
    void SetActive(bool active);
    IDisposable ExecuteModal();
}

/// Dims what lies behind the popups while at least one has asked for it.
public interface IFader
{
    void SetActive(bool active);
    void Show();
    void Hide();
}
