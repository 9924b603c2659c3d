using System.Security.Cryptography;
using System.Text;

namespace Mirelglow;

/// <summary>
/// A server's answer was not signed as it must be. Only its length and digest are told: the answer may hold a login, and
/// the signature that it should have had would let others sign their own.
/// </summary>
public sealed class SignatureWrongStat() : GameStat(EStatisticEvent.SignatureWrong)
{
    [Json] public string? outsig, requestUrl, text, responseHeader;

    public static void SendSignatureWrong(string? outsig, string? url, string text, string? responseHeader)
    {
        if (The.setup is not { statisticEnabled: true, levelOfStatistic: > 0 }) return;
        byte[] body = Encoding.UTF8.GetBytes(text);
        StatisticCollector.Add(new SignatureWrongStat
        {
            // The query may hold a login too.
            outsig = outsig,
            requestUrl = url?.Split('?')[0],
            responseHeader = responseHeader,
            text = $"{body.Length} bytes, {Convert.ToHexStringLower(SHA256.HashData(body))}",
        });
        StatisticCollector.Apply();
    }

    public override List<StatisticParameter>? GetParameters() => null;
}
