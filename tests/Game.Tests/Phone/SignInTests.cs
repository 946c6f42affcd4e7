/*
 * Signs in through login services, a simulated social network and a book of accounts in a file,
 * and checks what is remembered, refused or lost. The network asks a delegate for the name, which
 * returns a field that tests change on the way. A new LoginService or AccountBook over the same
 * stored data plays the part of the next start or of another game. Initialising comes before
 * signing in, because that is where a provider can drop out.
 */
using KestovarWords.Accounts;
using KestovarWords.Engine;
using KestovarWords.Engine.Tests;
using KestovarWords.Phone;
using KestovarWords.PhoneServices;

namespace KestovarWords.Tests;

public sealed class SignInTests : LoopTest
{
    readonly DataFolder _folder = new();
    readonly SocialNetwork _network;
    /// <summary>
    /// Read when the network asks, not when it is built, so a later change counts. Null means that
    /// the player gave up.
    /// </summary>
    string? _chosen = "Marta";

    public SignInTests()
    {
        Preferences.Open(null);
        _network = new SocialNetwork(new AccountBook(AccountsFile), _ => Task.FromResult<string?>(_chosen));
    }

    static string AccountsFile => Path.Combine(Application.PersistentDataPath, "accounts.json");

    /// <summary>
    /// The mood changes after initialising, so a refusal meets the sign-in itself and not the
    /// start. Giving up and being refused must stay apart in the result, and neither leaves anybody
    /// logged in.
    /// </summary>
    [Theory]
    [InlineData("Marta", Mood.Works, SignInResult.Success)]
    [InlineData(null, Mood.Works, SignInResult.Canceled)]
    [InlineData("Marta", Mood.Refuses, SignInResult.Failed)]
    public void A_sign_in_succeeds_is_given_up_or_refused(string? chosen, Mood mood, SignInResult result)
    {
        var login = new LoginService(new() { [LoginType.Guest] = new GuestPlatformLoginService(), [LoginType.Facebook] = new FacebookLoginService(_network) });
        Assert.True(Wait(login.InitializeAsync(default)));
        (_chosen, _network.Behaviour.Mood) = (chosen, mood);

        var signedIn = Wait(login.LoginAsync(LoginType.Facebook));

        Assert.Equal((result, result == SignInResult.Success ? chosen : null), (signedIn.Status, signedIn.Data?.UserData.Name));
        Assert.Equal(result == SignInResult.Success, login.IsLoggedIn(LoginType.Facebook));
        login.LogOut(LoginType.Facebook);
        Assert.False(login.IsLoggedIn(LoginType.Facebook));
        // No service is registered for this type, which is an exception and not a failed result.
        Assert.Throws<NotImplementedException>(() => Wait(login.LoginAsync(LoginType.Apple)));
    }

    [Fact]
    public void Whoever_signed_in_yesterday_is_still_the_same()
    {
        var yesterday = SignIn();
        // Nobody asks again.
        _chosen = null;
        // With null as the answer, a question would end without an account. The same id and name
        // can therefore only come from what was remembered.
        Assert.Equal((yesterday.Id, "Marta"), (SignIn().Id, SignIn().Name));
        // Erased from another game, nobody is left whom this one could sign in.
        var erasure = new AccountBook(AccountsFile).ForgetAsync([yesterday.Id]);
        Until(() => erasure.IsCompleted);
        // The remembered account is gone from the file, so the player is asked again, and the null
        // answer leaves no user.
        Assert.Equal(default, SignIn());
        Assert.Empty(Wait(new AccountBook(AccountsFile).NamesAtAsync("Facebook")));

        UserData SignIn()
        {
            var login = new LoginService(new() { [LoginType.Facebook] = new FacebookLoginService(_network) });
            Wait(login.InitializeAsync(default));
            return Wait(login.LoginAsync(LoginType.Facebook)).Data?.UserData ?? default;
        }
    }

    [Fact]
    public void An_account_for_trying_is_remembered()
    {
        var login = new LoginService(new() { [LoginType.Guest] = new GuestPlatformLoginService(), [LoginType.Dummy] = new DummyPlatformLoginService() });
        Wait(login.InitializeAsync(default));
        Assert.False(login.TryGetLastSuccessLoginData(out _));
        Assert.Equal("DummyUserName", Wait(login.LoginAsync(LoginType.Dummy)).Data!.UserData.Name);

        // A second service with new platform objects stands for the next start, so the login must
        // have been stored outside them.
        login = new LoginService(new() { [LoginType.Guest] = new GuestPlatformLoginService(), [LoginType.Dummy] = new DummyPlatformLoginService() });
        Wait(login.InitializeAsync(default));
        Assert.True(login.TryGetLastSuccessLoginData(out var known));
        Assert.Equal((LoginType.Dummy, "DummyUserId"), (known.LoginType, known.UserData.Id));
    }

    /// <summary>
    /// Plays both the provider and the sign-in service, and returns the same user whatever the
    /// credential. The test decides only the address of the picture.
    /// </summary>
    sealed class Services(string? photoUrl) : IAppServicesAuthProvider, IAppServicesAuth
    {
        public Task<IAppServicesAuth?> GetAsync() => Task.FromResult<IAppServicesAuth?>(this);

