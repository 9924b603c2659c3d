using System.Collections.Concurrent;
using System.Reflection;

namespace Glow;

/// <summary>Copies the stored fields of one class.</summary>
sealed class Copier
{
    static readonly ConcurrentDictionary<Type, Copier> copiers = new();

    readonly (FieldInfo Field, FieldCopy Way)[] fields;

    enum FieldCopy
    {
        /// <summary>The very same value.</summary>
        Take,

        /// <summary>What the copy map makes of it.</summary>
        Convert,

        /// <summary>The constructor has made an object that cannot be replaced.</summary>
        Fill,
    }

    Copier(Type type)
    {
        bool isEntity = type.IsAssignableTo(typeof(Entity));
        fields = [.. StoredFields(type).Select(field => (field, WayOf(field, isEntity)))];
    }

    public static Copier For(Type type) => copiers.GetOrAdd(type, static type => new Copier(type));

    // Classes that are not sealed may hold objects of any derived class, so these are looked up when copying.
    static FieldCopy WayOf(FieldInfo field, bool isEntity)
    {
        if (isEntity && field.IsInitOnly) return FieldCopy.Fill;
        bool isFinal = field.FieldType.IsValueType || field.FieldType.IsSealed;
        return isFinal && ValueCopier.Shares(field.FieldType) ? FieldCopy.Take : FieldCopy.Convert;
    }

    public void Copy(object original, object copy, CopyMap map)
    {
        foreach (var (field, way) in fields)
        {
            object? value = field.GetValue(original);
            if (way == FieldCopy.Take) field.SetValue(copy, value);
            else if (way == FieldCopy.Convert) field.SetValue(copy, map.Copy(value));
            else if (value != null && field.GetValue(copy) is { } own) ValueCopier.For(value.GetType()).Fill(value, own, map);
        }
    }

    /// <summary>
    /// Of components and asset objects the public fields and those marked as stored; of records and structures all fields.
    /// </summary>
    public static List<FieldInfo> StoredFields(Type type)
    {
        bool isEntity = type.IsAssignableTo(typeof(Entity));
        var fields = new List<FieldInfo>();
        for (var part = type; part != null && part != typeof(Component) && part != typeof(AssetObject)
            && part != typeof(object); part = part.BaseType)
        {
            foreach (var field in part.GetFields(BindingFlags.Instance | BindingFlags.Public
                | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                if (field.IsDefined(typeof(NotStoredAttribute)) || field.FieldType.IsAssignableTo(typeof(Delegate))) continue;
                if (!isEntity || IsStored(field)) fields.Add(field);
            }
        }
        return fields;
    }

    /// <summary>Public, or marked, or behind a property that always holds the same record, such as a list of handlers.</summary>
    public static bool IsStored(FieldInfo field) =>
        field.IsPublic || field.IsDefined(typeof(StoredAttribute))
        || field.IsInitOnly && field.Name.EndsWith("k__BackingField", StringComparison.Ordinal) && ValueCopier.IsRecord(field.FieldType);
}
