/*
 * Registers with the container what signing in needs. The dictionary of providers reaches
 * LoginService through its constructor, and its entries decide which kinds of login work: one
 * without an entry, such as Apple, makes the lookup there throw NotImplementedException.
 */
using KestovarWords.Engine;
using KestovarWords.PhoneServices;

namespace KestovarWords.Accounts;

/// Who the player is, the ways to sign in, and the hosted services behind some of them.
public sealed class SignInInstaller : IInstaller
{
    public void InstallBindings(Container container)
    {
        container.Bind<AppServicesInit>().Single();
        container.Bind<IAppServicesAuthProvider, AppServicesAuthProvider>().Single();
        container.Bind<IRemoteConfigController, RemoteConfigController>().Single();
        container.Bind<PlayerIdentity>();
        container.Bind<ServerLogin>();
        container.Bind<ISocialConnectUserRepository, SocialConnectUserRepository>().Single();
        container.BindRepository<ISocialConnectRepository, SocialConnectRepository>().SingleAtStart();
        // The order of the dictionary below also decides whose account TryGetLastSuccessLoginData
        // gives: with the guest and Facebook both signed in, it is the guest.
        container.Bind<ILoginService, LoginService>().Single();
        // They become ready in this order.
        container.Bind<OrderedDictionary<LoginType, IPlatformLoginService>>().ToFactory(static services => new OrderedDictionary<LoginType, IPlatformLoginService>
        {
            [LoginType.Guest] = services.Create<GuestPlatformLoginService>(),
            [LoginType.Facebook] = services.Create<FacebookLoginService>(),
            [LoginType.Google] = services.Create<AppServicesGoogleLoginPlatform>(),
            [LoginType.GooglePlayService] = services.Create<AppServicesGooglePlayLoginPlatform>(),
        });
    }
}
