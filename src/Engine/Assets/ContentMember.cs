/*
 * Finds by reflection which members of a class content may set, and reads or writes them on an
 * instance. Of answers from a static cache; on a miss Find walks from the class up through its
 * base classes, and AddOwn adds what each one declares. Members are kept under their exact names
 * and the first one found wins, so a subclass goes before its bases. The dictionaries handed out
 * are the cached ones, so callers must only read them.
 */
using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Glow;

/// <summary>What content can set on an object of one class: stored fields, and properties that anyone may set.</summary>
sealed class ContentMember
{
    /// <summary>
    /// DeclaredOnly, because reflection leaves out the private fields of base classes when a
    /// derived class is asked. Find visits each class by itself instead.
    /// </summary>
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    static readonly ConcurrentDictionary<Type, Dictionary<string, ContentMember>> all = new();

    readonly MemberInfo member;

    /// <param name="marks">Carries the attributes that tell what a text names.</param>
    ContentMember(MemberInfo member, Type type, MemberInfo marks)
    {
        (this.member, Type) = (member, type);
        IsRequired = member.IsDefined(typeof(RequiredMemberAttribute));
        // When a member carries several marks, the first in this order wins.
        Names = marks.IsDefined(typeof(SpriteRefAttribute)) ? ContentName.Sprite
            : marks.IsDefined(typeof(SoundRefAttribute)) ? ContentName.Sound
            : marks.IsDefined(typeof(TextKeyAttribute)) ? ContentName.Text
            : marks.IsDefined(typeof(TemplateRefAttribute)) ? ContentName.Template : ContentName.None;
    }

    public Type Type { get; }
    public bool IsRequired { get; }

    /// <summary>What its text names.</summary>
    public ContentName Names { get; }

    public object? Get(object owner) =>
        member is FieldInfo stored ? stored.GetValue(owner)
            : member is PropertyInfo { CanRead: true } property ? property.GetValue(owner) : null;

    public void Set(object owner, object? value)
    {
        // A property without a setter is passed over without an error. AddOwn admits such a
        // property when its type is a record, which can be filled through the object that Get
        // returns.
        if (member is FieldInfo stored) stored.SetValue(owner, value);
        else if (member is PropertyInfo { CanWrite: true } property) property.SetValue(owner, value);
    }

    public static Dictionary<string, ContentMember> Of(Type type) => all.GetOrAdd(type, static type => Find(type));

    static Dictionary<string, ContentMember> Find(Type type)
    {
        var members = new Dictionary<string, ContentMember>(StringComparer.Ordinal);
        // Stops at Component, Entity and object, so what these declare themselves is left out.
        for (var part = type; part != null && part != typeof(Component) && part != typeof(Entity) && part != typeof(object);
            part = part.BaseType)
            AddOwn(part, members);
        return members;
    }

    // A component's property that keeps its value in a hidden field of its own: copies would start without it.
    static bool IsLostInCopies(PropertyInfo property) =>
        property.DeclaringType!.IsSubclassOf(typeof(Component))
        && property.DeclaringType.GetField($"<{property.Name}>k__BackingField", Own) is { } field && !Copier.IsStored(field);

    static void AddOwn(Type type, Dictionary<string, ContentMember> members)
    {
        // Ignores case, so that a stored field "speed" is found for a property "Speed".
        var hidden = new Dictionary<string, FieldInfo>(StringComparer.OrdinalIgnoreCase);
        foreach (var field in type.GetFields(Own))
        {
            // A public field counts unless it is marked NotStored; a private one must be marked
            // Stored.
            if (field.IsPublic && !field.IsDefined(typeof(NotStoredAttribute)))
                members.TryAdd(field.Name, new ContentMember(field, field.FieldType, field));
            else if (field.IsDefined(typeof(StoredAttribute)))
                hidden[field.Name] = field;
        }
        foreach (var property in type.GetProperties(Own))
        {
            // A record that cannot be replaced can still be filled.
            bool canSet = property.GetSetMethod() != null
                || !property.CanWrite && property.GetMethod!.IsPublic && ValueCopier.IsRecord(property.PropertyType);
            if (!canSet || property.GetIndexParameters().Length > 0 || property.IsDefined(typeof(NotStoredAttribute))
                || IsLostInCopies(property))
                continue;
            // The field behind a property carries the marks.
            members.TryAdd(property.Name,
                new ContentMember(property, property.PropertyType, hidden.GetValueOrDefault(property.Name) ?? (MemberInfo)property));
            // The property now stands for its field, so content goes through the setter. A field
            // whose property was skipped above stays in hidden, and is offered under its own name
            // below.
            hidden.Remove(property.Name);
        }
        foreach (var field in hidden.Values)
            members.TryAdd(field.Name, new ContentMember(field, field.FieldType, field));
    }
}

enum ContentName { None, Sprite, Sound, Text, Template }
