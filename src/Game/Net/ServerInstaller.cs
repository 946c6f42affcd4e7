using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Net;

/// Wires the way to the server. As soon as somebody says where that is, the game keeps asking whether it is there.
public sealed class ServerInstaller : IInstaller
{
    public void InstallBindings(Container container)
    {
        Url.SetInfo(new ServerDataResponse());
        container.Bind<WebClient>().Single();
        container.Bind<INetworkCommandExecutionStrategy, ServerGate>().Also<IConnectionListener>().SingleAtStart();
        container.Bind<IOpenPageCommand, OpenPageCommand>();
        container.Bind<SessionEnd>().Single();
        container.Bind<INetworkCommandExecutionStrategyBuilder, NetworkCommandExecutionStrategyBuilder>();
    }
}
