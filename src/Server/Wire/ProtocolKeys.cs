using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;
using System.Text;

namespace Mirelglow.Backend;

/// <summary>What only a server and its games know: the key of their messages, and the texts that make a signature theirs.</summary>
public sealed class ProtocolKeys
{
    const string KeyName = "requestKey", StartName = "requestStart";
    const string RequestSalt1 = "requestSalt1", RequestSalt2 = "requestSalt2", AnswerSalt1 = "answerSalt1", AnswerSalt2 = "answerSalt2";

    static readonly string[] names = [KeyName, StartName, RequestSalt1, RequestSalt2, AnswerSalt1, AnswerSalt2];

    readonly Dictionary<string, string> settings = [];

    ProtocolKeys(Func<string, string?> setting)
    {
        foreach (string name in names) settings[name] = setting(name)!;
        Key = Convert.FromBase64String(settings[KeyName]);
        Start = Convert.FromBase64String(settings[StartName]);
    }

    public byte[] Key { get; }
    public byte[] Start { get; }

    /// <summary>Under the names that they have in a game's settings.</summary>
    public IReadOnlyDictionary<string, string> Settings => settings;

    public static ProtocolKeys Create() => new(_ => Convert.ToBase64String(RandomNumberGenerator.GetBytes(MessageCipher.BlockSize)));

    /// <param name="problem">Names the setting, never its value.</param>
    public static bool TryRead(Func<string, string?> setting, [NotNullWhen(true)] out ProtocolKeys? keys,
        [NotNullWhen(false)] out string? problem)
    {
        (keys, problem) = (null, null);
        foreach (string name in names)
        {
            string? value = setting(name);
            if (string.IsNullOrEmpty(value)) problem ??= $"\"{name}\" is missing";
            else if (name is KeyName or StartName && !IsBlock(value))
                problem ??= $"\"{name}\" is not the Base64 of {MessageCipher.BlockSize} bytes";
        }
        if (problem != null) return false;
        keys = new ProtocolKeys(setting);
        return true;
    }

    static bool IsBlock(string text) =>
        Convert.TryFromBase64String(text, new byte[MessageCipher.BlockSize], out int length) && length == MessageCipher.BlockSize;

    public byte[] Encrypt(string text) => MessageCipher.Encrypt(text, Key, Start);
    public string Decrypt(ReadOnlySpan<byte> bytes) => MessageCipher.Decrypt(bytes, Key, Start);

    /// <param name="body">The plain text, also when it travels enciphered.</param>
    /// <param name="randomData">The request's own text: no signature fits another request, or the answer to one.</param>
    public string SignRequest(string body, string randomData) => Sign(settings[RequestSalt1] + body + settings[RequestSalt2] + randomData);

    /// <inheritdoc cref="SignRequest"/>
    public string SignAnswer(string body, string randomData) => Sign(settings[AnswerSalt1] + body + settings[AnswerSalt2] + randomData);

    static string Sign(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));
}
