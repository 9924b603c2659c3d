using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;

namespace Mirelglow;

/// <summary>Digests and ciphers of saves, settings and requests.</summary>
public static partial class Encryption
{
    const int StartLength = 16;

    // Texts of old versions that were kept in the clear begin with this.
    static ReadOnlySpan<byte> PlainMark => "/*json*/"u8;

    public static string Sha1ToBase64(string text) => Digest.Base64(Digest.Sha1(text));

    /// <summary>A number that always stands for the same text; it may be negative.</summary>
    public static int Sha1ToInt(string text) => BinaryPrimitives.ReadInt32LittleEndian(Digest.Sha1(text));

    /// <summary>A plain JSON text, not an enciphered one.</summary>
    public static bool IsDecrypted(string text) => text.StartsWith('{');

    public static bool IsDecrypted(ReadOnlySpan<byte> bytes) =>
        bytes.IsEmpty || bytes.Length > PlainMark.Length && bytes.StartsWith(PlainMark);

    public static byte[] DeviceIdHash => Digest.Sha1(DeviceUniqueIdentifier.Get());

    /// <summary>Only this device can read it again.</summary>
    public static string EncryptLocal(string plain)
    {
        byte[] start = RandomNumberGenerator.GetBytes(StartLength);
        return Digest.Base64([.. start, .. WithLocalKey(key => EncryptStringToBytes(plain, key, start))]);
    }

    /// <summary>The text goes in behind a byte-order mark.</summary>
    public static byte[] EncryptStringToBytes(string plainText, byte[] Key, byte[] IV)
    {
        CheckKey(Key, IV);
        return Digest.Encrypt([.. Encoding.UTF8.Preamble, .. Encoding.UTF8.GetBytes(plainText)], Key, IV);
    }

    /// <summary>For stored JSON that may or may not be protected.</summary>
    public static string? AutoDecryptJson(string? data) => string.IsNullOrEmpty(data) || IsDecrypted(data) ? data : DecryptLocalAuto(data);
    public static string? AutoDecryptJson(byte[] data) => AutoDecryptJson(Encoding.UTF8.GetString(data));

    /// <summary>None when the text can't be deciphered.</summary>
    public static string? DecryptLocalAuto(string encrypted)
    {
        try
        {
            byte[] bytes = Convert.FromBase64String(encrypted is ['"', .. var inner, '"'] ? inner : encrypted);
            return Backend.MessageCipher.TextOf(IsDecrypted(bytes)
                ? bytes
                : WithLocalKey(key => Digest.Decrypt(bytes[StartLength..], key, bytes[..StartLength])));
        }
        catch (Exception error) when (error is FormatException or CryptographicException or ArgumentException)
        {
            return null;
        }
    }

    public static void ClearKey(byte[] key) => CryptographicOperations.ZeroMemory(key);

    static byte[] WithLocalKey(Func<byte[], byte[]> work)
    {
        byte[] key = SHA256.HashData(Encoding.UTF8.GetBytes(DeviceUniqueIdentifier.Get()));
        try
        {
            return work(key);
        }
        finally
        {
            ClearKey(key);
        }
    }
}
