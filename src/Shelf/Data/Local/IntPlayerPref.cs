/*
 * Ties one key of KPlayerPrefs to a default, which Value gives again after Delete.
 */
namespace KestovarWords.Data;

public sealed class IntPlayerPref(string key, int defaultValue)
{
    public int Value { get => KPlayerPrefs.GetInt(key, defaultValue); set => KPlayerPrefs.SetInt(key, value); }

    public void Delete() => KPlayerPrefs.DeleteKey(key);
}
