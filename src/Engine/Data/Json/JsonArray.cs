using System.Collections;

namespace Glow;

/// <summary>Values in order. Nulls keep their places.</summary>
public sealed class JsonArray() : JsonValue(JsonKind.Array), IEnumerable<JsonValue>
{
    readonly List<JsonValue> items = [];

    public int Count => items.Count;
    public JsonValue this[int index] { get => items[index]; set => items[index] = value ?? Null; }
    public void Add(JsonValue? value) => items.Add(value ?? Null);
    public void RemoveAt(int index) => items.RemoveAt(index);
    public void Clear() => items.Clear();

    /// <summary>Reads text that must hold an array. Anything else logs one error and gives none.</summary>
    public static new JsonArray? Parse(string? json, string source = "A text")
    {
        JsonValue? value = JsonValue.Parse(json, source);
        if (value is not (null or JsonArray)) Log.Error($"{source} is no JSON array but {value.Kind}");
        return value as JsonArray;
    }

    public List<JsonValue>.Enumerator GetEnumerator() => items.GetEnumerator();
    IEnumerator<JsonValue> IEnumerable<JsonValue>.GetEnumerator() => items.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => items.GetEnumerator();
}
