using System.Security.Cryptography;
using System.Text;
using KestovarWords.Data;
using KestovarWords.Engine;
using Newtonsoft.Json;

namespace KestovarWords.Phone;

/// An account at a provider. Its id opens the player who is connected with it, so nobody can guess it from the name.
public sealed record Account(string Provider, string Name, string Id)
{
    /// Proves a sign-in to others, and tells them whose it is.
    [JsonIgnore]
    public string Token => $"{Id} {Name}";

    public bool IsOf(string provider, string name) => Provider == provider && Name.Equals(name, StringComparison.OrdinalIgnoreCase);
}

/// The accounts that are known on this machine, as a phone knows those of its owner. Who gives the same name is the same person, wherever the game
/// keeps its data. Several open games share the file: each looks into it anew, one at a time.
public sealed class AccountBook(string file) : IKnownAccounts
{
    const int IdLength = 32, OlderIdLength = 16;

    /// Of a hundredth of a second each. Writing takes another game no more than a few.
    const int MostWaits = 500;

    /// The one used last comes first.
    public Task<IReadOnlyList<string>> NamesAtAsync(string provider) => Task.Run<IReadOnlyList<string>>(() =>
    {
        using var turn = TakeTurn();
        return [.. Load().Where(account => account.Provider == provider).Select(account => account.Name)];
    });

    /// A name that is used for the first time gets its id. Throws if that can't be kept: its player would be lost.
    public Task<Account> UseAsync(string provider, string name) => Task.Run(() =>
    {
        using var turn = TakeTurn();
        var accounts = Load();
        var place = accounts.FindIndex(known => known.IsOf(provider, name));
        if (place == 0) return accounts[0];
        var account = place < 0 ? new Account(provider, name, RandomNumberGenerator.GetHexString(IdLength, lowercase: true)) : accounts[place];
        accounts.Remove(account);
        accounts.Insert(0, account);
        Save(accounts);
        return account;
    });

    /// Null for a name that isn't used, or no longer.
    public Task<Account?> FindAsync(string provider, string name) => Task.Run(() =>
    {
        using var turn = TakeTurn();
        return Load().Find(account => account.IsOf(provider, name));
    });

    public Task ForgetAsync(IReadOnlyCollection<string> ids) => Task.Run(() =>
    {
        using var turn = TakeTurn();
        var accounts = Load();
        if (accounts.RemoveAll(account => ids.Contains(account.Id)) > 0) Save(accounts);
    });

    void Save(List<Account> accounts) => AtomicFile.WriteAllText(file, JsonConvert.SerializeObject(accounts, Formatting.Indented));

    FileStream TakeTurn()
    {
        AtomicFile.CreateFolder(Path.GetDirectoryName(file)!);
        for (var waits = 0; ; waits++)
        {
            try
            {
                return new FileStream(file + ".lock", FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (waits < MostWaits)
            {
                Thread.Sleep(10);
            }
        }
    }

    List<Account> Load()
    {
        if (!Path.Exists(file)) return [];
        try
        {
            var accounts = JsonConvert.DeserializeObject<List<Account>>(File.ReadAllText(file));
            if (accounts?.TrueForAll(static account => account is { Provider: not null, Name: not null }) != true) throw new JsonException("They are incomplete.");
            return accounts.ConvertAll(static account => account.Id is null ? account with { Id = OlderId(account) } : account);
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            AtomicFile.SetAside(file, $"The known accounts can't be read: {error.Message}");
            return [];
        }
    }

    /// Accounts of older versions have none written down: it came from the name, and their players are known by it.
    static string OlderId(Account account) =>
        Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes($"{account.Provider}:{account.Name.ToUpperInvariant()}")))[..OlderIdLength];
}
