/*
 * Brings the account providers together, keyed by the kind of login. InitializeAsync readies them
 * one after another, and the other methods then ask the providers themselves, mostly through Find.
 * Who is signed in is known to the providers alone, so nothing here needs updating after a login
 * or logout.
 */
using System.Diagnostics.CodeAnalysis;
using KestovarWords.Engine;

namespace KestovarWords.Accounts;

public sealed class LoginService(OrderedDictionary<LoginType, IPlatformLoginService> services) : ILoginService
{
    /// No provider is worth a longer look at the loading screen.
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(2);

    public async Task<bool> InitializeAsync(CancellationToken token)
    {
        // The first provider that is not ready ends the loop, and those after it are not
        // initialised. Each has its own two seconds, so four slow ones may take nearly eight.
        foreach (var (type, service) in services)
            if (!await IsReadyAsync(type, service, token))
                return false;
        return true;
    }

    public bool TryGetLastSuccessLoginData([NotNullWhen(true)] out LoginData? data)
    {
        data = services.Where(static known => known.Value.IsLoggedIn).Select(static known => new LoginData(known.Value.CurrentUser, known.Key)).FirstOrDefault();
        return data is not null;
    }

    public bool IsLoggedIn(LoginType type) => Find<IPlatformLoginService>(type).IsLoggedIn;

    public async Task<LoginResult> LoginAsync(LoginType type)
    {
        var service = Find<IPlatformLoginService>(type);
        var status = service.IsLoggedIn ? SignInResult.Success : await service.SignInAsync();
        return new LoginResult(status, status == SignInResult.Success ? new LoginData(service.CurrentUser, type) : null);
    }

    public IExternalLoginService GetExternalService(LoginType type) => Find<IExternalLoginService>(type);

    public void LogOut(LoginType type)
    {
        // Looked up before the login is checked, so a provider without IExternalLoginService, such
        // as the guest one, throws even when nobody is signed in.
        var service = GetExternalService(type);
        if (IsLoggedIn(type)) service.LogOut();
    }

    /// A provider that fails or hangs costs its own accounts, never the game.
    static async Task<bool> IsReadyAsync(LoginType type, IPlatformLoginService service, CancellationToken token)
    {
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(token);
        patience.CancelAfter(Patience);
        try
        {
            return await service.InitializeAsync().WithFastCancellationSafe(patience.Token) && !token.IsCancellationRequested;
        }
        catch (Exception error)
        {
            Log.Exception(error, type);
            return false;
        }
    }

    /// <summary>
    /// A kind with no entry and a provider that is not a T both come out as null here, and so end
    /// in the same exception.
    /// </summary>
    T Find<T>(LoginType type) where T : class =>
        services.GetValueOrDefault(type) as T ?? throw new NotImplementedException($"[{nameof(LoginService)}] Sign in with {type} is not implemented.");
}
