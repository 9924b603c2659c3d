using System.Net;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace Mirelglow.Backend;

/// <summary>Opens one request of a game and seals the answer to it, enciphered unless the request came in the clear.</summary>
sealed class Envelope(ProtocolKeys keys, ServerRequest request)
{
    const int LongestRandomData = 64;

    // Digits only: it ends the signed text, and with free bytes there a known signature could be continued to a new one.
    readonly string randomData = request.Header("r") is { Length: <= LongestRandomData } text && text.All(char.IsAsciiHexDigit) ? text : "";
    bool isPlain;

    /// <summary>Stands for the body and the random text together.</summary>
    public string Signature { get; } = request.Header("sig") ?? "";

    /// <exception cref="Refusal">The body isn't signed with our keys.</exception>
    public string Open(byte[] body)
    {
        if (body.Length > 0 && body.Length % MessageCipher.BlockSize == 0 && keys.Decrypt(body) is var deciphered && IsSigned(deciphered))
            return deciphered;
        string plain = Encoding.UTF8.GetString(body);
        isPlain = IsSigned(plain);
        return isPlain ? plain : throw new Refusal("SignatureWrong", HttpStatusCode.Forbidden);
    }

    bool IsSigned(string text) => randomData != "" && CryptographicOperations.FixedTimeEquals(
        MemoryMarshal.AsBytes(keys.SignRequest(text, randomData).AsSpan()), MemoryMarshal.AsBytes(Signature.AsSpan()));

    public ServerAnswer Seal(Reply reply, HttpStatusCode status = HttpStatusCode.OK)
    {
        byte[] body = isPlain && !reply.IsAlwaysEnciphered ? Encoding.UTF8.GetBytes(reply.Text) : keys.Encrypt(reply.Text);
        return new ServerAnswer(status, body, Signature: keys.SignAnswer(reply.Text, randomData));
    }
}
