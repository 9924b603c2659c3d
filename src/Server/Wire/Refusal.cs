using System.Net;

namespace Mirelglow.Backend;

/// <summary>Ends a request and takes back all that it has changed. Games decide by the error's text.</summary>
sealed class Refusal(string error, HttpStatusCode status = HttpStatusCode.Conflict) : Exception(error)
{
    public HttpStatusCode Status => status;

    public static Refusal InvalidArguments() => new("InvalidArguments", HttpStatusCode.BadRequest);
    public static Refusal NotLoggedIn() => new("AuthenticationException", HttpStatusCode.Unauthorized);
    public static Refusal Overloaded() => new("ServerOverloaded", HttpStatusCode.TooManyRequests);

    // Games know it by its first characters: the tag stands first, and no blank anywhere.
    public JsonObject ToJson() => new() { ["_t"] = "Error", ["code"] = (int)status, ["error"] = Message };
}
