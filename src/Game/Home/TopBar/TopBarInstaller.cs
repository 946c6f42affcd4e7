/*
 * Binds the top bar's view and controller, and with them what the leaderboard needs: the command
 * that shows it, the data request, the popup with its template, and a cache bound as Single so
 * that its users share the same data.
 */
using KestovarWords.Challenges;
using KestovarWords.Engine;

namespace KestovarWords.Home;

/// Lies on the scene's top bar and makes it known to all screens.
public sealed class TopBarInstaller : InstallerComponent
{
    public override void InstallBindings(Container container)
    {
        container.BindView<ITopBarView>(Get<TopBarView>()!);
        container.BindController<ITopBarController, TopBarController>();
        container.Bind<IShowLeaderboardCommand, ShowLeaderboardCommand>();
        container.Bind<IRequestMetaPointsLeaderboardDataCommand, RequestMetaPointsLeaderboardDataCommand>();
        container.Bind<ILeaderboardDataCache, LeaderboardDataCache>().Single();
        container.BindPopup<ILeaderboardPopupController, LeaderboardPopupController, LeaderboardPopupView>(new LeaderboardPopupTemplate());
    }
}
