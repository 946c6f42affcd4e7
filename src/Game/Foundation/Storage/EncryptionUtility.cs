using System.Security.Cryptography;
using System.Text;

namespace KestovarWords;

/// The cipher of the stored records: AES in CBC mode, the text as UTF-8, the result as Base64.
public static class EncryptionUtility
{
    const int KeyLength = 16;

    /// Belongs to the files' format: with another one no stored record can be read.
    public static byte[] InitialisationVector { get; set; } = Convert.FromHexString("5e0b3c9a17d2f4608ab1c3e5d7f90214");

    public static string EncryptAES(string dataString, string passPhrase)
    {
        using var cipher = CreateCipher(passPhrase);
        return Convert.ToBase64String(cipher.EncryptCbc(Encoding.UTF8.GetBytes(dataString), InitialisationVector));
    }

    public static string DecryptAES(string sourceString, string passPhrase)
    {
        using var cipher = CreateCipher(passPhrase);
        var plain = cipher.DecryptCbc(Convert.FromBase64String(sourceString), InitialisationVector);
        using var reader = new StreamReader(new MemoryStream(plain), Encoding.UTF8, detectEncodingFromByteOrderMarks: true);
        return reader.ReadToEnd();
    }

    static Aes CreateCipher(string passPhrase)
    {
        var cipher = Aes.Create();
        cipher.Key = Encoding.ASCII.GetBytes(passPhrase[..KeyLength]);
        return cipher;
    }
}
