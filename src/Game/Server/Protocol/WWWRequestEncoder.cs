using System.Security.Cryptography;
using System.Text;

namespace Mirelglow;

/// <summary>Requests of the game server: signed, and enciphered unless that is switched off.</summary>
public static partial class WWWRequestEncoder
{
    /// <summary>None when this build talks to no server.</summary>
    public static WWWRequest? EncodeRequestWWWPost(AbstractRequest request) => EncodeRequestToUrl(request, The.setup.LobbyServerAddress);

    public static WWWRequest? EncodeRequestToUrl(AbstractRequest request, string? lobbyServerAddress) =>
        Auth.IsAuthEnabled() ? Encode(request, request.Serialize(), lobbyServerAddress) : null;

    /// <summary>The records of the list are the body; the request gives the address and the login.</summary>
    public static WWWRequest? EncodeRequestWWWPostArray(AbstractRequest? request, IEnumerable<AbstractRequest> list) =>
        EncodeRequestToUrlArray(request, list, The.setup.LobbyServerAddress);

    public static WWWRequest? EncodeRequestToUrlArray(AbstractRequest? request,
        IEnumerable<AbstractRequest> list, string? lobbyServerAddress) =>
        request == null ? null : Encode(request, $"[{string.Join(',', list.Select(item => item.Serialize()))}]", lobbyServerAddress);

    /// <summary>A signed request without a body: its login travels in the address, so the address is not for the log.</summary>
    public static WWWRequest EncodeRequestWWWGet(AbstractRequest request, string? lobbyServerAddress)
    {
        string query = string.Join('&', (request.additionalHeaders ?? []).Select(header => $"{header.Name}={header.Value}")),
            randomData = GetRandomData();
        return new WWWRequest(new NetRequest($"{lobbyServerAddress}{request.url}?{query}&r={randomData}&sig={GetSig(query, randomData)}"),
            randomData);
    }

    static WWWRequest? Encode(AbstractRequest request, string body, string? lobbyServerAddress)
    {
        // Without them nobody could read the request, or tell it from a forged one.
        if (ServerChoice.IsOffline || !Encryption.HasProtocolKey) return null;
        string randomData = request.randomData ?? GetRandomData();
        var message = new NetRequest(lobbyServerAddress + request.url)
        {
            Method = "POST",
            Body = GlobalSetup.encryptRequests ? Encryption.EncryptStringToBytesAES(body) : Encoding.UTF8.GetBytes(body),
        };
        message.Headers.AddRange([("Content-Type", "application/json"), ("r", randomData), ("sig", GetSig(body, randomData))]);
        message.Headers.AddRange(request.additionalHeaders ?? []);
        return new WWWRequest(message, randomData);
    }

    /// <summary>Ten to fifteen random characters, as digits.</summary>
    public static string GetRandomData()
    {
        const int FirstCharacter = 26, LastCharacter = 64;
        var text = new List<byte>();
        do text.Add((byte)RandomNumberGenerator.GetInt32(FirstCharacter, LastCharacter + 1));
        while (text.Count < RandomNumberGenerator.GetInt32(10, 16));
        return Digest.Hex([.. text]);
    }

    /// <summary>Over the plain text, also when the body is enciphered.</summary>
    public static string GetSig(string body, string randomData) => ServerSecrets.Keys?.SignRequest(body, randomData) ?? "";
}
