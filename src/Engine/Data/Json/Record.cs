namespace Glow;

/// <summary>
/// A class that is kept or sent as JSON. Its fields are the description: <see cref="JsonAttribute"/> marks those that
/// are written, and every record then has <c>Serialize</c>, <c>SerializeJson</c>, <c>Deserialize</c>, <c>DeserializeJson</c>.
/// <code>
/// public sealed class LevelProgress : IRecord
/// {
///     [Json] public int MaxScores, TimesFailed, TimesCompleted;   // one mark serves a whole line
///     [Json] public LevelStatus state;
///     [Json(AlwaysWritten = true)] public int index;
///     [Json] public List&lt;Reward&gt; rewards = [];
/// }
/// string text = progress.Serialize();
/// LevelProgress? back = LevelProgress.Deserialize(text);
/// </code>
/// Works on plain classes, components and asset objects alike.
/// <para>
/// Order in the text: a subclass's own fields first, then its base's, each as declared; then the properties likewise.
/// </para>
/// <para>
/// Left out when writing: 0, false, enumeration members with value 0, and everything that is none.
/// Empty texts, lists and maps are written.
/// </para>
/// <para>
/// A name that is missing when reading sets whole numbers, flags and enumerations to 0, texts to the empty text,
/// optional values to none; fractions, dates, lists, maps and records keep what the field has.
/// </para>
/// <para>
/// Field types: whole numbers, fractions, flags, texts, enumerations, dates, vectors, other records, JSON values,
/// optional values (<c>int?</c>), and lists, arrays, sets and maps of these. Keys of maps: texts, whole numbers,
/// enumerations, records.
/// </para>
/// </summary>
public interface IRecord;

/// <summary>This field or property is part of the record's JSON, under its own name.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class JsonAttribute : Attribute
{
    public JsonAttribute() { }

    /// <param name="name">The name in the text, where it can't be the field's.</param>
    public JsonAttribute(string name) => Name = name;

    public string? Name { get; }

    /// <summary>Written also at 0, false or the member with value 0.</summary>
    public bool AlwaysWritten { get; init; }

    /// <summary>A missing name leaves the field as it is, whatever its type.</summary>
    public bool KeptWhenMissing { get; init; }

    /// <summary>A missing text gives none instead of the empty text. On a class: <see cref="MissingTextsAreNoneAttribute"/>.</summary>
    public bool NoneWhenMissing { get; init; }

    /// <summary>
    /// A count, or a map of counts: what somebody else has written may be below zero, or so much that the next one more would be.
    /// </summary>
    public bool IsCount { get; init; }

    /// <summary>The append reader lays a record or a map over the present one instead of replacing it.</summary>
    public bool Merged { get; init; }
}

/// <summary>Missing texts of this record read as none, because it tells unset from empty.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class MissingTextsAreNoneAttribute : Attribute;

/// <summary>
/// The record's JSON begins with "_t" and the name of its class, or the given name. Subclasses inherit it with their own names.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class TaggedAttribute(string? tag = null) : Attribute
{
    public string? Tag { get; } = tag;
}

/// <summary>A record that has something to do after it was read.</summary>
public interface IAfterReading
{
    void OnDeserialized();
}

/// <summary>A record with members that no field describes. They are written last and read after the fields.</summary>
public interface IExtraJson
{
    void WriteExtras(JsonObject json);
    void ReadExtras(JsonObject json);
}

public static class RecordOperations
{
    extension<T>(T record) where T : class, IRecord
    {
        public JsonObject SerializeJson() => RecordTable.Of(record.GetType()).Write(record);

        public string Serialize() => record.SerializeJson().ToString();

        /// <summary>Fills this record from the object: names that are missing reset their fields. No object changes nothing.</summary>
        public void ReadJson(JsonObject? json)
        {
            if (json != null) RecordTable.Of(record.GetType()).Read(record, json, onlyPresent: false);
        }

        /// <summary>Lays the object over this record: only the names that it holds change anything.</summary>
        public void DeserializeJsonAppend(JsonObject? json)
        {
            if (json != null) RecordTable.Of(record.GetType()).Read(record, json, onlyPresent: true);
        }

        /// <summary>The same for a text.</summary>
        public void DeserializeAppend(string? json) => record.DeserializeJsonAppend(JsonObject.Parse(json, typeof(T).Name));

        /// <summary>
        /// False when a member of this class is there but holds what its field can't: reading goes on without it, and it is lost.
        /// </summary>
        public static bool CanReadAllOf(JsonObject json) => RecordTable.Of(typeof(T)).Fits(json);

        /// <summary>A new record; none when the object is none, or is tagged as something else.</summary>
        public static T? DeserializeJson(JsonObject? json) => json == null ? null : RecordTable.Of(typeof(T)).Create(json) as T;

        /// <summary>A new record; none when the text holds no JSON object.</summary>
        public static T? Deserialize(string? json) => DeserializeJson<T>(JsonObject.Parse(json, typeof(T).Name));
    }
}
