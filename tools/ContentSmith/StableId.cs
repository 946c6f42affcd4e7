using System.Security.Cryptography;
using System.Text;

namespace KestovarWords.ContentSmith;

/// Names for things that players' devices remember: the same parts give the same identity on every run.
public static class StableId
{
    public static Guid Of(params ReadOnlySpan<object> parts)
    {
        var bytes = SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', parts.ToArray())))[..16];
        bytes[6] = (byte)(bytes[6] & 0x0F | 0x80);
        bytes[8] = (byte)(bytes[8] & 0x3F | 0x80);
        return new Guid(bytes, bigEndian: true);
    }
}
