using System.Diagnostics.CodeAnalysis;
using KestovarWords.Data;
using KestovarWords.Engine;
using Newtonsoft.Json;

namespace KestovarWords.Accounts;

public enum LoginType
{
    Guest = 0,
    Dummy = 1,
    Apple = 2,
    GameCenter = 3,
    Google = 4,
    GooglePlayService = 5,
    Facebook = 6,
}

public static class LoginTypes
{
    public static ExternalAccountType ToAccountType(this LoginType type) => type switch
    {
        LoginType.Apple or LoginType.GameCenter => ExternalAccountType.Apple,
        LoginType.Google or LoginType.GooglePlayService => ExternalAccountType.Google,
        LoginType.Facebook => ExternalAccountType.Facebook,
        _ => ExternalAccountType.None,
    };
}

/// How a sign-in ended. Success is 0.
public enum SignInResult
{
    Success = 0,
    Failed = 1,
    Canceled = 2,
}

/// An account as its provider knows it. Without a photo it has a picture of one colour.
public readonly record struct UserData(string Id, string? Name, [property: JsonIgnore] Texture Photo)
{
    public static readonly UserData Empty = new("", "", Texture.White);
}

public sealed record LoginData(UserData UserData, LoginType LoginType);

/// The data come with a success alone.
public sealed record LoginResult(SignInResult Status, LoginData? Data = null);

/// One provider of accounts.
public interface IPlatformLoginService
{
    bool IsAvailable { get; }
    bool IsLoggedIn { get; }
    UserData CurrentUser { get; }

    /// True when it is ready to sign somebody in.
    Task<bool> InitializeAsync();

    Task<SignInResult> SignInAsync();
}

/// A provider from whom the player can sign out again.
public interface IExternalLoginService
{
    void LogOut();
}

/// Signs the player in by the kind of account.
public interface ILoginService
{
    /// True when every provider is ready.
    Task<bool> InitializeAsync(CancellationToken token);

    /// The first account that is signed in, in the order of the providers.
    bool TryGetLastSuccessLoginData([NotNullWhen(true)] out LoginData? data);

    bool IsLoggedIn(LoginType type);

    /// Gives the account at once when it is still signed in.
    Task<LoginResult> LoginAsync(LoginType type);

    IExternalLoginService GetExternalService(LoginType type);

    void LogOut(LoginType type);
}
