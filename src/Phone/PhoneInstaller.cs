using KestovarWords.Analytics;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.PhoneServices;
using KestovarWords.Settings;

namespace KestovarWords.Phone;

/// Gives the game the services that it would find on a phone.
public sealed class PhoneInstaller(IRemoteSettings remoteSettings) : IInstaller
{
    /// A phone to which nobody has sent any settings.
    public PhoneInstaller() : this(new RemoteSettings([])) { }

    /// The same for every data folder, as the accounts of a phone are for all its games.
    public string AccountsFile { get; init; } =
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "kestovar-words", "accounts.json");

    /// Where the game is kept that leaves reminders behind. None for a program that is only looked at.
    public string? RemindsFrom { get; init; }

    public void InstallBindings(Container container)
    {
        var accounts = new AccountBook(AccountsFile);
        container.Bind<IKnownAccounts>().ToInstance(accounts);
        container.Bind<ISocialNetwork>().ToInstance(new SocialNetwork(accounts, AccountChooser.AskAsync));
        container.Bind<IGoogleSignIn>().ToInstance(new GoogleSignIn(accounts, AccountChooser.AskAsync));
        container.Bind<IAppServices, AppServices>().Single();
        container.Bind<IRemoteSettings>().ToInstance(remoteSettings);
        container.Bind<INative, MachineInformation>().Single();
        container.Bind<IAttributionService, AnalyticsJournal>().Also<IHostedAnalytics>().Single();
        if (RemindsFrom is { } folder) container.Bind<INotificationService>().ToInstance(new DesktopNotifications(folder));
        container.Bind<IAdNetwork>().ToInstance(new AdNetwork(PosterSheet.ShowAsync));
        container.Bind<IStore>().ToInstance(new Store(PaymentSheet.AskAsync));
    }
}
