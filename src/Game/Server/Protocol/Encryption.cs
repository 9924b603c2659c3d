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
    public static bool IsDecrypted(ReadOnlySpan<byte> bytes) => bytes.IsEmpty || bytes.Length > PlainMark.Length && bytes.StartsWith(PlainMark);

    /// <summary>Only this device can read it again.</summary>
    public static string EncryptLocal(string plain)
    {
        byte[] start = RandomNumberGenerator.GetBytes(StartLength);
        return Digest.Base64([.. start, .. Digest.Encrypt(Encoding.UTF8.GetBytes(plain), LocalKey(), start)]);
    }

    /// <summary>None when the text can't be deciphered.</summary>
    public static string? DecryptLocalAuto(string encrypted)
    {
        try
        {
            byte[] bytes = Convert.FromBase64String(encrypted is ['"', .. var inner, '"'] ? inner : encrypted);
            return Encoding.UTF8.GetString(IsDecrypted(bytes) ? bytes : Digest.Decrypt(bytes[StartLength..], LocalKey(), bytes[..StartLength]));
        }
        catch (Exception error) when (error is FormatException or CryptographicException or ArgumentException)
        {
            return null;
        }
    }

    static byte[] LocalKey() => SHA256.HashData(Encoding.UTF8.GetBytes(DeviceUniqueIdentifier.Get()));
}
