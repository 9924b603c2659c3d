namespace Mirelglow;

/// <summary>Copies a record with the records and lists inside it, as a template's copy would hold them.</summary>
public static class Cloner
{
    /// <exception cref="ArgumentException">It is no record of that class.</exception>
    public static object Clone(object source, Type type) =>
        type.IsInstanceOfType(source) && new CopyMap().Copy(source) is { } copy && copy != source
            ? copy : throw new ArgumentException($"{source.GetType().Name} cannot be copied as a {type.Name}.");

    public static T Clone<T>(T source) where T : class => (T)Clone(source, typeof(T));
}
