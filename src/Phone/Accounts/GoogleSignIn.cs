using KestovarWords.App;

namespace KestovarWords.Phone;

/// Signs in with one of this machine's accounts; its name is all there is to prove.
public sealed class GoogleSignIn(AccountBook accounts, AskForAccount ask) : IGoogleSignIn
{
    const string Provider = "Google";

    public Behaviour Behaviour { get; } = new();

    public void Configure(string? webClientId, bool requestIdToken) { }

    public async Task<GoogleUser> SignInAsync()
    {
        if (!await Behaviour.IsWillingAsync()) throw new GoogleSignInException(GoogleSignInStatus.Failed);
        var name = await ask(accounts.NamesAt(Provider)) ?? throw new GoogleSignInException(GoogleSignInStatus.Canceled);
        return new GoogleUser(accounts.Use(Provider, name).Name, name);
    }
}
