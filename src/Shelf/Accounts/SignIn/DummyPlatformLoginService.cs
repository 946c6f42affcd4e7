/*
 * Signs in one made-up user after a short wait and stores them under a single key, so that a later
 * InitializeAsync finds them signed in. InitializeAsync has to run before SignInAsync, which
 * throws otherwise.
 */
using KestovarWords.Engine;

namespace KestovarWords.Accounts;

/// An account that takes no provider, for trying what comes after a sign-in.
public sealed class DummyPlatformLoginService : IPlatformLoginService
{
    const string CurrentUserKey = "CurrentUser";
    const double SignInSeconds = 2;

    bool _isInitialized;

    public bool IsAvailable => true;

    public bool IsLoggedIn => CurrentUser != UserData.Empty;

    public UserData CurrentUser { get; private set; } = UserData.Empty;

    public Task<bool> InitializeAsync()
    {
        // The photo is replaced by the same black texture that SignInAsync uses, whatever the
        // stored text says of it.
        if (KPlayerPrefs.HasKey(CurrentUserKey)) CurrentUser = GameJson.Read<UserData>(KPlayerPrefs.GetString(CurrentUserKey)) with { Photo = Texture.Black };
        return Task.FromResult(_isInitialized = true);
    }

    public async Task<SignInResult> SignInAsync()
    {
        NotInitialized.ThrowUnless(_isInitialized, this);
        CurrentUser = new UserData("DummyUserId", "DummyUserName", Texture.Black);
        KPlayerPrefs.SetString(CurrentUserKey, GameJson.Write(CurrentUser));
        // The user is set and stored before this wait, so IsLoggedIn is already true while it
        // runs.
        await Frames.RealSeconds(SignInSeconds);
        return SignInResult.Success;
    }
}
