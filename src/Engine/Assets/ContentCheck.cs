using System.Reflection;

namespace Glow;

/// <summary>
/// A part of the game that knows how some of the content must look, such as its levels. The content build makes one of
/// each such class and calls it.
/// </summary>
public interface IContentCheck
{
    /// <param name="folder">The folder content/ as it was written.</param>
    void Check(string folder, IContentIndex index, ContentFault fault);
}

public static class FieldCheck
{
    /// <summary>
    /// Public fields of components whose values a copy does not take over, because their class is not marked as data:
    /// either that mark is missing, or the field is run-time state and should say so.
    /// </summary>
    public static IEnumerable<string> LostFields(Assembly game) =>
        from type in game.GetTypes()
        where type.IsSubclassOf(typeof(Component)) && !type.ContainsGenericParameters
        from field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly)
        where !field.IsDefined(typeof(NotStoredAttribute)) && !field.FieldType.IsAssignableTo(typeof(Delegate)) && !ValueCopier.Stores(field.FieldType)
        select $"{type.Name}.{field.Name}";
}

/// <summary>
/// Text keys that the game puts together, such as "ItemKind" with the name of a kind. The content check makes one of each
/// such class and asks for a text of every key.
/// </summary>
public interface IComposedTextKeys
{
    IEnumerable<string> Keys { get; }
}
