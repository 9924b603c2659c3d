namespace CodeCheck;

/// <summary>The keys of all texts.</summary>
/// <param name="list">A line for each.</param>
public sealed class TextKeys(string list)
{
    /// <summary>Stands for any part of a key.</summary>
    public const string Any = "*";

    readonly HashSet<string> keys = [.. list.Split(['\n'], StringSplitOptions.RemoveEmptyEntries)];

    public bool IsEmpty => keys.Count == 0;

    /// <summary>Whether there is such a key, or one that fits a pattern.</summary>
    public bool Has(string pattern)
    {
        string[] parts = pattern.Split(Any[0]);
        return parts.Length == 1 ? keys.Contains(pattern) : keys.Any(key => Fits(key, parts));
    }

    static bool Fits(string key, string[] parts)
    {
        string last = parts[parts.Length - 1];
        if (!key.StartsWith(parts[0], StringComparison.Ordinal) || !key.EndsWith(last, StringComparison.Ordinal)) return false;
        int at = parts[0].Length;
        for (int i = 1; i < parts.Length - 1; i++)
        {
            int found = key.IndexOf(parts[i], at, StringComparison.Ordinal);
            if (found < 0) return false;
            at = found + parts[i].Length;
        }
        return at <= key.Length - last.Length;
    }
}
