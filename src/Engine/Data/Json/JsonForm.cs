using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Numerics;

namespace Glow;

/// <summary>How values of one C# type look in JSON.</summary>
abstract class JsonForm
{
    /// <summary>Answered by a reader when the field shall stay as it is.</summary>
    public static readonly object Keep = new();

    static readonly ConcurrentDictionary<Type, JsonForm?> forms = new()
    {
        [typeof(int)] = new Plain<int>(0, value => value, json => json.AsInt),
        [typeof(long)] = new Plain<long>(0L, value => value, json => json.AsLong),
        [typeof(ulong)] = new Plain<ulong>(0UL, value => value, json => json.AsUlong),
        [typeof(byte)] = new Plain<byte>((byte)0, value => (int)value, json => unchecked((byte)json.AsInt)),
        [typeof(float)] = new Plain<float>(Keep, value => value, json => (float)json.AsNumber),
        [typeof(double)] = new Plain<double>(Keep, value => value, json => json.AsNumber),
        [typeof(bool)] = new Plain<bool>(false, value => value, json => json.AsBoolean),
        [typeof(Vector2)] = new Plain<Vector2>(Vector2.Zero, value => new JsonArray { value.X, value.Y },
            json => new(Part(json, 0), Part(json, 1))),
        [typeof(Vector3)] = new Plain<Vector3>(Vector3.Zero, value => new JsonArray { value.X, value.Y, value.Z },
            json => new(Part(json, 0), Part(json, 1), Part(json, 2))),
        [typeof(string)] = new TextForm(),
        [typeof(DateTime)] = new DateForm(),
        [typeof(Timestamp)] = new TimestampForm(),
    };

    /// <summary>The value of a field whose name is missing, or <see cref="Keep"/>.</summary>
    public virtual object? WhenMissing => Keep;

    /// <summary>Values that are left out.</summary>
    public virtual bool IsDefault(object value) => false;
    public abstract JsonValue Write(object value);

    /// <summary>The value, or <see cref="Keep"/> when the JSON holds nothing that fits.</summary>
    public abstract object? Read(JsonValue json);

    /// <summary>Whether reading takes all that this JSON says. A null says nothing, and fits everywhere.</summary>
    public bool Fits(JsonValue json) => json.Kind == JsonKind.Null || FitsValue(json);

    protected virtual bool FitsValue(JsonValue json) => Read(json) != Keep;

    /// <summary>Lays the JSON over a present value.</summary>
    public virtual object? Merge(object? present, JsonValue json) => Read(json);

    /// <summary>None when the type can't be written.</summary>
    public static JsonForm? Of(Type type) => forms.GetOrAdd(type, static type => Make(type));

    static JsonForm? Make(Type type)
    {
        if (type.IsEnum) return new EnumForm(type);
        if (Nullable.GetUnderlyingType(type) is { } inner) return Of(inner) is { } form ? new OptionalForm(form) : null;
        if (typeof(JsonValue).IsAssignableFrom(type)) return new RawForm(type);
        if (typeof(IRecord).IsAssignableFrom(type)) return new RecordForm(type);
        if (type.IsArray)
            return Of(type.GetElementType()!) is { } items ? new ArrayForm(type.GetElementType()!, items) : null;
        if (!type.IsGenericType) return null;
        var parts = type.GetGenericArguments();
        if (typeof(IDictionary).IsAssignableFrom(type))
            return MapKey.Of(parts[0]) is { } keys && Of(parts[1]) is { } values ? new MapForm(type, keys, values) : null;
        if (Of(parts[0]) is not { } elements) return null;
        if (typeof(IList).IsAssignableFrom(type)) return new ListForm(type, elements, ZeroOf(parts[0]));
        return type.GetGenericTypeDefinition() == typeof(HashSet<>)
            ? (JsonForm)Activator.CreateInstance(typeof(SetForm<>).MakeGenericType(parts), elements)!
            : null;
    }

    static float Part(JsonValue json, int index) => json is JsonArray parts && index < parts.Count ? (float)parts[index].AsNumber : 0;

