using System.Collections;

namespace Glow;

/// <summary>
/// Named values in the order in which they were added. Names are case-sensitive, and setting a name again
/// replaces its value in place. What the readers give for a missing name is part of the save format.
/// </summary>
public sealed class JsonObject() : JsonValue(JsonKind.Object), IEnumerable<KeyValuePair<string, JsonValue>>
{
    readonly OrderedDictionary<string, JsonValue> members = [];

    public int Count => members.Count;

    /// <summary>None when the name is missing. Setting none stores a JSON null.</summary>
    public JsonValue? this[string name]
    {
        get => members.GetValueOrDefault(name);
        set => members[name] = value ?? Null;
    }

    public void Add(string name, JsonValue? value) => this[name] = value;
    public bool Has(string name) => members.ContainsKey(name);
    public bool Remove(string name) => members.Remove(name);
    public void Clear() => members.Clear();

    /// <summary>Missing: 0.</summary>
    public int GetInt(string name) => this[name]?.AsInt ?? 0;

    /// <summary>Missing: 0.</summary>
    public long GetLong(string name) => this[name]?.AsLong ?? 0;

    /// <summary>Missing: 0.</summary>
    public ulong GetUlong(string name) => this[name]?.AsUlong ?? 0;

    /// <summary>Missing: not-a-number, so that a caller can keep what it has.</summary>
    public double GetNumber(string name) => this[name]?.AsNumber ?? double.NaN;

    /// <summary>Missing: false.</summary>
    public bool GetBoolean(string name) => this[name]?.AsBoolean ?? false;

    /// <summary>Missing: the empty text. A value of another kind: none.</summary>
    public string? GetString(string name) => this[name] is { } value ? value.AsString : "";

    /// <summary>Missing: none.</summary>
    public string? GetStringOrNone(string name) => this[name]?.AsString;

    /// <summary>Missing: none.</summary>
    public JsonObject? GetObject(string name) => this[name] as JsonObject;

    /// <summary>Missing: none.</summary>
    public JsonArray? GetArray(string name) => this[name] as JsonArray;

    /// <summary>
    /// Reads text that must hold an object. Anything else logs one error and gives none; the empty text is an empty object.
    /// </summary>
    public static new JsonObject? Parse(string? json, string source = "A text")
    {
        JsonValue? value = JsonValue.Parse(json, source);
        if (value is not (null or JsonObject)) Log.Error($"{source} is no JSON object but {value.Kind}");
        return value as JsonObject;
    }

    public IEnumerator<KeyValuePair<string, JsonValue>> GetEnumerator() => members.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
