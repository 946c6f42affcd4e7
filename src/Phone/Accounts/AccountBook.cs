using System.Security.Cryptography;
using System.Text;
using KestovarWords.Engine;
using Newtonsoft.Json;

namespace KestovarWords.Phone;

/// An account at a provider. Who gives the same name is the same person, wherever the game keeps its data.
public sealed record Account(string Provider, string Name)
{
    [JsonIgnore]
    public string Id => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes($"{Provider}:{Name.ToUpperInvariant()}")))[..16];
}

/// The accounts that are known on this machine, as a phone knows those of its owner.
public sealed class AccountBook(string file)
{
    List<Account>? _accounts;

    List<Account> Accounts => _accounts ??= Load();

    public IReadOnlyList<string> NamesAt(string provider) => [.. Accounts.Where(account => account.Provider == provider).Select(account => account.Name)];

    /// The one used last comes first.
    public Account Use(string provider, string name)
    {
        var account = Accounts.Find(known => known.Id == new Account(provider, name).Id) ?? new Account(provider, name);
        Accounts.Remove(account);
        Accounts.Insert(0, account);
        AtomicFile.WriteAllText(file, JsonConvert.SerializeObject(Accounts, Formatting.Indented));
        return account;
    }

    List<Account> Load()
    {
        try
        {
            return File.Exists(file) && JsonConvert.DeserializeObject<List<Account>>(File.ReadAllText(file)) is { } accounts ? accounts : [];
        }
        catch (JsonException error)
        {
            Log.Warning($"The known accounts can't be read: {error.Message}");
            return [];
        }
    }
}
