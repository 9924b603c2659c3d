using System.Net;
using System.Text;

namespace Mirelglow.Backend;

/// <param name="Signature">Travels in the header <see cref="SignatureHeader"/>; pages have none.</param>
public sealed record ServerAnswer(HttpStatusCode Status, byte[] Body,
    string ContentType = "application/octet-stream", string? Signature = null)
{
    public const string SignatureHeader = "SIG";

    internal static ServerAnswer Page(string text, string type = "text/plain") =>
        new(HttpStatusCode.OK, Encoding.UTF8.GetBytes(text), type + "; charset=utf-8");

    internal static ServerAnswer Page(JsonNode json) => Page(json.ToJsonString(), "application/json");

    /// <summary>Without a body: games take a status from 500 on for a transfer that failed, and send the request again.</summary>
    internal static ServerAnswer Failed(HttpStatusCode status) => new(status, []);
}
