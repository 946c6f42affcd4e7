/*
 * Binds the effects container, obtained through Get, as a ready instance and maps the two reward
 * animation commands to their classes, so that other code can ask for them by interface.
 */
using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords.Home;

/// The celebration of what was won.
public sealed class RewardsInstaller : InstallerComponent
{
    public override void InstallBindings(Container container)
    {
        container.Bind<IGameEffectsContainer>().ToInstance(Get<GameEffectsContainer>());
        container.Bind<IShowMoneyRewardAnimationCommand, ShowMoneyRewardAnimationCommand>();
        container.Bind<IShowMetaRatingRewardAnimationCommand, ShowMetaRatingRewardAnimationCommand>();
    }
}
