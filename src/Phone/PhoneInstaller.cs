using KestovarWords.App;
using KestovarWords.Engine;

namespace KestovarWords.Phone;

/// Gives the game the services that it would find on a phone.
public sealed class PhoneInstaller(IRemoteSettings remoteSettings) : IInstaller
{
    /// The same for every data folder, as the accounts of a phone are for all its games.
    public string AccountsFile { get; init; } =
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "kestovar-words", "accounts.json");

    public void InstallBindings(Container container)
    {
        var accounts = new AccountBook(AccountsFile);
        container.Bind<ISocialNetwork>().ToInstance(new SocialNetwork(accounts, AccountChooser.AskAsync));
        container.Bind<IGoogleSignIn>().ToInstance(new GoogleSignIn(accounts, AccountChooser.AskAsync));
        container.Bind<IAppServices, AppServices>().Single();
        container.Bind<IRemoteSettings>().ToInstance(remoteSettings);
        container.Bind<INative, MachineInformation>().Single();
    }
}
