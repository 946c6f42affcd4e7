namespace KestovarWords.Engine;

/// A feature's bindings, kept beside the feature.
public interface IInstaller
{
    void InstallBindings(Container container);
}

/// An installer that lies in a scene, because it binds objects of that scene.
public abstract class InstallerComponent : Component, IInstaller
{
    public abstract void InstallBindings(Container container);
}
