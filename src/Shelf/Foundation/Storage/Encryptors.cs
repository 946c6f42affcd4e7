using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace KestovarWords.Shared;

public interface IEncryptor
{
    string Encrypt(string text);
    string Decrypt(string text);
}

public sealed class EncryptionException : Exception
{
    public EncryptionException(Exception inner) : base(nameof(EncryptionException), inner) { }

    public EncryptionException(string message) : base(message) { }
}

/// Enciphers texts with a pass phrase, in a form that other programs of the house read too: its key and vector must stay as they are.
public sealed class RijndaelEncryptor : IEncryptor
{
    readonly byte[] _iv = new byte[16];
    readonly byte[] _key = new byte[32];

    public RijndaelEncryptor(string password)
    {
        if (string.IsNullOrEmpty(password)) throw new ArgumentNullException(nameof(password));
        Fill(_key, password);
        Fill(_iv, password.Length.ToString(CultureInfo.InvariantCulture));
    }

    public string Encrypt(string text) => Convert.ToBase64String(Encrypt(Encoding.UTF8.GetBytes(text)));

    public string Decrypt(string text) => Encoding.UTF8.GetString(Decrypt(Convert.FromBase64String(text))).TrimEnd('\0');

    public byte[] Encrypt(byte[] plain) => Guard(aes => aes.EncryptCbc(plain, _iv));

    /// As long as the cipher bytes: zeros follow the plain ones.
    public byte[] Decrypt(byte[] cipher) => Guard(aes =>
    {
        var buffer = new byte[cipher.Length];
        aes.DecryptCbc(cipher, _iv).CopyTo(buffer, 0);
        return buffer;
    });

    byte[] Guard(Func<Aes, byte[]> work)
    {
        try
        {
            using var aes = Aes.Create();
            aes.Key = _key;
            return work(aes);
        }
        catch (Exception error)
        {
            throw new EncryptionException(error);
        }
    }

    static void Fill(byte[] target, string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        Array.Copy(bytes, target, Math.Min(bytes.Length, target.Length));
    }
}

/// Leaves texts as they are.
public sealed class EmptyEncryptor : IEncryptor
{
    public string Encrypt(string text) => text;

    public string Decrypt(string text) => text;
}

public static class Md5Hash
{
    public static string ComputeHash(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));
}
