using System.Text;

namespace CodeCheck;

/// <summary>The keys of all tables of texts.</summary>
public sealed class TextKeys(IEnumerable<string> tables)
{
    /// <summary>Stands for any part of a key.</summary>
    public const string Any = "*";

    readonly HashSet<string> keys = [.. tables.SelectMany(Read)];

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

    // The first cell of each row but the first. Quotes hold commas and line ends together.
    static IEnumerable<string> Read(string table)
    {
        var cell = new StringBuilder();
        bool isQuoted = false, isFirstCell = true, isHeading = true;
        foreach (char sign in table + "\n")
        {
            if (sign == '"') isQuoted = !isQuoted;
            else if (!isQuoted && sign == '\n')
            {
                if (!isHeading && cell.Length > 0) yield return cell.ToString().TrimEnd('\r');
                cell.Clear();
                (isFirstCell, isHeading) = (true, false);
            }
            else if (!isQuoted && sign == ',') isFirstCell = false;
            else if (isFirstCell) cell.Append(sign);
        }
    }
}
