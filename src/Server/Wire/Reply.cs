namespace Mirelglow.Backend;

/// <summary>What a service answers, before it is sealed.</summary>
readonly record struct Reply(string Text, bool IsAlwaysEnciphered = false)
{
    public static Reply Nothing => new("");

    public static implicit operator Reply(JsonNode? json) => new(json?.ToJsonString() ?? "");
}
