using KestovarWords.App;
using KestovarWords.App.SignIn;
using KestovarWords.Engine;
using KestovarWords.Engine.Tests;
using KestovarWords.Phone;

namespace KestovarWords.Tests;

public sealed class SignInTests : LoopTest
{
    readonly DataFolder _folder = new();
    readonly SocialNetwork _network;
    string? _chosen = "Marta";

    public SignInTests()
    {
        Preferences.Open(null);
        _network = new SocialNetwork(BookOf("accounts.json"), _ => Task.FromResult<string?>(_chosen));
    }

    [Theory]
    [InlineData("Marta", Mood.Works, SignInResult.Success)]
    [InlineData(null, Mood.Works, SignInResult.Canceled)]
    [InlineData("Marta", Mood.Refuses, SignInResult.Failed)]
    public async Task A_sign_in_succeeds_is_given_up_or_refused(string? chosen, Mood mood, SignInResult result)
    {
        var login = new LoginService(new() { [LoginType.Guest] = new GuestPlatformLoginService(), [LoginType.Facebook] = new FacebookLoginService(_network) });
        Assert.True(await login.InitializeAsync(default));
        (_chosen, _network.Behaviour.Mood) = (chosen, mood);

        var signedIn = await login.LoginAsync(LoginType.Facebook);

        Assert.Equal((result, result == SignInResult.Success ? chosen : null), (signedIn.Status, signedIn.Data?.UserData.Name));
        Assert.Equal(result == SignInResult.Success, login.IsLoggedIn(LoginType.Facebook));
        login.LogOut(LoginType.Facebook);
        Assert.False(login.IsLoggedIn(LoginType.Facebook));
        await Assert.ThrowsAsync<NotImplementedException>(() => login.LoginAsync(LoginType.Apple));
    }

    [Fact]
    public async Task Whoever_signed_in_yesterday_is_still_the_same()
    {
        await SignInAsync();
        // Nobody asks again.
        _chosen = null;
        var today = await SignInAsync();
        Assert.Equal("Marta", today.Name);
        Assert.Equal(new Account("Facebook", "marta").Id, today.Id);

        async Task<UserData> SignInAsync()
        {
            var login = new LoginService(new() { [LoginType.Facebook] = new FacebookLoginService(_network) });
            await login.InitializeAsync(default);
            return (await login.LoginAsync(LoginType.Facebook)).Data!.UserData;
        }
    }

    [Theory]
    [InlineData(Mood.Fails)]
    [InlineData(Mood.Refuses)]
    public async Task A_provider_that_is_away_costs_its_accounts_and_nothing_else(Mood mood)
    {
        _network.Behaviour.Mood = mood;
        var login = new LoginService(new() { [LoginType.Guest] = new GuestPlatformLoginService(), [LoginType.Facebook] = new FacebookLoginService(_network) });

        Assert.False(await login.InitializeAsync(default));
        Assert.Equal(SignInResult.Success, (await login.LoginAsync(LoginType.Guest)).Status);
    }

    [Fact]
    public async Task The_test_that_the_maker_has_chosen_is_named_and_a_failed_fetch_keeps_it()
    {
        var services = new AppServices();
        var config = new RemoteConfigController(services);
        services.Configured["configTag"] = "easy_start";
        services.Configured["easy_start"] = "B";
        await config.Init();
        Assert.Equal("B", config.CurrentAbTestName);

        services.Behaviour.Mood = Mood.Fails;
        await config.Init();
        Assert.Equal("B", config.CurrentAbTestName);
    }

    public override void Dispose()
    {
        base.Dispose();
        _folder.Dispose();
    }

    static AccountBook BookOf(string file) => new(Path.Combine(Application.PersistentDataPath, file));
}
