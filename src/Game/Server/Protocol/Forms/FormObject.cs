/*
 * Gives typed access to a JSON object without copying it. Plain values are read straight from that
 * object, while nested ones pass through GetValue, which builds a fresh wrapper at each call.
 * Wrappers of objects and arrays lead back to the same JSON, so edits made through them reach this
 * form.
 */
using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>Named values of a form, read by their types. It shares its JSON object: both see every change.</summary>
public sealed class FormObject(JsonObject obj) : IEnumerable<KeyValuePair<string, JsonValue>>
{
    public FormObject() : this([]) { }

    /// <summary>Numbers, flags and texts.</summary>
    public void Add(string key, JsonValue value) => obj.Add(key, value);
    public void Add(string key, FormObject value) => obj.Add(key, value.GetInternal());
    public void Add(string key, FormArray value) => obj.Add(key, value.GetInternal());
    public void Add(string key, FormValue value) => obj.Add(key, value.GetInternal());

    public bool ContainsKey(string key) => obj.Has(key);
    public void Remove(string key) => obj.Remove(key);
    public void Clear() => obj.Clear();

    public string? GetString(string key) => obj.GetString(key);
    public double GetNumber(string key) => obj.GetNumber(key);
    public long GetLong(string key) => obj.GetLong(key);
    public ulong GetUlong(string key) => obj.GetUlong(key);
    public bool GetBoolean(string key) => obj.GetBoolean(key);

    /// <summary>None when it is absent; so for objects and arrays.</summary>
    public FormValue? GetValue(string key) => obj[key] is { } value ? new FormValue(value) { Parent = new FormValue(this) } : null;
    /// <summary>
    /// Null for a missing key, and also where the value gives no object.
    /// </summary>
    public FormObject? GetObject(string key) => GetValue(key)?.Obj;
    public FormArray? GetArray(string key) => GetValue(key)?.Array;

    /// <summary>Parts that are missing are 0, and a colour is then opaque.</summary>
    public Color GetColor(string key) => new(Part(key, 0), Part(key, 1), Part(key, 2), Part(key, 3, absent: 1));
    public Vector2 GetVector2(string key) => new(Part(key, 0), Part(key, 1));
    public Vector3 GetVector3(string key) => new(Part(key, 0), Part(key, 1), Part(key, 2));

    /// <summary>
    /// The array [0.5, 0.25] read as a colour gives 0.5, 0.25, 0 and 1: indexes 2 and 3 lie past
    /// its end and take the absent value. Surplus elements are ignored.
    /// </summary>
    float Part(string key, int index, float absent = 0) =>
        obj.GetArray(key) is { } parts && index < parts.Count ? (float)parts[index].AsNumber : absent;

    /// <summary>
    /// A snapshot: keys added to the dictionary or removed from it later don't change the form.
    /// </summary>
    public Dictionary<string, FormValue> GetMap() => obj.ToDictionary(member => member.Key, member => GetValue(member.Key)!);
    public JsonObject GetInternal() => obj;

    public IEnumerator<KeyValuePair<string, JsonValue>> GetEnumerator() => obj.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
