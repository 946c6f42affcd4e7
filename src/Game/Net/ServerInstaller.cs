using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Net;

/// Wires the way to the server and begins to ask whether it is there.
public sealed class ServerInstaller : IInstaller
{
    public void InstallBindings(Container container)
    {
        if (BuildSettings.GetActiveEnvironment() is { } environment)
            Url.SetInfo(new ServerDataResponse { ServerUrl = environment.Url, ServerVersion = environment.ApiVersion });
        container.Bind<IPersistentRoot>().ToFactory(_ => GetOrCreatePersistentRoot()).SingleAtStart();
        container.Bind<ThreadDispatcher>().Single();
        container.Bind<IClient, WebClient>()
            .WithArguments(new FullJsonSerializer(), new AuthorizeSessionCookieProvider(), SerializationType.Json).SingleAtStart();
        container.Bind<INetworkManager, LazyServerNetworkManager>().Also<IConnectionListener>().SingleAtStart();
        container.Bind<CommandFactory>().Single();
        container.Bind<CommandIdGenerator>().Single();
        container.Bind<NetworkReachableController>().Single();
        container.Bind<PingController>().Single();
    }

    static PersistentRoot GetOrCreatePersistentRoot()
    {
        if (SceneObject.FindFirst<PersistentRoot>() is { } present) return present;
        var made = new SceneObject(nameof(PersistentRoot));
        made.KeepOnSceneLoad();
        return made.Add<PersistentRoot>();
    }
}
