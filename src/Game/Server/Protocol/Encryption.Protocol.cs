using System.Security.Cryptography;
using Mirelglow.Backend;

namespace Mirelglow;

// What the game and its server send each other. Both hold the same key and start value.
public static partial class Encryption
{
    static byte[] keyAes => ServerSecrets.Keys?.Key ?? [];
    static byte[] ivAes => ServerSecrets.Keys?.Start ?? [];

    /// <summary>Without a key the game can't understand its server.</summary>
    public static bool HasProtocolKey => ServerSecrets.Keys != null;

    public static byte[] EncryptStringToBytesAES(string plainText) => EncryptStringToBytesAES(plainText, keyAes, ivAes);

    public static byte[] EncryptStringToBytesAES(string plainText, byte[] Key, byte[] IV)
    {
        ArgumentException.ThrowIfNullOrEmpty(plainText);
        CheckKey(Key, IV);
        return MessageCipher.Encrypt(plainText, Key, IV);
    }

    /// <summary>None for no bytes, and for bytes that another key has enciphered.</summary>
    public static string? DecryptStringFromBytesAES(byte[]? cipherText) => DecryptStringFromBytesAES(cipherText, keyAes, ivAes);

    /// <exception cref="FormatException">The length is wrong.</exception>
    public static string? DecryptStringFromBytesAES(byte[]? cipherText, byte[] Key, byte[] IV)
    {
        if (cipherText is not { Length: > 0 }) return null;
        if (cipherText.Length % MessageCipher.BlockSize != 0)
            throw new FormatException($"Encrypted length is not divided to 16 ({cipherText.Length})");
        CheckKey(Key, IV);
        try
        {
            return MessageCipher.Decrypt(cipherText, Key, IV);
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
