using System.Security.Cryptography;
using System.Text;

namespace Mirelglow.Backend;

/// <summary>The cipher of requests and answers: AES in CBC mode over UTF-8, the last block filled with zeros.</summary>
public static class MessageCipher
{
    /// <summary>In bytes; also the length of the key and the start value.</summary>
    public const int BlockSize = 16;

    public static byte[] Encrypt(string text, byte[] key, byte[] start)
    {
        using var aes = Aes.Create();
        aes.Key = key;
        return aes.EncryptCbc(Encoding.UTF8.GetBytes(text), start, PaddingMode.Zeros);
    }

    /// <summary>Another key gives nonsense, not an error: only the signature tells.</summary>
    /// <exception cref="CryptographicException">The bytes are no whole blocks.</exception>
    public static string Decrypt(ReadOnlySpan<byte> bytes, byte[] key, byte[] start)
    {
        using var aes = Aes.Create();
        aes.Key = key;
        return TextOf(aes.DecryptCbc(bytes, start, PaddingMode.None).AsSpan().TrimEnd((byte)0));
    }

    /// <summary>UTF-8, without the mark that some writers put first.</summary>
    public static string TextOf(ReadOnlySpan<byte> plain) =>
        Encoding.UTF8.GetString(plain.StartsWith(Encoding.UTF8.Preamble) ? plain[Encoding.UTF8.Preamble.Length..] : plain);
}
