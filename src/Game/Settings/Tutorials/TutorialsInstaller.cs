/*
 * Binds what runs the tutorials and what stores their progress.
 */
using KestovarWords.Engine;

namespace KestovarWords.Settings;

/// What teaches the player, and remembers what was taught.
public sealed class TutorialsInstaller : InstallerComponent
{
    public override void InstallBindings(Container container)
    {
        // Has to be shared: a tutorial that waits in one executor would be unknown to another.
        container.Bind<IFtueExecutor, FtueExecutor>().Single();
        container.Bind<IFtueMigration, FtueMigration>();
        container.BindRepository<IFtueProgressRepository, FtueProgressRepository>().SingleAtStart();
        container.BindRepository<IFtueBalanceRepository, FtueBalanceRepository>().SingleAtStart();
    }
}
