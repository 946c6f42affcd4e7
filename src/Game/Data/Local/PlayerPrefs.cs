namespace KestovarWords.Data;

/// One key of the preferences with its type and its default.
public sealed class BoolPlayerPref(string key, bool defaultValue)
{
    public bool Value { get => KPlayerPrefs.GetBool(key, defaultValue); set => KPlayerPrefs.SetBool(key, value); }

    public void Delete() => KPlayerPrefs.DeleteKey(key);
}

public sealed class StringPlayerPref(string key, string defaultValue)
{
    public string Value { get => KPlayerPrefs.GetString(key, defaultValue); set => KPlayerPrefs.SetString(key, value); }

    public void Delete() => KPlayerPrefs.DeleteKey(key);
}
