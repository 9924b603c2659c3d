using System.Globalization;

namespace Mirelglow;

/// <summary>The server refused a request, or its answer wasn't signed by it. Callers decide by the error's text.</summary>
public sealed class ErrorException(int code, string? error) : Exception(error)
{
    // The server writes its refusals exactly so.
    const string Opening = "{\"_t\":\"Error\"";

    public readonly int code = code;
    public readonly string? error = error;

    public ErrorException(ErrorRequest? request) : this(request?.code ?? 0, request?.error) { }

    /// <summary>Whether an answer holds a refusal, at whatever place.</summary>
    public static bool IsIn(string answer) => answer.Contains(Opening, StringComparison.Ordinal);

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"Code: {code}, Error: {error}");
}

/// <summary>A refusal as the server writes it.</summary>
public sealed class ErrorRequest : RequestDecoder<ErrorRequest>
{
    [Json] public int code;
    [Json] public string? error;

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"Code: {code}, Error: {error}");
}
