using KestovarWords.Engine;

namespace KestovarWords.Data;

/// How stored records are enciphered. The values stand in a settings file; with others no stored record can be read.
public static class RecordCipher
{
    sealed record Settings(string EncryptionKey, string InitialisationVector);

    static readonly Lazy<string> PassPhrase = new(() =>
    {
        var text = Resources.LoadText("Settings/Storage") ?? throw new FileNotFoundException("The game's files are incomplete: Settings/Storage is missing.");
        var settings = GameJson.Read<Settings>(text)!;
        EncryptionUtility.InitialisationVector = Convert.FromHexString(settings.InitialisationVector);
        var labels = settings.EncryptionKey.Split('.');
        return labels[2] + labels[0] + labels[1];
    });

    public static string Encipher(string json)
    {
        var passPhrase = PassPhrase.Value;
        return EncryptionUtility.EncryptAES(json, passPhrase);
    }

    /// Files of older versions hold plain text: what can't be deciphered is taken as it stands.
    public static string Decipher(string text)
    {
        var passPhrase = PassPhrase.Value;
        try
        {
            return EncryptionUtility.DecryptAES(text, passPhrase);
        }
        catch (Exception error) when (error is FormatException or System.Security.Cryptography.CryptographicException)
        {
            return text;
        }
    }
}
