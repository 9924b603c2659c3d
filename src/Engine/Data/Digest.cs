using System.Security.Cryptography;
using System.Text;

namespace Glow;

/// <summary>
/// Digests and ciphers that servers and stored files expect. The digests are old and guard against mistakes,
/// not against attackers. Keys come from the settings, never from the code.
/// </summary>
public static class Digest
{
    public static byte[] Sha1(string text) => SHA1.HashData(Encoding.UTF8.GetBytes(text));

    /// <summary>Lower-case digits, two for each byte.</summary>
    public static string Hex(byte[] bytes) => Convert.ToHexStringLower(bytes);
    public static string Base64(byte[] bytes) => Convert.ToBase64String(bytes);

    /// <summary>AES in CBC mode.</summary>
    public static byte[] Encrypt(byte[] bytes, byte[] key, byte[] start, PaddingMode padding = PaddingMode.PKCS7)
    {
        using var aes = Aes.Create();
        aes.Key = key;
        return aes.EncryptCbc(bytes, start, padding);
    }

    /// <summary>AES in CBC mode. Throws a <see cref="CryptographicException"/> when length or padding can't be right.</summary>
    public static byte[] Decrypt(byte[] bytes, byte[] key, byte[] start, PaddingMode padding = PaddingMode.PKCS7)
    {
        using var aes = Aes.Create();
        aes.Key = key;
        return aes.DecryptCbc(bytes, start, padding);
    }
}
