using System.Text.Json;

namespace Mirelglow.Backend;

/// <summary>
/// JSON that a game sent. Games leave out what is empty, 0 or false; a value of the wrong kind or size is a <see cref="Refusal"/>.
/// </summary>
sealed class Fields(JsonElement json)
{
    const int LongestText = 256;

    public static Fields Parse(string text) => new(Reading(() => JsonElement.Parse(text)));

    /// <summary>The elements, when this is a list.</summary>
    public IEnumerable<Fields> Items(int most) => Elements(json, most).Select(item => new Fields(item));

    /// <summary>Of a member that is an object with names of its own choice.</summary>
    public List<(string Name, Fields Value)> Table(string name) =>
        Member(name) is { } table
            ? Reading(() => table.EnumerateObject().Select(member => (member.Name, new Fields(member.Value))).ToList())
            : [];

    public string Text(string name, int longest = LongestText) => Member(name) is { } value ? Text(value, longest) : "";

    public List<string> Texts(string name, int most) =>
        Member(name) is { } list ? [.. Elements(list, most).Select(item => Text(item, LongestText))] : [];

    /// <summary>Of a Base64 text.</summary>
    public byte[] Bytes(string name) => Member(name) is { } value ? Reading(value.GetBytesFromBase64) : [];

    public int Number(string name, int least = int.MinValue, int most = int.MaxValue)
    {
        int number = Member(name) is { } value ? Reading(value.GetInt32) : 0;
        return number >= least && number <= most ? number : throw Refusal.InvalidArguments();
    }

    public bool Flag(string name) => Member(name) is { } value && Reading(value.GetBoolean);

    public bool HasOnly(params string[] names) => Reading(() => json.EnumerateObject().All(member => names.Any(member.NameEquals)));

    JsonElement? Member(string name) =>
        Reading<JsonElement?>(() => json.TryGetProperty(name, out var value) && value.ValueKind != JsonValueKind.Null ? value : null);

    static JsonElement.ArrayEnumerator Elements(JsonElement list, int most) =>
        Reading(list.GetArrayLength) <= most ? list.EnumerateArray() : throw Refusal.InvalidArguments();

    static string Text(JsonElement value, int longest) =>
        Reading(value.GetString) is { } text && text.Length <= longest ? text : throw Refusal.InvalidArguments();

    static T Reading<T>(Func<T> read)
    {
        try
        {
            return read();
        }
        // No JSON; a value of another kind, or a text with half a character; a number or Base64 that doesn't fit.
        catch (Exception error) when (error is JsonException or InvalidOperationException or FormatException)
        {
            throw Refusal.InvalidArguments();
        }
    }
}
