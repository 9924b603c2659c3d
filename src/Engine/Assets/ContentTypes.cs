using System.Reflection;

namespace Glow;

/// <summary>The classes that content names, of the engine and of the game.</summary>
public sealed class ContentTypes(params (Assembly Assembly, string Namespace)[] game)
{
    readonly Dictionary<string, Type?> known = new(StringComparer.Ordinal);

    public Type? Find(string name)
    {
        if (known.TryGetValue(name, out var type)) return type;
        type = typeof(ContentTypes).Assembly.GetType($"{nameof(Glow)}.{name}");
        foreach (var (assembly, space) in game) type = assembly.GetType($"{space}.{name}") ?? type;
        return known[name] = type;
    }

    /// <summary>Names of subclasses that look like the wrong one.</summary>
    public string Similar(string name, Type parent)
    {
        var names = game.Select(part => part.Assembly).Append(typeof(ContentTypes).Assembly).SelectMany(assembly => assembly.GetTypes())
            .Where(type => !type.IsAbstract && type.IsSubclassOf(parent)).Select(type => type.Name);
        return Similar(name, names);
    }

    /// <summary>All names when they are few, else those that look like the wrong one.</summary>
    public static string Known(string name, IReadOnlyCollection<string> names) =>
        names.Count <= 12 ? $", known are {string.Join(", ", names)}" : Similar(name, names);

    public static string Similar(string name, IEnumerable<string> names)
    {
        string[] close = names.Distinct().Select(candidate => (candidate, Distance: Distance(name, candidate)))
            .Where(pair => pair.Distance <= 1 + name.Length / 3).OrderBy(pair => pair.Distance)
            .Take(3).Select(pair => pair.candidate).ToArray();
        return close.Length == 0 ? "" : $", did you mean {string.Join(" or ", close)}?";
    }

    // How many letters must change to make one word of the other.
    static int Distance(string a, string b)
    {
        int[] row = Enumerable.Range(0, b.Length + 1).ToArray();
        for (int i = 1; i <= a.Length; i++)
        {
            int corner = row[0];
            row[0] = i;
            for (int j = 1; j <= b.Length; j++)
            {
                int change = char.ToLowerInvariant(a[i - 1]) == char.ToLowerInvariant(b[j - 1]) ? 0 : 1;
                (corner, row[j]) = (row[j], Math.Min(Math.Min(row[j], row[j - 1]) + 1, corner + change));
            }
        }
        return row[^1];
    }
}
