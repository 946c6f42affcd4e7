namespace KestovarWords.PhoneServices;

/// What the social network answers. Without an error and not cancelled, the raw result holds the answer and the values its parts.
public sealed record SocialNetworkResult(string? Error, bool IsCancelled, string? RawResult, IReadOnlyDictionary<string, object?> Values);

/// The social network's own part of the phone.
public interface ISocialNetwork
{
    bool IsInitialized { get; }

    /// The network remembers who is signed in.
    bool IsLoggedIn { get; }

    string? UserId { get; }

    void Init(Action onComplete);
    void ActivateApp();

    /// The player may say no, or take a long time.
    Task<SocialNetworkResult?> LogInWithReadPermissionsAsync(IReadOnlyList<string> permissions);

    /// Asks for something about the one who is signed in, such as "/me".
    Task<SocialNetworkResult?> GetAsync(string path);

    void LogOut();
}
