using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;

namespace Glow;

/// <summary>Enumerations as text: the exact member name. Of two names for one value the first declared is written.</summary>
public static class EnumText
{
    /// <summary>The member's name; the number when no member has this value.</summary>
    public static string Name<T>(T value) where T : struct, Enum => EnumNames.Of(typeof(T)).Name(value);

    /// <summary>Exact name only, as in settings: no digits, no blanks, no other case.</summary>
    public static bool TryParse<T>(string? text, out T value) where T : struct, Enum
    {
        bool known = EnumNames.Of(typeof(T)).TryFind(text, digits: false, out object member);
        value = (T)member;
        return known;
    }

    /// <summary>
    /// As records read it: exact name or decimal digits. The empty text, and an unknown one after an error line,
    /// give the member with value 0.
    /// </summary>
    public static T Read<T>(string? text) where T : struct, Enum => (T)EnumNames.Of(typeof(T)).Read(text);

    /// <summary>The members in ascending order, each value once.</summary>
    public static IReadOnlyList<T> Values<T>() where T : struct, Enum => ValuesOf<T>.All;

    static class ValuesOf<T> where T : struct, Enum
    {
        public static readonly T[] All =
            [.. Enum.GetValues<T>().Distinct().OrderBy(value => Convert.ToInt64(value, CultureInfo.InvariantCulture))];
    }
}

/// <summary>On an enumeration whose members had other names in old saves. Records ask it for every name that is no present one.</summary>
[AttributeUsage(AttributeTargets.Enum)]
public abstract class FormerNamesAttribute : Attribute
{
    /// <summary>The member that was called so, or none.</summary>
    public abstract object? Find(string name);
}

/// <summary>The members of one enumeration, boxed once, so that reading a record makes no garbage for them.</summary>
sealed class EnumNames
{
    static readonly ConcurrentDictionary<Type, EnumNames> known = new();

    readonly Type type;
    readonly FormerNamesAttribute? former;
    readonly Dictionary<string, object> members = [];
    readonly Dictionary<object, string> names = [];

    public object Zero { get; }

    EnumNames(Type type)
    {
        this.type = type;
        former = type.GetCustomAttribute<FormerNamesAttribute>();
        Zero = Enum.ToObject(type, 0);
        foreach (var member in type.GetFields(BindingFlags.Public | BindingFlags.Static))
        {
            object value = member.GetValue(null)!;
            members[member.Name] = value;
            names.TryAdd(value, member.Name);
        }
    }

    public static EnumNames Of(Type type) => known.GetOrAdd(type, static type => new EnumNames(type));

    public string Name(object value) => names.TryGetValue(value, out string? name) ? name : ((Enum)value).ToString("D");

    public bool TryFind(string? text, bool digits, out object member)
    {
        if (text != null && members.TryGetValue(text, out member!)) return true;
        bool isNumber = int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int number);
        member = digits && isNumber ? Enum.ToObject(type, number) : Zero;
        return digits && isNumber;
    }

    public object Read(string? text)
    {
        if (string.IsNullOrEmpty(text)) return Zero;
        if (Find(text) is { } member) return member;
        Log.Error($"Enum parse error '{text}' is no {type.Name}");
        return Zero;
    }

    public bool Knows(string? text) => text == "" || text != null && Find(text) != null;

    object? Find(string text) => TryFind(text, digits: true, out object member) ? member : former?.Find(text);
}
