/*
 * Lets a player in as a guest without asking an outside provider. InitializeAsync must have run
 * first, since SignInAsync throws InvalidOperationException until then.
 */
using KestovarWords.Engine;

namespace KestovarWords.Accounts;

/// Everybody can be a guest.
public sealed class GuestPlatformLoginService : IPlatformLoginService
{
    bool _isInitialized;

    public bool IsAvailable => true;

    public bool IsLoggedIn => CurrentUser != UserData.Empty;

    public UserData CurrentUser { get; private set; } = UserData.Empty;

    public Task<bool> InitializeAsync() => Task.FromResult(_isInitialized = true);

    public Task<SignInResult> SignInAsync()
    {
        NotInitialized.ThrowUnless(_isInitialized, this);
        // Set before the result is given, because LoginService reads CurrentUser right after a
        // success.
        CurrentUser = new UserData("", "Guest", Texture.Black);
        return Task.FromResult(SignInResult.Success);
    }
}

static class NotInitialized
{
    public static void ThrowUnless(bool isInitialized, IPlatformLoginService service)
    {
        if (!isInitialized) throw new InvalidOperationException($"[{service.GetType().Name}] Is not initialized yet. Please initialize it first.");
    }
}
