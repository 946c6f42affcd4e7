using KestovarWords.Engine;
using KestovarWords.PhoneServices;

namespace KestovarWords.Accounts;

/// Signs in with an account of the social network.
public sealed class FacebookLoginService(ISocialNetwork network) : IPlatformLoginService, IExternalLoginService
{
    public bool IsAvailable => true;

    /// Also for a session that the network has kept from an earlier run.
    public bool IsLoggedIn => network.IsLoggedIn;

    public UserData CurrentUser { get; private set; } = UserData.Empty;

    public async Task<bool> InitializeAsync()
    {
        if (!network.IsInitialized) await TaskUtils.FromCallback(network.Init);
        if (!network.IsInitialized) return false;
        network.ActivateApp();
        // Somebody is still signed in from an earlier run: without a profile, an account without an id would reach the server.
        if (network.IsLoggedIn && CurrentUser == UserData.Empty) await LoadProfileAsync();
        return true;
    }

    public async Task<SignInResult> SignInAsync()
    {
        NotInitialized.ThrowUnless(network.IsInitialized, this);
        var login = Judge(await network.LogInWithReadPermissionsAsync(["public_profile"]));
        return login == SignInResult.Success ? await LoadProfileAsync() : login;
    }

    public void LogOut()
    {
        NotInitialized.ThrowUnless(network.IsInitialized, this);
        network.LogOut();
    }

    async Task<SignInResult> LoadProfileAsync()
    {
        var profile = await network.GetAsync("/me");
        var status = Judge(profile);
        if (status == SignInResult.Success) CurrentUser = new UserData(network.UserId!, profile!.Values["name"] as string, Texture.Black);
        return status;
    }

    static SignInResult Judge(SocialNetworkResult? result)
    {
        if (result is null) return Fail("Null Response");
        if (!string.IsNullOrEmpty(result.Error)) return Fail("Error Response: " + result.Error);
        if (result.IsCancelled) return SignInResult.Canceled;
        return string.IsNullOrEmpty(result.RawResult) ? Fail("Empty Response") : SignInResult.Success;
    }

    static SignInResult Fail(string reason)
    {
        Log.Info(reason);
        return SignInResult.Failed;
    }
}
