namespace KestovarWords.PhoneServices;

public enum GoogleSignInStatus
{
    Canceled = 2,
    Failed = 3,
}

public sealed class GoogleSignInException(GoogleSignInStatus status) : Exception($"The sign-in ended as {status}.")
{
    public GoogleSignInStatus Status => status;
}

/// Proves to the app services who has signed in: by the token for an account, by the code for the games service.
public sealed record GoogleUser(string IdToken, string? ServerAuthCode);

/// The phone's own sign-in for Google accounts.
public interface IGoogleSignIn
{
    /// Which application asks.
    void Configure(string? webClientId, bool requestIdToken);

    /// Raises a GoogleSignInException when nobody signs in.
    Task<GoogleUser> SignInAsync();
}
