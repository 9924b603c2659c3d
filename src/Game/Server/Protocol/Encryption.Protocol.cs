using System.Security.Cryptography;
using System.Text;

namespace Mirelglow;

// What the game and its server send each other. Both hold the same key and start value.
public static partial class Encryption
{
    const int BlockSize = 16;

    static byte[] keyAes => ServerSecrets.Key;
    static byte[] ivAes => ServerSecrets.Start;

    /// <summary>Without a key the game can't understand its server.</summary>
    public static bool HasProtocolKey => keyAes.Length > 0 && ivAes.Length > 0;

    public static byte[] EncryptStringToBytesAES(string plainText) => EncryptStringToBytesAES(plainText, keyAes, ivAes);

    public static byte[] EncryptStringToBytesAES(string plainText, byte[] Key, byte[] IV)
    {
        ArgumentException.ThrowIfNullOrEmpty(plainText);
        CheckKey(Key, IV);
        return Digest.Encrypt(Encoding.UTF8.GetBytes(plainText), Key, IV, PaddingMode.Zeros);
    }

    /// <summary>None for no bytes, and for bytes that another key has enciphered.</summary>
    public static string? DecryptStringFromBytesAES(byte[]? cipherText) => DecryptStringFromBytesAES(cipherText, keyAes, ivAes);

    /// <exception cref="FormatException">The length is wrong.</exception>
    public static string? DecryptStringFromBytesAES(byte[]? cipherText, byte[] Key, byte[] IV)
    {
        if (cipherText is not { Length: > 0 }) return null;
        if (cipherText.Length % BlockSize != 0) throw new FormatException($"Encrypted length is not divided to 16 ({cipherText.Length})");
        CheckKey(Key, IV);
        try
        {
            return TextOf(Digest.Decrypt(cipherText, Key, IV, PaddingMode.None)).TrimEnd('\0');
        }
        catch (CryptographicException error)
        {
            Logger.LogError(error.ToString());
            return null;
        }
    }

    static void CheckKey(byte[] key, byte[] start)
    {
        if (key.Length == 0 || start.Length == 0) throw new ArgumentException("No key for messages of the server is set.", "Key");
    }
}
