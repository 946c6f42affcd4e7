/*
 * Keeps a scene's layer transforms in one component and offers them, with the blocker, through the
 * container. The builder must set the properties before OnCreate and InstallBindings use them, as
 * they start out null.
 */
using KestovarWords.Engine;

namespace KestovarWords.Framework;

/// The sheets on which a scene's interface lies, from back to front.
public interface IUILayout
{
    Transform BackgroundPlaceholder { get; }
    Transform MainPlaceholder { get; }
    Transform PopupPlaceholder { get; }

    /// Above everything: the player waits.
    Transform ProcessingPlaceholder { get; }

    /// Views that aren't shown wait here.
    Transform Pool { get; }
}

public sealed class UILayout : Component, IUILayout
{
    public Transform BackgroundPlaceholder { get; set; } = null!;
    public Transform MainPlaceholder { get; set; } = null!;
    public Transform PopupPlaceholder { get; set; } = null!;
    public Transform ProcessingPlaceholder { get; set; } = null!;
    public Transform Pool { get; set; } = null!;
    public SceneObject Fade { get; set; } = null!;
    public SceneObject Blocker { get; set; } = null!;

    protected override void OnCreate()
    {
        // InterfaceLayers builds both covers inactive. Waking them neither dims nor blocks yet: in
        // OnCreate, Fader paints with alpha 0 and Blocker disables its graphic.
        Fade.SetActive(true);
        Blocker.SetActive(true);
    }
}

public sealed class UISystemInstaller : InstallerComponent
{
    public Blocker Blocker { get; set; } = null!;
    public UILayout Layout { get; set; } = null!;

    public override void InstallBindings(Container container)
    {
        // ExecuteModal needs the hold that Blocker makes in OnCreate, so it is woken before it can
        // be resolved.
        Blocker.Object.SetActive(true);
        container.Bind<IBlocker>().ToInstance(Blocker);
        container.Bind<IUILayout>().ToInstance(Layout);
    }
}