    /// <summary>An element of a list or a map: one that doesn't fit is none.</summary>
    static object? ReadElement(JsonForm form, JsonValue json)
    {
        object? value = form.Read(json);
        return value == Keep ? null : value;
    }

    static object? ZeroOf(Type type) => type.IsValueType ? Activator.CreateInstance(type) : null;

    sealed class Plain<T>(object whenMissing, Func<T, JsonValue> write, Func<JsonValue, T> read) : JsonForm where T : struct, IEquatable<T>
    {
        public override object? WhenMissing => whenMissing;
        public override bool IsDefault(object value) => ((T)value).Equals(default);
        public override JsonValue Write(object value) => write((T)value);
        public override object? Read(JsonValue json) => read(json);

        protected override bool FitsValue(JsonValue json) => read(json) switch
        {
            bool => json.Kind == JsonKind.Boolean,
            float or double => json.Kind is JsonKind.Number or JsonKind.Long or JsonKind.Ulong,
            Vector2 or Vector3 => json is JsonArray,
            var whole => json.Kind is JsonKind.Long or JsonKind.Ulong && write(whole).AsLong == json.AsLong,
        };
    }

    sealed class TextForm : JsonForm
    {
        public override object? WhenMissing => "";
        public override JsonValue Write(object value) => (string)value;
        public override object? Read(JsonValue json) => json.AsString;
        protected override bool FitsValue(JsonValue json) => json.Kind == JsonKind.String;
    }

    sealed class DateForm : JsonForm
    {
        public override bool IsDefault(object value) => (DateTime)value == default;
        public override JsonValue Write(object value) => DateText.Write((DateTime)value);

        public override object? Read(JsonValue json) =>
            json.AsString is { Length: > 0 } text && DateText.TryRead(text, out var date) ? date : Keep;
    }

    sealed class TimestampForm : JsonForm
    {
        public override bool IsDefault(object value) => (Timestamp)value == default;
        public override JsonValue Write(object value) => ((Timestamp)value).ToString();

        public override object? Read(JsonValue json) =>
            json.AsString is { Length: > 0 } text && Timestamp.TryRead(text, out var time) ? time : Keep;
    }

    sealed class EnumForm(Type type) : JsonForm
    {
        readonly EnumNames names = EnumNames.Of(type);
        public override object? WhenMissing => names.Zero;
        public override bool IsDefault(object value) => value.Equals(names.Zero);
        public override JsonValue Write(object value) => names.Name(value);
        public override object? Read(JsonValue json) => names.Read(json.AsString);
        protected override bool FitsValue(JsonValue json) => names.Knows(json.AsString);
    }

    sealed class OptionalForm(JsonForm form) : JsonForm
    {
        public override object? WhenMissing => null;
        public override bool IsDefault(object value) => form.IsDefault(value);
        public override JsonValue Write(object value) => form.Write(value);
        public override object? Read(JsonValue json) => ReadElement(form, json);
        protected override bool FitsValue(JsonValue json) => form.Fits(json);
    }

    sealed class RawForm(Type type) : JsonForm
    {
        public override JsonValue Write(object value) => (JsonValue)value;
        public override object? Read(JsonValue json) => type.IsInstanceOfType(json) ? json : Keep;
    }

    sealed class RecordForm(Type type) : JsonForm
    {
        public override JsonValue Write(object value) => RecordTable.Of(value.GetType()).Write(value);
        public override object? Read(JsonValue json) => json is JsonObject members ? RecordTable.Of(type).Create(members) : Keep;
        protected override bool FitsValue(JsonValue json) => json is JsonObject members && RecordTable.Of(type).Fits(members);

        public override object? Merge(object? present, JsonValue json)
        {
            if (json is not JsonObject members) return Keep;
            present ??= Activator.CreateInstance(type, nonPublic: true)!;
            RecordTable.Of(present.GetType()).Read(present, members, onlyPresent: true);
            return present;
        }
    }

