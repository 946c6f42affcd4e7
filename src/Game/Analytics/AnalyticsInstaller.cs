using KestovarWords.Analytics.Vesk;
using KestovarWords.Engine;

namespace KestovarWords.Analytics;

/// Who hears what players do, in this order. Only the game itself has it: what merely shows parts of the game tells nobody.
public sealed class AnalyticsInstaller : IInstaller
{
    public void InstallBindings(Container container)
    {
        container.Bind<IAnalyticsPlatformLogger, AttributionAnalyticsLogger>().Single();
        container.Bind<IAnalyticsPlatformLogger, VeskAnalyticsLogger>();
        container.Bind<IAnalyticsPlatformLogger, HostedAnalyticsLogger>();

        container.Bind<ClientInfo>().Single();
        container.Bind<Envelope>();
        container.Bind<EventsBuffer>().Single();
        container.Bind<SweepstakesBuffer>().Single();
        container.Bind<ConsentManager>().Single();
        container.Bind<Events>().Single();
        container.Bind<DataCollection>().Single();
    }
}
