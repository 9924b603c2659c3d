/*
 * Sorts types by how content writes them, and turns attribute text into values. FormOf picks the
 * form and caches it for each type. Read serves the plain ones, and hands enums to ReadEnum and
 * vectors, rectangles and rotations to ReadParts; text that does not fit gives null and a message
 * in problem, which the caller can report. For lists, EntryOf tells the type of the entries and
 * MakeList puts finished values into a collection. Numbers are read with the invariant culture, so
 * the system's language does not change their meaning.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Numerics;
using System.Reflection;

namespace Glow;

/// <summary>How a value of some class is written.</summary>
enum ContentForm
{
    /// <summary>A text alone makes it.</summary>
    Plain,
    List,
    Map,

    /// <summary>Members of its own, each set like those of a component.</summary>
    Record,
    Handlers,

    /// <summary>A path to an object, or to a component on it.</summary>
    Reference,

    /// <summary>The name of something that is loaded: a sprite, a font, a clip.</summary>
    Asset,
}

/// <summary>Values that stand in an attribute as text.</summary>
static class ContentValue
{
    /// <summary>
    /// Compared as open generic types, so a class derived from List does not count as a list.
    /// </summary>
    static readonly Type[] listForms = [typeof(List<>), typeof(IReadOnlyList<>), typeof(IList<>), typeof(HashSet<>)];
    static readonly ConcurrentDictionary<Type, ContentForm> forms = new();

    /// <summary>
    /// A nullable type has the form of the type inside it: int? is Plain like int.
    /// </summary>
    public static ContentForm FormOf(Type type) =>
        forms.GetOrAdd(type, static type => FindForm(Nullable.GetUnderlyingType(type) ?? type));

    /// <summary>
    /// The order of the tests decides. IReadOnlyList and IList are interfaces, and must be met as
    /// lists before the interface test makes references of them. A class that no test recognises
    /// ends as Asset, a name to be loaded.
    /// </summary>
    static ContentForm FindForm(Type type)
    {
        if (type.IsPrimitive || type.IsEnum || type == typeof(string) || type == typeof(decimal)
            || type == typeof(DateTime) || type == typeof(TimeSpan)
            || type == typeof(Vector2) || type == typeof(Vector3) || type == typeof(Vector4) || type == typeof(Quaternion)
            || type == typeof(Color) || type == typeof(Rect) || ReadsItself(type))
            return ContentForm.Plain;
        if (EntryOf(type) != null) return ContentForm.List;
        // Only Dictionary itself is a map: IDictionary falls through to the interface test and
        // becomes a Reference.
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>)) return ContentForm.Map;
        if (type == typeof(HandlerList)) return ContentForm.Handlers;
        if (type.IsInterface || type == typeof(SceneObject) || type.IsAssignableTo(typeof(Component)) || type == typeof(Entity))
            return ContentForm.Reference;
        return ValueCopier.IsRecord(type) ? ContentForm.Record : ContentForm.Asset;
    }

    /// <summary>
    /// Only classes count. Structs such as int implement IParsable too, but Read has other ways for
    /// the plain ones.
    /// </summary>
    static bool ReadsItself(Type type) =>
        !type.IsValueType && type.GetInterfaces().Any(form => form.IsGenericType && form.GetGenericTypeDefinition() == typeof(IParsable<>));

    /// <summary>
    /// Read calls this by reflection, because T is known only at run time. T is a class there, so a
    /// failed parse gives null, which Read turns into a problem.
    /// </summary>
    static object? ReadItself<T>(string text) where T : IParsable<T> =>
        T.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value : default;

    /// <summary>Reads the text, or tells in <paramref name="problem"/> what is wrong with it.</summary>
    public static object? Read(Type type, string text, out string? problem)
    {
        problem = null;
        // A boxed int can be stored in an int? as it is, so the nullable wrapper plays no part in
        // reading.
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string)) return text;
        if (type.IsEnum) return ReadEnum(type, text, out problem);
        if (type == typeof(Color))
        {
            if (Color.TryParse(text, out var color)) return color;
            problem = $"'{text}' is no colour, write #rrggbb or #rrggbbaa";
            return null;
        }
        if (type == typeof(TimeSpan))
        {
            // "1.5" is one and a half seconds; a clock form such as "0:30" is refused.
            if (double.TryParse(text, CultureInfo.InvariantCulture, out double seconds))
                return TimeSpan.FromSeconds(seconds);
            problem = $"'{text}' is no number of seconds";
            return null;
        }
        if (ReadsItself(type))
        {
            var method = typeof(ContentValue).GetMethod(nameof(ReadItself), BindingFlags.Static | BindingFlags.NonPublic)!;
            object? read = method.MakeGenericMethod(type).Invoke(null, [text]);
            problem = read == null ? $"'{text}' is no {type.Name}" : null;
            return read;
        }
        if (PartsOf(type) is > 0 and var parts) return ReadParts(type, text, parts, out problem);
        try
        {
            // Left for this are the primitives, decimal and DateTime. 300 for a byte overflows,
            // and is reported as no whole number of this size.
            return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        }
        catch (Exception error) when (error is FormatException or OverflowException or InvalidCastException)
        {
            problem = type == typeof(bool) ? $"'{text}' is neither true nor false"
                : type == typeof(float) || type == typeof(double) || type == typeof(decimal) ? $"'{text}' is no number"
                : type == typeof(DateTime) ? $"'{text}' is no date" : $"'{text}' is no whole number of this size";
            return null;
        }
    }

    /// <summary>
    /// How many numbers the text must have, or 0 for a type not written this way. A Quaternion has
    /// 3, since it is written as angles for Turn.Euler and not as its four components.
    /// </summary>
    static int PartsOf(Type type)
    {
        if (type == typeof(Vector2)) return 2;
        if (type == typeof(Vector3) || type == typeof(Quaternion)) return 3;
        return type == typeof(Vector4) || type == typeof(Rect) ? 4 : 0;
    }

    static object? ReadEnum(Type type, string text, out string? problem)
    {
        problem = null;
        long value = 0;
        foreach (string name in text.Split(',', StringSplitOptions.TrimEntries))
        {
            // Names must match in case. Numbers are refused here, though Enum.Parse would take
            // them, and so is an empty text, which splits into one empty name.
            if (!Enum.IsDefined(type, name))
            {
                string[] known = Enum.GetNames(type);
                problem = $"unknown {type.Name} '{name}'" + ContentTypes.Known(name, known);
                return null;
            }
            // Several names are joined bit by bit: two with the values 1 and 4 give 5.
            value |= Convert.ToInt64(Enum.Parse(type, name), CultureInfo.InvariantCulture);
        }
        return Enum.ToObject(type, value);
    }

    static object? ReadParts(Type type, string text, int count, out string? problem)
    {
        problem = null;
        Span<float> numbers = stackalloc float[4];
        // A third number that is left out must read as 0: "3,4" for a Vector3 gives (3, 4, 0).
        numbers.Clear();
        int found = 0;
        foreach (var range in text.AsSpan().Split(','))
        {
            // The count is tested first, so a surplus number is refused before it is parsed or
            // stored: "1,2,3" for a Vector2 stops at the 3. An empty part, as in "1,,2", fails to
            // parse.
            if (found == count || !float.TryParse(text.AsSpan()[range], CultureInfo.InvariantCulture, out numbers[found++]))
            {
                problem = $"'{text}' should be {count} numbers with commas between them";
                return null;
            }
        }
        // A place in a flat scene needs no depth.
        if (found != count && !(count == 3 && found == 2))
        {
            // Too few numbers end here, such as "1,2,3" for a Rect.
            problem = $"'{text}' should be {count} numbers with commas between them";
            return null;
        }
        if (type == typeof(Vector2)) return new Vector2(numbers[0], numbers[1]);
        if (type == typeof(Vector3)) return new Vector3(numbers[0], numbers[1], numbers[2]);
        if (type == typeof(Vector4)) return new Vector4(numbers[0], numbers[1], numbers[2], numbers[3]);
        if (type == typeof(Rect)) return new Rect(numbers[0], numbers[1], numbers[2], numbers[3]);
        // Of the types that PartsOf knows, only Quaternion is left.
        return Turn.Euler(numbers[0], numbers[1], numbers[2]);
    }

    /// <summary>The class of the entries when the type is a list or an array, else null.</summary>
    public static Type? EntryOf(Type type)
    {
        if (type.IsArray) return type.GetElementType();
        return type.IsGenericType && listForms.Contains(type.GetGenericTypeDefinition()) ? type.GetGenericArguments()[0] : null;
    }

    /// <summary>
    /// Expects a type that EntryOf accepts, with the entry type it returned, and values already
    /// read as that type.
    /// </summary>
    public static object MakeList(Type type, Type entry, IReadOnlyList<object?> values)
    {
        if (type.IsArray)
        {
            var array = Array.CreateInstance(entry, values.Count);
            for (int i = 0; i < values.Count; i++) array.SetValue(values[i], i);
            return array;
        }
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(HashSet<>))
        {
            // The set's type is known only at run time, so Add is called by reflection. Equal
            // values are kept once, without an error.
            object set = Activator.CreateInstance(type)!;
            var add = type.GetMethod("Add")!;
            foreach (object? value in values) add.Invoke(set, [value]);
            return set;
        }
        // A List also fits members declared as IReadOnlyList or IList, which cannot be created
        // themselves.
        var list = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(entry))!;
        foreach (object? value in values) list.Add(value);
        return list;
    }
}
