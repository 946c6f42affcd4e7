/*
 * Acts as a social network on top of the account book. Logging in stores the chosen name in the
 * preferences, and GetAsync later looks that name up in the book to fill UserId. Refusals and
 * cancelled logins come back as results, not as exceptions.
 */
using KestovarWords.Engine;
using KestovarWords.PhoneServices;

namespace KestovarWords.Phone;

/// Asks the player for an account of a provider.
public delegate Task<string?> AskForAccount(IReadOnlyList<string> known);

/// A social network whose members are the accounts of this machine.
public sealed class SocialNetwork(AccountBook accounts, AskForAccount ask) : ISocialNetwork
{
    const string Provider = "Facebook", SignedInKey = "phone.facebook";

    public Behaviour Behaviour { get; } = new();

    public bool IsInitialized { get; private set; }

    public bool IsLoggedIn => Name is not null;

    /// <summary>
    /// Set by a successful GetAsync, not by logging in, so it can be null while IsLoggedIn is true.
    /// </summary>
    public string? UserId { get; private set; }

    /// Each game has its own, as if it were played on a phone of its own.
    static string? Name => Preferences.GetString(SignedInKey) is { Length: > 0 } name ? name : null;

    public void Init(Action onComplete) => InitAsync(onComplete).AvoidUnobserved();

    public void ActivateApp() { }

    public async Task<SocialNetworkResult?> LogInWithReadPermissionsAsync(IReadOnlyList<string> permissions)
    {
        if (!await Behaviour.IsWillingAsync()) return Refusal;
        try
        {
            // No name counts as cancelled, and whoever was signed in before stays so.
            if (await ask(await accounts.NamesAtAsync(Provider)) is not { } name) return new SocialNetworkResult(null, true, null, Nothing);
            // Keeps the name as the book spells it: typing "ANNA" for a known "Anna" stores
            // "Anna".
            Remember((await accounts.UseAsync(Provider, name)).Name);
            return new SocialNetworkResult(null, false, "{}", Nothing);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Exception(error);
            return Refusal;
        }
    }

    public async Task<SocialNetworkResult?> GetAsync(string path)
    {
        // Answers a single path, and only while somebody is logged in.
        if (!await Behaviour.IsWillingAsync() || path != "/me" || Name is not { } name) return Refusal;
        if (await accounts.FindAsync(Provider, name) is not { } account)
        {
            // Erased from another game.
            LogOut();
            return Refusal;
        }
        UserId = account.Id;
        return new SocialNetworkResult(null, false, path, new Dictionary<string, object?> { ["name"] = name });
    }

    /// <summary>
    /// Forgets only who is signed in; the account stays in the book.
    /// </summary>
    public void LogOut()
    {
        UserId = null;
        Remember("");
    }

    async Task InitAsync(Action onComplete)
    {
        try
        {
            IsInitialized = await Behaviour.IsWillingAsync();
        }
        catch (IOException error)
        {
            Log.Exception(error);
        }
        // Runs after a refusal or an IOException too, so the caller has to look at IsInitialized.
        onComplete();
    }

    static IReadOnlyDictionary<string, object?> Nothing { get; } = new Dictionary<string, object?>();

    static SocialNetworkResult Refusal => new("The network doesn't want to.", false, null, Nothing);

    static void Remember(string name)
    {
        Preferences.SetString(SignedInKey, name);
        Preferences.Flush();
    }
}
