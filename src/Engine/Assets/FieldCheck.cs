using System.Reflection;

namespace Glow;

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
        where !field.IsDefined(typeof(NotStoredAttribute)) && !field.FieldType.IsAssignableTo(typeof(Delegate))
            && !ValueCopier.Stores(field.FieldType)
        select $"{type.Name}.{field.Name}";
}
