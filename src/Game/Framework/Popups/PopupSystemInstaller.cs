using KestovarWords.Engine;

namespace KestovarWords.Framework;

/// Brings the popup system to a scene; each feature brings its own popups.
public sealed class PopupSystemInstaller : InstallerComponent
{
    public Placeholder Placeholder { get; set; } = null!;
    public Fader Fader { get; set; } = null!;

    public override void InstallBindings(Container container)
    {
        Fader.Object.SetActive(true);
        container.Bind<IPopupsManager, PopupsManager>().Also<IDisposable>().Single();
        container.Bind<IPlaceholder>().ToInstance(Placeholder);
        container.Bind<IFader>().ToInstance(Fader);
    }
}
