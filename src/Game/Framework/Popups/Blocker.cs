using KestovarWords.Engine;

namespace KestovarWords.Framework;

/// Catches all input while a section of it is open.
public interface IBlocker
{
    void SetActive(bool active);
    IDisposable ExecuteModal();
}

/// Lies on a graphic that covers the screen and shows nothing.
public sealed class Blocker : Component, IBlocker
{
    Graphic _image = null!;
    int _counter;

    public void SetActive(bool active) => Object.SetActive(active);

    public IDisposable ExecuteModal()
    {
        if (_counter++ == 0) _image.Enabled = true;
        return new DisposableSource(() =>
        {
            if (_counter-- == 1) _image.Enabled = false;
        });
    }

    protected override void OnCreate()
    {
        _image = Get<Graphic>()!;
        _image.Enabled = false;
    }
}
