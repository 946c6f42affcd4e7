/*
 * Signs in by asking for a name and letting the account book find or add its account. Success
 * returns the account's token; a refusal, a cancelled choice or a failing book ends in a
 * GoogleSignInException with a matching status.
 */
using KestovarWords.Engine;
using KestovarWords.PhoneServices;

namespace KestovarWords.Phone;

/// Signs in with one of this machine's accounts; choosing its name is all it takes.
public sealed class GoogleSignIn(AccountBook accounts, AskForAccount ask) : IGoogleSignIn
{
    const string Provider = "Google";

    public Behaviour Behaviour { get; } = new();

    public void Configure(string? webClientId, bool requestIdToken) { }

    public async Task<GoogleUser> SignInAsync()
    {
        if (!await Behaviour.IsWillingAsync()) throw new GoogleSignInException(GoogleSignInStatus.Failed);
        try
        {
            var name = await ask(await accounts.NamesAtAsync(Provider)) ?? throw new GoogleSignInException(GoogleSignInStatus.Canceled);
            var account = await accounts.UseAsync(Provider, name);
            return new GoogleUser(account.Token, account.Token);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Reached, for example, when another game holds the book's lock for more than about
            // five seconds.
            Log.Exception(error);
            throw new GoogleSignInException(GoogleSignInStatus.Failed);
        }
    }
}
