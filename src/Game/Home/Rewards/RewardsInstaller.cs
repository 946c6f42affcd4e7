using KestovarWords.Engine;

namespace KestovarWords.Home;

/// The celebration of what was won.
public sealed class RewardsInstaller : IInstaller
{
    public void InstallBindings(Container container)
    {
        container.Bind<IShowMoneyRewardAnimationCommand, ShowMoneyRewardAnimationCommand>();
        container.Bind<IShowMetaRatingRewardAnimationCommand, ShowMetaRatingRewardAnimationCommand>();
    }
}
