/*
 * Signs the player in through Google and the app services, as a Google or a Play Games user.
 * InitializeAsync must succeed first: it configures Google sign-in with the client id from the
 * config text and fetches the auth service. SignInAsync then gets a Google user, lets the subclass
 * pick provider and credential through CredentialOf, trades them for an app services user and
 * stores the result in CurrentUser, from which IsLoggedIn follows.
 */
using KestovarWords.Engine;
using KestovarWords.Net;
using KestovarWords.PhoneServices;
using Newtonsoft.Json;

namespace KestovarWords.Accounts;

/// How this application is known to Google, as its file says.
public sealed record GoogleServicesConfig([property: JsonProperty("client")] IReadOnlyList<GoogleServicesConfig.Client>? Clients)
{
    public sealed record Client([property: JsonProperty("oauth_client")] IReadOnlyList<OauthClient>? OauthClients);
    public sealed record OauthClient([property: JsonProperty("client_id")] string? ClientId);

    /// <summary>
    /// Takes the first entry at both levels; a missing list or entry gives null rather than an
    /// exception.
    /// </summary>
    public string? WebClientId => Clients?.FirstOrDefault()?.OauthClients?.FirstOrDefault()?.ClientId;
}

/// Signs in with the phone's Google account and takes name and id from the app services.
public abstract class AppServicesLoginPlatform(IAppServicesAuthProvider authProvider, IGoogleSignIn googleSignIn) : IPlatformLoginService
{
    /// A picture is worth no longer wait.
    const double PhotoPatience = 5;

    /// <summary>
    /// Null until InitializeAsync has got the service, so it also marks whether SignInAsync may
    /// run. After a failed try it is still null, and the next call starts over.
    /// </summary>
    IAppServicesAuth? _auth;

    public bool IsAvailable => true;

    /// <summary>
    /// Nothing here clears CurrentUser, so after one successful sign-in this stays true even if a
    /// later one fails.
    /// </summary>
    public bool IsLoggedIn => CurrentUser != UserData.Empty;

    public UserData CurrentUser { get; private set; } = UserData.Empty;

    public async Task<bool> InitializeAsync()
    {
        if (_auth is not null) return true;
        var config = Resources.LoadText("google-services-desktop") is { } text ? GameJson.Read<GoogleServicesConfig>(text) : null;
        googleSignIn.Configure(config?.WebClientId, requestIdToken: true);
        _auth = await authProvider.GetAsync();
        return _auth is not null;
    }

    public async Task<SignInResult> SignInAsync()
    {
        NotInitialized.ThrowUnless(_auth is not null, this);
        try
        {
            var (provider, credential) = CredentialOf(await googleSignIn.SignInAsync());
            var user = await _auth!.SignInAsync(provider, credential);
            CurrentUser = new UserData(user.UserId, user.DisplayName, await LoadPhotoAsync(user.PhotoUrl) ?? Texture.White);
            return SignInResult.Success;
        }
        catch (GoogleSignInException error)
        {
            // Only Google's own error becomes a result; any other exception from the block reaches
            // the caller.
            return error.Status == GoogleSignInStatus.Canceled ? SignInResult.Canceled : SignInResult.Failed;
        }
    }

    protected abstract (AppServicesProvider Provider, string Credential) CredentialOf(GoogleUser user);

    /// An account whose picture can't be had signs in all the same.
    static async Task<Texture?> LoadPhotoAsync(string? address)
    {
        if (string.IsNullOrEmpty(address)) return null;
        using var exchange = new HttpExchange(address, HttpMethod.Get, new Dictionary<string, string>(), null);
        exchange.Send();
        // Whichever comes first ends the wait, so IsDone is checked again: a picture done after 2
        // seconds without an error is read, while one still loading after 5 gives null, and
        // SignInAsync uses a white texture instead.
        await Task.WhenAny(Frames.Until(() => exchange.IsDone), Frames.RealSeconds(PhotoPatience));
        return exchange is { IsDone: true, Error: "" } ? await Texture.ReadAsync(exchange.Received) : null;
    }
}

public sealed class AppServicesGoogleLoginPlatform(IAppServicesAuthProvider authProvider, IGoogleSignIn googleSignIn)
    : AppServicesLoginPlatform(authProvider, googleSignIn)
{
    /// <summary>
    /// Relies on InitializeAsync having asked for the ID token through requestIdToken.
    /// </summary>
    protected override (AppServicesProvider, string) CredentialOf(GoogleUser user) => (AppServicesProvider.Google, user.IdToken);
}

public sealed class AppServicesGooglePlayLoginPlatform(IAppServicesAuthProvider authProvider, IGoogleSignIn googleSignIn)
    : AppServicesLoginPlatform(authProvider, googleSignIn)
{
    protected override (AppServicesProvider, string) CredentialOf(GoogleUser user) => (AppServicesProvider.PlayGames, user.ServerAuthCode ?? "");
}
