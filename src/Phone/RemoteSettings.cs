using KestovarWords.PhoneServices;

namespace KestovarWords.Phone;

/// Settings that the program has brought along. They are complete at once, or as soon as what they tell of is ready.
public sealed class RemoteSettings(Dictionary<string, string> settings, Task? ready = null) : IRemoteSettings
{
    public event Action? Completed;

    public void ForceUpdate() => UpdateAsync().AvoidUnobserved();

    public string? GetString(string key) => settings.GetValueOrDefault(key);

    async Task UpdateAsync()
    {
        if (ready is not null) await ready;
        Completed?.Invoke();
    }
}
