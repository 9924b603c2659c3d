/*
 * Builds one table for each class by reflection and uses it to write, read, check and create its
 * records. Of is the way in: it caches the table, whose constructor gathers the tag, the decoder
 * and the marked members. Create hands over to the decoder if the class has one, and the decoder
 * comes back through CreateExactly, which makes the object and fills it with Read.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Glow;

/// <summary>What the marks on a record's fields say, gathered once for each class on its first use.</summary>
sealed class RecordTable
{
    static readonly ConcurrentDictionary<Type, RecordTable> tables = new();

    readonly Type type;
    readonly string? tag;
    readonly DecodedByAttribute? decodedBy;
    readonly List<RecordField> fields = [];

    RecordTable(Type type)
    {
        this.type = type;
        tag = TagOf(type);
        // Not inherited, so a subclass without its own mark is created directly.
        decodedBy = type.GetCustomAttribute<DecodedByAttribute>(inherit: false);
        bool textsMayBeNone = type.IsDefined(typeof(MissingTextsAreNoneAttribute), inherit: true);
        // DeclaredOnly lets each class give just its own members, private ones included, so the
        // walk over the base classes meets none twice.
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var parts = new List<Type>();
        for (var part = type; part != null && part != typeof(object); part = part.BaseType) parts.Add(part);
        // The runtime lists the members of a class in the order of the source.
        foreach (var part in parts) Take(part.GetFields(Own));
        foreach (var part in parts) Take(part.GetProperties(Own));

        void Take(MemberInfo[] members)
        {
            foreach (var member in members)
                if (member.GetCustomAttribute<JsonAttribute>() is { } rules)
                    fields.Add(new RecordField(member, rules, textsMayBeNone));
        }
    }

    public static RecordTable Of(Type type) => tables.GetOrAdd(type, static type => new RecordTable(type));

    /// <summary>
    /// A given name holds only for the class that carries it. Below a base tagged "x", an unmarked
    /// subclass B gets the tag "B".
    /// </summary>
    public static string? TagOf(Type type)
    {
        if (type.GetCustomAttribute<TaggedAttribute>(inherit: false) is { Tag: { } name }) return name;
        return type.IsDefined(typeof(TaggedAttribute), inherit: true) ? type.Name : null;
    }

    public JsonObject Write(object record)
    {
        var json = new JsonObject();
        if (tag != null) json.Add("_t", tag);
        foreach (var field in fields) field.Write(record, json);
        (record as IExtraJson)?.WriteExtras(json);
        return json;
    }

    /// <summary>
    /// The order matters: extras can build on the fields, and OnDeserialized sees both. It runs
    /// after an append as well.
    /// </summary>
    public void Read(object record, JsonObject json, bool onlyPresent)
    {
        foreach (var field in fields) field.Read(record, json, onlyPresent);
        (record as IExtraJson)?.ReadExtras(json);
        (record as IAfterReading)?.OnDeserialized();
    }

    public bool Fits(JsonObject json) => fields.TrueForAll(field => field.Fits(json));

    /// <summary>A record of this class, or of the subclass that its tag names.</summary>
    public object? Create(JsonObject json)
    {
        if (decodedBy == null) return CreateExactly(json);
        object? record = decodedBy.Decoder.DeserializeJson(json);
        // A known tag can still name a class outside this one, such as a sibling; that gives null
        // too.
        return type.IsInstanceOfType(record) ? record : null;
    }

    public object CreateExactly(JsonObject json)
    {
        // Needs a parameterless constructor, which may be private. What it sets is what fields
        // keep when a missing name leaves them alone.
        object record = Activator.CreateInstance(type, nonPublic: true)!;
        Read(record, json, onlyPresent: false);
        return record;
    }
}
