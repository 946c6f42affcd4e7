/*
 * Checks that the settings popup shows and changes what is stored elsewhere. The constructor opens
 * it for each test, and View finds the one that is open. Logins go to Accounts, which connects
 * nobody, and an opened page leaves its address in Events.
 */
using KestovarWords.Accounts;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Net;
using KestovarWords.Settings;
using KestovarWords.Ui;

namespace KestovarWords.Tests;

public class SettingsPopupTests : FeatureTest
{
    /// Refuses every account.
    sealed class Accounts : BaseController, IExternalLoginController
    {
        public bool IsFacebookConnected => false;
        public bool GetAccountConnectionState(ExternalAccountType type) => false;
        /// <summary>
        /// Completes at once, so a single step is enough for the popup to learn of the refusal.
        /// </summary>
        public Task<ConnectResult> ConnectFacebookAsync() => Task.FromResult(ConnectResult.None);
        public Task DisconnectFacebookAsync() => Task.CompletedTask;
    }

    SettingsPopupView View => SceneObject.FindFirst<SettingsPopupView>()!;

    public SettingsPopupTests() => Open();

    protected override void BindStandIns(Container scene)
    {
        scene.Rebind<IExternalLoginController>().To<Accounts>();
        LeaveOut<IOpenPageCommand>(scene, address => Events.Add($"{address}"));
    }

    [Fact]
    public void Switches_show_what_was_chosen_the_last_time()
    {
        foreach (var row in (ReadOnlySpan<string>)["Music", "Sound", "Notifications"]) Press(row);
        // Sound and music are asked of SoundManager, notifications of the user data: a press has
        // to reach these, not just change the row.
        Assert.False(SoundManager.MusicEnabled);
        Assert.False(SoundManager.SoundEnabled);
        Assert.False(Services.Resolve<IUserDataRepository>().NotificationsEnabled);
        Press("Close");
        Step(20);
        Open();
        // Nothing was pressed since the popup opened again, so the rows must have taken their
        // state from what was kept.
        Assert.False(View.Music.ToggledState.Active || View.Sound.ToggledState.Active || View.Notifications.ToggledState.Active);
    }

    [Fact]
    public void An_account_that_refuses_leaves_its_switch_off()
    {
        Press("Facebook");
        Step();
        // The switch follows the result of the login, not the press.
        Assert.False(View.Facebook.ToggledState.Active);
    }

    [Fact]
    public void The_pages_of_the_game_open()
    {
        foreach (var page in (ReadOnlySpan<string>)["FAQ", "Terms of Use", "Privacy Policy"]) Press(page);
        Assert.Equal(["help", "terms", "privacy"], Events);
    }

    void Open()
    {
        Services.Resolve<IPopupsManager>().Open<ISettingsPopupController>();
        Step(20);
    }
}
