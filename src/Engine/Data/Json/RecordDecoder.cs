namespace Glow;

/// <summary>
/// Builds records by the class name that they carry under "_t". One line makes a decoder, and its base class names it:
/// <code>
/// public sealed class TaskDecoder() : RecordDecoder(typeof(TaskWait), typeof(TaskProcess));
/// [Tagged, DecodedBy&lt;TaskDecoder&gt;] public abstract class Task : IRecord { ... }
/// </code>
/// <c>Task.DeserializeJson</c>, and every list or map of tasks, then give the right subclasses.
/// </summary>
public abstract class RecordDecoder
{
    readonly Dictionary<string, Type> types = [];

    protected RecordDecoder(params ReadOnlySpan<Type> types)
    {
        foreach (var type in types) this.types.Add(RecordTable.TagOf(type) ?? type.Name, type);
    }

    /// <summary>The one decoder of that kind.</summary>
    public static T Of<T>() where T : RecordDecoder, new() => Single<T>.Instance;

    /// <summary>The record named by the object's "_t"; none, and an error line, when the name is unknown.</summary>
    public object? DeserializeJson(JsonObject? json) => json == null ? null : DeserializeJson(json, json.GetString("_t"));

    public object? DeserializeJson(JsonObject json, string? tag)
    {
        if (types.TryGetValue(tag ?? "", out var type)) return RecordTable.Of(type).CreateExactly(json);
        Log.Error("Unknown type hint " + tag);
        return null;
    }

    static class Single<T> where T : RecordDecoder, new()
    {
        public static readonly T Instance = new();
    }
}

/// <summary>Records read as this class are built by the decoder, as the subclass that their tag names.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class DecodedByAttribute<T> : DecodedByAttribute where T : RecordDecoder, new()
{
    internal override RecordDecoder Decoder => RecordDecoder.Of<T>();
}

[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public abstract class DecodedByAttribute : Attribute
{
    internal abstract RecordDecoder Decoder { get; }
}
