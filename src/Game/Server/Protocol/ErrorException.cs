using System.Globalization;

namespace Mirelglow;

/// <summary>The server refused a request, or its answer wasn't signed by it. Callers decide by the error's text.</summary>
[Tagged("Error")]
public sealed class ErrorException : Exception, IRecord, IExtraJson
{
    /// <summary>The only one that the game raises by itself.</summary>
    public const string SignatureIsWrong = "Signature is wrong";
    public const string ServerOverloaded = "ServerOverloaded", NewerSaveExists = "NewerSaveExists", TooManyDevices = "TooManyDevices",
        AuthenticationException = "AuthenticationException", InvalidArguments = "InvalidArguments",
        LoginCredentialsWrong = "LoginCredentialsWrong", UnknownQuest = "UnknownQuest", AlreadyRewarded = "AlreadyRewarded";

    // The server writes its refusals exactly so.
    const string Opening = "{\"_t\":\"Error\"";

    [Json] public int code;
    [Json] public string? error;

    public ErrorException() { }
    public ErrorException(int code, string? error) => (this.code, this.error) = (code, error);
    public ErrorException(ErrorRequest request) : this(request.code, request.error) { }

    public override string Message => error ?? "";

    /// <summary>Whether an answer holds a refusal, at whatever place.</summary>
    public static bool IsIn(string answer) => answer.Contains(Opening, StringComparison.Ordinal);

    void IExtraJson.WriteExtras(JsonObject json) => json.Add(nameof(HResult), HResult);
    void IExtraJson.ReadExtras(JsonObject json) => HResult = json.GetInt(nameof(HResult));

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"Code: {code}, Error: {error}");
}

/// <summary>A refusal as the server writes it.</summary>
public sealed class ErrorRequest : RequestDecoder<ErrorRequest>
{
    [Json] public int code;
    [Json] public string? error;

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"Code: {code}, Error: {error}");
}