        public Task<AppServicesUser> SignInAsync(AppServicesProvider provider, string credential) => Task.FromResult(new AppServicesUser("1", "Marta") { PhotoUrl = photoUrl });
    }

    /// Two pixels in the plainest of formats.
    const string Photo = "BM\x3e\0\0\0\0\0\0\0\x36\0\0\0\x28\0\0\0\x02\0\0\0\x01\0\0\0\x01\0\x18\0\0\0\0\0\x08\0\0\0\0\0\0\0\0\0\0\0\0\0\0\0\0\0\0\0\x01\x02\x03\x04\x05\x06\0\0";

    /// <summary>
    /// A width of 2 is the served picture, and 1 is what the account has when none could be had. A
    /// page in place of an image and a 404 with a good image both end there, and the sign-in
    /// succeeds all the same.
    /// </summary>
    [Theory]
    [InlineData(Photo, 200, 2)]
    [InlineData("<h1>A page</h1>", 200, 1)]
    [InlineData(Photo, 404, 1)]
    public void An_account_brings_its_picture_if_it_can_be_had(string body, int status, int width)
    {
        using var server = new SmallServer(_ => new(body, status));
        var google = new AppServicesGoogleLoginPlatform(new Services(server.Address + "/photo"), new GoogleSignIn(new AccountBook(AccountsFile), _ => Task.FromResult<string?>("Marta")));
        Wait(google.InitializeAsync());
        Assert.Equal(SignInResult.Success, Wait(google.SignInAsync()));
        Assert.Equal(("Marta", width), (google.CurrentUser.Name, google.CurrentUser.Photo.Width));
    }

    [Fact]
    public void A_name_opens_the_same_account_in_every_game_of_this_machine_and_on_no_other()
    {
        var (one, other) = (new AccountBook(AccountsFile), new AccountBook(AccountsFile));
        var marta = Wait(one.UseAsync("Facebook", "Marta"));
        // Twenty calls start together and alternate between two books on one file. If one book
        // overwrote what the other had just written, names would be missing from the 21 counted
        // below.
        var both = Enumerable.Range(0, 20).Select(i => (i % 2 == 0 ? one : other).UseAsync("Facebook", $"Guest {i}")).ToArray();
        Assert.Equal(20, Wait(Task.WhenAll(both)).DistinctBy(account => account.Id).Count());
        // Upper case makes no new account.
        Assert.Equal(marta, Wait(other.UseAsync("Facebook", "MARTA")));
        Assert.Equal(21, Wait(one.NamesAtAsync("Facebook")).Count);

        // The same name in another file gets another id, so the id can't come from provider and
        // name alone.
        Assert.NotEqual(marta.Id, Wait(new AccountBook(AccountsFile + ".elsewhere").UseAsync("Facebook", "Marta")).Id);
    }

    [Fact]
    public void Accounts_of_older_versions_keep_their_players_and_damaged_ones_are_set_aside()
    {
        // The entry has no id. It must get this fixed one even after another account was added, or
        // its player would lose what is stored under it.
        File.WriteAllText(AccountsFile, """[{"Provider":"Facebook","Name":"Marta"}]""");
        var accounts = new AccountBook(AccountsFile);
        Wait(accounts.UseAsync("Facebook", "Kenji"));
        Assert.Equal("787b3921ac660c97", Wait(accounts.UseAsync("Facebook", "marta")).Id);

        // The text breaks off in the middle. Reading it gives an empty list instead of an error,
        // and the file is kept under another name.
        File.WriteAllText(AccountsFile, """[{"Provider":"Face""");
        Assert.Empty(Wait(accounts.NamesAtAsync("Facebook")));
        Assert.True(File.Exists(AccountsFile + ".damaged"));
    }

    /// <summary>
    /// Initialising reports false because one provider failed, but it must still finish so that the
    /// guest can sign in.
    /// </summary>
    [Theory]
    [InlineData(Mood.Fails)]
    [InlineData(Mood.Refuses)]
    public void A_provider_that_is_away_costs_its_accounts_and_nothing_else(Mood mood)
    {
        _network.Behaviour.Mood = mood;
        var login = new LoginService(new() { [LoginType.Guest] = new GuestPlatformLoginService(), [LoginType.Facebook] = new FacebookLoginService(_network) });

        Assert.False(Wait(login.InitializeAsync(default)));
        Assert.Equal(SignInResult.Success, Wait(login.LoginAsync(LoginType.Guest)).Status);
    }

    [Fact]
    public async Task The_test_that_the_maker_has_chosen_is_named_and_a_failed_fetch_keeps_it()
    {
        var services = new AppServices();
        var config = new RemoteConfigController(services);
        // The value of configTag is itself a key: it leads to "easy_start", whose value "B" is the
        // name expected.
        services.Configured["configTag"] = "easy_start";
        services.Configured["easy_start"] = "B";
        await config.Init();
        Assert.Equal("B", config.CurrentAbTestName);

        services.Behaviour.Mood = Mood.Fails;
        // The failed fetch must neither throw nor clear the name.
        await config.Init();
        Assert.Equal("B", config.CurrentAbTestName);
    }

    public override void Dispose()
    {
        // The base class is taken down first, while the data folder still exists.
        base.Dispose();
        _folder.Dispose();
    }
}