    static JsonArray WriteAll(IEnumerable values, JsonForm form)
    {
        var json = new JsonArray();
        foreach (object? value in values) json.Add(value == null ? JsonValue.Null : form.Write(value));
        return json;
    }

    static bool AllFit(JsonValue json, JsonForm elements) => json is JsonArray items && items.All(elements.Fits);

    sealed class ListForm(Type type, JsonForm elements, object? zero) : JsonForm
    {
        public override JsonValue Write(object value) => WriteAll((IList)value, elements);
        protected override bool FitsValue(JsonValue json) => AllFit(json, elements);

        public override object? Read(JsonValue json)
        {
            if (json is not JsonArray items) return Keep;
            var list = (IList)Activator.CreateInstance(type)!;
            foreach (var item in items) list.Add(ReadElement(elements, item) ?? zero);
            return list;
        }
    }

    sealed class ArrayForm(Type elementType, JsonForm elements) : JsonForm
    {
        public override JsonValue Write(object value) => WriteAll((Array)value, elements);
        protected override bool FitsValue(JsonValue json) => AllFit(json, elements);

        public override object? Read(JsonValue json)
        {
            if (json is not JsonArray items) return Keep;
            var array = Array.CreateInstance(elementType, items.Count);
            for (int i = 0; i < items.Count; i++) array.SetValue(ReadElement(elements, items[i]), i);
            return array;
        }
    }

    sealed class SetForm<T>(JsonForm elements) : JsonForm
    {
        public override JsonValue Write(object value) => WriteAll((HashSet<T>)value, elements);
        protected override bool FitsValue(JsonValue json) => AllFit(json, elements);

        public override object? Read(JsonValue json)
        {
            if (json is not JsonArray items) return Keep;
            var set = new HashSet<T>();
            foreach (var item in items)
            {
                if (elements.Read(item) is T element) set.Add(element);
            }
            return set;
        }
    }

    /// <summary>Members without a value, or with one that doesn't fit, are skipped both ways. Of equal keys the last wins.</summary>
    sealed class MapForm(Type type, MapKey keys, JsonForm values) : JsonForm
    {
        public override JsonValue Write(object value)
        {
            var json = new JsonObject();
            foreach (DictionaryEntry entry in (IDictionary)value)
            {
                if (entry.Value != null) json.Add(keys.Write(entry.Key), values.Write(entry.Value));
            }
            return json;
        }

        public override object? Read(JsonValue json) => Merge(null, json);

        protected override bool FitsValue(JsonValue json) =>
            json is JsonObject members && members.All(member => keys.Fits(member.Key) && values.Fits(member.Value));

        public override object? Merge(object? present, JsonValue json)
        {
            if (json is not JsonObject members) return Keep;
            var map = (IDictionary)(present ?? Activator.CreateInstance(type)!);
            foreach (var (name, member) in members)
            {
                if (keys.Read(name) is { } key && ReadElement(values, member) is { } value) map[key] = value;
            }
            return map;
        }
    }
}

/// <summary>The keys of a map as names in a JSON object.</summary>
sealed record MapKey(Func<object, string> Write, Func<string, object?> Read)
{
    public Func<string, bool> Fits { get; init; } = static _ => true;

    public static MapKey? Of(Type type)
    {
        if (type == typeof(string)) return new(key => (string)key, name => name);
        if (type == typeof(int)) return new(key => ((int)key).ToString(CultureInfo.InvariantCulture), ReadNumber);
        if (type.IsEnum) return new(EnumNames.Of(type).Name, EnumNames.Of(type).Read) { Fits = EnumNames.Of(type).Knows };
        // A record as key is its own JSON text.
        if (!typeof(IRecord).IsAssignableFrom(type)) return null;
        return new(
            key => RecordTable.Of(key.GetType()).Write(key).ToString(),
            name => JsonObject.Parse(name) is { } json ? RecordTable.Of(type).Create(json) : null);
    }

    // Old saves put a plus before some numbers. What is no number counts as 0.
    static object ReadNumber(string name) =>
        int.TryParse(name.AsSpan().TrimStart('+'), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int key) ? key : 0;
}
