using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;

namespace Glow;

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
