/*
 * Turns text into a dictionary in one pass, logging bad lines instead of failing on them.
 */
using System.Text;

namespace Mirelglow;

/// <summary>Reads lines of "key, value". Of a repeated key the last holds.</summary>
public static class DictionaryParser
{
    public static Dictionary<string, string>? Parse(string? text)
    {
        if (text == null)
        {
            Log.Info("Text is null");
            return null;
        }
        var entries = new Dictionary<string, string>();
        foreach (string line in text.Split('\n'))
        {
            // Needs exactly one comma: "a, b" stores b under a, but "a,b,c" or an empty line is
            // logged and skipped.
            if (line.Split(',', StringSplitOptions.TrimEntries) is [var key, var value]) entries[key] = value;
            else Log.Error("Bad line:" + line);
        }
        Log.Info("Parsed dictionary: " + entries.Count);
        return entries;
    }
}
