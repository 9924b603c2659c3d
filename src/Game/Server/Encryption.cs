namespace Mirelglow;

/// <summary>Digests and ciphers of saves, settings and requests.</summary>
public static partial class Encryption
{
    public static string Sha1ToBase64(string text) => Digest.Base64(Digest.Sha1(text));

    /// <summary>A plain JSON text, not an enciphered one.</summary>
    public static bool IsDecrypted(string text) => text.StartsWith('{');

    public static string EncryptLocal(string plain) => throw new NotImplementedException();

    /// <summary>None when the text can't be deciphered.</summary>
    public static string? DecryptLocalAuto(string encrypted) => throw new NotImplementedException();
}
