using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Net;

/// Wires the way to the server. As soon as somebody says where that is, the game keeps asking whether it is there.
public sealed class ServerInstaller : IInstaller
{
    public void InstallBindings(Container container)
    {
        Url.SetInfo(new ServerDataResponse());
        container.Bind<IPersistentRoot>().ToFactory(_ => GetOrCreatePersistentRoot()).SingleAtStart();
        container.Bind<IClient, WebClient>().SingleAtStart();
        container.Bind<INetworkManager, LazyServerNetworkManager>().Also<IConnectionListener>().SingleAtStart();
        container.Bind<PingController>().Single();
        container.Bind<IOpenPageCommand, OpenPageCommand>();
        container.Bind<INetworkCommandExecutionStrategyBuilder, NetworkCommandExecutionStrategyBuilder>();
    }

    static PersistentRoot GetOrCreatePersistentRoot()
    {
        if (SceneObject.FindFirst<PersistentRoot>() is { } present) return present;
        var made = new SceneObject(nameof(PersistentRoot));
        made.KeepOnSceneLoad();
        return made.Add<PersistentRoot>();
    }
}
