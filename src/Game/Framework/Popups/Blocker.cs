using KestovarWords.Engine;

namespace KestovarWords.Framework;

/// Catches all input while a section of it is open.
public interface IBlocker
{
    bool IsBlocking { get; }

    void SetActive(bool active);
    IDisposable ExecuteModal();
}

/// Lies on a graphic that covers the screen and shows nothing.
public sealed class Blocker : Component, IBlocker
{
    Hold _hold = null!;

    public bool IsBlocking => Get<Graphic>()!.Enabled;

    public void SetActive(bool active) => Object.SetActive(active);

    public IDisposable ExecuteModal() => _hold.Take();

    protected override void OnCreate()
    {
        var image = Get<Graphic>()!;
        image.Enabled = false;
        _hold = new Hold(held => image.Enabled = held);
    }
}
